import { createStore } from 'zustand/vanilla';
import type { DiaryEntry, DiaryUnlockMeta } from '@/core/api/diary';
import type { AsyncJob } from '@/core/api/jobs';
import { normalizeDateString } from '@/core/dates';
import { isUnderWay } from '@/core/jobs';
import { ApiError } from '@/core/request';
import { getOwnText, t } from '@/core/texts';
import { resolveDiaryErrorAlert } from './error-alert';
import { type Month, monthKey, monthOf, openingKey } from './rows';
import type { LettersUnderWay } from './under-way';

export interface DiaryServer {
  entries: (month: Month) => Promise<unknown>;
  price: () => Promise<Partial<DiaryUnlockMeta> | null>;
  write: (date: string) => Promise<unknown>;
  supportsJobs: () => Promise<boolean>;
  startJob: (date: string) => Promise<AsyncJob>;
  job: (jobId: string) => Promise<AsyncJob>;
  waitFor: (job: AsyncJob) => Promise<unknown>;
}

export interface DiarySurroundings {
  server: DiaryServer;
  underWay: LettersUnderWay;
  now: () => Date;
  alert: (title: string, message: string) => void;
  /** Letters cost endorphin, and its balance is read here. */
  refreshUser: () => Promise<unknown>;
}

export interface DiaryState {
  shown: Month;
  /** What has been read of each month; a month that nobody has asked for yet is missing. */
  months: Record<string, DiaryEntry[] | undefined>;
  /** The letter whose price is asked for. */
  asked: string | null;
  /** A letter that costs something, until somebody agrees. */
  offer: { date: string; cost: number } | null;
}

/** The letters between one companion and the user. */
export function createDiary(soulId: string, surroundings: DiarySurroundings) {
  const { server, underWay, now, alert, refreshUser } = surroundings;
  const today = now();
  const state = createStore<DiaryState>(() => ({
    shown: { year: today.getFullYear(), month: today.getMonth() + 1 },
    months: {},
    asked: null,
    offer: null,
  }));
  const keep = (key: string, entries: DiaryEntry[]) =>
    state.setState(({ months }) => ({ months: { ...months, [key]: entries } }));

  /** An answer belongs to the month that it was asked for, whatever is looked at by then. */
  let asked = 0;
  const answered: Record<string, number> = {};
  async function load(month = state.getState().shown) {
    if (!soulId) return;
    const key = monthKey(month);
    asked += 1;
    const own = asked;
    try {
      const entries = await server.entries(month);
      if (own < (answered[key] ?? 0)) return; // it doesn't know the newest letter
      answered[key] = own;
      keep(key, Array.isArray(entries) ? entries : []);
    } catch {
      keep(key, state.getState().months[key] ?? []);
    }
  }

  const tell = (error: unknown) => {
    const { title, message } = resolveDiaryErrorAlert(error);
    alert(title, message);
  };

  /** A month that couldn't be read looks locked, and nobody is asked to pay for what they have. */
  async function isThereAfterAll(date: string) {
    const month = monthOf(date);
    const key = monthKey(month);
    if (answered[key]) return false;
    await load(month);
    return state
      .getState()
      .months[key]?.some((entry) => entry.type === 0 && normalizeDateString(entry.date) === date);
  }

  /** Free letters are written at once, others when somebody agrees to their price. */
  async function unlock(date: string) {
    // Two letters at once could not both be the free one.
    if (!date || state.getState().asked) return;
    state.setState({ asked: date });
    try {
      if (await isThereAfterAll(date)) return;
      const price = await server.price();
      if (price?.hasFreeQuota === true) {
        void write(date);
        return;
      }
      const cost = Number(price?.endorphinCost);
      if (!Number.isFinite(cost) || cost <= 0) throw new Error(t('请稍后重试。'));
      state.setState({ offer: { date, cost: Math.trunc(cost) } });
    } catch (error) {
      tell(error);
    } finally {
      state.setState({ asked: null });
    }
  }

  async function write(date: string) {
    const key = openingKey(soulId, date);
    if (!soulId || underWay.state.getState().opening.includes(key)) return;
    void underWay.begin(key);
    let jobId = '';
    try {
      if (await server.supportsJobs()) {
        const job = await server.startJob(date);
        jobId = job.jobId;
        void underWay.hasJob(key, jobId);
        await server.waitFor(job);
      } else {
        await server.write(date);
      }
      refreshUser().catch(() => {});
      await load(monthOf(date)); // first, or the card would close once more
    } catch (error) {
      const goesOn = jobId !== '' && !(await hasEnded(jobId));
      const { title, message } = resolveDiaryErrorAlert(error);
      alert(title, goesOn ? getOwnText()('日记仍在生成，稍后返回这里即可查看。') : message);
      void load(monthOf(date));
      if (goesOn) {
        underWay.leave(key);
        return void resume();
      }
    }
    await underWay.end(key);
  }

  /** While nobody knows, a job counts as running; one that the server has never heard of has ended. */
  async function hasEnded(jobId: string) {
    try {
      return !isUnderWay(await server.job(jobId));
    } catch (error) {
      return error instanceof ApiError && error.code === 404;
    }
  }

  /** Jobs from before are followed, one after the other, until there is a newer pass or no screen. */
  let passes = 0;
  async function resume() {
    passes += 1;
    const own = passes;
    const { pending } = underWay.state.getState();
    for (const [key, jobId] of Object.entries(pending)) {
      if (!key.startsWith(`${soulId}-`) || underWay.isFollowed(key)) continue;
      if (!(await hasEnded(jobId))) {
        await server.waitFor({ jobId, status: 'running' }).catch(() => {});
        if (own !== passes) return;
        if (!(await hasEnded(jobId))) continue;
      }
      if (own !== passes) return;
      refreshUser().catch(() => {});
      await load(monthOf(key.slice(soulId.length + 1)));
      await underWay.end(key);
    }
  }

  return {
    soulId,
    state,
    underWay,
    unlock,
    /** Each time that the screen comes to the front. */
    async comeToFront() {
      void load();
      await underWay.read();
      void resume();
    },
    showMonth(shown: Month) {
      state.setState({ shown });
      return load();
    },
    refuse: () => state.setState({ offer: null }),
    agree() {
      const { offer } = state.getState();
      state.setState({ offer: null });
      if (offer) void write(offer.date);
    },
    /** Letters that are being written come all the same. */
    close() {
      passes += 1;
    },
  };
}

export type Diary = ReturnType<typeof createDiary>;
