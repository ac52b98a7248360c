/*
 * Asks for a sound's name, with `naming` in the choice's store as its only state: null keeps the
 * dialog closed, an object holds the draft and, when renaming, the sound.
 */
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Dialog, Field } from '@/ui';
import { NAME_LENGTH, type OpenSoundChoice } from './sound-choice';

export function NameDialog({ choice, confirmName }: OpenSoundChoice) {
  const t = useT();
  // Text that arrives after closing is ignored, since writing it back would open the dialog again.
  const naming = useStore(choice, (state) => state.naming);
  const close = () => choice.setState({ naming: null });
  return (
    <Dialog
      visible={naming !== null}
      title={naming?.sound ? t('重命名') : t('场景音命名')}
      onClose={close}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={close} />
          <Button label={t('确定')} onPress={confirmName} />
        </ButtonRow>
      }
    >
      <Field
        label={t('请输入名称')}
        labelHidden
        placeholder={t('请输入名称')}
        autoFocus
        maxLength={NAME_LENGTH}
        value={naming?.text ?? ''}
        onChangeText={(text) => naming && choice.setState({ naming: { ...naming, text } })}
      />
    </Dialog>
  );
}
