/*
 * Plays whole scenes at the phone's bed: handing over, unlocking for a while, paying to get the
 * phone back, and the sheet that asks for a purpose. Each scene starts with bedside, which puts
 * credit into storage, starts the watcher and loads the screen once against a small fake server.
 * The tests then move a fake clock with passes and look at the mode, the device and what the
 * server was told. Storage is shared between tests, so it is emptied after each.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import type { RebateModeSession, RebateModeSessionRequest } from '@/core/api';
import { ApiError } from '@/core/request';
import { addRebateCreditSeconds, getRebateCreditSeconds } from '@/focus-engine';
// biome-ignore lint/style/noRestrictedImports: the bed is tested on the session's own stand-ins
import { testEngine } from '@/focus-engine/test-engine';
import { createRebateMode, handOver, modeOf, reloadRebateScreen } from './rebate-mode';
import { pay } from './take-back';
import { returnUnlockEarly, startTemporaryUnlock, watchUnlock } from './unlock';
import { createUnlockSheet } from './unlock-sheet';

// Everything else in the module stays real; refreshUser does nothing here, because pay calls it
// once the phone is back.
jest.mock('@/core/auth', () => ({
  ...jest.requireActual('@/core/auth'),
  refreshUser: async () => {},
}));
beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(async () => {
  // The watcher is stopped before storage is cleared, so that it does not run on into the next
  // test.
  leave();
  await AsyncStorage.clear();
});
let leave = () => {};
/**
 * The async form also lets promises settle between timers, which code that awaits storage needs in
 * order to move on.
 */
const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

/** Somebody at the phone's bed, with a minute and a half of credit. */
async function bedside(engine = testEngine()) {
  // Comes before the reload, since readPhone copies the credit from storage into the store.
  await addRebateCreditSeconds(90);
  const getRebateModeSession = jest.fn(
    async ({ modeState }: RebateModeSessionRequest): Promise<RebateModeSession> => ({
      message: { text: `It is ${modeState}.` },
      stateMessageText: '',
      messages: [],
      endorphinCost: 20,
      canFreeAbandon: false,
      exitDecision: { status: 'none' },
    }),
  );
  const server = { getRebateModeSession, recordRebateModeExitIntent: jest.fn() };
  const agent = { id: 5, nickname: 'Ada' };
  const params = { agent, target: 'Read', targetId: null, focusRouteKey: 'focus' };
  const rebate = createRebateMode(params, engine, server);
  leave = watchUnlock(rebate);
  // This visit already tells the server "idle", the first entry that told gives back.
  await reloadRebateScreen(rebate, () => false);
  return {
    rebate,
    engine,
    // Holds for all later calls, unlike the rejections further down, which are used up by one
    // call.
    offline: () => getRebateModeSession.mockRejectedValue(new TypeError('Network request failed')),
    told: () => getRebateModeSession.mock.calls.map(([body]) => body),
    mode: () => modeOf(rebate.state.getState()),
  };
}

test('the lock comes back by itself, once, and the companion hears what the phone was for', async () => {
  const { rebate, engine, told, mode } = await bedside();
  await handOver(rebate);
  await startTemporaryUnlock(rebate, 'Call', 5);
  expect(mode()).toBe('unlock');
  await passes(10);
  expect(mode()).toBe('locked');
  expect(engine.device.state().restriction).toMatchObject({ mode: 3 });
  // Two reports say "locked", but just the one after the unlock has a reason for locking again.
  expect(told().filter(({ relockReason }) => relockReason?.includes('Call'))).toHaveLength(1);
  // In order: the first visit, the handover, the unlock, and the lock that came back after 5
  // seconds.
  expect(told().map(({ modeState }) => modeState)).toEqual(['idle', 'locked', 'unlock', 'locked']);
});

test('who comes back early keeps the rest; a second tap finds nothing to do', async () => {
  const { rebate, mode } = await bedside();
  await handOver(rebate);
  // Not awaited, so the second call arrives while the first is still at work. The two early
  // returns below overlap in the same way.
  void startTemporaryUnlock(rebate, 'Call', 60);
  await startTemporaryUnlock(rebate, 'Call', 60);
  await passes(20);
  void returnUnlockEarly(rebate);
  await returnUnlockEarly(rebate);
  await passes(60);
  // Of 90 seconds 20 were used, which leaves 70. The 60 seconds after the return cost nothing,
  // because the phone is locked again.
  expect([mode(), await getRebateCreditSeconds()]).toEqual(['locked', 70]);
});

test('without a server the phone still goes to bed, and a refused price leaves it there', async () => {
  const { rebate, engine, mode, offline } = await bedside();
  offline();
  await handOver(rebate);
  // handOver does not wait for the companion's answer, so the failed request needs a moment before
  // the substitute line stands in the store.
  await passes(1);
  expect(rebate.state.getState().line).toBeTruthy();
  const lost = new TypeError('Network request failed');
  for (const [error, title] of [
    [lost, 'Couldn’t take the phone back'],
    [new ApiError(402, 'insufficient endorphin'), 'Not enough endorphins'],
  ] as const) {
    engine.server.abandonRebateMode.mockRejectedValueOnce(error);
    await pay(rebate);
    expect(engine.screen.ask).toHaveBeenLastCalledWith(title, expect.any(String));
    // takingBack must be false again after each failure, or the next pay would return without
    // doing anything.
    expect([mode(), rebate.state.getState().takingBack]).toEqual(['locked', false]);
  }
  await pay(rebate);
  expect(mode()).toBe('idle');
  expect(engine.device.state().restriction.mode).toBe(0);
});

test('a price whose answer was lost is heard of before the server hears of the phone again', async () => {
  const { rebate, engine, mode, told } = await bedside();
  await handOver(rebate);
  await passes(1);
  engine.server.abandonRebateMode.mockRejectedValueOnce(new TypeError('Network request failed'));
  await pay(rebate);
  // The payment looked lost to the phone, but from here on the server's timeline reports it as
  // returned.
  const page = await engine.server.getFocusDialogueTimeline({ soulId: 5 });
  const rebateMode = { canFreeAbandon: false, returned: true };
  engine.server.getFocusDialogueTimeline.mockResolvedValue({ ...page, rebateMode });
  const heard = told().length;
  await startTemporaryUnlock(rebate, 'Call', 5);
  await passes(1);
  // loadRebateModeSession asks hasComeBack before it sends anything, so the phone turns idle and
  // the number of requests stays the same.
  expect([mode(), told().length]).toEqual(['idle', heard]);
});

test('a phone that may not be locked leads to its permissions', async () => {
  const { rebate, engine, mode } = await bedside();
  engine.device.refuse('usage');
  await handOver(rebate);
  expect(engine.screen.navigate).toHaveBeenCalledWith('FocusPermissionGuide');
  expect(mode()).toBe('idle');
});

test('what the phone was needed for last is the first choice next time', async () => {
  const { rebate } = await bedside();
  const sheet = createUnlockSheet(rebate);
  await handOver(rebate);
  await sheet.open();
  const first = sheet.state.getState().purpose;
  sheet.write('  Call my mum ');
  await sheet.confirm();
  await returnUnlockEarly(rebate);
  await sheet.open();
  const { purpose, reasons } = sheet.state.getState();
  // Five presets and the new purpose make six. confirm has trimmed the spaces around it.
  expect([purpose, reasons.length]).toEqual(['Call my mum', 6]);
  // The newest reason stands first and is the one in the box, so forgetting it brings back the
  // former first choice.
  await sheet.forget(reasons[0]!.id);
  expect(sheet.state.getState().purpose).toBe(first);
});
