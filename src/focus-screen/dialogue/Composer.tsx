import type { NativeSyntheticEvent, TextInputKeyPressEventData } from 'react-native';
import { StyleSheet, TextInput, View } from 'react-native';
import { cutText } from '@/core/cut-text';
import { useT } from '@/core/texts/use-texts';
import { Button, systemFont, Text, UI_COLORS } from '@/ui';
import { sendFocusDialogueMessage } from './sending';
import { talk, useTalk } from './talk';

const LONGEST = 300;

const write = (text: string) => talk.state.setState({ draft: cutText(text, LONGEST) });
const send = () => void sendFocusDialogueMessage(talk, talk.state.getState().draft);

/** Where people write. Only this is drawn while they type. */
export function Composer() {
  const t = useT();
  const draft = useTalk((state) => state.draft);
  const sending = useTalk((state) => state.sending);
  const hint = t('问问题，或说说当前困难');
  return (
    <>
      <View style={styles.row} {...keepsFocus}>
        <View style={styles.field}>
          {/* The higher of the two gives the field its height, so typing begins without a jump. */}
          <Text aria-hidden style={[styles.words, styles.measure]}>
            {hint}
          </Text>
          <Text aria-hidden style={[styles.words, styles.measure, styles.besides]}>
            {`${draft}\u200b`}
          </Text>
          <TextInput
            multiline
            maxFontSizeMultiplier={1.3} // as the texts that measure it
            aria-label={hint}
            placeholder={hint}
            placeholderTextColor={UI_COLORS.textSecondary}
            selectionColor={UI_COLORS.accent}
            value={draft}
            onChangeText={write}
            enterKeyHint="send"
            submitBehavior="submit"
            onSubmitEditing={send}
            onKeyPress={sendOnEnter}
            style={[systemFont, styles.words, StyleSheet.absoluteFill]}
          />
        </View>
        <Button
          label={t('发送')}
          onPress={send}
          disabled={sending || !draft.trim()}
          style={styles.send}
        />
      </View>
      <Text kind="caption" tone="secondary" centred style={styles.notice}>
        {t('角色回复由AI生成，仅供参考')}
      </Text>
    </>
  );
}

const COMPOSING = 229;

/** A browser's field of several lines has no send key of its own; Shift begins a new line. */
function sendOnEnter(event: NativeSyntheticEvent<TextInputKeyPressEventData>) {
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
    maxHeight: 96,
    overflow: 'hidden',
    borderRadius: 22,
    backgroundColor: UI_COLORS.surfaceMuted,
  },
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
  send: { height: 44, minWidth: 58, borderRadius: 22 },
  notice: { marginTop: 8 },
});
