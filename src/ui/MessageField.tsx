import type { ComponentProps } from 'react';
import type { NativeSyntheticEvent, TextInputKeyPressEventData } from 'react-native';
import { StyleSheet, TextInput, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Button } from './Button';
import { systemFont } from './system-font';
import { Text } from './Text';
import { UI_COLORS } from './tokens';

interface MessageFieldProps {
  /** What people may write here. */
  hint: string;
  text: string;
  onChange: (text: string) => void;
  onSend: () => void;
  busy?: boolean;
  /** On a card; else on the hill. */
  onCard?: boolean;
}

/** Where people write in a talk: it grows with their words, which Enter sends. */
export function MessageField({ hint, text, onChange, onSend, busy, onCard }: MessageFieldProps) {
  const t = useT();
  const isEmpty = !text.trim();
  const onTheHill: Partial<ComponentProps<typeof Button>> = {
    kind: isEmpty && !busy ? 'second' : 'primary',
    busy,
    style: [styles.send, isEmpty && !busy && styles.quiet],
  };
  return (
    <View style={styles.row} {...keepsFocus}>
      <View style={[styles.field, onCard && styles.muted]}>
        {/* The higher of the two gives the field its height, so typing begins without a jump. */}
        <Text aria-hidden style={[styles.words, styles.measure]}>
          {hint}
        </Text>
        <Text aria-hidden style={[styles.words, styles.measure, styles.besides]}>
          {`${text}\u200b`}
        </Text>
        <TextInput
          multiline
          maxFontSizeMultiplier={1.3} // as the texts that measure it
          aria-label={hint}
          placeholder={hint}
          placeholderTextColor={UI_COLORS.textSecondary}
          selectionColor={UI_COLORS.accent}
          value={text}
          onChangeText={onChange}
          enterKeyHint="send"
          submitBehavior="submit"
          onSubmitEditing={onSend}
          onKeyPress={(event) => sendOnEnter(event, onSend)}
          style={[systemFont, styles.words, StyleSheet.absoluteFill]}
        />
      </View>
      <Button
        label={t('发送')}
        onPress={onSend}
        {...(onCard ? { disabled: busy || isEmpty, style: styles.send } : onTheHill)}
      />
    </View>
  );
}

const COMPOSING = 229;

/** A browser's field of several lines has no send key of its own; Shift begins a new line. */
function sendOnEnter(event: NativeSyntheticEvent<TextInputKeyPressEventData>, send: () => void) {
  const { key, shiftKey, isComposing, keyCode } = event.nativeEvent as unknown as KeyboardEvent;
  // Safari ends a composition before it tells of the Enter that did it.
  if (key !== 'Enter' || shiftKey || isComposing || keyCode === COMPOSING) return;
  event.preventDefault();
  send();
}

/** In a browser, a tap on the button would take the focus from the field, and close the keyboard. */
const keepsFocus = {
  onMouseDown(event: MouseEvent) {
    if ((event.target as Element).tagName !== 'TEXTAREA') event.preventDefault();
  },
} as object;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  field: {
    flex: 1,
    flexDirection: 'row',
    minHeight: 44,
    maxHeight: 110,
    overflow: 'hidden',
    borderRadius: 22,
    backgroundColor: UI_COLORS.surface,
  },
  muted: { backgroundColor: UI_COLORS.surfaceMuted },
  words: {
    fontSize: 16,
    lineHeight: 22,
    paddingVertical: 11,
    paddingHorizontal: 16,
    color: UI_COLORS.textPrimary,
    textAlignVertical: 'top',
  },
  measure: { width: '100%', opacity: 0 },
  besides: { marginLeft: '-100%' },
  quiet: { backgroundColor: UI_COLORS.surface },
  send: { height: 44, minWidth: 64, borderRadius: 22 },
});
