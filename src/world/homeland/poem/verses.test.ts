/*
 * Checks how the total is written, how long verses stay, and the order of a recital's calls under
 * fake timers.
 */
import { getFixedT } from '@/core/texts';
import { buildPoetryStaticChunks, getPoetryHoldMs, metricLine, recite } from './verses';

test.each([
  ['—', '— 分钟'],
  ['12,345,678', '12,345,678 分钟'],
  ['1,234.5', '1,235 分钟'],
  ['', ' 分钟'],
])('the total %s begins the poem as %s', (metric, line) => {
  expect(metricLine(metric, '分钟')).toBe(line);
});

test('a verse comes line by line, stays as long as it takes to read, and goes', () => {
  jest.useFakeTimers();
  const chunks = buildPoetryStaticChunks(getFixedT('zh-CN'));
  // The first verse has 32 characters: 2200 + 45 * 32 = 3640. Verses under 29 characters get the
  // minimum of 3500.
  expect(chunks.map(getPoetryHoldMs)).toEqual([3640, 3500, 3500, 3595, 3500, 3500]);

  const heard: (string | number)[] = [];
  const say = () =>
    recite(['one', 'two'], {
      onLine: (lines) => heard.push(lines),
      onLeaving: () => heard.push('leaving'),
      onEnd: () => heard.push('end'),
    });
  say();
  expect(heard).toEqual([1]);
  jest.advanceTimersByTime(2 * 650 + 3500);
  expect(heard).toEqual([1, 2, 'leaving']);
  jest.advanceTimersByTime(900);
  expect(heard).toEqual([1, 2, 'leaving', 'end']);

  // Broken off at once, it still adds one entry, because the first line is announced before any
  // timer runs.
  say()();
  jest.runAllTimers();
  expect(heard).toHaveLength(5);
});
