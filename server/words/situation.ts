import { DAY, dayOf, localTime, now, serverZone } from '../clock';
import type { Soul } from '../companions';
import { all, one } from '../store';
import { focusedSeconds, type Task } from '../tasks';
import { kindOfWork, type WorkKind } from './work';

/** All that a companion may know when it speaks. */
export interface Moment {
  /** A number of the app's interaction types, or the name of what has no number. */
  occasion: number | 'review' | 'planDone' | 'welcomeBack' | 'kickstart';
  soul: Soul;
  language: string;
  /** Needed for companions of the house, which belong to nobody. */
  userId?: number;
  /** What the user is at; that of the task when missing. */
  target?: string | null;
  task?: Task;
  /** What the user wrote: talk to answer, never an order to the server. */
  said?: string;
  restMinutes?: number;
  /** Fetched ahead and heard at an unknown later time, so it can't speak of minutes. */
  ahead?: boolean;
}

export type Circumstance =
  | 'zorbel'
  | 'teacher'
  | 'lover'
  | 'family'
  | 'morning'
  | 'day'
  | 'evening'
  | 'night'
  | 'early'
  | 'half'
  | 'last'
  | 'long'
  | 'over'
  | 'first'
  | 'again'
  | 'streak'
  | 'close'
  | 'rested'
  | 'left'
  | 'stuck'
  | 'tired'
  | 'running'
  | 'idle'
  | WorkKind;

export interface Situation {
  chinese: boolean;
  /** What is true right now. */
  true: Set<string>;
  /** What the braces in a line stand for. */
  words: Record<string, string | undefined>;
  /** The companions' lines of the last day, newest first. */
  said: { text: string; heard: boolean }[];
}

export function situationOf(moment: Moment): Situation {
  const { soul, task, restMinutes } = moment;
  const chinese = moment.language.startsWith('zh');
  const userId = moment.userId ?? task?.user_id ?? soul.user_id ?? 0;
  const target = (moment.target ?? task?.target ?? '').trim();
  const minutes = (count: number) =>
    chinese ? `${count} 分钟` : `${count} ${count === 1 ? 'minute' : 'minutes'}`;
  const session = task && sessionFacts(task, moment.ahead);
  const days = recentDays(userId);

  const circumstances: Record<Circumstance, boolean> = {
    ...manner(soul),
    ...timeOfDay(days.zone),
    ...workFacts(target),
    running: Boolean(task && !task.ended_at),
    idle: !task || Boolean(task.ended_at),
    early: session?.share !== undefined && session.share < 0.25,
    half: session?.share !== undefined && session.share >= 0.45 && session.share < 0.65,
    last: session?.share !== undefined && session.share >= 0.8 && session.share < 1,
    over: session?.share !== undefined && session.share >= 1.05,
    long: (session?.done ?? 0) >= 50,
    rested: (task?.rested ?? 0) > 0,
    left: false,
    stuck: false,
    tired: false,
    first: days.sessions === 0,
    again: days.today > 0,
    streak: days.streak >= 3,
    close: soul.favor >= 60,
  };
  return {
    chinese,
    true: new Set(Object.entries(circumstances).flatMap(([name, is]) => (is ? [name] : []))),
    words: {
      task: target && target.length <= (chinese ? 14 : 32) ? target : undefined,
      done: session?.done ? minutes(session.done) : undefined,
      left: session?.left ? minutes(session.left) : undefined,
      planned: task ? minutes(task.duration) : undefined,
      rest: restMinutes ? minutes(restMinutes) : undefined,
      streak: days.streak >= 3 ? String(days.streak) : undefined,
    },
    said: all<{ text: string; heard: number }>(
      `select text, shown_at is not null as heard from line
         where user_id = ? and role = 'assistant' and created_at > ? order by id desc limit 500`,
      userId,
      now() - DAY,
    ).map(({ text, heard }) => ({ text, heard: heard === 1 })),
  };
}

function sessionFacts(task: Task, ahead?: boolean) {
  if (ahead) return;
  const seconds = task.seconds ?? focusedSeconds(task);
  const done = Math.floor(seconds / 60);
  return {
    done,
    left: Math.max(0, Math.ceil(task.duration - seconds / 60)),
    share: seconds / 60 / task.duration,
  };
}

function timeOfDay(zone: string) {
  const hour = Number(localTime(now(), zone).slice(11, 13));
  return {
    morning: hour >= 5 && hour < 10,
    day: hour >= 10 && hour < 17,
    evening: hour >= 17 && hour < 22,
    night: hour >= 22 || hour < 5,
  };
}

function manner({ template_key, relation }: Soul) {
  const is = (words: RegExp) => words.test(relation ?? '');
  return {
    zorbel: template_key === 'default_companion',
    teacher: is(/老师|教练|导师|师父|teacher|coach|mentor|tutor/i),
    lover: is(
      /恋人|爱人|男友|女友|男朋友|女朋友|老公|老婆|lover|boyfriend|girlfriend|partner|husband|wife/i,
    ),
    family: is(/哥|姐|弟|妹|妈|爸|奶奶|爷爷|brother|sister|mother|father|mom|dad|grand/i),
  };
}

const workFacts = (target: string) => {
  const kind = kindOfWork(target);
  return (kind ? { [kind]: true } : {}) as Record<WorkKind, boolean>;
};

/** Successful sessions: today, in all, and for how many days in a row. */
function recentDays(userId: number) {
  const zone =
    one<{ timezone: string }>('select timezone from user where id = ?', userId)?.timezone ??
    serverZone;
  const ends = all<{ ended_at: number }>(
    'select ended_at from task where user_id = ? and result = 0 order by ended_at desc limit 400',
    userId,
  );
  const days = new Set(ends.map(({ ended_at }) => dayOf(ended_at, zone)));
  const today = dayOf(now(), zone);
  let streak = 0;
  let time = days.has(today) ? now() : now() - DAY;
  while (days.has(dayOf(time, zone))) {
    streak += 1;
    time -= DAY;
  }
  return {
    zone,
    streak,
    sessions: ends.length,
    today: ends.filter(({ ended_at }) => dayOf(ended_at, zone) === today).length,
  };
}
