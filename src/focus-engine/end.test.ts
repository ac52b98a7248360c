/*
 * Runs a session to its end on a test engine and a fake clock, and checks what the person, the
 * server and the phone are left with. The tests start the end without awaiting it, let fake time
 * pass, and then read the session store, the device's state, the stored report and the recorded
 * server calls. The mocks for a slow or failing server are put in place before the end begins,
 * since it stores its report and asks for closing words at once. Some tests come in by another
 * door, such as leaving the screen, an event from the phone or the question before finishing.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { ApiError } from '@/core/request';
import { pause } from '@/core/waiting';
import { HARD_CORE } from '@/rules/focus-mode';
import { handleStateChange } from './away';
import { retryPendingTaskFinalize, storedReport } from './completion';
import { endFocusSession } from './end';
import { answerEndQuestion, requestFinish } from './end-question';
import { handleFocusRunningExpired } from './native-events';
import { wasBrokenOff } from './snapshot';
import { type TestEngine, testEngine } from './test-engine';
import { setScreenFocused } from './visit';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());
/**
 * The async variant lets promise callbacks run between timers. The end alternates between awaited
 * calls and pauses, so a plain advance would leave it standing at its first await.
 */
const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const phase = ({ session }: TestEngine) => session.getState().stage.is;
const shownResult = ({ screen }: TestEngine) =>
  (screen.navigate.mock.calls as unknown[][]).find(([name]) => name === 'FocusResult')?.[1];

test('a server that fails gets the end later, and the person his result at once', async () => {
  const engine = await testEngine().running({ favor: 3 });
  const { server } = engine;
  server.updateTask.mockRejectedValue(new ApiError(503, 'HTTP 503'));
  void endFocusSession(engine, true);
  // One second covers the 100 ms for the card, yet stays below the 1200 ms after which the first
  // retry is due, so the two calls counted below belong to one delivery: the full report, then the
  // same without its chatLog.
  await passes(1);
  expect(shownResult(engine)).toMatchObject({ success: true, favorChange: 2, totalFavor: 5 });
  expect(phase(engine)).toBe('idle');
  expect(server.updateTask).toHaveBeenCalledTimes(2);
  expect(server.updateTask.mock.calls[0]![0].chatLog).toBeTruthy();
  expect(server.updateTask.mock.calls[1]![0].chatLog).toBeUndefined();

  // The retries go on failing for ten seconds, so the report must outlast them. The gift shows
  // that the full report was kept, as the bare one stored first has none.
  await passes(10);
  server.updateTask.mockResolvedValue({} as never);
  await passes(10);
  expect(server.updateTask.mock.lastCall![0]).toMatchObject({
    id: 7,
    result: 0,
    gift: expect.any(String),
  });
  expect(await storedReport(engine)).toBeNull();
});

test('without a word from him the talk stays as it was', async () => {
  const engine = await testEngine().running();
  // With no lines prepared, the closing words have to come from poke, which fails here as well.
  engine.session.setState({ lines: {} });
  engine.server.poke.mockRejectedValue(new TypeError('Network request failed'));
  engine.server.updateTask.mockRejectedValue(new TypeError('Network request failed'));
  const { messages } = engine.session.getState();
  void endFocusSession(engine, true);
  await passes(20);
  expect(shownResult(engine)).toMatchObject({ success: true });
  expect(engine.session.getState().messages).toEqual(messages);
});

test('a network that hangs holds up neither the result nor the phone', async () => {
  const engine = await testEngine().running({ focusMode: 1 });
  engine.session.setState({ lines: {} });
  engine.server.poke.mockImplementation(() => new Promise(() => {}));
  const answers: ((answer: never) => void)[] = [];
  engine.server.updateTask.mockImplementation(
    () => new Promise((resolve) => answers.push(resolve)),
  );
  void endFocusSession(engine, true);
  // Twelve seconds have to hold both waits, one after the other: the one for words from a poke
  // that never settles, and the 5 seconds that sendReport gives the server.
  await passes(12);
  expect(shownResult(engine)).toMatchObject({ success: true });
  expect(engine.device.state().restriction.mode).toBe(0);
  expect((await storedReport(engine))?.payload).toMatchObject({ id: 7, result: 0 });

  // The request lost its race against the time limit but was not cancelled. Its late answer still
  // runs the rest of deliver, which forgets the stored report.
  answers[0]!({} as never); // it was only slow
  await passes(1);
  expect(await storedReport(engine)).toBeNull();
});

test('an app that is away frees the phone without a timer, for Android stops them all', async () => {
  const engine = await testEngine().running({ focusMode: 1 });
  handleStateChange(engine, 'background');
  void endFocusSession(engine, true);
  // Only what is due at once runs here, so a single pause with a delay on this path would keep the
  // stage from being idle.
  await passes(0);
  expect(phase(engine)).toBe('idle');
  expect(engine.device.state().restriction.mode).toBe(0);
});

test('an app that dies while the companion says good-bye has its end written down', async () => {
  const engine = await testEngine().running();
  engine.server.poke.mockImplementation(() => new Promise(() => {}));
  engine.session.setState({ lines: {} });
  void endFocusSession(engine, false);
  // The companion's words are still awaited at this point. The bare report, with result 1 for a
  // failure, has to be stored before that wait, and the phone's timer stopped.
  await passes(0.1);
  expect((await storedReport(engine))?.payload).toMatchObject({ id: 7, result: 1 });
  expect(engine.device.state().timers.running).toBeNull();
});

test('the server hears of an end once, and with the farewell', async () => {
  const engine = await testEngine().running();
  engine.session.setState({ lines: {} });
  engine.server.poke.mockImplementation(async () => {
    await pause(2000);
    return { id: 200, text: 'Farewell', focusDialogueVisible: true };
  });
  void endFocusSession(engine, false);
  await passes(1);
  // One second in, the bare report is stored while the farewell needs another second. A retry at
  // this moment must not send it, or the server would get a first call without the farewell.
  await retryPendingTaskFinalize(engine);
  await passes(5);
  expect(engine.server.updateTask.mock.calls).toEqual([
    [expect.objectContaining({ id: 7, result: 1, lastChat: 'Farewell' })],
  ]);
});

test('nothing stays of a session that has ended', async () => {
  const engine = await testEngine().running({ focusMode: 1 });
  await passes(5);
  // Without this check the mode of 0 at the end would prove nothing, as the phone might never have
  // been restricted.
  expect(engine.device.state().restriction.mode).toBe(1);
  void endFocusSession(engine, false);
  await passes(5);
  expect(engine.session.getState()).toMatchObject({
    stage: { is: 'idle' },
    elapsedSeconds: 0,
    logIds: [],
  });
  expect(await wasBrokenOff(engine)).toBe(false);
  expect(engine.device.state()).toMatchObject({
    restriction: { mode: 0 },
    timers: { running: null, keptPrepare: null, keptRunning: null },
  });
});

test('a restriction that is slow to come does not lock the phone for an ended session', async () => {
  const engine = await testEngine().running();
  // Replaced before focusMode becomes 1, so that the slow call is in place when the restricting
  // begins. The session ends after 1 second and the check comes at 16, well after the 10 seconds
  // are over.
  engine.phone.setFocusShieldTitle = async () => {
    await pause(10_000);
    return true;
  };
  engine.session.setState({ focusMode: 1 });
  await passes(1);
  void endFocusSession(engine, false);
  await passes(15);
  expect(engine.device.state().restriction.mode).toBe(0);
});

test('what the phone has told already is not told again, nor said again', async () => {
  const engine = await testEngine().running();
  const event = {
    nativeFinalized: true,
    audioPlayed: true,
    firedAtMs: 0,
    startedAtMs: 0,
    durationSeconds: 1800,
  };
  // An event for another task is refused and leaves the session running, so the second call still
  // finds it.
  expect(await handleFocusRunningExpired(engine, { ...event, taskId: 'another' })).toBe(false);
  expect(await handleFocusRunningExpired(engine, { ...event, taskId: '7' })).toBe(true);
  await passes(1);
  expect(engine.server.updateTask).not.toHaveBeenCalled();
  expect(await storedReport(engine)).toBeNull();
  expect(shownResult(engine)).toMatchObject({ success: true, audio: '', audioStreamPath: '' });
});

test('a slow list of companions does not hold up the result', async () => {
  const engine = await testEngine().running({ favor: 3 });
  engine.server.updateTask.mockResolvedValue({} as never);
  // The server's answer carries no favor and the list takes 20 seconds, so the total after 3
  // seconds can only be reckoned from what is known: 3 and a gain of 2 make 5.
  engine.server.soulList.mockReturnValue(pause(20_000) as never);
  void endFocusSession(engine, true);
  await passes(3);
  expect(shownResult(engine)).toMatchObject({ totalFavor: 5 });
});

test.each([
  ['the app', (engine: TestEngine) => handleStateChange(engine, 'background')],
  ['the screen', (engine: TestEngine) => setScreenFocused(engine, false)],
])('leaving %s fails a hard-core session, but not one whose time is over', async (_, leaves) => {
  const early = await testEngine().running({ focusMode: HARD_CORE });
  leaves(early);
  await passes(1);
  expect(shownResult(early)).toMatchObject({ success: false });

  const late = await testEngine().running({ focusMode: HARD_CORE });
  // This moves the clock without firing any timer, like an app that slept. The leaving asks for a
  // failure, but endFocusSession compares the clock with the plan and turns it into a success.
  jest.setSystemTime(Date.now() + 40 * 60_000);
  leaves(late);
  await passes(1);
  expect(shownResult(late)).toMatchObject({ success: true });
});

test('a hard-core session keeps the screen on while it is looked at', async () => {
  const engine = await testEngine().running({ focusMode: HARD_CORE });
  expect(engine.phone.keepScreenOn).toHaveBeenLastCalledWith(true);
  void endFocusSession(engine, false);
  await passes(1);
  expect(engine.phone.keepScreenOn).toHaveBeenLastCalledWith(false);
});

test('a count-up that is past its plan is finished, however long it was', async () => {
  const engine = await testEngine().running({ timerMode: 'up', durationMinutes: 5 });
  // Counting up, isPlanOver stays false, so 95 minutes on a plan of 5 end nothing by themselves.
  await passes(95 * 60);
  expect(phase(engine)).toBe('running');
  void requestFinish(engine);
  await passes(1);
  expect(engine.session.getState()).toMatchObject({
    endQuestion: { kind: 'finish', step: 'asked' },
  });
  void answerEndQuestion(engine);
  await passes(1);
  const { actualDurationSecond } = engine.server.updateTask.mock.calls[0]![0];
  // The report must carry at least 5700 seconds, not the 300 of the plan. The bound is open above
  // because time also passes while the question is shown.
  expect(actualDurationSecond).toBeGreaterThanOrEqual(95 * 60);
});
