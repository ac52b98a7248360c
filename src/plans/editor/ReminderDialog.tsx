/*
 * Edits the subject of a reminder in a dialog. Each keystroke goes into the form through choose,
 * so there is no draft to confirm or drop: the button, the done key of the keyboard and dismissing
 * the dialog all do nothing but close it.
 */
import { useT } from '@/core/texts/use-texts';
import { Button, Dialog, Field } from '@/ui';
import { closeSheet } from './choosing';
import { choose, type PlanEditor } from './plan-editor';
import { useEditorState } from './use-plan-editor';

export function ReminderDialog({ editor }: { editor: PlanEditor }) {
  const t = useT();
  const visible = useEditorState(editor, ({ sheet }) => sheet === 'reminder');
  const subject = useEditorState(editor, ({ form }) => form.remindSubject);
  const close = () => closeSheet(editor);
  return (
    <Dialog
      visible={visible}
      title={t('提醒内容')}
      onClose={close}
      buttons={<Button label={t('完成')} onPress={close} />}
    >
      <Field
        label={t('提醒内容')}
        labelHidden
        placeholder={t('请输入提醒内容')}
        autoFocus
        returnKeyType="done"
        value={subject}
        onChangeText={(remindSubject) => choose(editor, { remindSubject })}
        onSubmitEditing={close}
      />
    </Dialog>
  );
}
