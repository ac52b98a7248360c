import { InteractionType } from '@/rules/moments';
import { DAY, now, SECOND, sleepUntil } from '../clock';
import { settings } from '../settings';
import { all } from '../store';
import { momentTold } from './moment-told';
import { linesFor, occasionOf } from './occasions';
import { gifts } from './occasions/gift';
import { heardIn } from './sayings';
import { serviceFor } from './service';
import { listenerOf, type Moment, type Situation, situationOf } from './situation';
import { isStocked, lineFromStock } from './stock';
import { replyInStory } from './story';
import { replyTo } from './talk';
import { streamWithModel, type Writing, writeWithModel } from './with-model';
import { examples, write } from './writer';

export type { Moment } from './situation';
export { askModel, streamWithModel, type Writing, writeWithModel } from './with-model';

export interface Words {
  text: string;
  gift?: string;
}

/** The one place where companions' texts come from. It answers within the caller's patience. */
export async function say(moment: Moment, patienceMs = 8 * SECOND): Promise<Words> {
  const situation = situationOf(moment);
  const text = (await byModel(moment, situation, patienceMs)) || ownWords(moment, situation);
  return {
    text,
    gift:
      moment.occasion === InteractionType.ZORBEL_SUCCESS_SEND_GIFT
        ? giftFor(moment, situation)
        : undefined,
  };
}

/** One that they didn't get this week, as long as there is one. */
function giftFor(moment: Moment, situation: Situation) {
  const given = all<{ text: string; heard: 0 | 1 }>(
    `select gift as text, shown_at is not null as heard from line
       where user_id = ? and gift <> '' and created_at > ? order by id desc`,
    listenerOf(moment),
    now() - 7 * DAY,
  ).map(({ text, heard }) => ({ text, heard: heard === 1 }));
  return write(gifts[situation.chinese ? 'chinese' : 'english'], { ...situation, said: given });
}

async function byModel(moment: Moment, situation: Situation, patienceMs: number) {
  if (!serviceFor(listenerOf(moment))) return;
  if (isStocked(moment)) return lineFromStock(moment, situation, patienceMs);
  const writing = writingOf(moment, situation, patienceMs);
  return writing && writeWithModel(writing);
}

/**
 * The same as it grows. The last one counts: it begins anew when a model broke off and our own
 * words take its place.
 */
export async function* stream(moment: Moment, patienceMs = 8 * SECOND) {
  const situation = situationOf(moment);
  const own = () => ownWords(moment, situation);
  const writing = writingOf(moment, situation, patienceMs);
  // Whoever talks thinks for a moment; a model has done so already.
  const thought = sleepUntil(now() + THOUGHT * settings.wordMs);
  let said = '';
  for await (const text of writing ? streamWithModel(writing, own) : [own()]) {
    await thought;
    yield* wordByWord(text.startsWith(said) ? said : '', text);
    said = text;
  }
}

/** Nobody looks at an empty place for them, so a model may think first. */
const IN_JOBS: Moment['occasion'][] = ['review', 'summary'];
const HEARD_LATER = 'It is heard at a later time, so speak of no minutes and no hour.';

/** What a model is told of this moment; nothing when it is left to our own words. */
function writingOf(moment: Moment, situation: Situation, patienceMs: number): Writing | undefined {
  const { soul, language, said, target, task } = moment;
  const userId = listenerOf(moment);
  const { scene, length, limit } = occasionOf(moment.occasion);
  // What to say to somebody in danger is left to no chance.
  if (!scene || !serviceFor(userId) || heardIn(said ?? '') === 'danger') return;
  const isLater = moment.ahead && !situation.words.done;
  return {
    userId,
    soul,
    language,
    said,
    limit,
    patienceMs,
    urgency: moment.ahead || IN_JOBS.includes(moment.occasion) ? 'soon' : 'now',
    moment: [`Now: ${scene}`, length, isLater && HEARD_LATER].filter(Boolean).join('\n'),
    data: {
      examples: said ? undefined : examples(linesFor(moment, situation.chinese), situation),
      task: target || task?.target,
      now: momentTold(moment, situation),
      period: moment.period,
      story: moment.story?.text,
    },
  };
}

const ownWords = (moment: Moment, situation: Situation) =>
  moment.said
    ? replyInStory(moment, situation) || replyTo(moment.said, moment, situation)
    : write(linesFor(moment, situation.chinese), situation);

/** Whoever talks takes his time for each word. */
export async function* wordByWord(before: string, text: string) {
  let said = before;
  for (const [word] of text.slice(before.length).matchAll(WORD)) {
    if (said && settings.wordMs > 0) await sleepUntil(now() + settings.wordMs);
    said += word;
    yield said;
  }
}

const WORD = /\p{Script=Han}{1,2}|[^\s\p{Script=Han}]+|\s+/gu;
const THOUGHT = 8; // words
