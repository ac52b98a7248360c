/*
 * Plays focus sessions through the server's calls at chosen times and checks the sums, streaks,
 * maps and lists made from them. focused moves the clock to a session's start and then to its end,
 * and leaves it there, so questions that follow are answered as of that moment. The clock is
 * shared by all tests and isn't set back between them, while each test has a new person, whose
 * figures begin at nothing.
 */
import type {
  ActivityHeatmapDay,
  FocusStatus,
  FocusSummaryReply,
  FocusTask,
} from '@/core/api/statistics';
import type { Page } from '@/core/api/wire';
import { setClock, timeAt } from './clock';
import { person } from './testing/person';

jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-02T02:00:00Z'));
const zone = 'Asia/Shanghai';
type Person = Awaited<ReturnType<typeof person>>;

/** A session that ended at that time of the user's clocks. */
async function focused(
  who: Person,
  day: string,
  time: string,
  minutes: number,
  more: object = {},
  plan: object = {},
) {
  // The end is given and the start is reckoned back from it: 00:30 on 4 March with 50 minutes
  // starts at 23:40 on 3 March. The clock must stand at the start for the create call and at the
  // end for the update, since the session's length comes from the two.
  const end = timeAt(day, `${time}:00`, zone);
  setClock(end - minutes * 60_000);
  const { data } = await who.asks<Page<{ id: number }>>('/zorbel/soul/list');
  const task = { soulId: data[0]!.id, target: 'Read', duration: minutes, timerMode: '2', ...plan };
  const { id } = await who.asks<{ id: number }>('/zorbel/task/create', task);
  setClock(end);
  // Result 0 stands for a session that was carried through; `more` can replace it or add to it,
  // whereas `plan` goes into the create call.
  await who.asks('/zorbel/task/update', { id, result: 0, lastChat: '0', ...more });
  return id;
}
/**
 * As the expectations below show, mode 1 takes the day of the date, 2 its week, 3 its month and 4
 * its year.
 */
const summary = (who: Person, date: string, mode: number) =>
  who.asks<FocusSummaryReply>('/zorbel/task/summary', { date, mode });

test('each minute counts in the hour and on the day in which it fell', async () => {
  const who = await person();
  await focused(who, '2026-03-04', '00:30', 50);
  // Midnight cuts the 50 minutes in two: 30 belong to 4 March, and the 20 before it appear as
  // sameTermTime, the sum of the day before.
  expect(await summary(who, '2026-03-04', 1)).toMatchObject({
    totalTime: { time: 30, sameTermTime: 20 },
    taskHourTime: [{ hour: 0, minute: 30 }],
    taskSoulTime: [{ minute: 30, lastTaskDate: '2026-03-04', soul: { nickname: '小Zorbel' } }],
  });
  // 2 March is a Monday, so its week holds both parts. Hours come in rising order, days with the
  // newest first.
  expect(await summary(who, '2026-03-02', 2)).toMatchObject({
    totalTime: { time: 50, sameTermTime: 0 },
    taskHourTime: [
      { hour: 0, minute: 30 },
      { hour: 23, minute: 20 },
    ],
    taskDateTime: [
      { date: '2026-03-04', minute: 30 },
      { date: '2026-03-03', minute: 20 },
    ],
    targetTime: [{ target: 'Read', minute: 50 }],
  });
  // Months without any focus are left out of the year's list.
  expect((await summary(who, '2026-01-01', 4)).taskMonthTime).toEqual([{ month: 3, minute: 50 }]);
  // April is empty, and its term before is March, which has the whole 50 minutes.
  expect((await summary(who, '2026-04-01', 3)).totalTime).toEqual({ time: 0, sameTermTime: 50 });
});

test('a streak lives until the end of the day after', async () => {
  const who = await person();
  const status = () => who.asks<FocusStatus>('/zorbel/focus/status', undefined, 'GET');
  // toEqual treats a property that is undefined like one that is absent, so this also says that
  // there is no number of days since a last focus yet.
  expect(await status()).toEqual({ focusedToday: false, streakDays: 0 });

  await focused(who, '2026-03-02', '10:00', 10);
  await focused(who, '2026-03-03', '23:00', 10);
  expect(await status()).toEqual({ focusedToday: true, streakDays: 2, daysSinceLastFocus: 0 });
  // Nothing was done on 4 March, but the day isn't over and the last focus was yesterday, so the
  // two days still count.
  setClock(timeAt('2026-03-04', '23:00:00', zone));
  expect(await status()).toEqual({ focusedToday: false, streakDays: 2, daysSinceLastFocus: 1 });
  // Ten minutes into 5 March a whole day has gone by without focus, and the streak falls to 0 at
  // once.
  setClock(timeAt('2026-03-05', '00:10:00', zone));
  expect(await status()).toEqual({ focusedToday: false, streakDays: 0, daysSinceLastFocus: 2 });

  const { days } = await who.asks<{ days: ActivityHeatmapDay[] }>('/zorbel/plan/activityHeatmap', {
    days: 4,
  });
  // Four days back from 5 March, today included, oldest first; days without a session are listed
  // with 0 rather than left out.
  expect(days).toEqual([
    { date: '2026-03-02', count: 1, level: 1 },
    { date: '2026-03-03', count: 1, level: 1 },
    { date: '2026-03-04', count: 0, level: 0 },
    { date: '2026-03-05', count: 0, level: 0 },
  ]);
});

test('a session counts once on the map, whether or not its plan is done by it', async () => {
  const who = await person();
  // The test before leaves the clock on 5 March. The plan has to be made on the morning of the day
  // that it is for, before the first session starts at 09:35.
  setClock(timeAt('2026-03-02', '08:00:00', zone));
  const { data: souls } = await who.asks<Page<{ id: number }>>('/zorbel/soul/list');
  const { id: targetId } = await who.asks<{ id: number }>('/zorbel/target/create', {
    target: 'Read',
  });
  const rule = { type: 1, soulId: souls[0]!.id, targetId, time: '09:00', repeatingPattern: 1 };
  const plan = { ...rule, date: '2026-03-02', dayOfWeek: '1', progressMode: 'duration' };
  await who.asks('/zorbel/plan/rule/create', { ...plan, targetValue: 40 });
  const days = await who.asks<unknown>('/zorbel/plan/list', { date: '2026-03-02', days: 1 });
  // Takes the first property named exactly "id" with a number, wherever it lies in the list;
  // soulId or ruleId don't match because of the opening quote. It relies on the log's own id
  // coming before any other.
  const planLogId = Number(/"id":(\d+)/.exec(JSON.stringify(days))![1]);

  const counts: number[] = [];
  for (const time of ['10:00', '11:00']) {
    // The plan wants 40 minutes. After the first 25 it is still open, after the second it has 50
    // and is done.
    await focused(who, '2026-03-02', time, 25, {}, { planLogId });
    const map = await who.asks<{ days: ActivityHeatmapDay[] }>('/zorbel/plan/activityHeatmap');
    counts.push(map.days.at(-1)!.count);
  }
  // If the finished plan counted beside its sessions, the second number would be 3.
  expect(counts).toEqual([1, 2]);
});

test('records come newest first, by page, without starts that failed; gifts on their own', async () => {
  const who = await person();
  const first = await focused(who, '2026-03-02', '10:00', 10, { gift: '一片新叶' });
  // A start that failed after four seconds: it must neither appear among the records nor count in
  // their total.
  await focused(who, '2026-03-02', '10:30', 1, { result: 1, actualDurationSecond: 4 });
  const last = await focused(who, '2026-03-02', '11:00', 10);

  const records = await who.asks<Page<FocusTask>>('/zorbel/task/list', {
    pageIndex: 1,
    pageSize: 1,
  });
  // The page holds one record, but the total counts both good sessions. createTime is the start in
  // the user's zone, ten minutes before 11:00.
  expect(records).toMatchObject({
    total: 2,
    data: [{ id: last, createTime: '2026-03-02 10:50:00' }],
  });
  const gifts = await who.asks<Page<{ id: number }>>('/zorbel/task/listGift', { pageIndex: 1 });
  expect(gifts.data.map(({ id }) => id)).toEqual([first]);
});

test('a comment on a period comes again until more was done', async () => {
  const who = await person();
  await focused(who, '2026-03-02', '10:00', 10);
  const { data } = await who.asks<Page<{ id: number }>>('/zorbel/soul/list');
  const about = { date: '2026-03-02', mode: 1, soulId: data[0]!.id };
  const asksJob = () => who.asks<{ jobId: string }>('/zorbel/task/v2/summaryChat', about);
  const { jobId } = await asksJob();
  expect(await who.asks('/zorbel/task/summaryChat', about)).toContain('10 分钟');
  // Nothing was done in between, so the same question leads to the same job instead of a new
  // comment.
  expect((await asksJob()).jobId).toBe(jobId);
  // This brings the day from 10 to 20 minutes. The question stays the same, so the new job can
  // only come from the added session.
  await focused(who, '2026-03-02', '12:00', 10);
  expect((await asksJob()).jobId).not.toBe(jobId);
});
