/*
 * Gives the sheets with a pending choice their two buttons: one closes the sheet, the other calls
 * confirmSheet. They need only the editor, as the choice waits in its store.
 */
import { useT } from '@/core/texts/use-texts';
import { Button, ButtonRow } from '@/ui';
import { closeSheet, confirmSheet } from './choosing';
import type { PlanEditor } from './plan-editor';

/** A choice counts when it is confirmed. */
export function SheetButtons({ editor }: { editor: PlanEditor }) {
  const t = useT();
  return (
    <ButtonRow>
      <Button kind="second" label={t('取消')} onPress={() => closeSheet(editor)} />
      <Button label={t('确认')} onPress={() => confirmSheet(editor)} />
    </ButtonRow>
  );
}
