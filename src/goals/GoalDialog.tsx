/*
 * Shows the form for a new or an existing goal and keeps none of its text itself. Each keystroke
 * goes out through onChange as a change of one field, and the new value comes back in form. An id
 * in the form makes it an edit; the switch for sharing appears only while the id is null.
 */
import { Keyboard } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Dialog, endsAtReturn, Field, SwitchRow, UI_SPACE } from '@/ui';
import type { GoalForm } from './goal-form';

interface GoalDialogProps {
  /** null hides it. */
  form: GoalForm | null;
  /**
   * Carries just the changed field; the owner has to merge it into the form.
   */
  onChange: (change: Partial<GoalForm>) => void;
  onClose: () => void;
  onSave: () => void;
  saving: boolean;
}

/** The few words that a goal consists of. */
export function GoalDialog({ form, onChange, onClose, onSave, saving }: GoalDialogProps) {
  const t = useT();
  // Wraps a way out of the dialog so that the keyboard goes down before the handler runs.
  const leave = (then: () => void) => () => {
    Keyboard.dismiss();
    then();
  };
  // The hint serves as label and placeholder. The value falls back to empty text, as form is null
  // while the dialog is hidden.
  const field = (name: 'title' | 'description' | 'targetDate' | 'currentStatus', hint: string) => ({
    label: hint,
    labelHidden: true,
    placeholder: hint,
    value: form?.[name] ?? '',
    onChangeText: (text: string) => onChange({ [name]: text }),
    style: { marginTop: UI_SPACE.sm },
    ...endsAtReturn,
  });
  return (
    <Dialog
      visible={form !== null}
      title={form?.id ? t('编辑任务') : t('新建任务')}
      onClose={leave(onClose)}
      onPressBeside={Keyboard.dismiss}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={leave(onClose)} />
          <Button
            label={saving ? t('保存中...') : t('保存')}
            disabled={saving}
            onPress={leave(onSave)}
          />
        </ButtonRow>
      }
    >
      <Field {...field('title', t('任务名称（必填）'))} />
      <Field {...field('description', t('任务描述（可选）'))} multiline />
      <Field
        {...field('targetDate', t('计划达成日期 YYYY-MM-DD（可选）'))}
        wraps
        autoCapitalize="none"
      />
      <Field {...field('currentStatus', t('当前状态（可选）'))} />
      {form?.id === null && (
        <SwitchRow
          label={t('匿名分享目标激励更多小伙伴')}
          value={form.allowBarrage}
          onChange={(allowBarrage) => onChange({ allowBarrage })}
        />
      )}
    </Dialog>
  );
}
