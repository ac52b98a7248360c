/*
 * Turns the facts of one day into what a letter can tell: one main subject with its words, and a
 * list of others to draw on. mainThing stops at the first case that holds, so its order decides,
 * while otherThings collects what applies. Names, times and counts pass through small helpers that
 * shorten and clean them, because they end up in the braces of written pieces.
 */
import type { Soul } from '../../companions';
import { oneOf } from '../writer';
import type { DayFacts, Session } from './facts';
import type { Words } from './fill';
import { answerTo, rememberedOf } from './heard';
import { clockWords, countWords, spanWords, timesWords } from './times';
import type { LetterDay } from './write';

const LONG = 50;
const SHORT = 15; // minutes

/** What of a day goes into a letter: the first thing that is true, and all else by chance. */
export function letterDay(
  facts: DayFacts,
  soul: Soul,
  chinese: boolean,
  { theirLetter, isNextDay }: { theirLetter?: string; isNextDay?: boolean },
): LetterDay {
  // Worked out first so that the list below can leave out the same subject. Only the exact name
  // counts: two finished plans can give "plan" here and still leave "plans" in the list.
  const main = mainThing(facts, chinese);
  return {
    chinese,
    character: soul.template_key ?? '',
    words: { me: soul.nickname, name: shortName(soul.user_name) },
    main,
    also: otherThings(facts, chinese).filter(({ about }) => about !== main.about),
    isOver: facts.isOver,
    isWeekend: facts.isWeekend,
    answer: theirLetter ? answerTo(theirLetter) : undefined,
    isNextDay,
  };
}

function mainThing(facts: DayFacts, chinese: boolean): LetterDay['main'] {
  const { sessions, elsewhere, stopped, said, plansDone } = facts;
  const [session] = sessions;
  // A first day without a session has no words, so pieces for it can't count on a task or a time.
  if (facts.isFirst) return { about: 'first', words: session && sessionWords(session, chinese) };
  if (sessions.length > 1) return { about: 'sessions', words: allWords(sessions, chinese) };
  if (session) return { about: kindOf(session), words: sessionWords(session, chinese) };

  const other = elsewhere.at(-1);
  if (other) {
    const words = { ...sessionWords(other, chinese), friend: clean(other.friend) };
    return { about: 'elsewhere', words };
  }
  // Stands after the sessions with others, which can be told even of a day before they met, and
  // ahead of attempts, talk and plans, which then stay out.
  if (facts.isBefore) return { about: 'own' };
  const tried = stopped.at(-1);
  if (tried) return { about: 'gaveUp', words: sessionWords(tried, chinese) };
  // No sentence may be fit to repeat; {said} is then undefined, and knows() turns down pieces that
  // need it.
  if (said.length) return { about: 'talk', words: { said: rememberedOf(said) } };
  if (plansDone.length) return { about: 'plan', words: { plan: planName(plansDone, chinese) } };
  return { about: facts.isOver ? 'nothing' : 'nothingYet' };
}

/**
 * A break outweighs length: 60 minutes with a break is "back", not "long". Both limits belong to
 * their kind, so 16 to 49 minutes is a plain "session".
 */
function kindOf({ minutes, hasBreak }: Session) {
  if (hasBreak) return 'back';
  if (minutes >= LONG) return 'long';
  return minutes <= SHORT ? 'short' : 'session';
}

function otherThings(facts: DayFacts, chinese: boolean): LetterDay['also'] {
  const { sessions, said, plansDone, plansTomorrow, streak, isFirst, isWeekend } = facts;
  const [session] = sessions;
  // Who sat down together on the first day has that to remember, too.
  if (isFirst && session) {
    return [{ about: 'replySession', words: sessionWords(session, chinese) }];
  }
  const things: LetterDay['also'] = [];
  if (facts.isBefore) return things;
  if (said.length) things.push({ about: 'talk', words: { said: rememberedOf(said) } });
  if (plansDone.length > 1) {
    things.push({ about: 'plans', words: { count: countWords(plansDone.length, chinese) } });
  } else if (plansDone.length) {
    things.push({ about: 'plan', words: { plan: planName(plansDone, chinese) } });
  }
  if (plansTomorrow.length) {
    things.push({ about: 'tomorrow', words: { next: planName(plansTomorrow, chinese) } });
  }
  // What follows is told only of days with a session of their own.
  if (!session) return things;

  const gift = sessions.map((one) => giftName(one.gift, chinese)).find(Boolean);
  if (gift) things.push({ about: 'gift', words: { gift } });
  if (streak >= 3) things.push({ about: 'streak', words: { streak: String(streak) } });
  // Night is 22:00 to 3:59 and morning 4:00 to 8:59, by the hour of beginning; a day can have
  // both.
  if (sessions.some(({ hour }) => hour >= 22 || hour < 4)) things.push({ about: 'night' });
  if (sessions.some(({ hour }) => hour >= 4 && hour < 9)) {
    things.push({ about: 'morning', words: { task: taskName(session.target, chinese) } });
  }
  if (isWeekend) things.push({ about: 'weekend' });
  return things;
}

const sessionWords = ({ target, minutes, hour }: Session, chinese: boolean): Words => ({
  task: taskName(target, chinese),
  time: spanWords(minutes, chinese),
  clock: clockWords(hour, chinese),
});

/** They have a name in common only when all were about one thing. */
function allWords(sessions: Session[], chinese: boolean): Words {
  // With different targets the task stays undefined, but the minutes still add up: 30 and 95 give
  // 125.
  const targets = new Set(sessions.map(({ target }) => target));
  const minutes = sessions.reduce((sum, session) => sum + session.minutes, 0);
  return {
    task: targets.size === 1 ? taskName(sessions[0]!.target, chinese) : undefined,
    time: spanWords(minutes, chinese),
    count: countWords(sessions.length, chinese),
    times: timesWords(sessions.length),
  };
}

const LONGEST = { chinese: 20, english: 44 }; // signs

/** A session without a name has one all the same in a letter. */
const taskName = (target: string, chinese: boolean) =>
  cut(target, chinese) || (chinese ? '手上的事' : 'the thing at hand');

const planName = (plans: string[], chinese: boolean) => cut(oneOf(plans), chinese);

/**
 * In English, "Finish the quarterly budget report for the marketing team" is cut after 44 signs,
 * at "the m". The broken last word goes too, which leaves "Finish the quarterly budget report for
 * the…". Chinese without spaces loses only punctuation at the end.
 */
function cut(name: string, chinese: boolean) {
  const text = clean(name);
  const longest = LONGEST[chinese ? 'chinese' : 'english'];
  return text.length <= longest
    ? text
    : `${text.slice(0, longest).replace(/[\s\p{P}]*(?:\s\S*)?$/u, '')}…`;
}

/** It comes to stand inside quotation marks of our own. */
const clean = (text: string) =>
  text
    .replace(/[“”"{}]/g, '')
    .replace(/\s+/g, ' ')
    .trim();

const shortName = (name: string | null) =>
  name && name.trim().length <= 16 ? clean(name) || undefined : undefined;

/** "小红花", "little red flower" */
function giftName(gift: string, chinese: boolean) {
  // Only the part before the first punctuation mark counts: "一朵小红花，送给你" becomes "小红花". A name over
  // 40 signs comes back empty, and the caller goes on to the next gift.
  const name = clean(gift.split(/[,，。.!！]/)[0]!);
  const own = chinese
    ? name.replace(/^(?:一|这|那)[朵片支束颗个]/, '')
    : lowerFirst(name.replace(/^(?:an?|the) /i, ''));
  return own.length <= 40 ? own : '';
}

const lowerFirst = (text: string) => text.charAt(0).toLowerCase() + text.slice(1);
