/*
 * Holds the state of the sheet that asks what the phone is needed for and how long, and starts the
 * unlock. open fills it from storage, the other actions change purpose and length, and confirm
 * checks both, closes the sheet and calls startTemporaryUnlock. The credit belongs to the rebate
 * store and is read afresh for each change of length.
 */
import { createStore } from 'zustand/vanilla';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { ownText, t } from '@/core/texts';
import type { RebateMode } from './rebate-mode';
import { startTemporaryUnlock } from './unlock';
import {
  beginEdit,
  commitEdit,
  lengthOf,
  normalizeUnlockDurationSeconds,
  parseUnlockDurationInput,
  slideTo,
  typeDigits,
  type UnlockLength,
} from './unlock-length';
import {
  deleteUnlockPurposeReason,
  loadUnlockPurposeReasons,
  rememberUnlockPurpose,
  shownPurpose,
  type UnlockPurposeReason,
} from './unlock-purposes';

interface SheetState {
  visible: boolean;
  purpose: string;
  reasons: UnlockPurposeReason[];
  length: UnlockLength;
}

export type UnlockSheet = ReturnType<typeof createUnlockSheet>;

const LAST = STORAGE_KEYS.rebateModeLastUnlockDurationSeconds;

/** What the phone is needed for, and how long. */
export function createUnlockSheet(rebate: RebateMode) {
  const { screen, now } = rebate.engine;
  const state = createStore<SheetState>(() => ({
    visible: false,
    purpose: '',
    reasons: [],
    length: lengthOf(0),
  }));
  const { getState: get, setState: set } = state;
  const credit = () => rebate.state.getState().creditSeconds;
  const change = (change: (length: UnlockLength, credit: number) => UnlockLength) =>
    set(({ length }) => ({ length: change(length, credit()) }));

  return {
    state,

    async open() {
      const { enabled, busy, creditSeconds } = rebate.state.getState();
      if (busy) return;
      if (!enabled) return void screen.ask(ownText('请先将手机交给角色'));
      // Without credit no length could be chosen, so the sheet stays closed.
      if (creditSeconds === 0) return;
      const reasons = await loadUnlockPurposeReasons();
      const seconds = normalizeUnlockDurationSeconds(await getString(LAST), creditSeconds);
      const purpose = reasons[0] ? shownPurpose(reasons[0]) : '';
      // Set in one go after both reads, so the sheet does not appear half filled.
      set({ visible: true, reasons, purpose, length: lengthOf(seconds) });
    },
    close: () => set({ visible: false }),

    write: (purpose: string) => set({ purpose }),
    async forget(id: string) {
      const reasons = await deleteUnlockPurposeReason(get().reasons, id);
      const purpose = get().purpose.trim();
      // If the purpose in the box is not among the remaining reasons, the first of these takes its
      // place, or nothing if none is left.
      const isKnown = reasons.some((reason) => shownPurpose(reason) === purpose);
      set({ reasons, ...(!isKnown && { purpose: reasons[0] ? shownPurpose(reasons[0]) : '' }) });
    },

    beginUnlockDurationEdit: () => change(beginEdit),
    applyUnlockDurationKeypad: (content: string) =>
      change((length, most) => typeDigits(length, content, most)),
    commitUnlockDurationEdit: () => change(commitEdit),
    slideTo: (fraction: number) => change((_, most) => slideTo(fraction, most)),

    async confirm() {
      // The sheet is hidden before the first await below, so a second tap ends here and starts no
      // second unlock.
      if (!get().visible) return;
      const purpose = get().purpose.trim();
      if (!purpose) return void screen.ask(t('请填写解锁手机的目的'));
      // Somebody may confirm while still typing; this brings the typed digits into length.text,
      // which is read next.
      change(commitEdit);
      const seconds = parseUnlockDurationInput(get().length.text);
      if (seconds === 0) return void screen.ask(t('请填写有效的解锁时间'));
      // Still needed after the commit: a length that is not being edited passes through it
      // unchanged, and the credit may have shrunk since it was set.
      if (seconds > credit()) return void screen.ask(t('解锁时间不能超过可临时解锁时间'));
      set({ visible: false });
      // A full storage forgets them, and no more.
      await rememberUnlockPurpose(get().reasons, purpose, now()).catch(() => {});
      await setString(LAST, String(seconds)).catch(() => {});
      await startTemporaryUnlock(rebate, purpose, seconds);
    },
  };
}
