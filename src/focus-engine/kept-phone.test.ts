/*
 * Runs a kept phone through hand-over, loan, early return, session and take-back on a test engine,
 * and checks two things after each: whether the device is locked and how much credit is left. Most
 * cases start from `kept`, with 600 seconds of credit. Credit and unlock live in AsyncStorage,
 * which outlasts a single engine, so it is cleared after each test. The clock is fake and moves
 * when a test moves it.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { handleStateChange } from './away';
import {
  addRebateCreditSeconds,
  getRebateCreditSeconds,
  getRebateModeEnabled,
  getRebateUnlockState,
} from './credit';
import { endFocusSession } from './end';
import {
  earnCredit,
  finishTakeBack,
  handPhoneOver,
  keepPhone,
  lendPhone,
  returnUnlockEarly,
  takePhoneBack,
} from './kept-phone';
import { type TestEngine, testEngine } from './test-engine';
import { setScreenFocused } from './visit';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
// `restoreAllMocks` does not undo a plain assignment, so tests that replace `AsyncStorage.setItem`
// put it back themselves before the storage is cleared here.
afterEach(async () => {
  jest.restoreAllMocks();
  await AsyncStorage.clear();
});
/**
 * The async variant lets promises settle between timers, which work that awaits storage before it
 * sets a timer depends on.
 */
const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const locked = ({ device }: TestEngine) => device.state().restriction.mode === 3;

/** A phone that the companion keeps, with ten minutes of credit. */
async function kept(engine = testEngine()) {
  await addRebateCreditSeconds(600);
  await handPhoneOver(engine, 'friends');
  return engine;
}

test('the phone is lent out for its time, and locked again', async () => {
  const engine = await kept();
  expect(locked(engine)).toBe(true);
  expect(await lendPhone(engine, 300, 'Call')).toBe(true);
  expect([locked(engine), await getRebateCreditSeconds()]).toEqual([false, 300]);
  // Of the 300 seconds lent 242.3 are left, and they count as 243: 300 + 243 = 543. A loan of 544
  // is then one second too long, and its refusal must not touch the credit.
  await passes(57.7);
  await returnUnlockEarly(engine);
  expect([locked(engine), await getRebateCreditSeconds()]).toEqual([true, 543]);
  expect(await lendPhone(engine, 544, 'Call')).toBe(false);
  expect(await getRebateCreditSeconds()).toBe(543);
});

test('a phone that refuses to open costs nothing', async () => {
  const engine = await kept();
  // `lendPhone` takes the 300 seconds before it asks the phone, so the refusal has to bring them
  // back and end the unlock as well.
  engine.phone.startFocusBreak = async () => false;
  expect(await lendPhone(engine, 300, 'Call')).toBe(false);
  expect(await getRebateCreditSeconds()).toBe(600);
  expect((await getRebateUnlockState()).active).toBe(false);
});

test('wherever the app dies, credit and unlock together are what was earned', async () => {
  const write = AsyncStorage.setItem;
  for (const act of [lendPhone, returnUnlockEarly]) {
    // `last` is the number of `setItem` calls that still succeed before the app "dies": with 0 the
    // first one fails already, with 4 the fifth. Time stands still meanwhile, so credit and unlock
    // must add up to the full 600 at each point.
    for (let last = 0; last < 5; last++) {
      await AsyncStorage.clear();
      const engine = await kept();
      if (act === returnUnlockEarly) await lendPhone(engine, 300, 'Call');
      let writes = 0;
      AsyncStorage.setItem = (...args) =>
        writes++ < last ? write(...args) : Promise.reject(new Error('dead'));
      await act(engine, 300, 'Call').catch(() => {});
      AsyncStorage.setItem = write;

      // The reopened engine has to settle the half-done step from what was stored, so writing must
      // work again by now.
      const next = engine.reopened();
      await keepPhone(next);
      const { remainingSeconds } = await getRebateUnlockState();
      expect((await getRebateCreditSeconds()) + remainingSeconds).toBe(600);
      expect(locked(next)).toBe(remainingSeconds === 0);
    }
  }
});

test('a clock that is set back or forward neither lengthens an unlock nor keeps the phone open', async () => {
  const engine = await kept();
  await lendPhone(engine, 300, 'Call');
  await passes(100);
  // By the plain clock an hour back would leave 200 + 3600 = 3800 seconds of unlock.
  jest.setSystemTime(Date.now() - 3_600_000);
  expect((await getRebateUnlockState(200)).remainingSeconds).toBe(200);
  await keepPhone(engine);
  await passes(201);
  expect(locked(engine)).toBe(true);

  await lendPhone(engine, 300, 'Call');
  // An hour forward puts the end of the unlock in the past, so `keepPhone` locks. Nothing is paid
  // back for it: 600 - 300 - 300 = 0.
  jest.setSystemTime(Date.now() + 3_600_000);
  await keepPhone(engine);
  expect(locked(engine)).toBe(true);
  expect(await getRebateCreditSeconds()).toBe(0);
});

test('it stays with the companion through a session, which earns credit', async () => {
  const engine = await (await kept()).running();
  expect(engine.session.getState()).toMatchObject({ focusMode: 3, activeGroupId: 'friends' });
  expect(engine.server.createTask.mock.calls[0]![0].mode).toBe(3);
  await passes(60);
  // The end is not awaited, because it may wait for timers that run when `passes` moves the clock.
  void endFocusSession(engine, true);
  await passes(5);
  expect(locked(engine)).toBe(true);
  expect(await getRebateCreditSeconds()).toBeGreaterThan(600);
});

test('a session earns once, however often its end is told', async () => {
  const engine = await kept();
  // Task 7 comes again after 8, so remembering just the latest task would not be enough: 600 + 60
  // + 60 = 720.
  for (const taskId of [7, 7, 8, 7]) await earnCredit(engine, taskId, 60);
  expect(await getRebateCreditSeconds()).toBe(720);
});

test('whoever gives the phone back as its time runs out finds it locked, and a free one free', async () => {
  const engine = await kept();
  await lendPhone(engine, 5, 'Call');
  await engine.phone.stopFocusMode(); // a phone that does not lock by itself
  await passes(5);
  // The unlock is over by now, so `returnUnlockEarly` goes through `lockOrLend`. That locks a
  // phone that is still kept, and leaves it alone once `takePhoneBack` has switched the mode off.
  await returnUnlockEarly(engine);
  expect(locked(engine)).toBe(true);
  await takePhoneBack(engine, 5);
  await returnUnlockEarly(engine);
  expect(locked(engine)).toBe(false);
});

test('an unlock is paid for once', async () => {
  const engine = await kept();
  await lendPhone(engine, 300, 'Call');
  // The 300 seconds left would pay for 200 more, yet a second loan is refused while the first one
  // runs.
  expect(await lendPhone(engine, 200, 'Call')).toBe(false);
  await returnUnlockEarly(engine);
  expect(await getRebateCreditSeconds()).toBe(600);
});

test('a session ends an unlock, and its rest is not lost', async () => {
  const engine = await kept();
  await lendPhone(engine, 300, 'Call');
  await engine.running();
  expect(locked(engine)).toBe(true);
  // Without the rest of the unlock it would be 300; the margin below 600 allows for seconds used
  // while the session starts.
  expect(await getRebateCreditSeconds()).toBeGreaterThan(590);
});

test('an unlock that ends while the phone sleeps ends with a locked phone', async () => {
  const engine = await kept();
  await engine.visited();
  // The focus goes and comes back around the loan because `holdKeptPhone` follows the focus, not
  // the unlock.
  setScreenFocused(engine, false);
  await lendPhone(engine, 60, 'Call');
  setScreenFocused(engine, true);
  await passes(1);
  expect(locked(engine)).toBe(false);
  handleStateChange(engine, 'background');
  // Setting the system time fires no timers, much as in sleep: the 60 seconds are over, but
  // nothing has acted on it.
  jest.setSystemTime(Date.now() + 120_000);
  handleStateChange(engine, 'active');
  await passes(60);
  expect(locked(engine)).toBe(true);
});

test('a price whose answer was lost frees the phone as soon as the server is back', async () => {
  const engine = await kept();
  // The request fails after `takePhoneBack` has noted the companion, and `finishTakeBack` later
  // works from that note.
  engine.server.abandonRebateMode.mockRejectedValueOnce(new TypeError('Network request failed'));
  await expect(takePhoneBack(engine, 5)).rejects.toThrow();
  expect(locked(engine)).toBe(true);

  const page = await engine.server.getFocusDialogueTimeline({ soulId: 5 });
  const returned = { ...page, rebateMode: { canFreeAbandon: false, returned: true } };
  // An error other than a 404 is thrown on and keeps the note, so the next call can ask again.
  // Once the phone is free the note is gone, and the last call returns at once.
  engine.server.getFocusDialogueTimeline.mockRejectedValueOnce(new TypeError('offline'));
  await expect(finishTakeBack(engine)).rejects.toThrow();
  engine.server.getFocusDialogueTimeline.mockResolvedValueOnce(returned);
  await finishTakeBack(engine);
  expect([locked(engine), await getRebateModeEnabled()]).toEqual([false, false]);
  await finishTakeBack(engine);
  expect(engine.server.abandonRebateMode).toHaveBeenCalledTimes(1);
});

test('a phone that was handed over anew does not come back by the price of before', async () => {
  const engine = await kept();
  const page = await engine.server.getFocusDialogueTimeline({ soulId: 5 });
  // This is the mark of the first hand-over. The server goes on reporting it after the second one,
  // so `finishTakeBack` finds that it differs from the phone's own and does not free it.
  const rebateMode = { canFreeAbandon: false, returned: true, handedOverAt: engine.now() };
  engine.server.getFocusDialogueTimeline.mockResolvedValue({ ...page, rebateMode });
  await takePhoneBack(engine, 5);
  await handPhoneOver(engine, 'friends');
  engine.server.abandonRebateMode.mockRejectedValueOnce(new TypeError('Network request failed'));
  await expect(takePhoneBack(engine, 5)).rejects.toThrow();
  expect(await finishTakeBack(engine)).toBe(false);
  expect(locked(engine)).toBe(true);
  const { calls } = engine.server.abandonRebateMode.mock;
  const [first, second] = calls.map(([body]) => (body as { handedOverAt: number }).handedOverAt);
  expect(second).toBeGreaterThan(first!);
});

test('with a yes the phone is free, though the storage is full', async () => {
  const engine = await kept();
  const write = AsyncStorage.setItem;
  engine.server.abandonRebateMode.mockImplementationOnce(async () => {
    // Storage fails from the moment of the answer, so the note is already written. `freePhone`
    // stops the lock before it stores anything and tolerates the failed writes.
    AsyncStorage.setItem = () => Promise.reject(new Error('full'));
    return { allowed: true, free: false, endorphinCost: 20, message: { text: '' } };
  });
  await takePhoneBack(engine, 5);
  AsyncStorage.setItem = write;
  expect(locked(engine)).toBe(false);
});
