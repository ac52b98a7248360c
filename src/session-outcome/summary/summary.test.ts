/*
 * Runs the summary store against servers made up in each test, and checks the view model, labels
 * and ring angles with worked numbers. The clock is fixed by `sunday`, so periods and day counts
 * come out the same on any day. Comments are started without being awaited by `load`, which is why
 * some tests wait for `settled` before they look.
 */
import type { FocusSummaryReply } from '@/core/api/statistics';
import { changeLanguage, t } from '@/core/texts';
import { barSizes } from './BarChart';
import { rangeLabel } from './dates';
import { donutSectorPath, sectorAngles } from './donut';
import { formatFocusDuration, isLabelShown } from './series';
import { createSummary, type SummaryServer } from './summary';
import { trendSummaryText, viewModelOf } from './view-model';

// The expected durations, ranges and trends below are Chinese texts.
beforeAll(() => changeLanguage('zh-CN'));

const soul = (id: number, nickname: string) => ({ id, modelId: id, nickname }) as never;
const week: Partial<FocusSummaryReply> = {
  totalTime: { time: 90, sameTermTime: 30 },
  reminderAll: 5,
  reminderComplete: 3,
  taskHourTime: [
    { hour: 9, minute: 50 },
    { hour: 21, minute: 40 },
  ],
  taskDateTime: [
    { date: '2025-03-03', minute: 50 },
    { date: '2025-03-05', minute: 40 },
  ],
  targetTime: [
    { target: 'Math', minute: 60 },
    { target: 'Run', minute: 30 },
  ],
  taskSoulTime: [
    { soul: soul(12, 'A'), minute: 30 },
    { soul: soul(13, 'B'), minute: 60 },
  ],
  summary: 'Great',
};
/**
 * Months count from 0, so this is the evening of 9 March 2025, the last day of the week that began
 * on the 3rd.
 */
const sunday = () => new Date(2025, 2, 9, 20);
/**
 * A timer fires after the promise callbacks that are waiting, so a chain of comments answered at
 * once has run to its end by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

test('a week is told with the words that came along, and others are asked when tapped', async () => {
  const server = {
    summary: jest.fn<ReturnType<SummaryServer['summary']>, unknown[]>(async () => week),
    comment: jest.fn<ReturnType<SummaryServer['comment']>, unknown[]>(async () => 'Hi'),
  };
  const { state, choosePeriod, selectAgent } = createSummary(server, sunday, () => {});
  await choosePeriod('week');
  // The week is the second of the periods, hence mode 2, and it is asked for by its Monday.
  expect(server.summary).toHaveBeenCalledWith({ date: '2025-03-03', mode: 2 });
  const { shown, anchors, selectedId, selectedPreference } = state.getState();
  const { model } = shown!;
  expect(rangeLabel(t, 'week', anchors.week)).toBe('2025年03月03日-2025年03月09日');
  expect(formatFocusDuration(model.totalFocusMinutes)).toBe('1小时30分钟');
  // 50 minutes at nine beat 40 at twenty-one.
  expect(model.bestFocusPeriod).toBe('09:00');
  // 90 minutes against 30 in the term before leave 60.
  expect(trendSummaryText(t, 'week', model.focusTrendingDiffMinutes)).toBe(
    '本周较上周 增加了1小时0分钟',
  );
  // B has the most minutes. With one other companion the middle is Math.floor(1 / 2) = 0, so B
  // stands before A.
  expect(model.usedAgents.map(({ name }) => name)).toEqual(['B', 'A']);
  // Nobody was selected before, so the favourite is; Math, with 60 minutes, is the first
  // preference.
  expect([selectedId, selectedPreference]).toEqual(['13', 0]);
  expect(barSizes(model.focus.values, 390).heights).toEqual([100, 4, 80, 4, 4, 4, 4]);
  // The words in the reply belong to B, and A is not asked for in advance, since a week lists
  // nobody as missed.
  expect(server.comment).not.toHaveBeenCalled();

  selectAgent('12');
  await settled();
  // A has 30 minutes of its own, which puts the request in the foreground lane.
  expect(server.comment.mock.calls).toEqual([
    [{ date: '2025-03-03', mode: 2, soulId: '12', lane: 'foreground' }],
  ]);
  expect(state.getState().comments['12']).toEqual({ text: 'Hi', loading: false });
});

test('whoever steps quickly sees the last period, and one failure', async () => {
  const answers: ((reply: object) => void)[] = [];
  const onFailure = jest.fn();
  const summary = () => new Promise<object>((resolve) => answers.push(resolve));
  const { state, stepBy } = createSummary({ summary, comment: async () => '' }, sunday, onFailure);
  // Both start before either is answered; the second makes the first outdated.
  const both = [stepBy(-1), stepBy(-1)];
  // The answers come in reverse order, so the older one arrives last and must not replace the 7.
  answers[1]!({ totalTime: { time: 7 } });
  answers[0]!({ totalTime: { time: 5 } });
  await Promise.all(both);
  expect(state.getState().shown?.model.totalFocusMinutes).toBe(7);
  expect(onFailure).not.toHaveBeenCalled();
});

test('a summary that did not come is no empty time, and comes when asked for again', async () => {
  const summary = jest.fn(async () => ({ totalTime: { time: 7, sameTermTime: 0 } }));
  // Only the first call fails; the next falls back to the answer above.
  summary.mockRejectedValueOnce(new Error('no network'));
  const onFailure = jest.fn();
  const { state, load } = createSummary({ summary, comment: async () => '' }, sunday, onFailure);
  await load();
  expect(state.getState()).toMatchObject({ loading: false, failed: true, shown: null });
  expect(onFailure).toHaveBeenCalledTimes(1);
  await load();
  expect(state.getState()).toMatchObject({
    failed: false,
    shown: { model: { totalFocusMinutes: 7 } },
  });
});

test('the favourite has its say first, then those who are missed today', async () => {
  const asked: string[] = [];
  const server: SummaryServer = {
    // There is no `summary` here, so even the favourite's words have to be asked for.
    summary: async () => ({
      taskSoulTime: [
        { soul: soul(1, 'A'), minute: 0, lastTaskDate: '2025-03-06' },
        { soul: soul(2, 'B'), minute: 9 },
        { soul: soul(3, 'C'), minute: 0 },
      ],
    }),
    comment: async ({ soulId, lane }) => {
      asked.push(`${soulId} ${lane}`);
      // A failed comment must not stop the chain: 3 still gets its turn after 1.
      if (soulId === '1') throw new Error('no network');
      return 'Hi';
    },
  };
  const { state, load } = createSummary(server, sunday, () => {});
  await load();
  await settled();
  expect(asked).toEqual(['2 foreground', '1 preload', '3 preload']);
  const missed = state.getState().shown!.model.unusedAgents;
  // From 6 to 9 March is three days; C has no last date, which gives null rather than 0.
  expect(missed.map(({ daysAfterLastTask }) => daysAfterLastTask)).toEqual([3, null]);
  expect(state.getState().comments['1']?.failed).toBe(true);
});

test('a month has a bar for each of its days, read at a few of them', () => {
  const first = new Date(2025, 2, 1);
  // An empty reply still has to give all 31 days of March.
  const { focus } = viewModelOf({ reply: {}, period: 'month', first, isToday: false });
  expect(focus.labels).toHaveLength(31);
  const shown = Array.from({ length: 30 }, (_, i) => i).filter((i) => isLabelShown(i, 30));
  // One is added to turn an index into the day it stands for.
  expect(shown.map((i) => i + 1)).toEqual([1, 6, 11, 16, 21, 26, 30]);
});

test('the smallest part of a ring can still be seen, and all parts close it', () => {
  const angles = sectorAngles([
    { color: '', ratio: 1000 / 1005 },
    { color: '', ratio: 5 / 1005 },
  ]);
  const sizes = angles.map(({ startAngle, endAngle }) => (endAngle - startAngle) / (2 * Math.PI));
  // 5/1005 is less than 1/72 and is lifted to it; the other part gives way, so the sum stays 1.
  expect(sizes[1]).toBeCloseTo(1 / 72);
  expect(sizes[0]! + sizes[1]!).toBeCloseTo(1);
  // The path starts at 160 + 62 = 222, and a turn cut just short of a full circle still needs the
  // large arc flag.
  expect(donutSectorPath(62, 0, 2 * Math.PI)).toMatch(/^M 222 88 A 62 62 0 1 1 /);
});
