/*
 * Checks how many leaves are open over a session and whether the two talk or work; the session
 * store lends the remaining values, and a cast stage supplies the task.
 */
import { type FocusSession, focusEngine } from '@/focus-engine';
import { doingOf, openLeaves } from './stage';

const idleSession = focusEngine.session.getState();
const running = {
  is: 'running',
  task: { id: 1, durationSeconds: 1200, timerMode: 'down' },
} as FocusSession['stage'];

// With 1200 planned seconds, 600 gives 600 * 11 / 1200 = 5.5, floored to 5, plus the first leaf:
// 6. Past the end the count stays capped at 12.
test.each([
  ['before the work', { stage: idleSession.stage, elapsedSeconds: 0 }, 0],
  ['at its start', { stage: running, elapsedSeconds: 0 }, 1],
  ['half way', { stage: running, elapsedSeconds: 600 }, 6],
  ['a minute before the end', { stage: running, elapsedSeconds: 1140 }, 11],
  ['at the end', { stage: running, elapsedSeconds: 1200 }, 12],
  ['long past it', { stage: running, elapsedSeconds: 9000 }, 12],
])('%s the vine has grown so far', (_, now, leaves) => {
  expect(openLeaves({ ...idleSession, ...now })).toBe(leaves);
});

test('it stays light while a start can still be called back', () => {
  const preparing = {
    is: 'preparing',
    id: 'a',
    untilMs: 0,
    countdown: 3,
    startLine: null,
  } as const;
  expect(doingOf({ stage: preparing })).toBe('talk');
  expect(doingOf({ stage: running })).toBe('work');
});
