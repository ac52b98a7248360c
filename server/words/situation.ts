import { REST_EARNED } from '@/rules/rest';
import { DAY, MINUTE, now } from '../clock';
import type { Soul } from '../companions';
import { all, one } from '../store';
import type { Task } from '../tasks';
import { officials } from './characters';
import { type Period, type PeriodFact, periodOf } from './period';
import { type SessionFact, sessionOf } from './session';
import { stepsFor } from './steps';
import { type DayFact, userDays, zoneOf } from './user-days';
import { isDeskWork, kindOfWork, type WorkKind } from './work';
import { oneOf } from './writer';
import { yesterdayOf } from './yesterday';

/** All that a companion may know when it speaks. */
export interface Moment {
  /** A number of the app's interaction types, or the name of what has no number. */
  occasion: number | 'review' | 'planDone' | 'welcomeBack' | 'summary' | 'phoneNeeded';
  soul: Soul;
  language: string;
  /** Needed for companions of the house, which belong to nobody. */
  userId?: number;
  /** What the user is at; that of the task when missing. */
  target?: string | null;
  task?: Task;
  /** What the user wrote: talk to answer, never an order to the server. */
  said?: string;
  /** The story that they are in, and how often the user has spoken in it, this time included. */
  story?: { text: string; answers: number };
  restMinutes?: number;
  period?: Period;
  /** Fetched ahead and heard at a later time. */
  ahead?: boolean;
}

/** What lines can be written for. */
export type Circumstance =
  PeriodFact | DayFact | SessionFact | Manner | WorkKind | 'desk' | 'yesterday' | 'apart';

export interface Situation {
  chinese: boolean;
  /** What is true right now. */
  circumstances: Set<string>;
  /** What the braces in a line stand for. */
  words: Record<string, string | undefined>;
  manners: string[];
  /** Minutes of the session, done, left, and earned for a rest. */
  session: Omit<ReturnType<typeof sessionOf>, 'facts'>;
  /** The companions' lines of the last day, newest first. */
  said: { text: string; heard: boolean }[];
  /** What the user said before. */
  before: string;
}

/** Who hears it. */
export const listenerOf = ({ userId, task, soul }: Pick<Moment, 'userId' | 'task' | 'soul'>) =>
  userId ?? task?.user_id ?? soul.user_id ?? 0;

export function situationOf(moment: Omit<Moment, 'occasion'> & { occasion?: unknown }): Situation {
  const { soul, task, language, restMinutes } = moment;
  const chinese = language.startsWith('zh');
  const userId = listenerOf(moment);
  const target = (moment.target || task?.target || '').trim();
  const days = userDays(userId);
  const session = sessionOf(task, moment);
  const period = moment.period && periodOf(moment.period, chinese);
  const kind = kindOfWork(target);
  const ownManners = mannerOf(soul);
  const yesterday = yesterdayOf(userId, soul.id, zoneOf(userId));

  const minutes = (count?: number) => {
    if (!count || count < 1) return;
    return chinese ? `${count} 分钟` : `${count} ${count === 1 ? 'minute' : 'minutes'}`;
  };
  // A long name of a task would drown the line.
  const short = (name: string) => (name && name.length <= (chinese ? 14 : 32) ? name : undefined);
  const step = (purpose: 'start' | 'stuck', from: number) => {
    const { title } = oneOf(stepsFor(target, purpose, chinese).slice(from, from ? undefined : 1));
    return chinese ? title : title.charAt(0).toLowerCase() + title.slice(1);
  };
  return {
    chinese,
    circumstances: new Set([
      ...days.facts,
      ...session.facts,
      ...ownManners,
      ...(period?.facts ?? []),
      ...(kind ? [kind] : []),
      ...(isDeskWork(kind) ? ['desk'] : []),
      yesterday.minutes ? 'yesterday' : 'apart',
    ]),
    words: {
      me: soul.nickname,
      name: soul.user_name && soul.user_name.length <= 16 ? soul.user_name : undefined,
      task: short(target),
      // "All 1 minute" is nothing to cheer.
      done: session.done === 1 ? undefined : minutes(session.done),
      left: minutes(session.left),
      planned: minutes(task?.duration),
      earned: minutes(session.earned),
      rest: minutes(restMinutes),
      restEvery: minutes(REST_EARNED.everyMinutes),
      restEarned: minutes(REST_EARNED.minutes),
      period: period?.period,
      time: period?.time,
      when: period?.when,
      than: period?.than,
      mostly: short(period?.mostly ?? ''),
      other: period?.other,
      streak: days.streakDays >= 3 ? String(days.streakDays) : undefined,
      yesterday: minutes(yesterday.minutes),
      yesterdayTask: short(yesterday.target),
      first: step('start', session.facts.includes('early') || !task ? 0 : 2),
      unstick: step('stuck', 0),
    },
    manners: ownManners,
    session,
    said: lastLines(userId),
    before: moment.said ? sentenceBefore(userId) : '',
  };
}

export type Manner = 'zorbel' | 'teacher' | 'lover' | 'family' | 'cool' | 'lively' | 'close';

/** Found in what people write about their companion. */
const manners: [Manner, RegExp][] = [
  ['teacher', /老师|教练|导师|师父|\b(teacher|coach|mentor|tutor)\b/i],
  [
    'lover',
    /恋人|爱人|男友|女友|男朋友|女朋友|老公|老婆|\b(lover|boyfriend|girlfriend|husband|wife)\b/i,
  ],
  [
    'family',
    /哥哥|姐姐|弟弟|妹妹|妈|爸|奶奶|爷爷|\b(brother|sister|mother|father|mom|dad|grand\w+)\b/i,
  ],
  ['cool', /高冷|冷淡|冷酷|毒舌|傲娇|寡言|\b(aloof|sarcastic|stoic|laconic|few words)\b/i],
  ['lively', /活泼|元气|开朗|热情|调皮|\b(lively|cheerful|energetic|playful|bubbly)\b/i],
];

function mannerOf({ template_key, relation, intro, favor }: Soul): Manner[] {
  const close: Manner[] = favor >= 60 ? ['close'] : [];
  if (template_key === 'goal_creator') return ['zorbel'];
  if (template_key === 'default_companion') return ['zorbel', ...close];
  const official = officials.get(template_key ?? '');
  if (official) return official.like ? [official.like, ...close] : close;
  const found = manners.filter(([name, words]) =>
    words.test(name === 'cool' || name === 'lively' ? `${relation} ${intro}` : (relation ?? '')),
  );
  return [...found.map(([name]) => name), ...close];
}

const lastLines = (userId: number) =>
  all<{ text: string; heard: 0 | 1 }>(
    `select text, shown_at is not null as heard from line
       where user_id = ? and role = 'assistant' and text <> '' and created_at > ?
       order by id desc limit 500`,
    userId,
    now() - DAY,
  ).map(({ text, heard }) => ({ text, heard: heard === 1 }));

/** The newest one is what the user says now. */
const sentenceBefore = (userId: number) =>
  one<{ text: string }>(
    `select text from line where user_id = ? and role = 'user' and created_at > ?
       order by id desc limit 1 offset 1`,
    userId,
    now() - 10 * MINUTE,
  )?.text ?? '';
