import { getJson, getString, STORAGE_KEYS, setJson, setString, updateJson } from '@/core/storage';

/** The apps that stay allowed while the companion keeps the phone. */
export const REBATE_MODE_GROUP_ID = 'rebate_mode_whitelist';

const whole = (value: unknown) => {
  const number = Math.floor(Number(value));
  return Number.isFinite(number) ? Math.max(0, number) : 0;
};

export const getRebateModeEnabled = async () =>
  (await getString(STORAGE_KEYS.rebateModeEnabled)) === '1';
export const setRebateModeEnabled = (enabled: boolean) =>
  setString(STORAGE_KEYS.rebateModeEnabled, enabled ? '1' : '');

export const getRebateModeGroupId = async () =>
  (await getString(STORAGE_KEYS.rebateModeWhitelistGroupId))?.trim() || REBATE_MODE_GROUP_ID;
export const setRebateModeGroupId = (groupId: string) =>
  setString(STORAGE_KEYS.rebateModeWhitelistGroupId, groupId.trim() || REBATE_MODE_GROUP_ID);

const CREDIT = STORAGE_KEYS.rebateModeCreditSeconds;

/** Seconds of use that focusing has earned. */
export const getRebateCreditSeconds = async () => whole(await getString(CREDIT));
export const setRebateCreditSeconds = (seconds: unknown) => changeCredit(() => seconds);
export const addRebateCreditSeconds = (seconds: unknown) =>
  changeCredit((credit) => credit + whole(seconds));

/** A number is the same text in JSON. */
async function changeCredit(change: (credit: number) => unknown) {
  return whole(await updateJson<number>(CREDIT, (credit) => whole(change(whole(credit)))));
}

/** A timed use of the phone, paid for with credit. */
export interface RebateUnlockState {
  active: boolean;
  groupId: string;
  startedAtMs: number;
  endAtMs: number;
  remainingSeconds: number;
  reservedSeconds: number;
  status: 'active' | 'idle';
}

type Unlock = Pick<RebateUnlockState, 'groupId' | 'startedAtMs' | 'endAtMs' | 'reservedSeconds'>;

export async function getRebateUnlockState() {
  const stored = await getJson<Partial<Unlock>>(STORAGE_KEYS.rebateModeUnlockState);
  const unlock = normalizeUnlock(stored);
  if (stored && !unlock.active) await clearRebateUnlockState();
  return unlock;
}

export async function setRebateUnlockState(values: Unlock) {
  const unlock = normalizeUnlock(values);
  await setJson(STORAGE_KEYS.rebateModeUnlockState, unlock);
  return unlock;
}

export const clearRebateUnlockState = () => setString(STORAGE_KEYS.rebateModeUnlockState, '');

function normalizeUnlock(values: Partial<Unlock> | null): RebateUnlockState {
  const endAtMs = whole(values?.endAtMs);
  const remainingSeconds = Math.max(0, Math.ceil((endAtMs - Date.now()) / 1000));
  const active = remainingSeconds > 0;
  return {
    active,
    groupId: String(values?.groupId ?? '').trim(),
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
