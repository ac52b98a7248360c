import { occasionOf } from './occasions';
import { repliesToNotes } from './occasions/review';
import { followUp } from './occasions/talk';
import { heardIn, sayingOf } from './sayings';
import type { Moment, Situation } from './situation';
import { write } from './writer';

/** Answers what was surely meant, and otherwise asks; it never pretends to have understood. */
export function replyTo(said: string, occasion: Moment['occasion'], situation: Situation) {
  const language = situation.chinese ? 'chinese' : 'english';
  const heard = heardIn(said);
  if (occasion === 'review') {
    const reply = (heard && repliesToNotes[heard]) ?? occasionOf(occasion);
    return write(reply[language], situation);
  }
  if (heard) return write(sayingOf(heard)[language], situation);
  return write((answersUs(said, situation) ? followUp : occasionOf(occasion))[language], situation);
}

/** A few words after our own question are most likely the answer to it. */
function answersUs(said: string, { said: [last] }: Situation) {
  const asked = /[?？]$/.test(last?.text ?? '');
  return asked && said.length <= 24 && !/[?？吗呢]$/.test(said.trim());
}
