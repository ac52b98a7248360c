import { heardIn, type SayingName } from '../sayings';
import { type Brief, briefOf, careIn, dateOf, leastDays, MOST_MINUTES, type Said } from './brief';
import { budgetIn, hourIn } from './budget';
import { dateIn } from './dates';
import { addDays, daysBetween, firstDay, weekdayOf } from './days';
import {
  happens,
  hears,
  type Kind,
  lines,
  patternOf,
  reading,
  type Tongue,
  type Topic,
} from './knowledge';
import { HOW_TO, isGeneral, kindOf } from './thing';

/** How far a talk about a goal has come, and what is said next. */
export interface Talk {
  /** Nothing as long as nobody has named a goal. */
  said?: Said;
  asked: Record<Topic, number>;
  /** What the last question was about; nothing when all is known. */
  pending?: Topic;
  /** Names of lines: "exam.until", "where.little" … */
  says: string[];
}

interface Hearing {
  text: string;
  tongue: Tongue;
  today: string;
}

const TOPICS: Topic[] = ['until', 'time', 'where'];
const ASKED_AT_MOST = 2;

const beginning: Talk = { asked: { until: 0, time: 0, where: 0 }, says: ['opening'] };

/** All that the user wrote is heard anew each time, so what was said already is never asked. */
export const talkOf = (messages: string[], tongue: Tongue, today: string, days: string[] = []) =>
  messages.reduce<Talk>((talk, text, i) => {
    const hearing = { text: text.trim(), tongue, today: days[i] ?? today };
    return withFixedDate(answered(talk, hearing), hearing, today);
  }, beginning);

/** Whoever comes back on Monday still means the Friday that was "next" last week. */
function withFixedDate(talk: Talk, { tongue, today: then }: Hearing, today: string): Talk {
  const { said } = talk;
  const date = said && then !== today ? dateOf(said, tongue, then) : undefined;
  if (!said || !date || date.day === dateOf(said, tongue, today)?.day) return talk;
  return { ...talk, said: { ...said, until: date.day } };
}

function answered(talk: Talk, hearing: Hearing): Talk {
  const { text, tongue } = hearing;
  if (heardIn(text) === 'danger') return { ...talk, says: ['saying.danger'] };
  const { said } = talk;
  if (!said || isAnotherGoal(talk, said, hearing)) return named(hearing);
  const isStopped = careIn(said.goal, kindOf(said.goal, tongue), tongue)?.plan === false;
  if (isStopped) return talk;
  const feeling = heardIn(text)!;
  const isNoAnswer = !answers[talk.pending ?? 'where'](said, hearing) && !BUSY[tongue].test(text);
  if (DEEPLY_SAD.includes(feeling) || (SAD.includes(feeling) && isNoAnswer)) {
    return { ...talk, says: ['sad'] };
  }
  if (WANTS_DRAFT.test(text)) return { ...talk, says: ['ready'] };
  return talk.pending ? heard(talk, said, talk.pending, hearing) : added(talk, said, hearing);
}

const DEEPLY_SAD: SayingName[] = ['sad', 'hurt', 'downOnSelf'];
/** Somebody writes what stands on the button. */
const WANTS_DRAFT =
  /^(?:请|帮我|直接)?(?:生成|做|排|出)?(?:一个|个)?(?:草案|计划)[吧。！]*$|^(?:generate|make|show)(?: me)?(?: a| the| my)? (?:draft|plan)\W*$/i;

const SAD: SayingName[] = [...DEEPLY_SAD, 'tooMuch', 'anxious'];

// A goal

/** A message before there is a goal: it is one, or something else that gets its answer. */
function named(hearing: Hearing): Talk {
  const { text, tongue } = hearing;
  const kind = kindOf(text, tongue);
  const care = careIn(text, kind, tongue);
  if (care?.plan === false) {
    return { ...beginning, said: { goal: text }, says: [`care.${care.name}`] };
  }
  const instead = noGoalIn(kind, hearing);
  if (instead) return { ...beginning, says: [instead] };
  const said = { goal: text, ...toldAlong(kind, hearing) };
  const talk = { ...beginning, said };
  const first = care ? [`care.${care.name}`] : [];
  const brief = briefOf(said, tongue, hearing.today);
  const doubt = brief.asked && doubtOfDate(brief);
  const isWrong = doubt === 'until.past' || doubt === 'until.tooSoon';
  return isWrong ? ask(talk, 'until', [...first, doubt]) : next(talk, hearing, first);
}

function noGoalIn(kind: Kind, { text, tongue, today }: Hearing) {
  const saying = heardIn(text);
  if (saying && SAD.includes(saying)) return 'sad';
  if (hears(lines.wide, ownWords(text, tongue), tongue)) return 'notAGoal.wide';
  if (!isGeneral(kind)) return areTwo(text, tongue) ? 'notAGoal.two' : undefined;
  if (saying === 'hello') return 'notAGoal.hello';
  if (saying === 'no' || hears(reading.no, text, tongue)) return 'notAGoal.notNow';
  if (saying && COMPANY.includes(saying)) return `saying.${saying}`;
  if (hears(reading.lead, text, tongue)) return;
  const isQuestion = /[?？吗呢]\s*$/.test(text) && !HOW_TO[tongue].test(text);
  // A day alone, or mere dots, is nothing to reach.
  const words = text
    .replace(dateIn(text, today, tongue)?.said ?? '', '')
    .replace(/[^\p{L}\d\s]/gu, '');
  const isShort = tongue === 'chinese' ? words.length < 3 : !/\w\s+\w/.test(words);
  const isTalk = saying !== undefined && saying !== 'writeForMe';
  return isTalk || isQuestion || isShort || WANTS_DRAFT.test(text) ? 'notAGoal' : undefined;
}

/** What companions answer anyway, goal or not. */
const COMPANY: SayingName[] = [
  ...(['whoAreYou', 'joke', 'whatDoing', 'goodNight', 'thanks', 'fond', 'teased'] as const),
  ...(['tired', 'sleepy', 'hungry', 'bored'] as const),
];

const ownWords = (text: string, tongue: Tongue) =>
  text.replace(patternOf(reading.lead[tongue]), '');

const AND = {
  chinese: /(?:，|,|。)?(?:还想|还要|另外|同时|以及|并且)/,
  english: /,? and (?:also )?(?=(?:i |to |learn|lose|run|write|quit|save|find|read|stop|get)\b)/i,
};

/** Two things of different kinds, each of which would make a plan. */
function areTwo(text: string, tongue: Tongue) {
  const found = text.split(AND[tongue]).map((part) => kindOf(part, tongue));
  return new Set(found.filter((kind) => !isGeneral(kind))).size > 1;
}

/** "Pass the exam, half an hour a day. I'm a beginner." */
function toldAlong(kind: Kind, { text, tongue }: Hearing): Partial<Said> {
  const budget = budgetIn(text, tongue);
  const hasTime = budget?.days && [...budget.days.values()].every(Boolean);
  const [, ...asides] = text.split(/[，。,.!！;；\n]/);
  const aside = asides.join(' ');
  const hasLevel = Object.values(reading.level).some((level) => hears(level, aside, tongue));
  return {
    ...(hasTime && !kind.ask.time && { time: text }),
    ...(hasLevel && { where: aside }),
  };
}

/** The talk is kept for weeks: one day they come back with something new. */
function isAnotherGoal({ pending }: Talk, { goal }: Said, { text, tongue, today }: Hearing) {
  const kind = kindOf(text, tongue);
  const isClearer = pending === 'until' && isGeneral(kindOf(goal, tongue)) && !isGeneral(kind);
  if (isClearer) return !dateIn(text, today, tongue);
  if (pending === 'where' || !hears(reading.lead, text, tongue)) return false;
  if (!isGeneral(kind)) return kind !== kindOf(goal, tongue);
  return !pending && !budgetIn(text, tongue) && !dateIn(text, today, tongue);
}

// Answers

/** What the message tells of the topic, as it is kept; nothing when it tells nothing. */
const answers: Record<Topic, (said: Said, hearing: Hearing) => string | undefined> = {
  until(said, { text, tongue, today }) {
    const before = dateOf(said, tongue, today);
    const ofMonth = Number(/\d{1,2}/.exec(text)?.[0]);
    // "The 14th" belongs to the month that they named.
    const isDay = /^\D{0,6}\d{1,2}\D{0,3}$/.test(text) && !budgetIn(text, tongue);
    if (before?.first && ofMonth && isDay) {
      return addDays(before.first, ofMonth - 1);
    }
    return dateIn(text, today, tongue) && text;
  },
  time({ goal }, { text, tongue }) {
    const { name } = kindOf(goal, tongue);
    if (name === 'quit') return text;
    if (name === 'sleep') return /\d/.test(text) ? text : undefined;
    return budgetIn(text, tongue) || hourIn(text, tongue) ? text : undefined;
  },
  where: (_, { text, tongue }) =>
    hears(reading.yes, text, tongue) && text.length < 5 ? undefined : text,
};

function heard(before: Talk, saidBefore: Said, topic: Topic, hearing: Hearing): Talk {
  const { tongue, today } = hearing;
  const said = topic === 'time' ? saidBefore : withTime(saidBefore, hearing);
  const talk = { ...before, said };
  const answer = answers[topic](said, hearing) ?? agreed(talk, said, topic, hearing);
  if (!answer) return again(talk, topic, hearing);

  const now = { ...talk, said: { ...said, [topic]: answer } };
  const brief = briefOf(now.said, tongue, today);
  const doubt = topic === 'until' ? doubtOfDate(brief) : undefined;
  if (doubt && talk.asked.until < ASKED_AT_MOST) return ask(now, 'until', [doubt]);
  if (topic === 'time' && !hasFreeDay(brief) && talk.asked.time < ASKED_AT_MOST) {
    return ask(now, 'time', ['time.none']);
  }
  const isNewCare = brief.care && !careIn(Object.values(said).join(' '), brief.kind, tongue);
  const first = isNewCare ? [`care.${brief.care!.name}`] : topic === 'time' ? wordOn(brief) : [];
  return next(now, hearing, first);
}

/** They may tell of their time whatever they are asked. */
function withTime(said: Said, { text, tongue }: Hearing): Said {
  const { minutes, days } = budgetIn(text, tongue) ?? {};
  const hasMinutes = minutes || [...(days?.values() ?? [])].some(Boolean);
  return said.time || !hasMinutes ? said : { ...said, time: text };
}

const AGREED_TIME = {
  chinese: '一周三次，一次20分钟',
  english: 'three times a week, 20 minutes',
};

/** "Okay" takes what was proposed. */
function agreed({ says }: Talk, said: Said, topic: Topic, { text, tongue, today }: Hearing) {
  if (!hears(reading.yes, text, tongue)) return;
  const { kind, end } = briefOf(said, tongue, today);
  const isProposal = says.some((name) => /^(until|time)\./.test(name));
  if (topic === 'until' && (isProposal || !happens(kind))) return end;
  if (topic === 'time' && isProposal) return AGREED_TIME[tongue];
}

function doubtOfDate({ kind, thing, asked, today, tongue, said, isOurDate }: Brief) {
  if (!asked || asked <= today) return 'until.past';
  if (happens(kind) && dateIn(said.until ?? '', today, tongue)?.first) return 'until.month';
  const isNear = isOurDate && daysBetween(today, asked) < leastDays(kind, thing);
  return isNear ? 'until.tooSoon' : undefined;
}

const hasFreeDay = ({ minutes, today, end }: Brief) =>
  firstDay(today, (day) => minutes.has(weekdayOf(day)), daysBetween(today, end)) !== undefined;

/** A word on the time that they have, before the next question. */
function wordOn({ minutes, kind, said, tongue }: Brief) {
  const told = budgetIn(said.time ?? '', tongue);
  if (!told) return [];
  const most = Math.max(told.minutes ?? 0, ...[...(told.days?.values() ?? [])].map(Number));
  if (most > MOST_MINUTES) return ['time.tooMuch'];
  const all = [...minutes.values()];
  if (Math.min(...all) >= 120) return ['where.much'];
  return most > 0 && Math.max(...all) <= 20 && kind.mostMinutes > 20 ? ['where.little'] : [];
}

const BUSY = {
  chinese: /没(有)?(什么)?(时间|空)|太忙|很忙|好忙/,
  english: /\b(no time|busy|don['’]t have (any |much )?time)\b/i,
};

/** The same question in other words; after two of them we take what is usual. */
function again(talk: Talk, topic: Topic, hearing: Hearing): Talk {
  const { text, tongue } = hearing;
  if (talk.asked[topic] >= ASKED_AT_MOST) return next(talk, hearing);
  const { soon, open } = reading.dateWords;
  const isBusy = topic === 'time' && BUSY[tongue].test(text);
  const isSoon = topic === 'until' && hears(soon, text, tongue);
  const isOpen = topic === 'until' && hears(open, text, tongue);
  return ask(talk, topic, [
    isSoon ? 'until.soon' : isOpen ? 'until.open' : isBusy ? 'time.none' : `${topic}.again`,
  ]);
}

const ask = (talk: Talk, topic: Topic, says: string[]): Talk => ({
  ...talk,
  pending: topic,
  asked: { ...talk.asked, [topic]: talk.asked[topic] + 1 },
  says,
});

// Questions

/** What is still to be known, one thing at a time. */
function next(talk: Talk, { tongue, today }: Hearing, first: string[] = []): Talk {
  const said = talk.said!;
  const isKnown = (topic: Topic) => {
    if (topic !== 'until') return said[topic] !== undefined;
    const date = dateOf(said, tongue, today);
    // An exam "in June" has a day that they know.
    return date !== undefined && !(date.first && happens(kindOf(said.goal, tongue)));
  };
  const topic = TOPICS.find((one) => talk.asked[one] === 0 && !isKnown(one));
  if (!topic) return { ...talk, pending: undefined, says: [...first, 'ready'] };
  return ask(talk, topic, [...first, question(briefOf(said, tongue, today), topic)]);
}

function question({ kind, today, end, isOurDate }: Brief, topic: Topic) {
  if (kind.ask[topic]) return `${kind.name}.${topic}`;
  const left = daysBetween(today, end);
  if (topic !== 'time' || isOurDate) return topic;
  if (left === 1) return 'time.tomorrow';
  return left <= 14 ? 'time.near' : left >= 90 ? 'time.far' : 'time';
}

/** All is known, and they add something. */
function added(talk: Talk, said: Said, hearing: Hearing): Talk {
  const { text, tongue, today } = hearing;
  const saying = heardIn(text);
  if (saying === 'thanks' || saying === 'tired') return { ...talk, says: [`saying.${saying}`] };
  if (saying === 'yes' || /[?？]\s*$/.test(text)) return { ...talk, says: ['ready'] };
  const topic = budgetIn(text, tongue) ? 'time' : dateIn(text, today, tongue) ? 'until' : 'where';
  const told =
    topic === 'where' && said.where
      ? [said.where, text].join(tongue === 'chinese' ? '，' : ', ')
      : text;
  return { ...talk, said: { ...said, [topic]: told }, says: ['ready.more'] };
}
