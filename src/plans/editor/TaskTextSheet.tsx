/*
 * Holds the field in which the text of a task is written. The text and the saving flag both live
 * in the editor's store: writeTask receives each change, and saveTask needs nothing but the
 * editor. It has its own buttons in place of SheetButtons, because here the second one saves a
 * task and shows that it is busy.
 */
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Field, Sheet, Text } from '@/ui';
import { closeSheet, saveTask, writeTask } from './choosing';
import type { PlanEditor } from './plan-editor';
import { useEditorState } from './use-plan-editor';

/** Writes a new task, or another name for one. */
export function TaskTextSheet({ editor }: { editor: PlanEditor }) {
  const t = useT();
  const visible = useEditorState(editor, ({ sheet }) => sheet === 'taskText');
  const text = useEditorState(editor, ({ writing }) => writing.text);
  // While saving, the field is locked, so what is on the screen cannot drift from the text being
  // saved.
  const saving = useEditorState(editor, (state) => state.savingTask);
  const close = () => closeSheet(editor);
  return (
    <Sheet
      visible={visible}
      title={t('添加任务')}
      onClose={close}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={close} />
          <Button label={t('添加')} busy={saving} onPress={() => saveTask(editor)} />
        </ButtonRow>
      }
    >
      <Field
        label={t('任务')}
        labelHidden
        placeholder={t('请输入任务')}
        multiline
        autoFocus
        editable={!saving}
        value={text}
        onChangeText={(value) => writeTask(editor, value)}
        corner={
          <Text kind="caption" tone="secondary">
            {t('200字以内')}
          </Text>
        }
      />
    </Sheet>
  );
}
