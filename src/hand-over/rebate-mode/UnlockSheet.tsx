/*
 * Asks for a purpose and a length before a limited unlock. The draft lives in the sheet's own
 * store, while the credit that bounds the length comes from the shared rebate state. The field and
 * the chips of earlier purposes write to the same text; the box and the slider change the same
 * length, so each follows the other. Confirming hands over to the sheet, which reads the draft
 * from its store and needs no arguments.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { formatRebateDuration } from '@/focus-engine';
import {
  Button,
  ButtonRow,
  Field,
  IconButton,
  Pressable,
  Sheet,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
  useInk,
} from '@/ui';
import { LengthBox } from './LengthBox';
import { LengthSlider } from './LengthSlider';
import { shownPurpose } from './unlock-purposes';
import type { UnlockSheet as Unlocking } from './unlock-sheet';
import { useRebate, useRebateState } from './use-rebate';

/**
 * Counts characters and limits what is entered in the field; a chip writes its text past this
 * limit.
 */
const LONGEST = 80;

/** What the phone is needed for, and how long. */
export function UnlockSheet({ sheet }: { sheet: Unlocking }) {
  const t = useT();
  const { name } = useRebate();
  const credit = useRebateState((state) => state.creditSeconds);
  const visible = useStore(sheet.state, (state) => state.visible);
  // Kept as typed, spaces included. The button trims it for its check, so a purpose of blanks
  // alone can't be confirmed.
  const purpose = useStore(sheet.state, (state) => state.purpose);
  // The upper bound, named beside the title and again at the slider's right end.
  const most = formatRebateDuration(credit);
  return (
    <Sheet
      visible={visible}
      title={t('这次解锁手机的目的')}
      message={t('写下你要做的事，{{var0}}会盯着这段限时解锁。', { var0: name })}
      onClose={sheet.close}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={sheet.close} />
          <Button
            label={t('开始解锁')}
            disabled={!purpose.trim()}
            onPress={() => void sheet.confirm()}
          />
        </ButtonRow>
      }
    >
      <Field
        label={t('这次解锁手机的目的')}
        labelHidden
        placeholder={t('例如：查资料、回消息、处理订单')}
        maxLength={LONGEST}
        value={purpose}
        onChangeText={sheet.write}
      />
      <Purposes sheet={sheet} />
      <View style={styles.length}>
        <View style={styles.words}>
          <Text bold>{t('本次解锁时间')}</Text>
          <Text kind="caption" tone="secondary">
            {t('最多 {{var0}}', { var0: most })}
          </Text>
        </View>
        <LengthBox sheet={sheet} />
      </View>
      <LengthSlider sheet={sheet} />
      <View style={styles.ends}>
        <Text kind="caption" tone="secondary">
          {formatRebateDuration(1)}
        </Text>
        <Text kind="caption" tone="secondary">
          {most}
        </Text>
      </View>
    </Sheet>
  );
}

/** What it was needed for before. */
function Purposes({ sheet }: { sheet: Unlocking }) {
  const t = useT();
  const ink = useInk();
  const reasons = useStore(sheet.state, (state) => state.reasons);
  // Trimmed within the selector, so a space at the end neither unmarks the matching chip nor draws
  // the row again.
  const purpose = useStore(sheet.state, (state) => state.purpose.trim());
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.purposes}
      contentContainerStyle={styles.row}
    >
      {reasons.map((reason) => {
        // The shown text, not the stored reason, is what a press writes and what is compared. That
        // way a chip is marked right after its press, and also when somebody types the same words.
        const text = shownPurpose(reason);
        const chosen = text === purpose;
        // Choosing and forgetting are two buttons side by side, so a press on the cross doesn't
        // also choose the purpose. The row handles taps while the keyboard is up, so the first one
        // already counts.
        return (
          <View
            key={reason.id}
            style={[styles.purpose, { backgroundColor: chosen ? UI_COLORS.accentPale : ink.quiet }]}
          >
            <Pressable
              aria-selected={chosen}
              onPress={() => sheet.write(text)}
              style={styles.choice}
            >
              <Text lines={1}>{text}</Text>
            </Pressable>
            <IconButton
              icon="close"
              label={`${t('删除')} ${text}`}
              ground="quiet"
              size={24}
              onPress={() => void sheet.forget(reason.id)}
            />
          </View>
        );
      })}
    </ScrollView>
  );
}

/**
 * The row's negative margin lets the chips scroll to the sheet's edges, and the equal padding
 * inside brings the first chip back in line with the field.
 */
const styles = StyleSheet.create({
  purposes: { marginTop: UI_SPACE.sm, marginHorizontal: -UI_SPACE.md, flexGrow: 0 },
  row: { gap: UI_SPACE.xs, paddingHorizontal: UI_SPACE.md },
  purpose: {
    height: 46,
    flexDirection: 'row',
    alignItems: 'center',
    paddingRight: 11,
    borderRadius: UI_RADIUS.pill,
  },
  choice: {
    maxWidth: 220,
    height: 46,
    justifyContent: 'center',
    paddingLeft: 16,
    paddingRight: 10,
  },
  length: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: UI_SPACE.lg,
    marginBottom: UI_SPACE.xs,
  },
  words: { flexShrink: 1 },
  ends: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: UI_SPACE.xs },
});
