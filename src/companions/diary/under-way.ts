import { createStore } from 'zustand/vanilla';
import { isRecord } from '@/core/foreign-values';
import { getJson, STORAGE_KEYS, updateJson } from '@/core/storage';

interface UnderWay {
  /** Keys of letters that are being written, whoever they are from. */
  opening: string[];
  /** The server's jobs behind them, by the same keys. */
  pending: Record<string, string>;
}

/**
 * Letters that are being written. They outlive the screen, and those that a job writes outlive the
 * app, so all diaries share them.
 */
export function createUnderWay() {
  const state = createStore<UnderWay>(() => ({ opening: [], pending: {} }));
  /** Followed by this start of the app until they are there. */
  const followed = new Set<string>();

  function change(next: UnderWay) {
    state.setState(next);
    const { opening, pending } = next;
    return Promise.all([
      updateJson(STORAGE_KEYS.diaryOpening, () => opening),
      updateJson(STORAGE_KEYS.diaryPendingJobs, () =>
        Object.keys(pending).length ? pending : null,
      ),
    ]).catch(() => {}); // without a storage they are known until the app ends
  }

  return {
    state,
    isFollowed: (key: string) => followed.has(key),

    /** What an earlier start of the app left behind. Nobody writes a letter that has no job any more. */
    async read() {
      const [opening, jobs] = await Promise.all([
        getJson<unknown>(STORAGE_KEYS.diaryOpening).catch(() => null),
        getJson<unknown>(STORAGE_KEYS.diaryPendingJobs).catch(() => null),
      ]);
      const { pending } = state.getState();
      const stored = isRecord(jobs) ? (jobs as Record<string, string>) : {};
      const known = Array.isArray(opening) ? opening.map(String) : [];
      const all = { ...stored, ...pending };
      const alive = known.filter((key) => key in all || followed.has(key));
      const next = [...new Set([...state.getState().opening, ...alive])];
      if (alive.length < known.length) await change({ opening: next, pending: all });
      else state.setState({ opening: next, pending: all });
    },

    begin(key: string) {
      followed.add(key);
      const { opening, pending } = state.getState();
      return change({ opening: [...opening, key], pending });
    },

    hasJob(key: string, jobId: string) {
      const { opening, pending } = state.getState();
      return change({ opening, pending: { ...pending, [key]: jobId } });
    },

    /** The server goes on; whoever comes back to the diary follows the job again. */
    leave: (key: string) => void followed.delete(key),

    end(key: string) {
      followed.delete(key);
      const { opening, pending } = state.getState();
      const { [key]: _, ...others } = pending;
      return change({ opening: opening.filter((one) => one !== key), pending: others });
    },
  };
}

export type LettersUnderWay = ReturnType<typeof createUnderWay>;
