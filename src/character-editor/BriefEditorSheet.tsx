/*
 * Lets a long text be written in a tall sheet, on a draft of its own. The caller's text changes
 * only when the button for done hands the draft to `onDone`; closing by `onClose` leaves it as it
 * was.
 */
import { useState } from 'react';
import { StyleSheet, TextInput } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Sheet, systemFont, TextButton, UI_COLORS, UI_SPACE, useWindowSize } from '@/ui';
import { LIMITS } from './form';

interface BriefEditorSheetProps {
  visible: boolean;
  text: string;
  /** The back key: what was written here is dropped. */
  onClose: () => void;
  onDone: (text: string) => void;
}

/** Room to write at length who the companion is. */
export function BriefEditorSheet({ visible, text, onClose, onDone }: BriefEditorSheetProps) {
  const t = useT();
  const { height } = useWindowSize();
  const [draft, setDraft] = useState(text);
  const [open, setOpen] = useState(visible);
  // Compares during rendering instead of in an effect, so the old draft is never painted on
  // opening. Storing `visible` first ends the repetition. Closing leaves the draft alone, since
  // the next opening replaces it.
  if (open !== visible) {
    setOpen(visible);
    if (visible) setDraft(text);
  }
  // A tap beside the sheet does nothing, so a slip of the finger can't cost the draft.
  return (
    <Sheet
      visible={visible}
      onPressBeside={() => {}}
      title={t('我眼中的ta')}
      right={<TextButton label={t('完成')} onPress={() => onDone(draft)} />}
      onClose={onClose}
      height={Math.round(0.8 * height)}
      scrolls={false}
    >
      <TextInput
        autoFocus
        multiline
        aria-label={t('我眼中的ta')}
        value={draft}
        maxLength={LIMITS.brief}
        onChangeText={setDraft}
        placeholder={t('请输入')}
        placeholderTextColor={UI_COLORS.textSecondary}
        selectionColor={UI_COLORS.accent}
        style={[systemFont, styles.input]}
      />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  input: {
    flex: 1,
    minHeight: 0,
    paddingVertical: 0,
    marginHorizontal: UI_SPACE.xl,
    fontSize: 16,
    lineHeight: 24,
    textAlignVertical: 'top',
    color: UI_COLORS.textPrimary,
  },
});
