import { getJson, getString, STORAGE_KEYS, setJson, setString } from '@/core/storage';

/** The apps that stay allowed while the companion keeps the phone. */
const REBATE_MODE_GROUP_ID = 'rebate_mode_whitelist';

const whole = (value: unknown) => {
  const number = Math.floor(Number(value));
  return Number.isFinite(number) ? Math.max(0, number) : 0;
};

export const getRebateModeEnabled = async () =>
  (await getString(STORAGE_KEYS.rebateModeEnabled)) === '1';
export const setRebateModeEnabled = (enabled: boolean) =>
  setString(STORAGE_KEYS.rebateModeEnabled, enabled ? '1' : '');

const HANDED_OVER_AT = STORAGE_KEYS.rebateModeHandedOverAt;

/** Tells one hand-over from the next: the server takes its price once for each. */
export const getHandedOverAt = async () => Number(await getString(HANDED_OVER_AT)) || undefined;
export async function noteHandOver(now: number) {
  const before = (await getHandedOverAt()) ?? 0;
  await setString(HANDED_OVER_AT, String(Math.max(now, before + 1))); // a clock may be set back
}

export const getRebateModeGroupId = async () =>
  (await getString(STORAGE_KEYS.rebateModeWhitelistGroupId))?.trim() || REBATE_MODE_GROUP_ID;
export const setRebateModeGroupId = (groupId: string) =>
  setString(STORAGE_KEYS.rebateModeWhitelistGroupId, groupId.trim() || REBATE_MODE_GROUP_ID);

const CREDIT = STORAGE_KEYS.rebateModeCreditSeconds;
const UNLOCK = STORAGE_KEYS.rebateModeUnlockState;

/** A timed use of the phone, paid for with credit. */
export interface RebateUnlockState {
  active: boolean;
  groupId: string;
  /** What the phone is needed for. */
  purpose: string;
  startedAtMs: number;
  endAtMs: number;
  remainingSeconds: number;
  reservedSeconds: number;
  status: 'active' | 'idle';
}

type Unlock = Pick<RebateUnlockState, 'groupId' | 'startedAtMs' | 'endAtMs' | 'reservedSeconds'> & {
  purpose?: string;
};

/** Only until the credit's own key has it. */
type Stored = Partial<Unlock> & { creditSeconds?: number };

/**
 * Credit and unlock are two keys that tell one story. What the credit becomes is written down with
 * the unlock, in a single write: whoever looks next, after a kill too, brings it to its end.
 */
async function book(unlock: Partial<Unlock>, creditSeconds: number) {
  await setJson(UNLOCK, { ...unlock, creditSeconds });
  await finishBooking();
}

async function finishBooking() {
  const { creditSeconds, ...unlock } = (await getJson<Stored>(UNLOCK)) ?? {};
  if (creditSeconds === undefined) return;
  await setString(CREDIT, String(whole(creditSeconds)));
  await (unlock.endAtMs ? setJson(UNLOCK, unlock) : clearRebateUnlockState());
}

let last: Promise<unknown> = Promise.resolve();

/** One after the other, or two changes would start from the same credit. */
function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const own = last
    .catch(() => {})
    .then(finishBooking)
    .then(work);
  last = own;
  return own;
}

const readCredit = async () => whole(await getString(CREDIT));

/** Seconds of use that focusing has earned. */
export const getRebateCreditSeconds = () => inTurn(readCredit);
export const addRebateCreditSeconds = (seconds: unknown) =>
  inTurn(async () => {
    const credit = (await readCredit()) + whole(seconds);
    await setString(CREDIT, String(credit));
    return credit;
  });

const PAID = STORAGE_KEYS.rebateModePaidSessions;
const MOST_PAID = 20;

/** A session may end more than once: on the phone, after a kill, after a lost answer. */
export const earnRebateCredit = (taskId: number, seconds: number) =>
  inTurn(async () => {
    const paid = (await getJson<number[]>(PAID)) ?? [];
    if (paid.includes(taskId)) return;
    await setJson(PAID, [taskId, ...paid].slice(0, MOST_PAID));
    await setString(CREDIT, String((await readCredit()) + whole(seconds)));
  });

/** Sets the credit for an unlock aside. False when there is too little, or one is running. */
export const spendOnUnlock = (unlock: Unlock) =>
  inTurn(async () => {
    const credit = await readCredit();
    if (unlock.reservedSeconds > credit || (await readUnlock()).active) return false;
    await book(unlock, credit - unlock.reservedSeconds);
    return true;
  });

/** Ends the unlock and brings back what it has left, or what the phone never lent. */
export const returnUnlock = (unusedSeconds?: number) =>
  inTurn(async () => {
    const seconds = unusedSeconds ?? (await readUnlock()).remainingSeconds;
    if (seconds > 0) await book({}, (await readCredit()) + seconds);
  });

/** A clock that was set back gives nobody more than there was left at the last look. */
export const getRebateUnlockState = (mostSeconds = Number.POSITIVE_INFINITY) =>
  inTurn(() => readUnlock(mostSeconds));

async function readUnlock(mostSeconds = Number.POSITIVE_INFINITY) {
  const stored = await getJson<Stored>(UNLOCK);
  const unlock = normalizeUnlock(stored);
  if (stored && !unlock.active) await clearRebateUnlockState();
  const most = Math.min(mostSeconds, unlock.reservedSeconds);
  if (unlock.remainingSeconds <= most) return unlock;
  const shorter = normalizeUnlock({ ...unlock, endAtMs: Date.now() + most * 1000 });
  await setJson(UNLOCK, shorter);
  return shorter;
}

export const clearRebateUnlockState = () => setString(UNLOCK, '');

function normalizeUnlock(values: Partial<Unlock> | null): RebateUnlockState {
  const endAtMs = whole(values?.endAtMs);
  const remainingSeconds = Math.max(0, Math.ceil((endAtMs - Date.now()) / 1000));
  const active = remainingSeconds > 0;
  return {
    active,
    groupId: String(values?.groupId ?? '').trim(),
    purpose: active ? String(values?.purpose ?? '').trim() : '',
    startedAtMs: active ? whole(values?.startedAtMs) : 0,
    endAtMs: active ? endAtMs : 0,
    remainingSeconds,
    reservedSeconds: active ? whole(values?.reservedSeconds) : 0,
    status: active ? 'active' : 'idle',
  };
}

/** "59:59", and from an hour on "01:00:00". */
export function formatRebateDuration(value: unknown) {
  const seconds = whole(value);
  const parts = [Math.floor(seconds / 60) % 60, seconds % 60];
  if (seconds >= 3600) parts.unshift(Math.floor(seconds / 3600));
  return parts.map((part) => String(part).padStart(2, '0')).join(':');
}
