/*
 * Puts the editor of one task into a sheet, with a field for its text and a card for its media.
 * The parent decides through editing whether it is open; the editor store holds what is written,
 * and the editor is handed onSaved to report the task.
 */
import { Keyboard, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { focusEngine } from '@/focus-engine';
import { Button, ButtonRow, Field, Sheet, UI_SPACE } from '@/ui';
import { useOpening } from '../use-opening';
import { MediaCard } from './MediaCard';
import type { Task } from './task-choice';
import { type OpenTaskEditor, openTaskEditor } from './task-editor';

interface TaskEditorSheetProps {
  /** Open while there is one; without a task it writes a new one. */
  editing: { task: Task | null } | null;
  /**
   * Goes to the editor, and may come after this one has been closed and another opened.
   */
  onSaved: (task: Task) => void;
  onClose: () => void;
}

export function TaskEditorSheet({ editing, onSaved, onClose }: TaskEditorSheetProps) {
  const t = useT();
  const opened = useOpening(editing !== null, () =>
    openTaskEditor(focusEngine, editing?.task ?? null, onSaved),
  );
  // A press beside closes at once if the text equals the task's own, with '' for a new task;
  // otherwise it puts the keyboard away.
  return (
    <Sheet
      visible={editing !== null}
      title={editing?.task ? t('修改任务') : t('添加任务')}
      onClose={onClose}
      onPressBeside={() => {
        // A finger that only wants the keyboard away must not throw away what it has written.
        const isWritten = opened?.editor.getState().text !== (editing?.task?.target ?? '');
        if (isWritten) Keyboard.dismiss();
        else onClose();
      }}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={onClose} />
          {opened && <SaveButton {...opened} />}
        </ButtonRow>
      }
    >
      {opened && (
        <View style={styles.content}>
          <TaskText {...opened} />
          <MediaCard {...opened} />
        </View>
      )}
    </Sheet>
  );
}

function TaskText({ editor }: OpenTaskEditor) {
  const t = useT();
  const text = useStore(editor, (state) => state.text);
  return (
    <Field
      label={t('任务')}
      labelHidden
      placeholder={t('300字以内')}
      multiline
      autoFocus
      maxLength={300}
      submitBehavior="blurAndSubmit"
      returnKeyType="done"
      value={text}
      onChangeText={(value) => editor.setState({ text: value })}
    />
  );
}

/**
 * Saving shows as busy; while a picture or clip is still uploading the button is disabled, so the
 * task is not saved without it.
 */
function SaveButton({ editor, save }: OpenTaskEditor) {
  const t = useT();
  const saving = useStore(editor, (state) => state.saving);
  const uploading = useStore(editor, (state) => state.uploading);
  return <Button label={t('确定')} busy={saving} disabled={uploading} onPress={save} />;
}

const styles = StyleSheet.create({ content: { gap: UI_SPACE.md } });
