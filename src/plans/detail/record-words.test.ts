/*
 * Checks the wording of history rows against the zh-CN texts. Each case of the table gives a plan,
 * a record, and the status and time line expected of them; a separate test covers how times are
 * read.
 */
import { getFixedT } from '@/core/texts';
import { resolveRecordStatus, resolveRecordTime, resolveTimeText } from './record-words';

const t = getFixedT('zh-CN');
const at = (time: string) => `2024-05-06 ${time}`;
const counted = { type: 1, progressMode: 'quantity', targetValue: 5 } as const;
const focused = { type: 0, progressMode: 'duration', targetValue: 45 } as const;

// In these cases result 0 is done, 1 failed and 2 pending, and type 0 is a task while 1 is a
// to-do.
test.each([
  [
    'an undo',
    { ...counted, result: 2, currentValue: 1 },
    { deltaValue: -2, createTime: at('10:15:00') },
    '撤销',
    '撤销于 10:15 · 2 次',
  ],
  [
    'more minutes than planned',
    { ...focused, result: 0, currentValue: 50 },
    { createTime: at('21:40:00') },
    '超额',
    '完成于 21:40 · 专注 50 分钟',
  ],
  [
    'a step on the way',
    { ...counted, result: 2, currentValue: 3 },
    { deltaValue: 1, createTime: at('08:00:00') },
    '待完成',
    '记录于 08:00 · +1 次',
  ],
  ['a day that passed', { ...counted, result: 1 }, { state: 'miss' }, '未完成', '未完成'],
  ['one tick', { type: 1, result: 0 }, { deltaValue: 1 }, '完成', '完成时间未记录'],
] as const)('%s', (_, plan, record, status, time) => {
  expect(resolveRecordStatus(plan, record, t)).toBe(status);
  expect(resolveRecordTime(plan, record, t)).toBe(time);
});

test('a clock is told as the server wrote it, a moment by the clock of the phone', () => {
  expect(resolveTimeText(at('09:05:00'))).toBe('09:05');
  // The expected clock is worked out in the zone of the machine that runs the test, so the result
  // does not depend on where that is.
  const moment = new Date('2024-05-06T09:05:00Z').toTimeString().slice(0, 5);
  expect(resolveTimeText('2024-05-06T09:05:00Z')).toBe(moment);
  expect(resolveTimeText('2024-05-06T09:05:00.000Z')).toBe(moment);
});
