/*
 * Checks what the main button and the back button do at each stage, and that no session starts
 * behind the back of somebody who has moved on. The table reads the button's meaning from a bare
 * state; the other tests tap on a visited screen with fake time and a fake server. Several slow
 * down the check for a running task, so that the person can leave, cover the screen or open a
 * sheet before the preparation begins.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { STORAGE_KEYS } from '@/core/storage';
import { t } from '@/core/texts';
import { pause } from '@/core/waiting';
import { handleBackPress, handleMainButtonPress, mainButtonOf, openTargetSheet } from './controls';
import { type FocusSession, idleSession } from './session';
import { idle } from './stage';
import { runningStage, testEngine } from './test-engine';
import { setScreenFocused } from './visit';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());
const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

/**
 * A count-up with a plan of 1500 seconds: one second short of it the button still gives up, from
 * 1500 on it finishes.
 */
const counting = runningStage({ timerMode: 'up', durationSeconds: 1500 });
test.each<[string, Partial<FocusSession>]>([
  ['start', {}],
  ['cancel', { stage: { is: 'preparing', id: '1', untilMs: 5000, countdown: 5, startLine: null } }],
  ['starting', { stage: { is: 'starting', id: '1', phoneEvent: null, dropped: false } }],
  ['giveup', { stage: runningStage(), elapsedSeconds: 1499 }],
  ['giveup', { stage: counting, elapsedSeconds: 1499 }],
  ['finish', { stage: counting, elapsedSeconds: 1500 }],
])('the button says "%s"', (expected, state) => {
  // Each row names only what differs from an idle session.
  expect(mainButtonOf({ ...idleSession, ...state })).toBe(expected);
});

test('a double tap begins one preparation, and another tap calls it back', async () => {
  const engine = await testEngine().visited();
  void handleMainButtonPress(engine);
  void handleMainButtonPress(engine);
  await passes(1);
  // The second tap came while the first was still checking, and must not start a check of its own.
  expect(engine.server.getCurrentRunningTask).toHaveBeenCalledTimes(1);
  expect(engine.session.getState().stage.is).toBe('preparing');
  // Now the preparation is on, and the same button cancels it. The ten seconds that follow would
  // be enough for a session to start if it had not been called off.
  void handleMainButtonPress(engine);
  await passes(10);
  expect(engine.session.getState().stage.is).toBe('idle');
  expect(engine.server.createTask).not.toHaveBeenCalled();
});

test('the first five seconds are to be held out, by either button', async () => {
  const engine = await testEngine().running();
  // No time has passed since the session began, so both buttons answer with the same toast and no
  // question opens.
  void handleMainButtonPress(engine);
  void handleBackPress(engine);
  expect(engine.screen.toast.mock.calls).toEqual([[t('至少坚持5s吧～')], [t('至少坚持5s吧～')]]);
  expect(engine.session.getState().endQuestion).toBeNull();
});

test('without the phone permission the guide opens, and knows the way back', async () => {
  const engine = await testEngine().visited({ focusMode: 1 });
  engine.device.refuse('usage');
  void handleMainButtonPress(engine);
  await passes(1);
  expect(engine.screen.navigate).toHaveBeenCalledWith('FocusPermissionGuide');
  // The mark and the payload are stored, so the way back to this screen and its companion does not
  // depend on what is in memory.
  expect(await engine.storage.getString(STORAGE_KEYS.focusPermissionGuidePending)).toBe('1');
  expect(
    await engine.storage.getJson(STORAGE_KEYS.focusPermissionGuideReturnPayload),
  ).toMatchObject({ source: 'MakeProgress', agent: { id: 5, nickname: 'Ada' } });
  expect(engine.session.getState().stage.is).toBe('idle');
});

test('somebody who went back meanwhile is not followed by a session', async () => {
  const engine = await testEngine().visited();
  engine.server.getCurrentRunningTask.mockImplementation(
    () => new Promise((resolve) => setTimeout(resolve, 3000, null)),
  );
  void handleMainButtonPress(engine);
  await passes(1);
  // One second into a check of three: the answer arrives when the person has already gone.
  engine.leaves();
  await passes(10);
  expect(engine.server.createTask).not.toHaveBeenCalled();
  // The device must not hold a timer for a preparation that nobody waits for.
  expect(engine.device.state().timers.prepare).toBeNull();
});

test('no session begins under another screen, however slow its checks were', async () => {
  const engine = await testEngine().visited();
  engine.server.getCurrentRunningTask.mockImplementation(() => pause(3000).then(() => null));
  void handleMainButtonPress(engine);
  await passes(1);
  // The screen is still there but covered, which has to stop the start just as leaving does.
  setScreenFocused(engine, false);
  await passes(10);
  expect(engine.session.getState().stage.is).toBe('idle');
  expect(engine.session.getState().stage).toEqual(idle);
});

test('no session begins under somebody who is choosing another task', async () => {
  const engine = await testEngine().visited();
  engine.server.getCurrentRunningTask.mockImplementation(() => pause(3000).then(() => null));
  void handleMainButtonPress(engine);
  await passes(1);
  openTargetSheet(engine);
  await passes(10);
  // The open sheet stays open, and the late answer to the check leaves the stage idle.
  expect(engine.session.getState()).toMatchObject({ stage: idle, targetSheetVisible: true });
});

test('with a full storage a session starts all the same', async () => {
  const engine = await testEngine().visited({ focusMode: 1 });
  const full = async () => {
    throw new Error('QuotaExceededError');
  };
  // Every way of writing fails while reading still works, so a start that relied on a stored value
  // would stop here.
  engine.storage = { ...engine.storage, setString: full, setJson: full, updateJson: full };
  void handleMainButtonPress(engine);
  await passes(7);
  expect(engine.session.getState().stage.is).toBe('running');
  // The phone is restricted as well: the session is not merely counted on the screen.
  expect(engine.device.state().restriction.mode).toBe(1);
});

test('whoever gives up is asked at once, also while his first words are on their way', async () => {
  const engine = await testEngine().visited();
  const { poke } = engine.server;
  // Taken before the mock is replaced, so that the other lines are still answered as usual.
  const answer = poke.getMockImplementation()!;
  poke.mockImplementation(async (request) => {
    if (request.interactionType === 202) await pause(9000);
    return answer(request);
  });
  void handleMainButtonPress(engine);
  // Enough for the preparation and for the five seconds that have to be held out, but not for the
  // slow line of type 202.
  await passes(11);
  void handleMainButtonPress(engine);
  // A tenth of a second is far less than the line still needs, so the question cannot have waited
  // for it.
  await passes(0.1);
  expect(engine.session.getState().endQuestion?.step).toBe('asked');
});
