/*
 * Keeps the rules by which plans repeat, and turns them into one row for each planned day. Those
 * rows, the logs, are created only when somebody asks for a range: `logsOf` and `countLogs` go
 * through `planDays`, which adds what is missing before they read. A new log copies the rule's
 * terms of progress, so later changes don't rewrite the past. `changeRule` relies on this: it
 * fills in the past days under the old terms, saves the new ones, and then adjusts the open days
 * from today on.
 */
import { z } from 'zod';
import type { PlanRule } from '@/core/api/plans';
import { addDays, dayOf, now } from './clock';
import { soulFor } from './companions';
import { type Caller, post } from './http';
import { byId, day, id, optionalId, optionalText } from './input';
import { daysOfRule } from './plan-days';
import { all, insert, madeJustNow, many, markDeleted, one, own, run, update } from './store';

/**
 * A row of `plan_rule` together with the names that `RULE` joins to it. `target` is null for a
 * plan without a task.
 */
export interface Rule {
  id: number;
  user_id: number;
  type: 0 | 1 | 2;
  soul_id: number;
  soul_nickname: string;
  soul_avatar: string | null;
  target_id: number | null;
  target: string | null;
  remind_subject: string | null;
  date: string;
  time: string;
  repeating_pattern: 0 | 1 | 2 | 3 | 4;
  day_of_week: string | null;
  goal_id: number | null;
  /** Days before it were planned by what the rule said earlier. */
  plans_from: string;
}

/** How far a plan is done is counted by the rule's terms at the time. */
export interface Progress {
  progress_mode: 'none' | 'once' | 'duration' | 'quantity';
  /**
   * The target, unit and step are null unless the mode is `duration` or `quantity`.
   */
  target_value: number | null;
  progress_unit: 'minute' | 'count' | null;
  step_value: number | null;
}

const amount = z.coerce.number().positive().max(100_000).nullish();
/**
 * The time is stored as HH:MM:SS so that it sorts as text: `7:05` becomes `7:05:00` and then
 * `07:05:00`, while `07:05:30` gets a surplus `:00` that is cut off again.
 */
const newRule = z.object({
  type: z.literal([0, 1, 2]),
  soulId: id,
  targetId: optionalId,
  remindSubject: optionalText(500),
  time: z
    .string()
    .regex(/^([01]?\d|2[0-3])(:[0-5]\d){1,2}$/) // one that no clock shows would stop all reminders
    .transform((time) => `${time}:00`.padStart(8, '0').slice(0, 8)),
  date: day,
  repeatingPattern: z.literal([0, 1, 2, 3, 4]),
  dayOfWeek: optionalText(40),
  goalId: optionalId,
  progressMode: z.literal(['none', 'once', 'duration', 'quantity']).nullish(),
  targetValue: amount,
  progressUnit: z.literal(['minute', 'count']).nullish(),
  stepValue: amount,
});
type NewRule = z.output<typeof newRule>;

export const planRules = [
  post('/zorbel/plan/rule', byId, (who, { id }) => planRule(ruleOf(who.id, id))),
  post('/zorbel/plan/rule/create', newRule, createRule),
  post('/zorbel/plan/rule/update', newRule.extend({ id }), changeRule),
  post('/zorbel/plan/rule/delete', byId, (who, { id }) => markDeleted('plan_rule', who.id, id)),
];

/**
 * The task is joined from the left because a plan may have none; an inner join would lose those
 * rules.
 */
const RULE = `select plan_rule.*, target.target, soul.nickname as soul_nickname,
    soul.avatar as soul_avatar
  from plan_rule join soul on soul.id = soul_id left join target on target.id = target_id`;

export const rulesOf = (userId: number) =>
  many<Rule & Progress>(
    `${RULE} where plan_rule.user_id = ? and plan_rule.deleted_at is null`,
    userId,
  );

export function ruleOf(userId: number, ruleId: number): Rule & Progress {
  // The query below asks for the id alone, so this is where the rule is checked to belong to the
  // user.
  own('plan_rule', userId, ruleId);
  return one<Rule & Progress>(`${RULE} where plan_rule.id = ?`, ruleId)!;
}

function createRule(who: Caller, input: NewRule) {
  // These are the values by which `madeJustNow` can recognise a plan sent twice. The creation time
  // is added only for the insert, as it would differ between the two.
  const plan = { ...columns(who, input), user_id: who.id, deleted_at: null };
  const ruleId =
    madeJustNow('plan_rule', plan, NOT_BEGUN) ??
    insert('plan_rule', { ...plan, plans_from: input.date, created_at: now() });
  return planRule(ruleOf(who.id, ruleId));
}

/** Who has begun with a plan has seen it, and wants another. */
const NOT_BEGUN =
  'not exists (select 1 from plan_log where rule_id = plan_rule.id and current_value > 0)';

/** What is past or done stays as it was; what is still to come follows the rule. */
function changeRule(who: Caller, input: NewRule & { id: number }) {
  // Read before the update, because `columns` compares the new task, goal and soul with the ones
  // the plan had.
  const before = ruleOf(who.id, input.id);
  const today = dayOf(now(), who.zone);
  // This must run before the update: `planDays` copies the terms from the stored rule, so
  // afterwards the missing days of the past year would get the new ones.
  logsOf([before], addDays(today, -365), addDays(today, -1));
  // What is for one day only may be moved to one that has passed, and must be found there.
  const isPast = input.repeatingPattern === 0 && input.date < today;
  // `planDays` creates nothing before this date, so the new rule can't add days to the past. A
  // single plan moved back to last Friday starts there instead of today.
  const plans_from = isPast ? input.date : today;
  update('plan_rule', input.id, { ...columns(who, input, before), plans_from });

  const rule = ruleOf(who.id, input.id);
  // Only open days from today on are adjusted. Days that the new rule adds are created when they
  // are next asked for.
  const pending = all<Log>(
    'select * from plan_log where rule_id = ? and result = 2 and date >= ?',
    rule.id,
    today,
  );
  for (const log of pending) {
    // The day is checked against the new rule as a range of one. If it is no longer planned, its
    // row goes, along with any progress short of the target.
    if (daysOfRule(rule, log.date, log.date).length === 0)
      run('delete from plan_log where id = ?', log.id);
    else {
      // New terms can complete a day: with 25 minutes recorded, lowering the target from 30 to 20
      // makes it done now.
      const result = isDone(rule, log.current_value) ? 0 : 2;
      const completed_at = result === 0 ? now() : null;
      update('plan_log', log.id, { ...progressOf(rule), result, completed_at, updated_at: now() });
    }
  }
  return planRule(rule);
}

/** What a plan has already it keeps, though it may be deleted by now. */
function columns(who: Caller, input: NewRule, before?: Rule) {
  const { targetId, goalId, soulId } = input;
  // Only a task that is new to the plan is looked up, so one deleted since doesn't block other
  // changes. Goal and soul are treated alike.
  const task =
    targetId && targetId !== before?.target_id
      ? own<{ target: string }>('target', who.id, targetId).target
      : '';
  if (goalId && goalId !== before?.goal_id) own('goal', who.id, goalId);
  return {
    type: input.type,
    soul_id: soulId === before?.soul_id ? soulId : soulFor(who, soulId).id,
    target_id: targetId,
    remind_subject: input.remindSubject,
    date: input.date,
    time: input.time,
    repeating_pattern: input.repeatingPattern,
    day_of_week: input.dayOfWeek,
    goal_id: goalId,
    ...progressColumns(input, task),
  };
}

/** A plan from a goal's draft says nothing of progress; its minutes stand in its name. */
function progressColumns({ type, progressMode, ...given }: NewRule, task: string): Progress {
  // The type is the index here: 0 stands for `duration`, 1 for `once` and 2 for `none`.
  const mode = progressMode ?? (['duration', 'once', 'none'] as const)[type];
  const counts = mode === 'duration' || mode === 'quantity';
  // A new task named "Read 45 minutes", with nothing else given, gets a target of 45, the unit
  // `minute` and a step of 45. A `quantity` without numbers gets a target and a step of 1, counted
  // in `count`.
  const usual = mode === 'duration' ? minutesNamedIn(task) : 1;
  return {
    progress_mode: mode,
    target_value: counts ? (given.targetValue ?? usual) : null,
    progress_unit: counts
      ? (given.progressUnit ?? (mode === 'duration' ? 'minute' : 'count'))
      : null,
    step_value: counts
      ? (given.stepValue ?? (mode === 'duration' ? (given.targetValue ?? usual) : 1))
      : null,
  };
}

const MINUTES = /(\d+(?:\.\d+)?) ?(?:(小时|hours?)|分钟|minutes?)/i;

function minutesNamedIn(task: string) {
  // "1.5 hours" gives 90. Without a match the number is NaN, which fails the comparison and leaves
  // 30, as do 0 and more than a day, such as 25 hours.
  const [, number, hours] = MINUTES.exec(task) ?? [];
  const minutes = Math.round(Number(number) * (hours ? 60 : 1));
  return minutes > 0 && minutes <= 24 * 60 ? minutes : 30;
}

/**
 * Picks just the four columns, so that a whole rule can be passed in without its other fields
 * reaching the update of a log.
 */
export const progressOf = (from: Progress): Progress => ({
  progress_mode: from.progress_mode,
  target_value: from.target_value,
  progress_unit: from.progress_unit,
  step_value: from.step_value,
});

/**
 * Without a target, or with 0, a value of 1 is enough. That is how a plan of mode `once` gets
 * done.
 */
export const isDone = ({ target_value }: Progress, value: number) => value >= (target_value || 1);

/** What a rule plans for one day. */
export interface Log extends Progress {
  id: number;
  rule_id: number;
  date: string;
  /**
   * 0 is done and 2 is open; the records of a plan use 1 for a missed day.
   */
  result: 0 | 1 | 2;
  current_value: number;
  chat_text: string | null;
  completed_at: number | null;
  updated_at: number;
}

/** What is planned for these days, in its order. */
export function logsOf(rules: Rule[], from: string, to: string): Log[] {
  // The missing days have to be created before the query, or they would be left out of this
  // answer.
  const which = planDays(rules, from, to);
  return many<Log>(
    `select plan_log.* from plan_log join plan_rule on plan_rule.id = rule_id
       where ${PLANNED} order by plan_log.date, time, plan_log.id`,
    ...which,
  );
}

/** How much it is, and how much of it was done: a year has thousands. */
export function countLogs(rules: Rule[], from: string, to: string) {
  const which = planDays(rules, from, to);
  return one<{ planned: number; done: number }>(
    `select count(*) as planned, count(*) filter (where result = 0) as done
       from plan_log where ${PLANNED}`,
    ...which,
  )!;
}

/**
 * Its three placeholders match the three values that `planDays` returns, in that order. Both dates
 * belong to the range, and the ids travel as one JSON array, so the number of rules doesn't change
 * the SQL.
 */
const PLANNED = 'rule_id in (select value from json_each(?)) and plan_log.date between ? and ?';

/** What isn't there yet is made; asked for twice, it stays the same. */
function planDays(rules: Rule[], from: string, to: string) {
  const which = [JSON.stringify(rules.map(({ id }) => id)), from, to] as const;
  const there = all<{ rule_id: number; dates: string }>(
    `select rule_id, group_concat(date) as dates from plan_log where ${PLANNED} group by rule_id`,
    ...which,
  );
  // A rule without a log in this range has no entry, and all of its days then count as missing.
  const known = new Map(there.map(({ rule_id, dates }) => [rule_id, new Set(dates.split(','))]));
  // The later of the two dates is the start. With `plans_from` on 2026-03-10, asking from
  // 2026-03-01 adds nothing before the 10th.
  const missing = rules.flatMap((rule) =>
    daysOfRule(rule, from > rule.plans_from ? from : rule.plans_from, to)
      .filter((date) => !known.get(rule.id)?.has(date))
      .map((date) => [rule.id, date]),
  );
  if (missing.length > 0) {
    // All missing days go in with one statement, as pairs of rule id and date. The terms come from
    // the rule as it is stored now, not from the object that was passed in.
    run(
      `insert into plan_log
         (rule_id, date, progress_mode, target_value, progress_unit, step_value, updated_at)
         select plan_rule.id, missing.value ->> 1, progress_mode, target_value, progress_unit,
           step_value, ?
         from json_each(?) as missing join plan_rule on plan_rule.id = missing.value ->> 0`,
      now(),
      JSON.stringify(missing),
    );
  }
  return which;
}

/** The fields of a progress, without those that don't apply. */
export const wireProgress = ({ progress_mode, ...rest }: Progress) => ({
  progressMode: progress_mode,
  targetValue: rest.target_value ?? undefined,
  progressUnit: rest.progress_unit ?? undefined,
  stepValue: rest.step_value ?? undefined,
});

/**
 * Null from the database becomes undefined, so JSON leaves the field out instead of sending null.
 */
export const planRule = (rule: Rule & Progress): PlanRule => ({
  id: rule.id,
  type: rule.type,
  soulId: rule.soul_id,
  targetId: rule.target_id ?? undefined,
  target: rule.target ?? undefined,
  remindSubject: rule.remind_subject ?? undefined,
  time: rule.time,
  date: rule.date,
  repeatingPattern: rule.repeating_pattern,
  dayOfWeek: rule.day_of_week ?? undefined,
  goalId: rule.goal_id ?? undefined,
  ...wireProgress(rule),
});
