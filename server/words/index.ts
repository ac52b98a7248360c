import { InteractionType } from '@/rules/moments';
import { now, SECOND, sleepUntil } from '../clock';
import { settings } from '../settings';
import { answerOf, hasModel } from './model';
import { occasionOf } from './occasions';
import { gifts } from './occasions/gift';
import { dataFor, rulesFor } from './prompt';
import { heardIn } from './sayings';
import { type Moment, type Situation, situationOf } from './situation';
import { replyTo } from './talk';
import { write } from './writer';

export type { Moment } from './situation';

export interface Words {
  text: string;
  gift?: string;
}

/** The one place where companions' texts come from. It answers within the caller's patience. */
export async function say(moment: Moment, patienceMs = 8 * SECOND): Promise<Words> {
  const situation = situationOf(moment);
  let text = '';
  for await (text of wordsFor(moment, situation, patienceMs));
  const gift =
    moment.occasion === InteractionType.ZORBEL_SUCCESS_SEND_GIFT
      ? write(situation.chinese ? gifts.chinese : gifts.english, situation)
      : undefined;
  return { text, gift };
}

/**
 * The same as it grows. The last one counts: it begins anew when a model broke off and our own
 * words take its place.
 */
export const stream = (moment: Moment, patienceMs = 8 * SECOND) =>
  wordsFor(moment, situationOf(moment), patienceMs, settings.wordMs);

const SHORT = 'One or two short sentences.';
const HEARD_LATER = ' They are heard at a later time, so speak of no minutes and no hour.';

async function* wordsFor(moment: Moment, situation: Situation, patienceMs: number, wordMs = 0) {
  const { scene, length = SHORT } = occasionOf(moment.occasion);
  const own = () => ownWords(moment, situation);
  // What to say to somebody in danger is left to no chance.
  if (hasModel() && scene && heardIn(moment.said ?? '') !== 'danger') {
    const later = moment.ahead && !situation.words.done ? HEARD_LATER : '';
    const rules = rulesFor(scene, `${length}${later}`, moment.language);
    yield* answerOf({ rules, data: dataFor(moment, situation), patienceMs }, own);
  } else {
    yield* wordByWord(own(), wordMs);
  }
}

function ownWords({ occasion, said }: Moment, situation: Situation) {
  if (said) return replyTo(said, occasion, situation);
  const { chinese, english } = occasionOf(occasion);
  return write(situation.chinese ? chinese : english, situation);
}

/** Whoever talks thinks for a moment, and then takes his time for each word. */
async function* wordByWord(text: string, wordMs: number) {
  let said = '';
  for (const [word] of text.matchAll(/\p{Script=Han}{1,2}|[^\s\p{Script=Han}]+|\s+/gu)) {
    if (wordMs > 0) await sleepUntil(now() + wordMs * (said ? 1 : THOUGHT));
    said += word;
    yield said;
  }
}

const THOUGHT = 8; // words
