/*
 * Answers pokes, streams the talk with a companion and pages through what was said. Pokes and
 * talks both start with momentOf, which finds the soul and the task, then get their words and
 * store them as lines. What ties it together is a line's shown_at: null keeps it out of the
 * timeline until consume-chat-log sets it, and the time decides its place there.
 */
import { z } from 'zod';
import type {
  FocusDialogueStreamResult,
  FocusDialogueTimelineItem,
  FocusDialogueTimelinePage,
  PokeReply,
} from '@/core/api/dialogue';
import { entersTalk, InteractionType } from '@/rules/moments';
import { iso, now, SECOND } from './clock';
import { soulFor } from './companions';
import { tellGrowing } from './growing';
import { type Caller, get, post, postInSteps, stream } from './http';
import { id, optionalId, text } from './input';
import { addLine, type Line } from './line';
import { voiceBase64, voiceFile, voicePath } from './line-voice';
import { all, one, own, update } from './store';
import { runningTask, type Task } from './tasks';
import { timelineExtras } from './timeline-extras';
import * as words from './words';

/**
 * A missing, zero or unreadable timeout becomes 20 seconds and a bad taskTarget null, while a bad
 * soulId fails the request.
 */
const moment = z.object({
  soulId: id,
  taskId: optionalId.optional(),
  taskTarget: text(500).nullish().catch(null),
  timeout: z.coerce.number().positive().catch(20),
});

const pokeRequest = moment.extend({
  interactionType: z.coerce.number().int(),
  streamAudio: z.boolean().nullish(),
  restMinutes: z.coerce.number().positive().optional().catch(undefined),
  focusDialogueVisible: z.boolean().nullish(),
  hideToast: z.coerce.number().nullish(),
});

/**
 * Decides both which types the stream accepts and which lines timelineItem gives a bare id, so a
 * type added here changes both.
 */
const TALK = [
  InteractionType.FOCUS_ASSIST_BEFORE_START,
  InteractionType.FOCUS_ASSIST_RUNNING,
] as const;

const talkRequest = moment.extend({
  interactionType: z.coerce
    .number()
    .pipe(z.literal(TALK))
    .catch(InteractionType.FOCUS_ASSIST_BEFORE_START),
  userMessage: text(2000).min(1),
  storyLearningLogId: optionalId.optional(),
});

export const dialogue = [
  postInSteps('/zorbel/poke', pokeRequest, poke),
  post(
    '/zorbel/poke/focus-dialogue/consume-chat-log',
    z.object({ messageId: z.string().regex(/^chat:\d+$/i) }),
    (who, { messageId }) => {
      const line = own<Line>('line', who.id, messageId.slice(5));
      // A second call leaves the first time as it is, or the line would move down in the talk.
      if (!line.shown_at) update('line', line.id, { shown_at: now() });
    },
  ),
  stream('/zorbel/poke/focus-dialogue/stream', talkRequest, talk),
  get(
    '/zorbel/poke/focus-dialogue/timeline',
    z.object({
      soulId: id,
      beforeId: optionalId.optional(),
      limit: z.coerce.number().int().min(1).max(200).catch(40),
    }),
    timeline,
  ),
];

async function poke(who: Caller, input: z.output<typeof pokeRequest>): Promise<PokeReply> {
  // Only an explicit false means fetched ahead; null or nothing counts as visible.
  const ahead = input.focusDialogueVisible === false;
  const at = momentOf(who, input);
  const line = await words.say(
    { ...at, occasion: input.interactionType, restMinutes: input.restMinutes, ahead },
    patience(input, ahead),
  );
  // A line that fails one of these is stored all the same, with shown_at null, and its id still
  // serves for its voice and for consuming it later.
  const shown = !ahead && input.hideToast !== 1 && entersTalk(input.interactionType);
  const lineId = addLine(who, at, {
    type: input.interactionType,
    role: 'assistant',
    text: line.text,
    gift: line.gift,
    shown_at: shown ? now() : null,
  });
  return {
    id: lineId,
    ...line,
    ...(input.streamAudio
      ? { audioStreamPath: voicePath(lineId, ahead) }
      : { audio: voiceBase64(line.text, at.soul) }),
    audioStatus: 'none',
    focusDialogueVisible: !ahead,
  };
}

/** Nobody sees the loading screen for longer than half a second, nor a start for one. */
const PATIENCE: Record<number, number> = {
  [InteractionType.ZORBEL_OPENING_SCENE]: 0.4,
  [InteractionType.ZORBEL_CLICK_START]: 0.9,
};

function patience({ interactionType, timeout }: z.output<typeof pokeRequest>, ahead: boolean) {
  const most = ahead ? undefined : PATIENCE[interactionType];
  // With a timeout of 20 the opening scene gets 0.4 seconds; a type without a limit gets 18, as
  // does any line fetched ahead. With a timeout of 0.4 the nine tenths win, at 0.36, which leaves
  // the caller time to get the answer.
  return Math.min(most ?? timeout, timeout * 0.9) * SECOND;
}

async function* talk(
  who: Caller,
  input: z.output<typeof talkRequest>,
): AsyncGenerator<[string, object]> {
  // Runs before anything is stored, so a soul or task of somebody else leaves no lines behind.
  const at = momentOf(who, input);
  const type = input.interactionType;
  // One time for both lines, so that their ids put the question before the reply.
  const shown = { type, shown_at: now() };
  const asked = addLine(who, at, { ...shown, role: 'user', text: input.userMessage });
  // Empty at first: the callback below needs its id to save the words, and the timeline skips a
  // line without text until then.
  const reply = addLine(who, at, { ...shown, role: 'assistant', text: '' });

  const growing = words.stream(
    { ...at, occasion: type, said: input.userMessage, story: storyFor(who, input) },
    input.timeout * 900,
  );
  const text = yield* tellGrowing(who, growing, (text) => void update('line', reply, { text }));
  yield [
    'final',
    {
      text,
      id: reply,
      focusDialogueMessageId: String(reply),
      focusDialogueUserMessageId: String(asked),
      audioStatus: 'none',
    } satisfies FocusDialogueStreamResult,
  ];
}

const STORY_ANSWERS = 6;

/** The story that was told last, as long as the talk is likely to be about it. */
function storyFor(who: Caller, { storyLearningLogId: told }: z.output<typeof talkRequest>) {
  // Read with one and not with own: a story that isn't the caller's is ignored, where own would
  // end the talk.
  const story = told
    ? one<Line>('select * from line where id = ? and user_id = ?', told, who.id)
    : null;
  if (story?.type !== InteractionType.FOCUS_STORY_LEARNING) return;
  // The message just asked is stored by now and counts, so the first answer gives 1. The sixth
  // still gets the story, the seventh doesn't.
  const { answers } = one<{ answers: number }>(
    `select count(*) as answers from line where user_id = ? and soul_id = ? and role = 'user'
       and id > ?`,
    who.id,
    story.soul_id,
    story.id,
  )!;
  return answers <= STORY_ANSWERS ? { text: story.text, answers } : undefined;
}

function momentOf(who: Caller, input: z.output<typeof moment>): Omit<words.Moment, 'occasion'> {
  // A named task has to be the caller's; without one the running task is taken, if there is any.
  const task = input.taskId ? own<Task>('task', who.id, input.taskId) : runningTask(who.id);
  return {
    soul: soulFor(who, input.soulId),
    language: who.language,
    userId: who.id,
    target: input.taskTarget || task?.target,
    task,
  };
}

function timeline(
  who: Caller,
  { soulId, beforeId, limit }: { soulId: number; beforeId?: number | null; limit: number },
): FocusDialogueTimelinePage {
  const soul = soulFor(who, soulId);
  const before = beforeId ? own<Line>('line', who.id, beforeId) : undefined;
  // Time and id are compared as a pair, so lines of the same moment are neither lost nor repeated
  // between pages. A null shown_at makes the comparison null, which leaves out lines not yet
  // shown. One line more than the limit is read, just to know whether there are more.
  const found = all<Line>(
    `select * from line where user_id = ? and soul_id = ? and text <> ''
       and (shown_at, id) < (?, ?) order by shown_at desc, id desc limit ?`,
    who.id,
    soul.id,
    before?.shown_at ?? Number.MAX_SAFE_INTEGER,
    before?.id ?? 0,
    limit + 1,
  );
  // Drops the extra line, which is the oldest, and turns the rest to run from old to new.
  const lines = found.slice(0, limit).reverse();
  const hasMore = found.length > limit;
  return {
    items: lines.map(timelineItem),
    hasMore,
    nextBeforeId: hasMore ? String(lines[0]!.id) : null,
    timelineVersion: String(lines.at(-1)?.id ?? 0),
    ...Object.assign({}, ...timelineExtras.map((extra) => extra(who, soul))),
  };
}

/**
 * Needs a line with shown_at set, which the query in timeline ensures; createdAt is that time, not
 * the time of storing.
 */
const timelineItem = (line: Line): FocusDialogueTimelineItem => ({
  id: String(line.id),
  type: 'message',
  role: line.role,
  text: line.text,
  // The app knows a companion's own lines as "chat:" and their id, those of a talk by the id alone.
  ...((TALK as readonly number[]).includes(line.type)
    ? { messageId: String(line.id) }
    : { source: 'chat_log', sourceId: line.id }),
  userId: line.user_id,
  soulId: line.soul_id,
  taskId: line.task_id,
  taskTarget: line.task_target,
  interactionType: line.type,
  audioStatus: line.voiced_at ? 'ready' : 'none',
  audioUrl: line.voiced_at ? voiceFile(line.id) : null,
  audioDuration: null,
  createdAt: iso(line.shown_at!),
});
