/*
 * Asks once more before a change is carried out. It is open as long as the state holds something
 * in `pending`; cancelling or closing empties that and so drops the change, while the other button
 * leaves the rest to `confirmChange`.
 */
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Dialog } from '@/ui';
import { confirmChange } from './editor';
import { useEditor, useEditorState } from './use-editor';

export function ConfirmUpdateDialog() {
  const t = useT();
  const editor = useEditor();
  const visible = useEditorState((state) => state.pending !== null);
  const cancel = () => editor.state.setState({ pending: null });
  return (
    <Dialog
      visible={visible}
      title={t('提示')}
      message={t('是否确认修改？')}
      onClose={cancel}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={cancel} />
          <Button label={t('确定')} onPress={() => void confirmChange(editor)} />
        </ButtonRow>
      }
    />
  );
}
