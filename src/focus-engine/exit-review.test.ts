/*
 * Checks how a companion's answer about giving back the phone is read: which words people see,
 * whether the exit is free and whether the talk is over.
 */
import type { RebateModeChatResult } from '@/core/api';
import {
  getLatestRebateAssistantText,
  grantsFreeExit,
  sanitizeRebateVisibleText,
  shouldExitRebateReview,
} from './exit-review';

// In the first row the aside has to go first, for a speaker's name is only removed at the very
// start. A bracket that is never closed stays.
test.each([
  ['（想了想）系统：好，拿去吧。【判定：ok】', '好，拿去吧。'],
  ['好。策略: let_go', '好。'],
  ['（想了想）', ''],
  ['好（还没说完', '好（还没说完'],
])('of "%s" people read "%s"', (text, read) => {
  expect(sanitizeRebateVisibleText(text)).toBe(read);
});

const answer = (fields: object) => fields as RebateModeChatResult;

// The last row shows that case counts: 'APPROVED' grants nothing, while the mode 'locked' ends the
// talk.
test.each([
  [{ modeState: 'exit_reviewing' }, false, false],
  [{ closeDecision: { status: ' approved ' } }, true, false],
  [{ canFreeAbandon: true, exitDecision: { status: 'none' } }, true, true],
  [{ closeDecision: { status: 'APPROVED' }, modeState: 'locked' }, false, true],
])('%j: free %s, over %s', (fields, free, over) => {
  expect([grantsFreeExit(answer(fields)), shouldExitRebateReview(answer(fields))]).toEqual([
    free,
    over,
  ]);
});

test('only the companion’s own words are an answer', () => {
  const messages = [
    { text: '好。' },
    { role: 'user', text: '还我' },
    { role: 'system', text: 'x' },
  ];
  expect(getLatestRebateAssistantText(answer({ messages }))).toBe('好。');
  expect(getLatestRebateAssistantText(answer({ messages: messages.slice(1), text: '嗯' }))).toBe(
    '嗯',
  );
});
