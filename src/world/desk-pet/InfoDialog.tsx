/*
 * Shows the outcome that invite() leaves in the pet's info state: any non-null info opens the
 * dialog, and closing it puts null back.
 */
import { navigate } from '@/core/navigation';
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow, Dialog } from '@/ui';
import type { DeskPet } from './desk-pet';
import { usePetState } from './use-desk-pet';

/** What became of the invitation; the guide is never far. */
export function InfoDialog({ pet }: { pet: DeskPet }) {
  const t = useT();
  const info = usePetState(pet, (state) => state.info);
  const close = () => pet.state.setState({ info: null });
  // Clears info before navigating, because the store keeps it and the dialog would still count as
  // visible.
  const openGuide = () => {
    close();
    navigate('DesktopPetGuide');
  };
  return (
    <Dialog
      visible={!!info}
      title={info?.title}
      message={info?.message}
      onClose={close}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('教程')} onPress={openGuide} />
          <Button label={t('好的')} onPress={close} />
        </ButtonRow>
      }
    />
  );
}
