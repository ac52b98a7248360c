/*
 * Asks for a material's new name in a dialog that lives entirely in the learning store. A
 * non-empty renameId opens it, typing writes renameTitle, and saving hands over to renameMaterial.
 */
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Dialog, Field } from '@/ui';
import type { Learning } from './learning';
import { renameMaterial } from './lecture';
import { TITLE_LENGTH } from './lecture-state';

export function RenameDialog({ learning }: { learning: Learning }) {
  const t = useT();
  const { renameId, renameTitle, renaming } = useStore(learning.state);
  const close = () => {
    // Reads the flag fresh from the store. While a rename is running the dialog can't be closed,
    // since that would clear the id and the title under it.
    if (!learning.state.getState().renaming) {
      learning.state.setState({ renameId: '', renameTitle: '' });
    }
  };
  // Shared by the save button and the keyboard's done key. No title is passed along, because each
  // keystroke has already put it in the store, cut to TITLE_LENGTH.
  const save = () => void renameMaterial(learning);
  return (
    <Dialog
      visible={renameId !== ''}
      title={t('重命名素材')}
      onClose={close}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} disabled={renaming} onPress={close} />
          <Button label={t('保存')} busy={renaming} disabled={!renameTitle.trim()} onPress={save} />
        </ButtonRow>
      }
    >
      <Field
        autoFocus
        selectTextOnFocus
        label={t('输入素材名称')}
        labelHidden
        placeholder={t('输入素材名称')}
        value={renameTitle}
        returnKeyType="done"
        onChangeText={(text) =>
          learning.state.setState({ renameTitle: text.slice(0, TITLE_LENGTH) })
        }
        onSubmitEditing={save}
      />
    </Dialog>
  );
}
