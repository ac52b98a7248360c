/*
 * Draws the dialog in which a group's name is typed, both for a new group and for an existing one.
 * It holds no state of its own: the text comes from `naming` in the chooser's store, and typing,
 * confirming and cancelling go back to the chooser.
 */
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Dialog, Field } from '@/ui';
import type { ModeChooser } from './mode-chooser';

/** Asks for the name of a new group, or for another one. */
export function GroupNameDialog({ chooser, longest }: { chooser: ModeChooser; longest?: number }) {
  const t = useT();
  // Null while nobody is naming anything, which hides the dialog. It stays rendered even then,
  // hence the optional chaining below.
  const naming = useStore(chooser.state, (state) => state.naming);
  return (
    <Dialog
      visible={naming !== null}
      title={naming?.kind === 'rename' ? t('重命名白名单') : t('白名单命名')}
      onClose={chooser.stopNaming}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={chooser.stopNaming} />
          <Button label={t('确定')} onPress={chooser.confirmName} />
        </ButtonRow>
      }
    >
      <Field
        label={t('请输入白名单名称')}
        labelHidden
        placeholder={t('请输入白名单名称')}
        value={naming?.name}
        maxLength={longest}
        onChangeText={chooser.typeName}
        onSubmitEditing={chooser.confirmName}
        submitBehavior="submit"
        returnKeyType="done"
        autoFocus
        selectTextOnFocus
      />
    </Dialog>
  );
}
