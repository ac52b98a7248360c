/*
 * Checks which plans reach the widget, their titles and order, and how a time is shortened.
 */
import type { PlanLog } from '@/core/api';
import { normalizePlanTime, widgetItems } from './widget-items';

const today = '2026-03-02';
/**
 * Raised before ruleId reads it, so each plan has a rule of its own unless a test gives one.
 */
let id = 0;
const plan = (more: Partial<PlanLog>) =>
  ({
    id: ++id,
    ruleId: id,
    type: 1,
    result: 2,
    createTime: `${today} 00:00:00`,
    ...more,
  }) as PlanLog;

test('the widget shows what is still to do today, in the order of its time', () => {
  const items = [
    plan({ target: 'Without a time' }),
    plan({ target: 'Only an hour', time: '8' }),
    plan({ target: 'Lunch', time: '12:30:00' }),
    plan({ target: ' Read ', time: '8:05:00' }),
    plan({ target: 'Done', time: '07:00:00', result: 0 }),
    plan({ type: 2, remindSubject: 'Call Ada', target: 'x', time: '09:00:00', result: 0 }),
    plan({ type: 0, target: '', remindSubject: 'Stretch', time: '10:00:00' }),
    plan({ target: ' ' }),
    plan({ target: 'Yesterday', createTime: '2026-03-01 08:00:00' }),
    plan({ target: 'Twice', time: '11:00:00', ruleId: 99 }),
    plan({ target: 'Twice', time: '11:00:00', ruleId: 99 }),
  ];
  // The order goes by minutes, not by text: 8:05 is 485 and comes before 09:00 with 540. "8" has
  // no minutes and so ranks last, like an empty time. A result of 0 removes types 0 and 1 but not
  // the reminder of type 2, and a blank title is dropped after trimming.
  expect(widgetItems(items, today).map(({ time, title }) => `${time} ${title}`)).toEqual([
    '8:05 Read',
    '09:00 Call Ada',
    '10:00 Stretch',
    '11:00 Twice',
    '12:30 Lunch',
    ' Without a time',
    '8 Only an hour',
  ]);
});

// A date in front is skipped, because the pattern looks for digits around a colon; without a match
// the first five characters remain.
test.each([
  [' 12:30:00 ', '12:30'],
  ['2026-03-02 8:05', '8:05'],
  ['morning', 'morni'],
  [null, ''],
])('%s reads %s', (time, shown) => expect(normalizePlanTime(time)).toBe(shown));
