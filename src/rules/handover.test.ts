/*
 * Pins the two rules for handing the phone back: a wish in filler words gives no reason, and
 * length or a second request frees it.
 */
import { letsGo, saysWhatFor } from './handover';

test.each([
  ['还我', false],
  ['把手机还给我吧！', false],
  ['给妈妈打电话', true],
  ['Can I have my phone back?', false],
  ['I need to call my mum', true],
])('"%s" says what for: %s', (message, says) => {
  expect(saysWhatFor(message)).toBe(says);
});

test.each([
  ['还我', 1, false],
  ['还我', 2, true],
  ['我得给老师回个消息，她在等我交这周的作业', 1, true],
])('"%s" as message %i: free %s', (message, asked, free) => {
  expect(letsGo(message, asked)).toBe(free);
});
