/*
 * Answers the talks in which a user and a companion work out a goal. A turn yields either a reply
 * or a whole draft of plans, streamed or in one answer, and both ways build the same talk from
 * caller, companion and messages. A draft can also be made by a job, whose state the app then asks
 * for. The job's input holds the messages until the draft is made or the history is deleted.
 */
import { z } from 'zod';
import type { GoalAiDialogueResult, GoalAiDraftJob } from '@/core/api/goals';
import { type Soul, soulFor } from './companions';
import { nameIn } from './default-companion';
import { tellGrowing } from './growing';
import { type Caller, post, postInSteps, stream } from './http';
import { id, text } from './input';
import { endOfJob, type Job, jobKind, OPEN } from './jobs';
import { run, update } from './store';
import { type GoalTalk, goalDraft, goalReply } from './words/goals';

const LONGEST = 4000; // characters of a message; more would be a file

/**
 * More than 200 messages are refused, and of the others the last 100 go on: of 150 it is 51 to
 * 150. A time that makes no sense is dropped without failing the talk.
 */
const talk = z.object({
  soulId: id,
  messages: z
    .array(
      z.object({
        role: z.literal(['user', 'assistant']),
        content: z.string().transform((content) => content.trim().slice(0, LONGEST)),
        at: z.number().min(0).optional().catch(undefined),
      }),
    )
    .max(200)
    .transform((messages) => messages.slice(-100)),
});
type TalkInput = z.output<typeof talk>;

const turn = talk.extend({ generateDraft: z.boolean().catch(false) });
const byJob = z.object({ jobId: text(100) });

/**
 * The handlers named here are hoisted functions, as this list is built before their lines are
 * reached. A wait outside 0 to 15 counts as none: 20 gives 0, not 15.
 */
export const goalTalks = [
  stream('/zorbel/goal/ai/dialogue/stream', turn, grow),
  postInSteps('/zorbel/goal/ai/dialogue', turn, answer),
  post('/zorbel/goal/ai/draft/async/create', talk, (who, { soulId, messages }) => {
    // The result goes unused; this is a check before the job is made, and the job looks the
    // companion up again.
    soulFor(who, soulId);
    const { language, zone } = who;
    return draftJob(makeDraft(who.id, null, { soulId, messages, language, zone }));
  }),
  postInSteps(
    '/zorbel/goal/ai/draft/async/status',
    byJob.extend({ waitSeconds: z.coerce.number().min(0).max(15).catch(0) }),
    async (who, { jobId, waitSeconds }) => draftJob(await endOfJob(who, jobId, waitSeconds)),
  ),
  // The app sends a talk whole each time; all that is kept of it lies in the jobs.
  post('/zorbel/goal/ai/history/delete', z.object({ soulId: id }), (who, { soulId }) => {
    // Jobs that are still open keep their input, because they need it to make the draft.
    run(
      `update job set input = null where user_id = ? and kind = ? and input ->> 'soulId' = ?
         and not ${OPEN}`,
      who.id,
      KIND,
      soulId,
    );
  }),
];

const talkWith = (
  who: Pick<Caller, 'id' | 'language' | 'zone'>,
  soul: Soul,
  messages: TalkInput['messages'],
): GoalTalk => ({
  userId: who.id,
  soul: { ...soul, nickname: nameIn(who.language, soul.id, soul.nickname) },
  language: who.language,
  zone: who.zone,
  messages,
});

async function* grow(who: Caller, input: z.output<typeof turn>): AsyncGenerator<[string, object]> {
  const moment = talkWith(who, soulFor(who, input.soulId), input.messages);
  if (input.generateDraft) return yield ['final', await goalDraft(moment)];
  // Passes on each delta, then takes the whole text from what the generator returns.
  const reply = yield* tellGrowing(who, goalReply(moment));
  yield ['final', { reply } satisfies GoalAiDialogueResult];
}

async function answer(who: Caller, input: z.output<typeof turn>): Promise<GoalAiDialogueResult> {
  const moment = talkWith(who, soulFor(who, input.soulId), input.messages);
  if (input.generateDraft) return goalDraft(moment);
  let reply = '';
  // Each round brings the text so far, so the last one leaves the whole reply. If nothing comes,
  // it stays empty.
  for await (reply of goalReply(moment));
  return { reply };
}

const KIND = 'goal_draft';

type DraftInput = TalkInput & Pick<Caller, 'language' | 'zone'>;

/**
 * The input is cleared only in the function returned, so a draft that fails leaves the talk in
 * place.
 */
const makeDraft = jobKind<DraftInput>(KIND, async ({ soulId, messages, ...who }, job) => {
  job.progress(30);
  const soul = soulOf(job.userId, soulId);
  const draft = await goalDraft(talkWith({ ...who, id: job.userId }, soul, messages));
  return () => {
    update('job', job.id, { input: null }); // the talk has served
    return draft;
  };
});

/**
 * Only the id is filled in, so this holds as long as soulFor reads nothing else of the caller.
 */
const soulOf = (userId: number, soulId: number) => soulFor({ id: userId } as Caller, soulId);

function draftJob({ id, status, progress, result, error }: Job): GoalAiDraftJob {
  const job = { jobId: id, progress };
  if (status === 'succeeded') return { ...job, status: 'completed', result: JSON.parse(result!) };
  if (status === 'queued') return { ...job, status };
  // A job waiting for another try is shown as running; any state not named here counts as failed.
  const isUnderWay = status === 'running' || status === 'retry_wait';
  return isUnderWay
    ? { ...job, status: 'running' }
    : { ...job, status: 'failed', error: error ?? undefined };
}
