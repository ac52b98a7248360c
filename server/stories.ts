/*
 * Offers concepts of a task and has a short story told about the chosen one. Creating a story
 * starts a job whose input keeps what was wanted and whose result keeps the story, both as JSON,
 * so the job row is the only record of it. Status and latest translate that row for the app, and
 * viewing adds the story to the talk and writes the id of the line back into the result. That id
 * is what marks a story as viewed: from then on neither a new story nor a discard touches it.
 */
import { z } from 'zod';
import type { StoryLearningJob } from '@/core/api/stories';
import { InteractionType } from '@/rules/moments';
import { now, SECOND } from './clock';
import { type Soul, soulFor } from './companions';
import { type Caller, post, postInSteps } from './http';
import { id, optionalId, text } from './input';
import { end, type Job, jobKind } from './jobs';
import { addLine } from './line';
import { refuse } from './refusal';
import { all, one, own, update } from './store';
import { askModel } from './words';
import { sentenceWith, tellStory } from './words/story';
import { conceptsOf } from './words/story/concepts';

/**
 * A task name that doesn't fit is read as none and doesn't fail the call.
 */
const place = z.object({ soulId: id, taskTarget: text(500).nullish().catch(null) });
const byJob = z.object({ jobId: z.string() });

/**
 * A timeout that is missing, zero or above 60 becomes 8 seconds: 70 gives 8 and not 60.
 */
export const stories = [
  postInSteps(
    '/zorbel/poke/story-learning/concept-suggestions',
    place.extend({ timeout: z.coerce.number().positive().max(60).catch(8) }),
    suggest,
  ),
  post(
    '/zorbel/poke/story-learning/job/create',
    place.extend({ taskId: optionalId.optional(), concept: text(200).min(1) }),
    create,
  ),
  post('/zorbel/poke/story-learning/job/latest', place, (who, input) => {
    // The stories come newest first, so this is the newest one that was neither discarded nor
    // replaced; a failed one counts as well.
    const latest = storiesAt(who.id, input).find(isThere);
    return latest ? { job: told(latest) } : {};
  }),
  post('/zorbel/poke/story-learning/job/status', byJob, (who, { jobId }) => {
    const job = ownStory(who, jobId);
    return isThere(job) ? { job: told(job) } : {};
  }),
  post('/zorbel/poke/story-learning/job/view', byJob, view),
  post('/zorbel/poke/story-learning/job/discard', byJob, (who, { jobId }) => {
    const job = ownStory(who, jobId);
    // A viewed story stays, as its line already stands in the talk. Otherwise the text goes with
    // the status, so a later look at it finds no story.
    if (!storyIn(job)?.lineId) end(job.id, 'canceled', { result: null });
  }),
];

interface Place {
  soulId: number;
  taskTarget?: string | null;
}

/**
 * Kept as JSON in the input of the job and read back by storiesAt, told and view, so rows already
 * stored have to fit any change to it.
 */
interface Wanted extends Place {
  concept: string;
  language: string;
}

interface Story {
  text: string;
  /** Which of our own it is. */
  frame?: string;
  /** The line that it became when it was looked at. */
  lineId?: number;
}

/**
 * There is no result before the job has succeeded, and none after a discard or a replacement,
 * which set it to null.
 */
const storyIn = ({ result }: Job) => (result ? (JSON.parse(result) as Story) : null);
const isThere = ({ status }: Job) => status !== 'canceled' && status !== 'superseded';

function ownStory(who: Caller, jobId: string) {
  const job = own<Job>('job', who.id, jobId);
  // Jobs of other kinds share the table. Their ids get the same answer as ids that don't exist.
  return job.kind === 'story' ? job : refuse(404, '内容不存在', 'This does not exist');
}

/**
 * The rowid settles the order of jobs made in the same moment. The limit counts the user's stories
 * with all companions together, so a story behind the 50 newest is no longer found by its place.
 */
const lastStories = (userId: number) =>
  all<Job>(
    `select * from job where user_id = ? and kind = 'story' order by created_at desc, rowid desc
       limit 50`,
    userId,
  );

/** A task may be told by its own id or by that of its name, so its name has to do. */
const storiesAt = (userId: number, { soulId, taskTarget }: Place) =>
  lastStories(userId).filter((job) => {
    const wanted = JSON.parse(job.input) as Wanted;
    // A missing task name, null and the empty text all count as the same place.
    return wanted.soulId === soulId && (wanted.taskTarget ?? '') === (taskTarget ?? '');
  });

const CHIPS = 4;
/**
 * The descriptions ask for four but don't enforce it; the cut to CHIPS happens at the end of
 * suggest.
 */
const concepts = z.object({
  concepts: z
    .array(z.string().describe('One concept by its usual name, 1 to 4 words, nothing else'))
    .describe('Four, the most useful first'),
});

async function suggest(who: Caller, input: Place & { timeout: number }) {
  const task = input.taskTarget ?? '';
  if (!task) return { concepts: [] };
  const soul = soulFor(who, input.soulId);
  // The model gets nine tenths of the caller's timeout, 7.2 of 8 seconds, which leaves the rest
  // for the lists below.
  const fromModel = await askModel({
    userId: who.id,
    language: who.language,
    moment:
      'The user is about to study what "task" names. Which concepts of it would a short story help to understand? If the task is nothing that one learns, answer an empty list.',
    data: { task, theirMaterial: termsOf(who.id, soul) },
    schema: concepts,
    limit: 300,
    patienceMs: input.timeout * 0.9 * SECOND,
  });
  // An empty list from the model is an answer and stays empty. The user's own materials and the
  // built-in concepts step in when there was no answer at all.
  const found = fromModel?.concepts ?? [
    ...termsOf(who.id, soul, task),
    ...conceptsOf(task, who.language.startsWith('zh')),
  ];
  // Blanks and doubles go before the cut, so they don't use up one of the four places.
  return { concepts: [...new Set(found.map((one) => one.trim()).filter(Boolean))].slice(0, CHIPS) };
}

/** What the key points of their materials explain; with a task, only those of materials about it. */
function termsOf(userId: number, soul: Soul, task?: string) {
  // The five newest are picked before the titles are compared, so with a task fewer may remain,
  // even if an older material would fit.
  const materials = all<{ title: string; key_points: string }>(
    `select title, key_points from material where user_id = ? and soul_id = ?
       and key_points is not null order by created_at desc limit 5`,
    userId,
    soul.id,
  );
  return materials
    .filter(({ title }) => !task || task.includes(title) || title.includes(task))
    .flatMap(({ key_points }) => JSON.parse(key_points) as string[])
    .flatMap((point) => {
      const [, term] =
        /^([^，。：:·—–]{2,12})(?:是指|：|是一)|^(?:An? |The )?([\w -]{3,30}?)(?: (?:is|are) |: )/.exec(
          point,
        ) ?? [];
      return term ? [term] : [];
    });
}

/** One story at a time for each task: a new one takes the place of what nobody has looked at. */
function create(who: Caller, { soulId, taskTarget, concept }: Place & { concept: string }) {
  // Comes first so that, if it refuses the soul, the earlier stories are still untouched.
  soulFor(who, soulId);
  for (const job of storiesAt(who.id, { soulId, taskTarget })) {
    // Finished stories that nobody has viewed go too, and failed ones as well.
    if (isThere(job) && !storyIn(job)?.lineId) end(job.id, 'superseded', { result: null });
  }
  // The language is stored with the job, since the job gets no caller to ask when it runs.
  const { language } = who;
  return { job: told(storyJob(who.id, null, { soulId, taskTarget, concept, language })) };
}

const storyJob = jobKind('story', async (wanted: Wanted, { userId, progress }) => {
  const { soulId, concept, language, taskTarget: task } = wanted;
  const soul = one<Soul>('select * from soul where id = ?', soulId)!;
  // The frames of earlier stories are handed on as those already used. Stories without a frame and
  // those whose result was cleared add nothing.
  const before = lastStories(userId).flatMap((job) => storyIn(job)?.frame ?? []);
  const sentence = sentenceAbout(userId, concept);
  const subject = { soul, userId, language, concept, task, sentence };
  const story: Story = await tellStory(subject, before, progress);
  return () => story;
});

/**
 * Looks for the concept in the three newest materials that contain it, whatever the case of its
 * Latin letters, and takes the first sentence found. Without one the story gets undefined.
 */
function sentenceAbout(userId: number, concept: string) {
  const texts = all<{ transcription: string }>(
    `select transcription from material where user_id = ? and instr(lower(transcription), lower(?))
       order by created_at desc limit 3`,
    userId,
    concept,
  );
  return texts.map(({ transcription }) => sentenceWith(concept, transcription)).find(Boolean);
}

/**
 * A job waiting for another try still looks like one at work. Any status not listed here is told
 * as failed.
 */
const stages = {
  queued: ['PENDING', 'queued'],
  running: ['GENERATING', 'generating'],
  retry_wait: ['GENERATING', 'generating'],
  succeeded: ['DONE', 'done'],
} as const;

function told(job: Job): StoryLearningJob {
  const story = storyIn(job);
  const [status, progressStage] = stages[job.status as keyof typeof stages] ?? ['FAILED', 'failed'];
  // The progress never shows less than 30 once the job has left the queue: 5 is told as 30, 60 as
  // 60. A line id outweighs the status of the job, which remains succeeded after a look.
  return {
    id: job.id,
    status: story?.lineId ? 'VIEWED' : status,
    progress: status === 'PENDING' ? 10 : Math.max(30, job.progress),
    progressStage,
    concept: (JSON.parse(job.input) as Wanted).concept,
    storyText: story?.text,
    errorMessage: job.error ?? undefined,
    pokeLogId: story?.lineId,
  };
}

/** The story becomes a line of the talk, once. */
function view(who: Caller, { jobId }: { jobId: string }) {
  const job = ownStory(who, jobId);
  const story = storyIn(job);
  // Covers a job still at work as well as one that failed, was discarded or was replaced: none of
  // them has a result.
  if (!story) return refuse(409, '故事还没准备好', 'The story isn’t ready yet');
  // Soul and task come from the job and not from the call, so the line lands in the talk the story
  // was made for.
  const { soulId, taskTarget: target } = JSON.parse(job.input) as Wanted;
  const soul = soulFor(who, soulId);
  const lineId =
    story.lineId ??
    addLine(
      who,
      { soul, target },
      {
        type: InteractionType.FOCUS_STORY_LEARNING,
        role: 'assistant',
        text: story.text,
        ref: job.id,
        shown_at: now(),
      },
    );
  // The rest of the story is written back along with the line id, as the frame is still needed to
  // choose later stories.
  update('job', job.id, { result: JSON.stringify({ ...story, lineId }) });
  // Read again because the job above still holds the result without the line id.
  return { job: told(ownStory(who, jobId)), message: { id: lineId, text: story.text } };
}
