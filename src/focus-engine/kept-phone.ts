import type { Id, RebateModeAbandonResult } from '@/core/api';
import { ApiError } from '@/core/request';
import { STORAGE_KEYS } from '@/core/storage';
import { HAND_OVER } from '@/rules/focus-mode';
import {
  clearRebateUnlockState,
  earnRebateCredit,
  getHandedOverAt,
  getRebateModeEnabled,
  getRebateModeGroupId,
  getRebateUnlockState,
  noteHandOver,
  returnUnlock,
  setRebateModeEnabled,
  setRebateModeGroupId,
  spendOnUnlock,
} from './credit';
import type { FocusEngine } from './engine';
import { isWorking } from './stage';

const works = new WeakMap<FocusEngine, Promise<unknown>>();

/** One step after the other: a lock that comes after the phone was given back would be for ever. */
function inTurn<T>(engine: FocusEngine, work: () => Promise<T>): Promise<T> {
  const own = (works.get(engine) ?? Promise.resolve()).catch(() => {}).then(work);
  works.set(engine, own);
  return own;
}

/** Successful focus earns as much time with a phone that is kept. */
export async function earnCredit({ platform }: FocusEngine, taskId: number, seconds: number) {
  if (platform() === 'android') await earnRebateCredit(taskId, seconds).catch(() => {});
}

/**
 * Between sessions a phone that was handed over stays locked, or lent out for what is left of an
 * unlock. False when the phone refuses; whose phone is their own has nothing to refuse.
 */
export const keepPhone = (engine: FocusEngine) => inTurn(engine, () => lockOrLend(engine));

async function lockOrLend({ phone, platform, session }: FocusEngine) {
  if (platform() !== 'android' || isWorking(session.getState())) return true;
  if (!(await getRebateModeEnabled())) return true;
  const groupId = await getRebateModeGroupId();
  const { remainingSeconds } = await getRebateUnlockState();
  if (remainingSeconds > 0) {
    if (await phone.startFocusBreak(HAND_OVER, groupId, remainingSeconds)) return true;
    await returnUnlock(); // what the phone doesn't lend costs nothing
  }
  return lock(phone, groupId);
}

/** A start alone would leave a break as it is. */
async function lock(phone: FocusEngine['phone'], groupId: string) {
  await phone.resumeFocusFromBreak(HAND_OVER, groupId);
  return phone.startFocusMode(HAND_OVER, groupId);
}

/** False when the phone refuses, and is the person's own as before. */
export const handPhoneOver = (engine: FocusEngine, groupId: string) =>
  inTurn(engine, async () => {
    await setRebateModeGroupId(groupId);
    await engine.storage.setJson(STORAGE_KEYS.rebateModeTakeBackAsked, null);
    await noteHandOver(engine.now());
    // Before the lock: should the app die now, somebody still knows how to open it.
    await setRebateModeEnabled(true);
    const isLocked = await engine.phone.startFocusMode(HAND_OVER, groupId);
    if (!isLocked) await setRebateModeEnabled(false);
    return isLocked;
  });

/** Which apps stay open. False when the phone refuses, and keeps to those of before. */
export const changeKeptGroup = (engine: FocusEngine, groupId: string) =>
  inTurn(engine, async () => {
    const isLocked = (await getRebateModeEnabled()) && !(await getRebateUnlockState()).active;
    if (isLocked && !(await engine.phone.startFocusMode(HAND_OVER, groupId))) return false;
    await setRebateModeGroupId(groupId);
    return true;
  });

/** Lends the phone out. The credit goes first, so that a kill at any moment gives nothing away. */
export const lendPhone = (engine: FocusEngine, seconds: number, purpose: string) =>
  inTurn(engine, async () => {
    const groupId = await getRebateModeGroupId();
    const startedAtMs = engine.now();
    const endAtMs = startedAtMs + seconds * 1000;
    const unlock = { groupId, purpose, startedAtMs, endAtMs, reservedSeconds: seconds };
    if (!(await spendOnUnlock(unlock))) return false;
    const isLent = await engine.phone.startFocusBreak(HAND_OVER, groupId, seconds);
    if (!isLent) await returnUnlock(seconds);
    return isLent;
  });

/** The phone comes back before its time, and what is left of the credit too. */
export const returnUnlockEarly = (engine: FocusEngine) =>
  inTurn(engine, async () => {
    if (!(await getRebateUnlockState()).active) {
      await lockOrLend(engine); // its time has just run out
      return;
    }
    await lock(engine.phone, await getRebateModeGroupId());
    await returnUnlock();
  });

/** Asks the companion to let go. With a yes the phone is free, whatever fails after it. */
export async function takePhoneBack(
  engine: FocusEngine,
  soulId: Id,
): Promise<RebateModeAbandonResult | null> {
  const { server, storage, account } = engine;
  // The answer may be lost, or the app die over it, and nobody is to pay twice.
  await storage.setJson(STORAGE_KEYS.rebateModeTakeBackAsked, soulId);
  const userId = account().userId || undefined;
  const handedOverAt = await getHandedOverAt();
  const answer = await server.abandonRebateMode({ userId, soulId, handedOverAt });
  if (answer?.allowed === true) await freePhone(engine);
  return answer;
}

/**
 * Hears the answer that was lost, and tells whether the phone has come back by it. Before the
 * server is told anything else of the phone, or it would take it for one that is handed over anew.
 * Fails when the server can't be asked.
 */
export async function finishTakeBack(engine: FocusEngine) {
  const { server, storage } = engine;
  const soulId = await storage.getJson<Id>(STORAGE_KEYS.rebateModeTakeBackAsked);
  if (!soulId) return false;
  const page = await server.getFocusDialogueTimeline({ soulId, limit: 1 }).catch((error) => {
    if (error instanceof ApiError && error.code === 404) return null; // a companion who has left
    throw error;
  });
  const { returned, handedOverAt } = page?.rebateMode ?? {};
  const own = await getHandedOverAt();
  // The server may not have heard yet that it was handed over anew.
  const isBack = returned === true && (!own || !handedOverAt || handedOverAt === own);
  if (isBack) await freePhone(engine);
  else await storage.setJson(STORAGE_KEYS.rebateModeTakeBackAsked, null);
  return isBack;
}

/** Every step is taken, whatever becomes of the others. */
export const freePhone = (engine: FocusEngine) =>
  inTurn(engine, async () => {
    const { phone, storage } = engine;
    const groupId = await getRebateModeGroupId().catch(() => '');
    await phone.resumeFocusFromBreak(HAND_OVER, groupId);
    const isFree = await phone.stopFocusMode();
    await Promise.allSettled([
      phone.hideFocusMiniOverlay(),
      setRebateModeEnabled(false),
      clearRebateUnlockState(),
    ]);
    // One that stays locked is opened at the next look.
    if (isFree) await storage.setJson(STORAGE_KEYS.rebateModeTakeBackAsked, null).catch(() => {});
  });
