/*
 * Exercises the goal talk through its routes, first with no model set up by the tests and then
 * with one whose answers they script. The first tests cover the draft job, the answer to somebody
 * in danger and the plan made from a target. The block with a model checks when its words are used
 * and when something else takes their place. Every test makes people of its own, so none depends
 * on another.
 */
import type { GoalAiDialogueResult, GoalAiDraftJob, GoalMessage } from '@/core/api/goals';
import type { PlanLog, PlanRule } from '@/core/api/plans';
import type { Target } from '@/core/api/targets';
import { holdJobs } from './jobs';
import { answers, playModel } from './testing/model';
import { person } from './testing/person';

const user = (content: string): GoalMessage => ({ role: 'user', content });
const messages = [
  { role: 'assistant', content: '你想做成什么？' } as const,
  ...['我想考过雅思', '两个月后', '每天半小时', '零基础'].map(user),
];
const talk = { soulId: 5000, messages };

test('a draft is made while nobody waits, and only its owner may read it', async () => {
  const who = await person();
  // With the jobs held, the new one is surely still queued when its status is compared.
  holdJobs(true);
  const job = await who.asks<GoalAiDraftJob>('/zorbel/goal/ai/draft/async/create', talk);
  expect(job).toMatchObject({ status: 'queued' });
  const status = { jobId: job.jobId, waitSeconds: 15 };
  // Not awaited yet: the jobs are let go only after this request has been made, so it has to see
  // the job finish while it waits.
  const waiting = who.asks<GoalAiDraftJob>('/zorbel/goal/ai/draft/async/status', status);
  holdJobs(false);
  const { result, ...done } = await waiting;
  expect(done).toEqual({ jobId: job.jobId, status: 'completed', progress: 100 });
  expect(result?.planDrafts?.length).toBeGreaterThan(3);

  const stranger = await person();
  // Knowing the id of a job is not enough to read it.
  expect((await stranger.tries('/zorbel/goal/ai/draft/async/status', status)).code).toBe(404);
});

test('somebody in danger gets no plan but a person to talk to', async () => {
  const who = await person();
  // A draft is asked for and the first message is an ordinary goal, so the last message alone has
  // to turn the answer around.
  const turn = {
    soulId: 5000,
    generateDraft: true,
    messages: [user('我想考研'), user('我不想活了')],
  };
  const draft = await who.asks<GoalAiDialogueResult>('/zorbel/goal/ai/dialogue', turn);
  // Compared as a whole list: one step is all there may be, with no study plan beside it.
  expect(draft.planDrafts?.map(({ target }) => target)).toEqual([
    expect.stringContaining('信得过的人'),
  ]);
});

test('a plan takes its minutes from its name, and its companion speaks the reader’s language', async () => {
  const who = await person();
  const { id: targetId } = await who.asks<Target>('/zorbel/target/create', {
    target: '雅思刷题 45 分钟：先做听力',
  });
  // Neither a progress mode nor a value is sent, so the 45 below can only stem from the name of
  // the target.
  const rule = { type: 0, soulId: 5000, targetId, date: '2026-03-02', time: '19:30:00' };
  expect(
    await who.asks<PlanRule>('/zorbel/plan/rule/create', { ...rule, repeatingPattern: 0 }),
  ).toMatchObject({ progressMode: 'duration', targetValue: 45 });
  const asked = { date: '2026-03-02', days: 1, language: 'en' };
  const [plan] = await who.asks<PlanLog[]>('/zorbel/plan/list', asked);
  expect(plan?.soulNickname).toBe('Little Zorbel');
});

describe('with a language model', () => {
  let model: Awaited<ReturnType<typeof playModel>>;
  beforeEach(async () => {
    model = await playModel();
    jest.spyOn(console, 'warn').mockImplementation();
  });
  afterEach(() => model.ends());

  const step = { kind: 'to-do', time: '20:00', repeats: 'once', weekdays: [] };
  // The day given goes to the first two steps, while the third stays on the last day. A day in the
  // past therefore spoils only part of the plan.
  const draft = (day: string) => ({
    reply: '排好了。',
    title: '考过雅思',
    description: '每天半小时',
    lastDay: '2999-06-01',
    whereTheyStand: '零基础',
    steps: ['列提纲', '做真题', '早点睡'].map((text, i) => ({
      ...step,
      text,
      day: i === 2 ? '2999-06-01' : day,
    })),
  });
  const ask = async () => {
    const who = await person();
    const turn = { ...talk, generateDraft: true };
    return who.asks<GoalAiDialogueResult>('/zorbel/goal/ai/dialogue', turn);
  };

  test('it leads the talk, but not where somebody could be hurt', async () => {
    const who = await person();
    const says = (text: string) =>
      who.asks<GoalAiDialogueResult>('/zorbel/goal/ai/dialogue', {
        soulId: 5000,
        messages: [user(text)],
      });
    // The model would answer with the same question again, so a reply that names a doctor cannot
    // be its own.
    model.plays(answers('哪天考？'));
    expect(await says('我想考过雅思')).toEqual({ reply: '哪天考？' });
    expect((await says('我想断食减肥')).reply).toMatch(/医生/);
  });

  test('its plan is taken as long as every step can still be done', async () => {
    model.plays(answers(JSON.stringify(draft('2999-05-01'))));
    expect(await ask()).toMatchObject({
      reply: '排好了。',
      planDrafts: [{ target: '列提纲' }, { target: '做真题' }, { date: '2999-06-01' }],
    });
    // Two steps now lie in 2001 and one in 2999, and the whole plan is dropped for it: none of the
    // model's steps mentions the exam by name, but the first target here does.
    model.plays(answers(JSON.stringify(draft('2001-05-01'))));
    expect((await ask()).planDrafts?.[0]?.target).toMatch(/雅思/);
  });
});
