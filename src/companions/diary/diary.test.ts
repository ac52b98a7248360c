/*
 * Tests the diary's rows, paid and free letters, jobs that outlive a screen, failure texts and the
 * sending of a letter. Storage is replaced by a map in memory and the server by small functions
 * that each test can override. A diary writes letters without making its caller wait, so tests let
 * pending work settle before they look at the result.
 */
import { ApiError } from '@/core/request';
import { keyValueStorage } from '@/platform/key-value-storage';
import { createDiary, type DiaryServer } from './diary';
import { resolveDiaryErrorAlert } from './error-alert';
import { buildDiaryRows } from './rows';
import { createUnderWay } from './under-way';
import { createWriting } from './writing';

// Jest lifts this call above the imports, so the map is made inside the factory, where it exists
// in time.
jest.mock('@/platform/key-value-storage', () => {
  const stored = new Map<string, string>();
  return {
    keyValueStorage: {
      getItem: async (key: string) => stored.get(key) ?? null,
      setItem: async (key: string, value: string) => void stored.set(key, value),
      removeItem: async (key: string) => void stored.delete(key),
    },
  };
});

/**
 * A missing key reads as null, just like a stored null.
 */
const stored = async (key: string) => JSON.parse((await keyValueStorage.getItem(key)) ?? 'null');
/**
 * These two must match the keys that under-way.ts stores under, or the clean-up and the checks
 * would look in the wrong place.
 */
const OPENING = 'ZB_DIARY_OPENING';
const PENDING = 'ZB_DIARY_PENDING_JOBS';
/**
 * Months count from 0 here, so this is noon on 5 January 2026, local time.
 */
const now = new Date(2026, 0, 5, 12);
/**
 * unlock and agree start a letter without waiting for it. A timer fires after the promise steps
 * that are already queued, which lets the letter finish.
 */
const settled = () => new Promise((done) => setTimeout(done, 5));

/**
 * By default letters cost something, jobs aren't supported and writing succeeds; a test passes
 * just the calls that should differ.
 */
function diaryWith(server: Partial<DiaryServer> = {}) {
  const alerts: string[][] = [];
  const calls: string[] = [];
  const diary = createDiary('12', {
    server: {
      entries: async () => [],
      // A string with a fraction, to show that the price is turned into a number and cut down to
      // 5.
      price: async () => ({ hasFreeQuota: false, endorphinCost: '5.9' as never }),
      write: async (date) => void calls.push(date),
      supportsJobs: async () => false,
      startJob: async () => ({ jobId: 'j', status: 'queued' }),
      job: async () => ({ jobId: 'j', status: 'succeeded' }),
      waitFor: async () => {},
      ...server,
    },
    underWay: createUnderWay(),
    now: () => now,
    alert: (...told) => alerts.push(told),
    refreshUser: async () => {},
  });
  // A function, because the list changes while a test runs.
  return { diary, alerts, calls, opening: () => diary.underWay.state.getState().opening };
}

// The map lives as long as this test file, so what one test stored would be read by the next.
beforeEach(async () => {
  await keyValueStorage.removeItem(OPENING);
  await keyValueStorage.removeItem(PENDING);
});

const shown = { year: 2026, month: 1 };

test('each day up to today has its letters, the newest first', () => {
  const letter = { date: '2026-01-04 22:10:00', type: 1 as const, text: 'Hi' };
  // Neither counts as a letter: one has an unknown type, the other has no date.
  const strange = [{ date: '2026-01-03', type: 2 as never }, { type: 0 as const }];
  // 4 January gives two rows, the user's letter and the locked place for the companion's. 2
  // January is locked and opening, because its key is in the list.
  const rows = buildDiaryRows([letter, ...strange], shown, ['12-2026-01-02'], '12', now);
  expect(
    rows.map(({ date, type, isLock, isOpening }) =>
      [date.slice(8), type, isLock && 'locked', isOpening && 'opening'].filter(Boolean).join(' '),
    ),
  ).toEqual(['05 locked', '04 1', '04 locked', '03 locked', '02 locked opening', '01 locked']);
  // February of a leap year has 29 days, all of them past.
  expect(buildDiaryRows([], { year: 2024, month: 2 }, [], '12', now)).toHaveLength(29);
  // This month begins after today, so no day is left.
  expect(buildDiaryRows([], { year: 2026, month: 2 }, [], '12', now)).toEqual([]);
});

test('a letter that costs something is written when somebody agrees', async () => {
  const { diary, calls, opening } = diaryWith();
  await diary.unlock('2026-01-05');
  expect(diary.state.getState().offer).toEqual({ date: '2026-01-05', cost: 5 });
  expect(calls).toEqual([]);
  diary.agree();
  // The first call has already taken the offer away, so this one finds nothing to write.
  diary.agree();
  // The key is there before any waiting, so the card can show at once that it is opening.
  expect(opening()).toEqual(['12-2026-01-05']);
  await settled();
  expect(calls).toEqual(['2026-01-05']);
  expect(opening()).toEqual([]);
  expect(await stored(OPENING)).toEqual([]);
});

// 0 and -5 are refused as not positive; undefined and 'five' become NaN and are refused as not
// finite.
test.each([0, -5, '', undefined, 'five'])('a price of %j is none', async (endorphinCost) => {
  const { diary, alerts } = diaryWith({ price: async () => ({ endorphinCost }) as never });
  await diary.unlock('2026-01-05');
  expect(alerts).toEqual([['Failed to load opening line', 'Please try again later.']]);
  expect(diary.state.getState().offer).toBeNull();
});

test('nobody is asked to pay for a letter that could not be read before', async () => {
  const letter = { id: 1, date: '2026-01-05 08:00:00', type: 0, text: 'Hi' };
  const answers = [Promise.reject(new Error('offline')), Promise.resolve([letter])];
  const { diary } = diaryWith({ entries: () => answers.shift()! });
  // The failed read leaves an empty month that isn't marked as answered.
  await diary.showMonth(shown);
  // That is why unlock reads the month again, finds the companion's letter and stops before asking
  // for a price.
  await diary.unlock('2026-01-05');
  expect(diary.state.getState()).toMatchObject({ offer: null, months: { '2026-01': [letter] } });
});

test('a free letter is written at once, and two quick taps are one', async () => {
  const { diary, calls } = diaryWith({ price: async () => ({ hasFreeQuota: true }) });
  // The first call marks itself as asked before it waits for anything, so the second returns at
  // once, even though it is for another day.
  await Promise.all([diary.unlock('2026-01-05'), diary.unlock('2026-01-04')]);
  await settled();
  expect(calls).toEqual(['2026-01-05']);
});

test('a job that goes on is followed when the diary is opened again', async () => {
  // Read anew at each call of job, so changing it later changes what the server says.
  let status: 'running' | 'succeeded' = 'running';
  const server: Partial<DiaryServer> = {
    price: async () => ({ hasFreeQuota: true }),
    supportsJobs: async () => true,
    job: async () => ({ jobId: 'j', status }),
    // Waiting fails while the job still runs, so the letter must stay pending instead of counting
    // as failed.
    waitFor: async () => {
      throw new Error('still at work');
    },
  };
  const first = diaryWith(server);
  await first.diary.unlock('2026-01-05');
  await settled();
  expect(first.alerts[0]![1]).toContain('still being written');
  expect(await stored(PENDING)).toEqual({ '12-2026-01-05': 'j' });

  status = 'succeeded';
  // Has its own empty record of letters under way, as after a new start of the app, and learns of
  // the job from storage.
  const next = diaryWith(server);
  await next.diary.comeToFront();
  await settled();
  expect(next.opening()).toEqual([]);
  // The last job is gone, and an empty record is stored as null.
  expect(await stored(PENDING)).toBeNull();
});

test('what an app that was killed left behind does not lock a day for ever', async () => {
  // The 5th has no job and is dropped on reading. The 4th has one, so it stays until the server is
  // asked.
  await keyValueStorage.setItem(OPENING, '["12-2026-01-05","12-2026-01-04"]');
  await keyValueStorage.setItem(PENDING, '{"12-2026-01-04":"gone"}');
  const { diary, opening } = diaryWith({
    // A 404 means that the job has ended; another failure would leave it counted as running.
    job: async () => {
      throw new ApiError(404, 'unknown');
    },
  });
  await diary.comeToFront();
  await settled();
  expect(opening()).toEqual([]);
  expect(await stored(OPENING)).toEqual([]);
});

test('a late answer belongs to its own month', async () => {
  // Holds the function that answers each request, so the test decides which one comes first.
  const answers: ((entries: object[]) => void)[] = [];
  const { diary } = diaryWith({ entries: () => new Promise((done) => answers.push(done)) });
  const january = diary.showMonth(shown);
  const december = diary.showMonth({ year: 2025, month: 12 });
  // December is answered before January, though it was asked for later.
  answers[1]!([{ id: 2 }]);
  answers[0]!([{ id: 1 }]);
  await Promise.all([january, december]);
  expect(diary.state.getState().months).toEqual({ '2026-01': [{ id: 1 }], '2025-12': [{ id: 2 }] });
});

const NO_MONEY = 'Not enough endorphins';
const FAILED = 'Failed to load opening line';
const LATER = 'Please try again later.';
// The title speaks of money for code 400 or an error that isn't an ApiError, and just when the
// text says so. Code 500 with the same words gets the general title.
test.each<[unknown, string, string]>([
  [new ApiError(400, 'INSUFFICIENT ENDORPHIN'), NO_MONEY, 'INSUFFICIENT ENDORPHIN'],
  [new ApiError(500, 'Insufficient endorphin'), FAILED, 'Insufficient endorphin'],
  [new ApiError(400, ''), FAILED, LATER],
  [new Error('内啡肽不足，再专注一会儿'), NO_MONEY, '内啡肽不足，再专注一会儿'],
  ['no error at all', FAILED, LATER],
])('failure %# is told in words', (error, title, message) => {
  expect(resolveDiaryErrorAlert(error)).toEqual({ title, message });
});

test('a letter is sent once and whole, and stays when it could not be', async () => {
  const sent: string[] = [];
  const alerts: string[] = [];
  let fails = true;
  const writing = createWriting({
    send: async (text) => {
      sent.push(text);
      if (fails) throw new Error('no network');
    },
    alert: (title) => alerts.push(title),
    goBack: () => alerts.push('back'),
  });
  // Nothing is left after trimming, so there is an alert and nothing is sent.
  writing.write(' \n ');
  await writing.submit();
  // The space and 798 letters make 799. The plant takes two units, which would make 801 against a
  // limit of 800, so it is left out whole.
  writing.write(` ${'a'.repeat(798)}🌱`); // the plant doesn't fit
  expect(writing.state.getState().text).toHaveLength(799);
  // The second call sees that sending is under way and does nothing.
  await Promise.all([writing.submit(), writing.submit()]);
  expect(writing.state.getState().text).toHaveLength(799);
  fails = false;
  await writing.submit();
  // Two tries, one failed and one successful, both without the leading space that the text itself
  // keeps.
  expect(sent).toEqual(['a'.repeat(798), 'a'.repeat(798)]);
  expect(alerts).toEqual(['Please enter', 'Submission failed', 'Submitted Successfully', 'back']);
});
