/*
 * Puts a sample goal of each kind through briefOf, stepsOf and draftOf, with many combinations of
 * free time, days left and starting moment. faultsOf gathers every broken rule as a readable text,
 * so a sound plan is one with an empty list. clock and isOn are its helpers for comparing hours
 * and for working out on which days a repeated step falls.
 */
import { briefOf, type Said } from './brief';
import { addDays, daysBetween, weekdayOf } from './days';
import { draftOf } from './draft';
import { kinds, type Tongue } from './knowledge';
import { stepsOf } from './steps';
import { kindOf } from './thing';

/**
 * The keys are names of kinds, and kindOf must find exactly that kind in the goal beside it.
 */
const goals: Record<Tongue, Record<string, string>> = {
  chinese: {
    ...{ sleep: '我想早睡早起', stage: '准备答辩', exam: '我想考过法考', race: '跑完半马' },
    ...{ weight: '想减肥', quit: '少喝奶茶', debt: '还清信用卡', saving: '攒 2 万块买电脑' },
    ...{
      move: '下个月搬家',
      job: '找一份新工作',
      instrument: '学会弹吉他',
      programming: '学 python',
    },
    ...{ writing: '写完毕业论文，还差 2 万字', language: '学好日语', drawing: '学画水彩' },
    ...{ tidy: '收拾衣柜', project: '做一个播客', event: '办一场婚礼', fitness: '练俯卧撑' },
    ...{ reading: '读完《三体》', habit: '坚持冥想', skill: '学会游戏剪辑', general: '修好自行车' },
  },
  english: {
    ...{ sleep: 'Go to bed earlier', stage: 'Prepare my speech', exam: 'Pass the GRE' },
    ...{ race: 'Run a marathon', weight: 'Lose some weight', quit: 'Quit gaming' },
    ...{ debt: 'Pay off my credit card', saving: 'Save $900 for a new bike' },
    ...{ move: 'Move to a new flat', job: 'Find a new job', instrument: 'Learn the piano' },
    ...{
      programming: 'Learn Rust',
      writing: 'Write my novel, 20k words',
      language: 'Learn Italian',
    },
    ...{ drawing: 'Start sketching', tidy: 'Tidy the kitchen', project: 'Launch my blog' },
    ...{ event: 'Plan the family reunion', fitness: 'Get stronger', reading: 'Read “Emma”' },
    ...{ habit: 'Meditate', skill: 'Get better at chess', general: 'Fix the old boat' },
  },
};
/**
 * The empty text stands for people who told nothing of their time.
 */
const times: Record<Tongue, string[]> = {
  chinese: [
    '工作日半小时，周末两小时',
    '每天十分钟',
    '周日一小时',
    '一周三次，一次45分钟',
    '每天三小时',
    '',
  ],
  english: ['weekends two hours', 'five minutes a day', 'Tuesdays an hour', 'an hour a day', ''],
};
/**
 * 7 and 8 lie on both sides of the border where stepsOf changes from nearSteps to weeksOf.
 */
const ends = [1, 3, 7, 8, 13, 40, 75];
/**
 * Minutes of the day: 05:00, when nearly all hours are still to come, and 23:54, when hardly any
 * are. From the second date, most of the ends fall in the next year.
 */
const moments = [
  ['2026-03-11', 5 * 60],
  ['2026-12-27', 24 * 60 - 6],
] as const;

const cases = (['chinese', 'english'] as const).flatMap((tongue) =>
  Object.entries(goals[tongue]).map(([kind, goal]) => [kind, goal, tongue] as const),
);

test('every kind of goal is tried', () => {
  // Both tongues are counted together, so a kind that is added without any sample goal fails here.
  expect(new Set(cases.map(([kind]) => kind))).toEqual(new Set(kinds.map(({ name }) => name)));
});

test.each(cases)('a plan for %s keeps its rules: %s', (kind, goal, tongue) => {
  expect(kindOf(goal, tongue).name).toBe(kind);
  for (const [today, minute] of moments) {
    for (const time of times[tongue]) {
      for (const days of ends) {
        const said = { goal, until: addDays(today, days), time };
        const faults = faultsOf(said, tongue, today, minute);
        // The input stands on both sides only so that a failure shows which combination broke the
        // rule.
        expect({ ...said, today, faults }).toEqual({ ...said, today, faults: [] });
      }
    }
  }
});

function faultsOf(said: Said, tongue: Tongue, today: string, minute: number) {
  const brief = briefOf(said, tongue, today);
  const steps = stepsOf(brief, minute);
  const { planDrafts = [] } = draftOf(brief, minute, []);
  const titles = planDrafts.map(({ target, remindSubject }) => target || remindSubject);
  const faults: string[] = [];
  // Two steps are enough when fewer than three days are left; otherwise there must be three to
  // seven.
  if (steps.length > 7 || steps.length < (daysBetween(today, brief.end) < 3 ? 2 : 3)) {
    faults.push(`${steps.length} steps`);
  }
  if (new Set(titles).size < titles.length) faults.push('two alike');
  if (!planDrafts.some(({ date }) => date === brief.end)) faults.push('nothing on the last day');
  for (const { day, time } of steps) {
    // Dates written as year, month and day sort as text in the order of time, so plain comparison
    // works.
    if (day < today || day > brief.end) faults.push(`${day} is outside`);
    if (day === today && time < clock(minute)) faults.push(`${time} has passed`);
  }
  // Braces or these words in a title mean that a gap was left unfilled or a value was missing.
  faults.push(...titles.filter((title) => /[{}]|undefined|NaN/.test(title)));
  faults.push(...titles.filter((title) => title.length > (tongue === 'chinese' ? 34 : 84)));

  for (let day = today; day <= brief.end; day = addDays(day, 1)) {
    // Reminders cost no time, so only the minutes of the other steps are added up for the day.
    const asked = steps
      .filter((step) => step.minutes && step.plan.type !== 2 && !step.isReminder && isOn(step, day))
      .reduce((sum, step) => sum + step.minutes!, 0);
    // A weekday without an entry has no free minutes, so any timed step on it is a fault.
    const free = brief.minutes.get(weekdayOf(day)) ?? 0;
    if (asked > free) faults.push(`${day} asks for ${asked} of ${free} minutes`);
  }
  return faults;
}

const clock = (minute: number) =>
  [Math.floor(minute / 60), minute % 60].map((part) => String(part).padStart(2, '0')).join(':');

/**
 * Without a pattern a step is on its first day only; 3 repeats on the same day of the month, 1
 * weekly. The remaining pattern counts weeks from the first day: ten days later is week 1 and off,
 * fourteen days later is week 2 and on.
 */
function isOn({ day: first, pattern, weekdays }: ReturnType<typeof stepsOf>[number], day: string) {
  if (day < first || !pattern) return day === first;
  if (pattern === 3) return day.slice(8) === first.slice(8);
  const isItsWeek = pattern === 1 || Math.floor(daysBetween(first, day) / 7) % 2 === 0;
  return isItsWeek && weekdays!.includes(weekdayOf(day));
}
