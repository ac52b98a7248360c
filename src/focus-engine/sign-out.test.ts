/*
 * Checks what a sign-out does to a session, on a fake clock and a simulated phone. The restriction
 * mode of that phone tells whether it is locked: 1 while the session holds it, 0 once it is freed.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { t } from '@/core/texts';
import { handleMainButtonPress } from './controls';
import { restoreRunningSession } from './restore';
import { checkRunningTask } from './running-check';
import { dropFocusSession } from './sign-out';
import { runningTask, type TestEngine, testEngine } from './test-engine';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());
const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const nobody = () => ({ token: '', userId: '', encouragementIntervalMinute: null });
const restriction = ({ device }: TestEngine) => device.state().restriction.mode;

test('an account that expires in mid-session says so, and leads to the sign-in', async () => {
  const engine = await testEngine().running({ focusMode: 1 });
  // The sign-in page opens after the dialog only if the account has no token by then.
  engine.account = nobody;
  await dropFocusSession(engine);
  await passes(1);
  expect(engine.session.getState().stage.is).toBe('idle');
  expect(restriction(engine)).toBe(0);
  expect(engine.screen.ask).toHaveBeenCalledTimes(1);
  expect(engine.screen.navigate).toHaveBeenCalledWith('Auth', { redirectToHomeAfterLogin: true });

  // Without an account no start could come to anything.
  handleMainButtonPress(engine);
  await passes(7);
  expect(engine.session.getState().stage.is).toBe('idle');
  expect(engine.screen.navigate).toHaveBeenCalledTimes(2);
});

test('one that expired while the app was closed leaves no locked phone either', async () => {
  const engine = (await testEngine().running({ focusMode: 1 })).reopened();
  // The lock outlives the app. Without this line the test would also pass on a phone that was
  // never locked.
  expect(restriction(engine)).toBe(1);
  await dropFocusSession(engine);
  expect(restriction(engine)).toBe(0);
});

test('whoever signs in again is asked again, and restricted as before', async () => {
  const engine = (await testEngine({ platform: 'ios' }).running({ focusMode: 1 })).reopened();
  engine.server.getCurrentRunningTask.mockResolvedValue(runningTask());
  engine.screen.ask.mockResolvedValue(t('继续专注'));
  // Answers the running total of dialogs, so 1 and then 2 means that the second check asked anew.
  // That needs `forgetPrompts`, which `dropFocusSession` calls.
  const isAsked = async () => {
    await checkRunningTask(engine);
    return engine.screen.ask.mock.calls.length;
  };
  expect(await isAsked()).toBe(1);
  await dropFocusSession(engine);
  expect(await isAsked()).toBe(2);

  await engine.visited({ focusMode: 1 });
  const task = { id: 7, target: 'Read', targetId: null, durationMinutes: 30 };
  // Not awaited, because the fake clock moves only when the next line moves it.
  void restoreRunningSession(engine, { ...task, timerMode: 'down', startedAt: Date.now() });
  await passes(1);
  expect(restriction(engine)).toBe(1);
});
