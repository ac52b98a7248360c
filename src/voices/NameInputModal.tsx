/*
 * Asks for a name in a dialog whose text and visibility belong to the caller. It keeps only
 * whether a confirmation is running, and meanwhile locks the field, both buttons and closing.
 */
import { useState } from 'react';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Dialog, Field } from '@/ui';

interface NameInputModalProps {
  visible: boolean;
  title: string;
  value: string;
  onChange: (text: string) => void;
  onCancel: () => void;
  /** Says by itself what went wrong. */
  onConfirm: () => unknown;
}

export function NameInputModal(props: NameInputModalProps) {
  const { visible, title, value, onChange, onCancel, onConfirm } = props;
  const t = useT();
  const [submitting, setSubmitting] = useState(false);
  // The dialog's own ways of closing come through here too, so the check is needed besides the
  // disabled button.
  const cancel = () => !submitting && onCancel();
  const confirm = async () => {
    // The keyboard's submit key also lands here, past the disabled button.
    if (submitting) return;
    setSubmitting(true);
    // Takes a plain value as well as a promise. A rejection is swallowed so that the lock is
    // released and the user can try again; closing after success is up to the caller.
    await Promise.resolve(onConfirm()).catch(() => {});
    setSubmitting(false);
  };
  return (
    <Dialog
      visible={visible}
      title={title}
      onClose={cancel}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} disabled={submitting} onPress={cancel} />
          <Button
            label={submitting ? t('提交中...') : t('确认')}
            disabled={submitting}
            onPress={confirm}
          />
        </ButtonRow>
      }
    >
      <Field
        label={title}
        labelHidden
        placeholder={t('请输入')}
        autoFocus
        editable={!submitting}
        value={value}
        onChangeText={onChange}
        onSubmitEditing={confirm}
      />
    </Dialog>
  );
}
