/*
 * Shows the chosen unlock time as separate signs and lets the person type over them. A press opens
 * the edit in the sheet's store, which mounts an invisible text field that takes the focus and
 * brings up the number pad. What is typed goes to the sheet, and the signs are drawn again from
 * the length it stores. Another press or the loss of focus commits the edit.
 */
import { StyleSheet, TextInput, View } from 'react-native';
import Animated, { css } from 'react-native-reanimated';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { Icon, Pressable, Text, UI_COLORS, useInk } from '@/ui';
import { shownLength } from './unlock-length';
import type { UnlockSheet } from './unlock-sheet';
import { useRebateState } from './use-rebate';

/** The time digit by digit: each key replaces the one that blinks. */
export function LengthBox({ sheet }: { sheet: UnlockSheet }) {
  const t = useT();
  const ink = useInk();
  const credit = useRebateState((state) => state.creditSeconds);
  const length = useStore(sheet.state, (state) => state.length);
  const { edit } = length;
  // The edit's position counts signs, separators included, while the field's maximum counts digits
  // alone. With a text like 05:30, position 3 marks the 3, and the field takes 4 digits.
  const shown = shownLength(length, credit);
  return (
    <View>
      <Pressable
        label={`${t('本次解锁时间')} ${shown}`}
        onPress={edit ? sheet.commitUnlockDurationEdit : sheet.beginUnlockDurationEdit}
        style={[styles.box, { backgroundColor: ink.quiet }, edit && styles.open]}
      >
        <View style={styles.digits}>
          {Array.from(shown, (sign, at) => (
            <Animated.View key={at} style={edit?.at === at && styles.blinking}>
              <Text kind="title" style={[styles.digit, edit?.at === at && styles.next]}>
                {sign}
              </Text>
            </Animated.View>
          ))}
        </View>
        {!edit && <Icon name="pencil" size={14} />}
      </Pressable>
      {edit && (
        <TextInput
          autoFocus
          caretHidden
          contextMenuHidden
          keyboardType="number-pad"
          inputMode="numeric"
          aria-label={t('本次解锁时间')}
          maxLength={shown.replace(/\D/g, '').length}
          value={edit.typed}
          onChangeText={sheet.applyUnlockDurationKeypad}
          onBlur={sheet.commitUnlockDurationEdit}
          style={styles.field}
        />
      )}
    </View>
  );
}

/**
 * The box has a transparent border from the start, so opening it changes a colour and moves
 * nothing. The marked sign stays at full opacity for the first half of its 840 ms, then dims at
 * once.
 */
const styles = css.create({
  box: {
    width: 88,
    height: 40,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: 14,
    borderWidth: 2,
    borderColor: 'transparent',
  },
  open: { borderColor: UI_COLORS.accent },
  digits: { flexDirection: 'row' },
  digit: { fontVariant: ['tabular-nums'] },
  next: { color: UI_COLORS.accentDark },
  blinking: {
    animationName: { '0%': { opacity: 1 }, '50%': { opacity: 1 }, '51%': { opacity: 0.25 } },
    animationDuration: 840,
    animationIterationCount: 'infinite',
  },
  field: { ...StyleSheet.absoluteFill, opacity: 0 },
});
