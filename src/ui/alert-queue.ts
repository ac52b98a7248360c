import type { AlertButton, AlertOptions } from 'react-native';
import { createStore } from 'zustand/vanilla';

export interface QueuedAlert {
  title: string;
  message?: string;
  buttons: AlertButton[];
  options?: AlertOptions;
}

/** The first one is on the screen, the others wait for its answer. */
export const alertQueue = createStore<readonly QueuedAlert[]>(() => []);

export const queueAlert = (alert: QueuedAlert) =>
  alertQueue.setState((queue) => [...queue, alert], true);

/** An alert is answered once, however quickly someone taps. */
export function answerAlert(alert: QueuedAlert, button?: AlertButton) {
  if (!alertQueue.getState().includes(alert)) return;
  alertQueue.setState((queue) => queue.filter((other) => other !== alert), true);
  if (button) button.onPress?.();
  else alert.options?.onDismiss?.();
}

/** The back key and a tap beside it: a way out, if the alert has one or asks nothing. */
export function leaveAlert(alert: QueuedAlert) {
  if (alert.options?.cancelable || !alert.buttons.length) return answerAlert(alert);
  const cancel = alert.buttons.find(({ style }) => style === 'cancel');
  if (cancel) answerAlert(alert, cancel);
}
