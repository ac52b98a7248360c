/*
 * Checks who hears an event when listeners come and go, which rests on a `Set`: iteration reaches
 * entries added meanwhile and skips deleted ones.
 */
import { emitAgentDeleted, emitTokenExpired, onAgentDeleted, onTokenExpired } from './events';

test('who begins to listen during an event hears it, who stops before their turn does not', () => {
  const heard: string[] = [];
  onAgentDeleted(() => {
    heard.push('first');
    stopSecond();
    onAgentDeleted(() => heard.push('third'));
  });
  const stopSecond = onAgentDeleted(() => heard.push('second'));
  emitAgentDeleted(7);
  expect(heard).toEqual(['first', 'third']);
});

test('who listens twice hears once, and stops at once', () => {
  const listener = jest.fn();
  onTokenExpired(listener);
  // The set holds the function once, so this one `stop` ends both subscriptions.
  const stop = onTokenExpired(listener);
  emitTokenExpired();
  stop();
  stop();
  emitTokenExpired();
  expect(listener).toHaveBeenCalledTimes(1);
});
