import type { AlertButton } from 'react-native';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { alertQueue, answerAlert, leaveAlert } from './alert-queue';
import { Button } from './Button';
import { ButtonRow } from './ButtonRow';
import { Dialog } from './Dialog';

/** Stands once in the app. Phones have alerts of their own; a browser's appear here. */
export function AlertHost() {
  const t = useT();
  const alert = useStore(alertQueue, ([first]) => first);
  const buttons = alert?.buttons.length ? alert.buttons : [{ text: t('确定') }];
  const answers = buttons.map((button, i) => (
    <Button
      key={i}
      label={button.text ?? ''}
      kind={kindOf(button, i === buttons.length - 1)}
      onPress={() => alert && answerAlert(alert, button)}
    />
  ));
  return (
    <Dialog
      visible={alert !== undefined}
      title={alert?.title}
      message={alert?.message}
      onClose={() => alert && leaveAlert(alert)}
      buttons={answers.length > 2 ? answers : <ButtonRow>{answers}</ButtonRow>}
    />
  );
}

/** One answer calls: the last. Losing something never does beside a way to keep it. */
function kindOf({ style }: AlertButton, last: boolean) {
  if (!last || style === 'cancel') return 'second';
  return style === 'destructive' ? 'danger' : 'primary';
}
