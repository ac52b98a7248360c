/*
 * Pins how a half-written step is read for its title, and when a finished step may join the list.
 */
import { appendStep, parseDraftStep } from './steps';

test.each([
  ['', null],
  ['2. 【Pack bag】Put the charger in', 'Pack bag'],
  ['- 【Pack', 'Pack'],
  ['【', ''],
  ['\r\n 3、 【 打开文档 】只打开', '打开文档'],
  ['Pack bag', null],
  [`【${'x'.repeat(25)}】too long`, null],
  ['【Pack】then 【Go】', null],
])('the draft %j shows %j', (draft, title) => {
  expect(parseDraftStep(draft)?.title ?? null).toBe(title);
});

test('a step is listed once, and only with words', () => {
  const step = { title: 'Pack', description: 'The bag' };
  // Both trim to the key Pack__The bag, so the spaces make no new step.
  const again = { title: ' Pack ', description: 'The bag ' };
  expect(appendStep([step], again)).toEqual([step]);
  expect(appendStep([step], { title: 'Go', description: ' ' })).toEqual([step]);
});
