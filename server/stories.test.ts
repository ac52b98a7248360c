/*
 * Plays the story calls through as a user with a companion: suggestions, a job that writes the
 * story, the look at it that puts it into the talk, and the gaps the user fills there. The helper
 * learner ties each call to one soul and one task, so that the tests read as steps of one visit.
 * Stories come from the app's own wording except in the last test, where a played model answers.
 */
import type { StoryLearningJob } from '@/core/api/stories';
import { holdJobs } from './jobs';
import { pair } from './testing/companion';
import { answers, playModel } from './testing/model';
import { person } from './testing/person';
import { chinese } from './words/story/chinese';

const PATH = '/zorbel/poke/story-learning';
interface Told {
  job?: StoryLearningJob;
}

/**
 * The same place goes with suggestions, create and latest, since a story is found again by soul
 * and task; the other calls need just the id of the job.
 */
async function learner(taskTarget = '线性代数') {
  const who = await pair();
  const place = { soulId: who.soulId, taskTarget, language: 'zh-CN' };
  const asks = (path: string, body: object) => who.asks<Told>(`${PATH}/job/${path}`, body);
  return {
    ...who,
    place,
    suggested: async () =>
      (await who.asks<{ concepts: string[] }>(`${PATH}/concept-suggestions`, place)).concepts,
    wants: async (concept: string) => (await asks('create', { ...place, concept })).job!,
    latest: async () => (await asks('latest', place)).job,
    discards: (jobId: string) => asks('discard', { jobId }),
    views: (jobId: string) =>
      who.asks<{ job: StoryLearningJob; message: { id: number; text: string } }>(
        `${PATH}/job/view`,
        { jobId },
      ),
    // Asks every 5 ms until the job is done or has failed. A story that was viewed, discarded or
    // replaced never shows one of these two, so call this before any of that happens.
    async hears(jobId: string) {
      for (;;) {
        const { job } = await asks('status', { jobId });
        if (job?.status === 'DONE' || job?.status === 'FAILED') return job;
        await new Promise((turn) => setTimeout(turn, 5));
      }
    },
  };
}

test('a story waits to be looked at, and then stands in the talk once', async () => {
  const who = await learner();
  expect(await who.suggested()).toEqual(['矩阵', '向量', '秩', '行列式']);
  const asked = await who.wants('矩阵');
  expect(asked).toMatchObject({ status: 'PENDING', progressStage: 'queued', concept: '矩阵' });
  const { storyText, status } = await who.hears(asked.id);
  expect([status, storyText]).toEqual(['DONE', expect.stringContaining('“矩阵”')]);
  expect(storyText).not.toMatch(/[{}]/);

  const { message, job } = await who.views(asked.id);
  // The second look has to return the same message id, which shows that no second line was added.
  expect(await who.views(asked.id)).toEqual({ job, message });
  expect(job).toMatchObject({ status: 'VIEWED', pokeLogId: message.id });
  const { items } = await who.reads();
  expect(items.map(({ text, interactionType }) => [interactionType, text])).toEqual([
    [553, storyText],
  ]);
});

test('in a story with gaps the companion takes what fills them until the last one', async () => {
  const who = await learner();
  const { id } = await who.wants('矩阵');
  await who.hears(id);
  const { message } = await who.views(id);
  const says = async (userMessage: string) =>
    (
      await who.streams('/zorbel/poke/focus-dialogue/stream', {
        userMessage,
        interactionType: 551,
        storyLearningLogId: message.id,
      })
    ).at(-1)!.text as string;
  const said = '一张数字的表格';
  expect(chinese.filled.map((line) => line.replace('{said}', said))).toContain(await says(said));
  expect(chinese.unsure).toContain(await says('不知道'));
  // Two gaps split the text into three parts, hence the minus one. The two answers above count for
  // a gap each, the unsure one included, so with four gaps the loop runs twice and its last answer
  // fills the last gap. With two gaps it doesn't run, and last stays empty.
  const gaps = message.text.split('____').length - 1;
  let last = '';
  for (let gap = 2; gap < gaps; gap++) last = await says('解方程');
  if (last) expect(chinese.done).toContain(last);
});

test('a new story takes the place of the last one, and a discarded one is gone', async () => {
  const who = await learner();
  // With the jobs held, the first story is replaced before anything of it is told.
  holdJobs(true);
  const first = await who.wants('矩阵');
  const second = await who.wants('向量');
  expect((await who.latest())?.id).toBe(second.id);
  holdJobs(false);
  await who.hears(second.id);
  await who.discards(second.id);
  expect(await who.latest()).toBeUndefined();
  // The replaced job still exists for its owner, so the answer is 409 for a story without text,
  // whereas a stranger below gets 404 for a job that isn't theirs.
  expect((await who.tries(`${PATH}/job/view`, { jobId: first.id })).code).toBe(409);

  const other = await person();
  expect((await other.tries(`${PATH}/job/status`, { jobId: second.id })).code).toBe(404);
});

test('nobody learns a concept by tidying up', async () => {
  // The task is "tidy the kitchen": no material and no known subject fits it, so the list is empty
  // and not filled up with something general.
  expect(await (await learner('收拾厨房')).suggested()).toEqual([]);
});

test('a model tells a story of its own', async () => {
  const model = await playModel();
  try {
    const who = await learner();
    // The model gives the story and its closing question separately; the expected text below has
    // the question right behind the last sentence.
    model.plays(answers('喜鹊把豆子排成三行四列。\n\n“这就是矩阵，”它说。', '哪一行最短？'));
    const { storyText } = await who.hears((await who.wants('矩阵')).id);
    expect(storyText).toBe('喜鹊把豆子排成三行四列。\n\n“这就是矩阵，”它说。哪一行最短？');
  } finally {
    // Stands in finally so that the model is ended even when an expectation throws.
    model.ends();
  }
});
