/*
 * Keeps the list of purposes for which the phone was unlocked, beginning with a few presets. The
 * functions hold no state: a caller loads the list, passes it back in with each change and
 * receives the new one. Each change is renumbered and written to storage before it is returned, so
 * a failed write rejects and the caller keeps its old list.
 */
import { getJson, STORAGE_KEYS, setJson } from '@/core/storage';
import { dataKey, t } from '@/core/texts';

/** What the phone was needed for before; the newest first. */
export interface UnlockPurposeReason {
  id: string;
  text: string;
  order: number;
}

const PRESETS = ['查找资料', '回复消息', '处理订单', '临时拍照', '核对地址'];

const numbered = (reasons: Omit<UnlockPurposeReason, 'order'>[]) =>
  reasons.map(({ id, text }, i) => ({ id, text, order: i + 1 }));

const createDefaultUnlockPurposeReasons = () =>
  numbered(PRESETS.map((text, i) => ({ id: `preset_${i + 1}`, text })));

/** The presets are kept in Chinese, and read in everybody's own language. */
export const shownPurpose = ({ text }: UnlockPurposeReason) =>
  PRESETS.includes(text) ? t(dataKey(text)) : text;

/**
 * Accepts whatever storage holds: anything but an array gives an empty list, entries without text
 * are dropped, and of equal texts the first stays. A missing order is filled in from the entry's
 * position.
 */
function normalizeUnlockPurposeReasons(stored: unknown): UnlockPurposeReason[] {
  const kept = new Map<string, UnlockPurposeReason>();
  for (const [i, entry] of (Array.isArray(stored) ? stored : []).entries()) {
    const text = String(entry?.text ?? '').trim();
    const order = Number.isFinite(entry?.order) ? entry.order : i + 1;
    if (text && !kept.has(text)) kept.set(text, { id: entry.id || `reason_${i + 1}`, text, order });
  }
  return [...kept.values()].sort((one, other) => one.order - other.order);
}

const KEY = STORAGE_KEYS.rebateModeUnlockPurposeReasons;

export async function loadUnlockPurposeReasons() {
  const known = normalizeUnlockPurposeReasons(await getJson(KEY));
  // An emptied list is not kept as such: the presets come back with the next load.
  if (known.length > 0) return known;
  const presets = createDefaultUnlockPurposeReasons();
  await setJson(KEY, presets);
  return presets;
}

async function keep(reasons: Omit<UnlockPurposeReason, 'order'>[]) {
  const kept = numbered(reasons);
  await setJson(KEY, kept);
  return kept;
}

export function rememberUnlockPurpose(
  reasons: UnlockPurposeReason[],
  purpose: string,
  now: number,
) {
  // Compares what is shown, because the sheet passes on the text its user sees. A preset chosen in
  // another language is thus found, and keeps its id and its Chinese text.
  const known = reasons.find((reason) => shownPurpose(reason) === purpose);
  const newest = known ?? { id: `reason_${now}`, text: purpose };
  // A known reason is taken out of its old place and put in front, so it does not appear twice.
  return keep([newest, ...reasons.filter((reason) => reason !== known)]);
}

export const deleteUnlockPurposeReason = (reasons: UnlockPurposeReason[], id: string) =>
  keep(reasons.filter((reason) => reason.id !== id));
