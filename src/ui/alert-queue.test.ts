/*
 * Checks the order of waiting alerts, that each is answered once, and what the back key does with
 * different buttons and options. The buttons and `onDismiss` write into `told`, so a test sees
 * which of them ran.
 */
import { alertQueue, answerAlert, leaveAlert, type QueuedAlert, queueAlert } from './alert-queue';

const told: string[] = [];
const button = (text: string, style?: 'cancel') => ({
  text,
  style,
  onPress: () => told.push(text),
});
const shown = () => alertQueue.getState()[0];

beforeEach(() => {
  // Emptied in place, because the buttons push into this same array.
  told.length = 0;
  alertQueue.setState([], true);
});

test('alerts wait for each other, and each is answered once', () => {
  const first: QueuedAlert = { title: 'first', buttons: [button('yes')] };
  const second: QueuedAlert = { title: 'second', buttons: [button('fine')] };
  queueAlert(first);
  queueAlert(second);
  expect(shown()).toBe(first);

  answerAlert(first, first.buttons[0]);
  // The second tap meets an alert that has already left the queue: it must neither run the button
  // again nor touch the next alert.
  answerAlert(first, first.buttons[0]);
  expect(told).toEqual(['yes']);
  expect(shown()).toBe(second);
});

test('an answer may ask the next question', () => {
  const next: QueuedAlert = { title: 'next', buttons: [] };
  const first: QueuedAlert = {
    title: 'first',
    buttons: [{ text: 'go on', onPress: () => queueAlert(next) }],
  };
  queueAlert(first);
  // The answered alert leaves the queue before its button runs, so the one queued by that button
  // comes to the front.
  answerAlert(first, first.buttons[0]);
  expect(shown()).toBe(next);
});

test.each([
  ['dismisses what may be dismissed', { cancelable: true }, [button('no', 'cancel')], ['left']],
  ['cancels otherwise', {}, [button('yes'), button('no', 'cancel')], ['no']],
  ['closes what asks nothing', {}, [], ['left']],
  ['is no way around a question without one', {}, [button('yes')], []],
])('the back key %s', (_, options, buttons, expected) => {
  const alert = { title: '', buttons, options: { ...options, onDismiss: () => told.push('left') } };
  queueAlert(alert);
  leaveAlert(alert);
  expect(told).toEqual(expected);
  // Where nothing is told, the alert must still be waiting.
  expect(alertQueue.getState()).toHaveLength(expected.length ? 0 : 1);
});
