import { SECOND } from '../../clock';
import type { Soul } from '../../companions';
import { characterOf } from '../characters';
import { weekday } from '../known';
import { writeWithModel } from '../with-model';
import { answers } from './answers';
import { type DayFacts, factsOf, type Session } from './facts';
import { letterDay } from './letter-day';
import { type Letter, type LetterDay, writeLetter } from './write';

interface Wanted {
  soul: Soul;
  userId: number;
  language: string;
  /** "YYYY-MM-DD" */
  day: string;
  /** What they wrote to this companion, on that day or on the one before. */
  theirLetter?: string;
  isNextDay?: boolean;
  /** Letters before, the newest first. */
  before: Letter[];
  patienceMs: number;
}

/** A companion's letter about a day, true whoever writes it: a language model, else our own pieces. */
export async function letterAbout(wanted: Wanted): Promise<Letter> {
  const { soul, userId, language, day, before } = wanted;
  const facts = factsOf(soul, userId, day);
  const told = letterDay(facts, soul, language.startsWith('zh'), wanted);
  // What to say to somebody in danger is left to no chance.
  const text = told.answer?.about !== 'danger' && (await byModel(wanted, facts, told));
  if (text) return { text, pieces: [] };
  return writeLetter(
    told,
    before.map(({ pieces }) => pieces),
  );
}

/** The whole letter to somebody in danger. */
export const wordsInDanger = (language: string) =>
  answers[language.startsWith('zh') ? 'chinese' : 'english'].danger![0]!;

const FORM =
  'Three or four short paragraphs, the first a hello that is no "Dear …", the last a goodbye; together 45 to 90 words (Chinese: 60 to 140 characters).';
const SHORTEST = 40; // characters

async function byModel(wanted: Wanted, facts: DayFacts, told: LetterDay) {
  const { soul, userId, language, theirLetter, isNextDay, before, patienceMs } = wanted;
  const moment = [
    isNextDay
      ? 'You answer the letter that the user wrote to you yesterday. Today has only begun: tell nothing of it.'
      : 'You write the user a letter about the day that "day" tells.',
    FORM,
    theirLetter
      ? '"theirLetter" is what they wrote. Answer it first, and truly; if something in it hurts, the letter is about nothing else.'
      : 'Make one thing of that day the heart of it, and tell it as the two of you know it. No list, no summary.',
    !facts.isOver && 'It is still day: nobody goes to sleep yet.',
    'What was left unfinished is told kindly, or not at all. A day without work is a good day: then tell of your own. "lettersBefore" have used up their pictures and their beginnings.',
  ];
  const text = await writeWithModel({
    userId,
    soul,
    language,
    moment: moment.filter(Boolean).join('\n'),
    data: {
      day: isNextDay ? undefined : toldOf(facts),
      theirLetter,
      examples: characterOf(soul) && [exampleOf(told)],
      lettersBefore: before.slice(0, 5).map((letter) => letter.text),
    },
    limit: 800,
    paragraphs: true,
    urgency: patienceMs > 30 * SECOND ? 'later' : 'soon',
    patienceMs,
  });
  return text && text.length >= SHORTEST / (told.chinese ? 2 : 1) ? text : null;
}

/** How this companion writes when nothing happened, so that nothing of it can be taken for a fact. */
const exampleOf = ({ answer: _, ...day }: LetterDay) =>
  writeLetter({ ...day, main: { about: 'nothing' }, also: [] }, []).text;

/** In words that mean something to somebody who wasn't there. */
function toldOf(facts: DayFacts) {
  const session = ({ target, minutes, hour, hasBreak }: Session) =>
    [
      `${hour}:00 or so, ${minutes} minutes`,
      target && `on "${target}"`,
      hasBreak && 'with a break in the middle',
    ]
      .filter(Boolean)
      .join(' ');
  return {
    date: `${weekday(facts.day)}, ${facts.day}${facts.isToday ? ', today' : ''}`,
    youMetOnThisDay: facts.isFirst || undefined,
    youHadNotMetYet: facts.isBefore || undefined,
    finishedWithYou: facts.sessions.map(session),
    finishedWithOthers: facts.elsewhere.map((one) => `${session(one)}, with ${one.friend}`),
    leftUnfinished: facts.sessions.length ? undefined : facts.stopped.map(session),
    flowersFromYou: facts.sessions.map(({ gift }) => gift).filter(Boolean),
    theySaidToYou: facts.said.slice(-12).map((text) => text.slice(0, 300)),
    plansDone: facts.plansDone.slice(0, 10),
    plannedForTomorrow: facts.plansTomorrow.slice(0, 10),
    daysInARow: facts.streak >= 3 ? facts.streak : undefined,
  };
}
