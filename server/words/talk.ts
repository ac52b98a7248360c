import { answerFromLore } from './lore';
import { linesFor, occasionOf } from './occasions';
import { repliesToNotes } from './occasions/review';
import { followUp } from './occasions/talk';
import { heardIn, sayingOf } from './sayings';
import type { Moment, Situation } from './situation';
import { write } from './writer';

/** Answers what was surely meant, and otherwise asks; it never pretends to have understood. */
export function replyTo(
  said: string,
  moment: Pick<Moment, 'soul' | 'occasion'>,
  situation: Situation,
) {
  const language = situation.chinese ? 'chinese' : 'english';
  const heard = heardIn(said);
  const { occasion } = moment;
  if (occasionOf(occasion).decided && heard !== 'danger') {
    return write(linesFor(moment, situation.chinese), situation);
  }
  if (occasion === 'review' && heard !== 'danger') {
    const reply = heard && repliesToNotes[heard];
    return write(reply?.[language] ?? linesFor(moment, situation.chinese), situation);
  }
  if (heard) return write(sayingOf(heard)[language], situation);
  const lore = answerFromLore(moment.soul, said, situation.chinese);
  if (lore) return lore;
  return write(
    goesOn(said, situation) ? followUp[language] : linesFor(moment, situation.chinese),
    situation,
  );
}

/** Many leave the question mark out. */
const ASKS =
  /[?？吗呢么]$|什么|怎么|多少|几|谁|哪|^(?:what|why|how|when|where|who|which|can|could|do|does|did|is|are|should|will|would)\b/i;

/** A few words after our own question, or after "I am stuck", most likely belong to it. */
function goesOn(words: string, { said: [last], before }: Situation) {
  const isShort = words.length <= 24 && !ASKS.test(words.trim());
  return isShort && (/[?？]$/.test(last?.text ?? '') || heardIn(before) === 'stuck');
}
