/*
 * Checks what becomes of timer events that the phone sends or keeps while the app is away: a
 * session taken over, a result, or nothing. The tests put an engine into some state, hand it an
 * event directly or through a return to the foreground, and look at the stage and the calls to
 * server and screen. The clock is faked, so waits end only when a test lets time pass.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { handleStateChange } from './away';
import { markTaskRecentlyFinished } from './finished-tasks';
import { handleFocusPrepareExpired } from './native-events';
import { cancelFocusPreparation, prepareFocusSession } from './preparation';
import { checkRunningTask } from './running-check';
import { preparationId, runningTask, type TestEngine, testEngine } from './test-engine';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
// What one test stores, such as a finished task, must not reach the next.
afterEach(() => AsyncStorage.clear());
const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const phase = ({ session }: TestEngine) => session.getState().stage.is;

/**
 * By default the phone began task 7 two minutes ago, for 25 minutes, out of a preparation this
 * engine does not know.
 */
const event = (fields: object = {}) => ({
  sessionId: 'earlier',
  nativeStartedTaskId: '7',
  firedAtMs: Date.now() - 120_000,
  startedAtMs: Date.now() - 120_000,
  durationSeconds: 1500,
  timerMode: 'down' as const,
  ...fields,
});

async function hears(engine: TestEngine, fields: object = {}) {
  // Not awaited, because waits inside the handler could only end once the next line moves the
  // clock.
  void handleFocusPrepareExpired(engine, event(fields));
  await passes(1);
}

test('a session that the phone began is as old as the phone says', async () => {
  const engine = await testEngine().visited({ durationMinutes: 30 });
  engine.server.getCurrentRunningTask.mockResolvedValue(runningTask());
  await hears(engine);
  expect(phase(engine)).toBe('running');
  // 120 seconds since the phone's start and the one that `hears` lets pass make 121. The phone's
  // 1500 seconds replace the planned 30 minutes by 25.
  expect(engine.session.getState()).toMatchObject({ elapsedSeconds: 121, durationMinutes: 25 });
  expect(engine.server.createTask).not.toHaveBeenCalled();
});

// The first event is recent enough, but the server knows of no running task. The second is past
// the ten-minute limit, so the server's running task does not help it.
test.each([
  ['one that has ended elsewhere since', 2, null],
  ['one older than ten minutes', 11, runningTask()],
])('%s is no session any more', async (_, minutes, running) => {
  const engine = await testEngine().visited();
  engine.server.getCurrentRunningTask.mockResolvedValue(running);
  await hears(engine, { firedAtMs: Date.now() - minutes * 60_000 });
  expect(phase(engine)).toBe('idle');
});

test('a preparation that was cancelled starts nothing, and what the phone began for it is closed', async () => {
  const engine = await testEngine().visited();
  prepareFocusSession(engine);
  // Read before the cancelling, while the preparation still has its id.
  const sessionId = preparationId(engine);
  cancelFocusPreparation(engine);
  await hears(engine, { sessionId, nativeStartedTaskId: '9' });
  expect(phase(engine)).toBe('idle');
  expect(engine.server.updateTask).toHaveBeenCalledWith(
    expect.objectContaining({ id: 9, result: 1, actualDurationSecond: 0 }),
  );
});

test('whoever puts the phone away at once and returns after the end finds the result, not a new session', async () => {
  const engine = await testEngine().visited({ durationMinutes: 25 });
  prepareFocusSession(engine);
  const sessionId = preparationId(engine);
  handleStateChange(engine, 'background');
  const startedAtMs = Date.now() + 5000;
  // Only the date jumps; no timer fires. Thirty minutes exceed the planned 25, so the session
  // began and ended in the meantime.
  jest.setSystemTime(startedAtMs + 30 * 60_000); // the app sleeps, the phone doesn't
  const kept = { ...event({ sessionId, startedAtMs }), taskId: '7', nativeFinalized: true };
  engine.phone.consumePendingPrepareForegroundTimerEvent = jest.fn().mockResolvedValueOnce(kept);
  // Both readings hold the same session. As the stage is still preparing, its beginning is read
  // first, and the end then finds a running task 7 to finish.
  engine.phone.consumePendingRunningForegroundTimerEvent = jest.fn().mockResolvedValueOnce(kept);
  handleStateChange(engine, 'active');
  await passes(3);
  expect(engine.server.createTask).not.toHaveBeenCalled();
  expect(engine.screen.navigate).toHaveBeenCalledWith(
    'FocusResult',
    expect.objectContaining({ taskId: 7, success: true }),
  );
});

test('a session that has just ended does not begin again', async () => {
  const engine = await testEngine().visited();
  // The mark is looked up before anything else, so even a task the server still calls running is
  // refused.
  await markTaskRecentlyFinished(engine, 7);
  engine.server.getCurrentRunningTask.mockResolvedValue(runningTask());
  await hears(engine);
  expect(phase(engine)).toBe('idle');
});

test('app and phone see the same preparation end, and one session begins', async () => {
  const engine = await testEngine().visited();
  prepareFocusSession(engine);
  const sessionId = preparationId(engine);
  // A tenth of a second before the five-second preparation ends here, so the phone's event comes
  // first and the app's own end follows within `hears`.
  await passes(4.9);
  // Without a task from the phone the app has to create one itself, and it must do so only once.
  await hears(engine, { sessionId, nativeStartedTaskId: '' });
  await passes(2);
  expect(engine.server.createTask).toHaveBeenCalledTimes(1);
});

test('what the phone keeps of a session that is over neither ends nor begins one later', async () => {
  const engine = await testEngine().running({ durationMinutes: 5 });
  // Ten seconds more than the five minutes, so the session has ended by itself.
  await passes(310);
  expect(engine.screen.navigate).toHaveBeenCalledWith('FocusResult', expect.anything());
  engine.leaves();

  await passes(150);
  const later = engine.reopened();
  await checkRunningTask(later);
  expect(later.screen.navigate).not.toHaveBeenCalled();
  await later.visited();
  await passes(10);
  expect(phase(later)).toBe('idle');
});
