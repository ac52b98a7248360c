/*
 * Plays what happens when the app looks for a running task: it may offer to go on, end the task,
 * report it, or just free the phone. Most of the tests begin with killedInSession, where an app
 * with a restricted phone is opened anew while the server still names the task as running. Each
 * then changes what server, person or clock says, and looks at the dialogs, the reports and the
 * state of the device.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { t } from '@/core/texts';
import { storedReport, storeReport } from './completion';
import { handleMainButtonPress } from './controls';
import { isTaskRecentlyFinished } from './finished-tasks';
import { checkRunningTask } from './running-check';
import { runningTask, type TestEngine, testEngine } from './test-engine';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());

async function check(engine: TestEngine) {
  // Not awaited here: a timer inside the check would fire only once the fake clock is moved, which
  // happens on the next line.
  void checkRunningTask(engine);
  await jest.advanceTimersByTimeAsync(100);
}

/** The phone of somebody whose app died in a session. */
async function killedInSession() {
  // Mode 1 matters, for with 0 there would be no restriction on the phone whose release could be
  // tested.
  const engine = (await testEngine().running({ focusMode: 1 })).reopened();
  engine.server.getCurrentRunningTask.mockResolvedValue(runningTask());
  return engine;
}

test('a session that still runs is offered once, and goes on where it is', async () => {
  const engine = await killedInSession();
  engine.screen.ask.mockResolvedValue(t('继续专注'));
  await check(engine);
  // The server still names the task, so only the engine's own memory keeps the question from
  // coming twice.
  await check(engine);
  expect(engine.screen.ask).toHaveBeenCalledTimes(1);
  expect(engine.screen.replace).toHaveBeenCalledWith('MakeProgress', {
    agent: { id: 5, nickname: 'Ada', avatar: '' },
    restoreTask: expect.objectContaining({ id: 7, durationMinutes: 30, timerMode: 'down' }),
  });
});

test('a session whose screen was built anew, in another language, has its screen again', async () => {
  const engine = await testEngine().running();
  await check(engine);
  expect(engine.screen.navigate).not.toHaveBeenCalled();
  engine.leaves();
  await check(engine);
  // No restoreTask goes along: the session is still alive in memory and lacks nothing but its
  // screen.
  expect(engine.screen.navigate).toHaveBeenCalledWith('MakeProgress', {
    agent: engine.session.getState().agent,
  });
  expect(engine.screen.ask).not.toHaveBeenCalled();
});

test('whoever ends it instead has his phone back, and cannot succeed behind his back', async () => {
  const engine = await killedInSession();
  engine.screen.ask.mockResolvedValue(t('结束任务'));
  await check(engine);
  // Result 1 goes with success: false on the result screen below; a session that was sat through
  // reports 0.
  expect(engine.server.updateTask).toHaveBeenCalledWith(
    expect.objectContaining({ id: 7, result: 1 }),
  );
  // The phone's count-down must be gone as well, or it could run out later and count as a success.
  expect(engine.device.state()).toMatchObject({
    restriction: { mode: 0 },
    timers: { running: null },
  });
  expect(engine.screen.replace).toHaveBeenCalledWith(
    'FocusResult',
    expect.objectContaining({ success: false, returnToHomeOnDone: true }),
  );
});

test('a session that was ended elsewhere leaves no locked phone', async () => {
  const engine = await killedInSession();
  // The server knows of no task any more, but restriction and timer from before the app died are
  // still on the phone. They go without a question.
  engine.server.getCurrentRunningTask.mockResolvedValue(null);
  await check(engine);
  expect(engine.device.state()).toMatchObject({
    restriction: { mode: 0 },
    timers: { running: null },
  });
  expect(engine.screen.ask).not.toHaveBeenCalled();
});

test('a count-down that ended on the phone without a network is reported and shown', async () => {
  const engine = await killedInSession();
  // One minute more than the plan of 30, so the phone's own count-down has run out. What is
  // reported is the plan, 1800 seconds, not the 1860 that went by.
  await jest.advanceTimersByTimeAsync(31 * 60_000);
  await check(engine);
  expect(engine.server.updateTask).toHaveBeenCalledWith({
    id: 7,
    result: 0,
    actualDurationSecond: 1800,
    lastChat: '0',
  });
  expect(engine.screen.navigate).toHaveBeenCalledWith(
    'FocusResult',
    expect.objectContaining({ taskId: 7, success: true }),
  );
  // The server may go on naming the task for a while; this mark tells that it is over.
  expect(await isTaskRecentlyFinished(engine, '7')).toBe(true);
});

test('a finished session is never offered while its report is unsent', async () => {
  const engine = await killedInSession();
  // The server still calls task 7 running, while the report of its end waits on the device. The
  // report must win over the server's answer.
  await storeReport(engine, { id: 7, result: 0, lastChat: '0' });
  engine.server.updateTask.mockRejectedValue(new TypeError('Network request failed'));
  await check(engine);
  expect(engine.screen.ask).not.toHaveBeenCalled();
  // One attempt was counted, and the report is still kept for the next.
  expect((await storedReport(engine))?.retryCount).toBe(1);
});

test('another device is only mentioned, once for each person', async () => {
  const engine = testEngine();
  engine.server.getCurrentRunningTask.mockResolvedValue(
    runningTask({ isCurrentDeviceOwner: false }),
  );
  await check(engine);
  await check(engine);
  // A notice, not a question: there is no session on this device to go on with or to end.
  expect(engine.screen.notice).toHaveBeenCalledTimes(1);
});

test('nothing is asked over a session that goes on below another screen', async () => {
  const engine = await testEngine().running();
  await check(engine);
  // A session at work in the app settles the matter before the server is asked at all.
  expect(engine.server.getCurrentRunningTask).not.toHaveBeenCalled();
});

test('a phone locked for a session that ended elsewhere is freed, though a start was called back', async () => {
  const engine = await killedInSession();
  const { getCurrentRunningTask } = engine.server;
  const taps = async () => {
    void handleMainButtonPress(engine);
    await jest.advanceTimersByTimeAsync(100);
  };
  getCurrentRunningTask.mockRejectedValue(new TypeError('Network request failed'));
  await engine.visited();
  await taps();
  // The second tap calls back what the first began. The stage is idle again, but the restriction
  // of the dead session is still there and must not be forgotten.
  await taps();
  expect(engine.session.getState().stage.is).toBe('idle');
  expect(engine.device.state().restriction.mode).toBe(1);

  // Now the server can say that nothing runs, so the same tap that begins a preparation also frees
  // the phone from the old session.
  getCurrentRunningTask.mockResolvedValue(null);
  await taps();
  expect(engine.session.getState().stage.is).toBe('preparing');
  expect(engine.device.state().restriction.mode).toBe(0);
});

test('whoever sat through the plan succeeds, though the app died and the phone kept no count', async () => {
  const engine = await killedInSession();
  // 1800 seconds are the whole plan of 30 minutes. The server's count alone makes this a success,
  // for the fake clock has hardly moved and the phone's count-down is far from its end.
  engine.server.getCurrentRunningTask.mockResolvedValue(runningTask({ runningSeconds: 1800 }));
  engine.screen.ask.mockResolvedValue(t('结束任务'));
  await check(engine);
  expect(engine.server.updateTask).toHaveBeenCalledWith(
    expect.objectContaining({ id: 7, result: 0, actualDurationSecond: 1800 }),
  );
  expect(engine.screen.replace).toHaveBeenCalledWith(
    'FocusResult',
    expect.objectContaining({ success: true }),
  );
});

test('an end that the server could not be told is offered again', async () => {
  const engine = await killedInSession();
  engine.server.getCurrentRunningTask.mockResolvedValue(runningTask({ runningSeconds: 1800 }));
  // Fails once only, so the second check below gets through.
  engine.server.updateTask.mockRejectedValueOnce(new TypeError('Network request failed'));
  engine.screen.ask.mockResolvedValue(t('结束任务'));
  await check(engine);
  // The last dialog is the one about the failure, not the offer. Without a result screen the
  // person stays where the offer can be made again.
  expect(engine.screen.ask).toHaveBeenLastCalledWith(t('结束任务失败'), t('请检查网络后重试。'));
  expect(engine.screen.replace).not.toHaveBeenCalled();

  // Unlike a session that was offered and taken up, this one is asked about a second time, and the
  // same answer now ends it.
  await check(engine);
  expect(engine.screen.replace).toHaveBeenCalledWith(
    'FocusResult',
    expect.objectContaining({ success: true }),
  );
});
