/*
 * Runs whole starts against a test engine with a fake clock, a mocked server and a simulated
 * phone. Most tests make one step fail or answer oddly, let some seconds pass, and then look at
 * the stage, the dialogs, the calls to the server and the phone's lock. The point they share is
 * that a start ends either in a running session or back at idle with its traces removed.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { ApiError } from '@/core/request';
import { t } from '@/core/texts';
import { pause } from '@/core/waiting';
import { isTaskRecentlyFinished } from './finished-tasks';
import { prepareFocusSession, prepareFromKickstart } from './preparation';
import { wasBrokenOff } from './snapshot';
import { idle, taskOf } from './stage';
import { preparationId, runningTask, type TestEngine, testEngine } from './test-engine';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());
const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const phase = ({ session }: TestEngine) => session.getState().stage.is;

/**
 * Takes an engine through preparation and start. The seven seconds cover the countdown and the
 * start that follows it, including the 450 ms pause before a repeated call.
 */
async function startsWith(engine: TestEngine, plan = {}) {
  await engine.visited(plan);
  prepareFocusSession(engine);
  await passes(7);
  return engine;
}

test('a phone that refuses leaves no task, no snapshot and no lock behind', async () => {
  const engine = testEngine();
  // The refusal comes when the server has already made its task, so that task has to be closed
  // again: id 7, with no time focused.
  engine.phone.startFocusMode = async () => false;
  await startsWith(engine, { focusMode: 1 });

  expect(phase(engine)).toBe('idle');
  expect(engine.server.updateTask).toHaveBeenCalledWith(
    expect.objectContaining({ id: 7, result: 1, actualDurationSecond: 0 }),
  );
  expect(engine.screen.ask).toHaveBeenCalledWith(
    t('开始失败'),
    t('专注模式开启失败，请确认权限后重试'),
  );
  // A snapshot left here would make the next sign-out take the start for a session that was broken
  // off.
  expect(await wasBrokenOff(engine)).toBe(false);
  expect(engine.device.state()).toMatchObject({
    restriction: { mode: 0 },
    timers: { prepare: null, running: null },
  });
});

// Only the first call fails. A `TypeError` counts as a lost answer, so a second call is made and
// succeeds; a 500 is an answer and is not repeated.
test.each([
  ['an answer that was lost is asked for again', () => new TypeError('Network request failed'), 2],
  ['what the server refuses is refused', () => new ApiError(500, 'Broken'), 1],
])('%s', async (_, failure, calls) => {
  const engine = testEngine();
  engine.server.createTask.mockRejectedValueOnce(failure());
  await startsWith(engine);
  expect(engine.server.createTask).toHaveBeenCalledTimes(calls);
  expect(phase(engine)).toBe(calls === 2 ? 'running' : 'idle');
});

test('an answer without an id is a failed start: nobody is left in a session without an end', async () => {
  const engine = testEngine();
  // `createTask` in start.ts throws an error without a message here, which is why the dialog falls
  // back to its general text.
  engine.server.createTask.mockResolvedValue({} as never);
  await startsWith(engine);
  expect(phase(engine)).toBe('idle');
  expect(engine.screen.ask).toHaveBeenCalledWith(t('开始失败'), t('请稍后再试'));
});

// The two cases reach the start time by different ways. After a 409, `findOwnTask` takes it from
// the phone's event; a plain answer brings none, so it has to come from `endPhonePreparation`.
test.each([
  ['refuses a second one', () => Promise.reject(new ApiError(409, 'Running'))],
  ['answers with the same one', async () => ({ id: 9 })],
])(
  'a task that the phone began goes on from its true start when the server %s',
  async (_, create) => {
    const engine = testEngine();
    engine.server.createTask.mockImplementation(create);
    engine.server.getCurrentRunningTask.mockResolvedValue(runningTask({ id: 9 }));
    await engine.visited();
    prepareFocusSession(engine);
    // Read while the preparation is still on, as the phone's event counts only if it carries the
    // same id.
    const sessionId = preparationId(engine);
    const startedAtMs = Date.now() + 4000;
    engine.phone.consumePendingPrepareForegroundTimerEvent = async () => ({
      sessionId,
      nativeStartedTaskId: '9',
      firedAtMs: startedAtMs,
      startedAtMs,
      durationSeconds: 1800,
    });
    await passes(7);
    expect(taskOf(engine.session.getState())).toMatchObject({ id: 9, startedAt: startedAtMs });
    expect(engine.screen.ask).not.toHaveBeenCalled();
  },
);

test("a task of another device is shown, and can be ended from here without touching this phone's own", async () => {
  const engine = testEngine();
  engine.server.createTask.mockRejectedValue(new ApiError(409, 'Running'));
  // The first answer goes to `findOwnTask`, which must not take a task of another device for its
  // own, and the second to `explainConflict`. After that no task runs any more.
  engine.server.getCurrentRunningTask
    .mockResolvedValueOnce(runningTask({ id: 9, isCurrentDeviceOwner: false }))
    .mockResolvedValueOnce(runningTask({ id: 9, isCurrentDeviceOwner: false }))
    .mockResolvedValue(null);
  engine.screen.ask.mockResolvedValue(t('结束远端任务'));
  await startsWith(engine);
  // One dialog only: a conflict that was explained is not followed by the general message of a
  // failed start.
  expect(engine.screen.ask).toHaveBeenCalledTimes(1);
  expect(engine.server.updateTask).toHaveBeenCalledWith({ id: 9, result: 1, lastChat: '0' });
  expect(engine.session.getState().stage).toEqual(idle);
});

test('a leftover that could not be ended is no finished one', async () => {
  const engine = testEngine();
  engine.server.createTask.mockRejectedValue(new ApiError(409, 'Running'));
  engine.server.getCurrentRunningTask.mockResolvedValue(runningTask({ id: 9 }));
  // Were the task noted as finished although this call failed, the next conflict would be treated
  // as an end that the server has yet to learn of.
  engine.server.updateTask.mockRejectedValue(new TypeError('Network request failed'));
  engine.screen.ask.mockResolvedValue(t('结束当前'));
  await startsWith(engine);
  expect(await isTaskRecentlyFinished(engine, 9)).toBe(false);
});

// The item belongs to target 8. With target 8 its log id 12 is sent, with target 9 it is left out.
test('a plan item goes with its own task only', async () => {
  const plan = { targetId: 8, planTargetId: 8, planLogId: 12 };
  const own = await startsWith(testEngine(), plan);
  expect(own.server.createTask).toHaveBeenCalledWith(expect.objectContaining({ planLogId: 12 }));
  expect(own.device.state().timers.running?.payload.planLogId).toBe(12); // the phone may be first
  const other = await startsWith(testEngine(), { ...plan, targetId: 9 });
  expect(other.server.createTask.mock.calls[0]![0].planLogId).toBeUndefined();
});

test('the line of the kickstart begins the session, and is not said twice', async () => {
  const engine = await testEngine().visited();
  // `audioPlayed` says that the line was voiced before, so it is shown and logged but not played
  // again.
  const startPoke = { id: 55, text: 'One small step.', interactionType: 202, audioPlayed: true };
  const request = { soulId: 5, targetId: null, startPoke: startPoke as never };
  // Another target than the chosen one starts nothing, while spaces around the right one do no
  // harm.
  prepareFromKickstart(engine, { ...request, target: 'Paint' });
  expect(phase(engine)).toBe('idle');
  prepareFromKickstart(engine, { ...request, target: ' Read ' });
  await passes(7);
  expect(phase(engine)).toBe('running');
  expect(engine.session.getState().logIds).toEqual(['55']);
  expect(engine.server.poke).not.toHaveBeenCalledWith(
    expect.objectContaining({ interactionType: 202 }),
  );
  expect(engine.player.play).not.toHaveBeenCalled();
});

test('what is left of a failed start does not unlock the next session', async () => {
  const engine = await testEngine().visited({ focusMode: 1 });
  prepareFocusSession(engine);
  const sessionId = preparationId(engine);
  const startedAtMs = Date.now();
  const event = { nativeStartedTaskId: '9', firedAtMs: startedAtMs, startedAtMs };
  // The phone reports its own task 9 once, for the first preparation, and nothing afterwards.
  engine.phone.consumePendingPrepareForegroundTimerEvent = jest
    .fn(async () => null)
    .mockResolvedValueOnce({ ...event, sessionId, durationSeconds: 1800 } as never);
  engine.server.createTask.mockRejectedValueOnce(new ApiError(500, 'Broken'));
  // Holds the closing of the first task for 20 seconds, so that the second start happens while the
  // first is still being cleaned up. The 30 seconds below outlast it.
  engine.server.updateTask.mockReturnValueOnce(pause(20_000) as never);
  await passes(6);
  expect(phase(engine)).toBe('idle');
  prepareFocusSession(engine);
  await passes(30);
  expect(phase(engine)).toBe('running');
  expect(engine.device.state().restriction.mode).toBe(1);
});
