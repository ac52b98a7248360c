import { wholeMinutes } from '@/rules/minutes';
import { InteractionType } from '@/rules/moments';
import { addDays, dayOf, localTime, now, startOfDay } from '../../clock';
import type { Soul } from '../../companions';
import { daysInARow } from '../../focus-time';
import { daysOfRule } from '../../plan-days';
import { type Rule, rulesOf } from '../../plan-rules';
import { all } from '../../store';
import type { Task } from '../../tasks';
import { zoneOf } from '../user-days';

/** What happened on one day, as one companion knows it. */
export interface DayFacts {
  day: string;
  isToday: boolean;
  isWeekend: boolean;
  /** The evening has begun, or the day is over. */
  isOver: boolean;
  /** They met on that day. */
  isFirst: boolean;
  /** They hadn't met yet. */
  isBefore: boolean;
  /** Finished with this companion, in order. */
  sessions: Session[];
  /** Finished with others. */
  elsewhere: (Session & { friend: string })[];
  /** Left unfinished, for at least three minutes. */
  stopped: Session[];
  /** What they said to this companion. */
  said: string[];
  /** Ticked off on that day, apart from what the sessions were about. */
  plansDone: string[];
  /** Only told of today: who reads of an old tomorrow knows better. */
  plansTomorrow: string[];
  /** Days in a row until then. */
  streak: number;
}

export interface Session {
  target: string;
  minutes: number;
  /** At which it began. */
  hour: number;
  /** They went away in the middle, and came back. */
  hasBreak: boolean;
  gift: string;
}

const SHORTEST_TRY = 3 * 60; // seconds

export function factsOf(
  soul: Soul & { created_at?: number },
  userId: number,
  day: string,
): DayFacts {
  const zone = zoneOf(userId);
  const time = now();
  const isToday = day === dayOf(time, zone);
  const metOn = soul.created_at ? dayOf(soul.created_at, zone) : '';
  const [start, end] = [startOfDay(day, zone), startOfDay(addDays(day, 1), zone)];
  const tasks = all<Task & { nickname: string; left: 0 | 1 }>(
    `select task.*, nickname, exists (select 1 from line
         where task_id = task.id and type = ${InteractionType.ZORBEL_MINIMIZE_APP_AFTER_START} and shown_at > 0) as left
       from task join soul on soul.id = soul_id
       where task.user_id = ? and ended_at >= ? and ended_at < ? and repaired_at is null
       order by ended_at`,
    userId,
    start,
    end,
  );
  const session = (task: (typeof tasks)[number]) => ({
    target: task.target?.trim() ?? '',
    minutes: wholeMinutes(task.seconds!),
    hour: Number(localTime(task.started_at, zone).slice(11, 13)),
    hasBreak: task.rested > 0 || task.left === 1,
    gift: task.gift ?? '',
    friend: task.nickname,
  });
  const isOwn = (task: Task) => task.soul_id === soul.id;
  const done = tasks.filter(({ result, seconds }) => result === 0 && seconds! >= 60);
  const targets = new Set(done.map(({ target }) => target?.trim()));
  const isNews = (plan: string) => plan !== '' && !targets.has(plan);
  const rules = rulesOf(userId);
  return {
    day,
    isToday,
    isWeekend: [0, 6].includes(new Date(`${day}T00:00Z`).getUTCDay()),
    isOver: !isToday || Number(localTime(time, zone).slice(11, 13)) >= 18,
    isFirst: day === metOn,
    isBefore: day < metOn,
    sessions: done.filter(isOwn).map(session),
    elsewhere: done.filter((task) => !isOwn(task)).map(session),
    stopped: tasks
      .filter((task) => task.result === 1 && task.seconds! >= SHORTEST_TRY && isOwn(task))
      .map(session),
    said: saidTo(soul, userId, start, end),
    plansDone: doneOn(userId, day).filter(isNews),
    plansTomorrow: isToday ? plannedOn(rules, addDays(day, 1)) : [],
    streak: daysInARow(userId, zone, day),
  };
}

const saidTo = (soul: Soul, userId: number, start: number, end: number) =>
  all<{ text: string }>(
    `select text from line where user_id = ? and soul_id = ? and role = 'user' and text <> ''
       and created_at >= ? and created_at < ? order by id limit 200`,
    userId,
    soul.id,
    start,
    end,
  ).map(({ text }) => text.trim());

const nameOf = ({ target, remind_subject }: Pick<Rule, 'target' | 'remind_subject'>) =>
  (target || remind_subject || '').trim();

const doneOn = (userId: number, day: string) =>
  all<Rule>(
    `select target.target, remind_subject from plan_log join plan_rule on plan_rule.id = rule_id
         left join target on target.id = target_id
       where plan_rule.user_id = ? and plan_log.date = ? and plan_log.result = 0
       order by completed_at`,
    userId,
    day,
  ).map(nameOf);

const plannedOn = (rules: Rule[], day: string) =>
  rules
    .filter((rule) => daysOfRule(rule, day, day).includes(day))
    .map(nameOf)
    .filter(Boolean);
