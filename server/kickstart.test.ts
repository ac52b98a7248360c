/*
 * Asks the kickstart stream for steps in both languages and checks the titles that come back.
 * `asking` sets up a pair for one language and answers a function that posts a target and returns
 * the last event of the stream, which carries the complete steps.
 */
import type { FocusKickstartResult } from '@/core/api/kickstart';
import { pair } from './testing/companion';
import { stepsFor } from './words/steps';

async function asking(language: string) {
  const { streams } = await pair(language);
  return async (target: string, rest: object = {}) =>
    (await streams('/zorbel/task/kickstart/stream', { target, ...rest })).at(
      -1,
    ) as FocusKickstartResult;
}
const titles = ({ steps }: FocusKickstartResult) => steps.map(({ title }) => title);

test.each([
  [
    'zh-CN',
    [
      '写论文第三章',
      '收拾厨房',
      '背 30 个单词',
      '准备下周的演讲',
      '报税',
      '给妈妈打电话',
      '剪视频',
    ],
  ],
  [
    'en',
    [
      'Write a thesis chapter',
      'Tidy the kitchen',
      'Learn 30 words',
      'Prepare a talk',
      'Do taxes',
      'Call my mother',
      'Cut a video',
    ],
  ],
])('unlike tasks get steps that fit no other: %s', async (language, tasks) => {
  const asks = await asking(language);
  const all: string[] = [];
  for (const task of tasks) {
    for (const purpose of ['start', 'stuck'] as const) {
      const answer = await asks(task, { purpose });
      // Of what describes a step only the first sentence arrives.
      expect(answer.steps).toEqual(stepsFor(task, purpose, language === 'zh-CN'));
      all.push(...titles(answer));
    }
  }
  // A set drops repeats, so equal sizes mean that no title came twice, be it within one answer,
  // between the two purposes or between tasks.
  expect(new Set(all).size).toBe(all.length);
  // The app shows no longer title while it is written.
  expect(all.filter((title) => title.length > 24)).toEqual([]);
});

// "my" comes back as "your", and 48 words give a first portion of 9. The long target is not
// quoted; its step names a plain draft instead.
test('steps use the words and numbers of the task', async () => {
  const asks = await asking('en');
  expect(titles(await asks('Write my bee essay'))[0]).toBe('Open your bee essay');
  expect(titles(await asks('Learn 48 words'))[0]).toBe('Pick the first 9');
  const long = 'Write the report on what we learned from last summer’s workshops';
  expect(titles(await asks(long))[0]).toBe('Open your draft');
});

// The target stays the same in each case, so only `currentState` can change the first step.
test.each([
  ['还没起床', '坐起来，脚踩到地上'],
  ['好累', '靠着椅背歇两分钟'],
  ['已经写了两段', '写一句很烂的新句子'],
])('somebody who says "%s" begins with "%s"', async (currentState, first) => {
  const asks = await asking('zh-CN');
  expect(titles(await asks('写论文', { currentState }))[0]).toBe(first);
});
