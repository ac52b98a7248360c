import { z } from 'zod';
import type { RunningTask } from '@/core/api/tasks';
import { DAY, HOUR, iso, MINUTE, now, SECOND } from './clock';
import { type Soul, soulFor } from './companions';
import { nameIn } from './default-companion';
import { type Caller, get, nothing, post } from './http';
import { id, optionalId, text } from './input';
import { refuse } from './refusal';
import { insert, one, own, update } from './store';

export interface Task {
  id: number;
  user_id: number;
  soul_id: number;
  target: string | null;
  target_id: number | null;
  plan_log_id: number | null;
  duration: number;
  timer_mode: '1' | '2';
  device_id: string | null;
  started_at: number;
  rested: number;
  rest_from: number | null;
  rest_granted: number | null;
  ended_at: number | null;
  ended_by: string | null;
  result: 0 | 1 | null;
  seconds: number | null;
  seconds_told: number | null;
  favor_change: number | null;
  endorphin: number | null;
  last_chat: string | null;
  gift: string | null;
  chat_log: string | null;
  quality: 1 | 2 | 3 | 4 | 5 | null;
  note: string | null;
  note_reply: string | null;
  repaired_at: number | null;
}

const newTask = z.object({
  soulId: id,
  target: text(500),
  targetId: optionalId.optional(),
  planLogId: optionalId.optional(),
  sound: text(200).catch(''),
  duration: z.coerce
    .number()
    .transform((minutes) => Math.min(1440, Math.max(1, Math.round(minutes)))),
  mode: z.literal([0, 1, 2, 3]).catch(0),
  timerMode: z.coerce.string().pipe(z.literal(['1', '2'])),
  platform: z.literal(['android', 'ios']).catch('android'),
  startedAtMs: z.coerce.number().int().optional().catch(undefined),
});

type Start = z.output<typeof newTask>;

/** At the end it may be less than nothing. */
const restSeconds = z.coerce
  .number()
  .int()
  .min(-DAY / SECOND)
  .max(DAY / SECOND);

export const tasks = [
  post('/zorbel/task/create', newTask, startTask),
  get('/zorbel/task/currentRunning', nothing, currentTask),
  post(
    '/zorbel/task/restState',
    z.object({ id, action: z.literal(['start', 'end']), seconds: restSeconds }),
    (who, { id, action, seconds }) => {
      const task = own<Task>('task', who.id, id);
      if (task.ended_at) return;
      if (action === 'start') startRest(task, seconds);
      // The device tells what it used less what it was granted: 0 for a whole rest.
      else if (task.rest_from) endRest(task, (task.rest_granted ?? 0) + seconds);
    },
  ),
];

export const runningTask = (userId: number) =>
  one<Task>('select * from task where user_id = ? and ended_at is null', userId);

function startTask(who: Caller, input: Start) {
  const soul = soulFor(who, input.soulId);
  const startedAt = trueStart(input.startedAtMs);
  const planLogId = existing(PLAN_LOG, who.id, input.planLogId);

  const running = runningTask(who.id);
  if (running) {
    if (!isSameStart(running, who, input, startedAt)) {
      refuse(409, '已有进行中任务', 'Another session is running');
    }
    // The phone's timer, which may have been first, knows of no plan.
    if (!running.plan_log_id) update('task', running.id, { plan_log_id: planLogId });
    // Nor does an app that slept through the start know when it was.
    if (startedAt < running.started_at) update('task', running.id, { started_at: startedAt });
    return { id: running.id };
  }
  const taskId = insert('task', {
    user_id: who.id,
    soul_id: soul.id,
    target: input.target,
    target_id: existing(TARGET, who.id, input.targetId),
    plan_log_id: planLogId,
    sound: input.sound,
    duration: input.duration,
    mode: input.mode,
    timer_mode: input.timerMode,
    platform: input.platform,
    device_id: who.deviceId,
    started_at: startedAt,
  });
  return { id: taskId };
}

/** A phone that had no network tells late when the session began. */
function trueStart(told?: number) {
  const time = now();
  return told && told > time - 12 * HOUR && told < time ? told : time;
}

/** An app that lost the answer asks once more, and its phone's timer may do so as well. */
function isSameStart(running: Task, who: Caller, input: Start, startedAt: number) {
  return (
    running.device_id === who.deviceId &&
    running.soul_id === input.soulId &&
    running.target === input.target &&
    running.duration === input.duration &&
    (running.started_at === startedAt || running.started_at > now() - MINUTE)
  );
}

const TARGET = 'select id from target where user_id = ? and id = ? and deleted_at is null';
const PLAN_LOG = `select plan_log.id from plan_log join plan_rule on plan_rule.id = rule_id
  where user_id = ? and plan_log.id = ? and deleted_at is null`;

/** What was deleted meanwhile keeps nobody from starting. */
const existing = (query: string, userId: number, wanted?: number | null) =>
  wanted ? one<{ id: number }>(query, userId, wanted)?.id : null;

function currentTask(who: Caller): RunningTask | null {
  let task = runningTask(who.id);
  if (!task) return null;
  const isCurrentDeviceOwner = task.device_id === who.deviceId;
  // A device that asks shows no rest any more, so it was killed in the middle of one.
  if (isCurrentDeviceOwner && task.rest_from) task = endRest(task);

  const soul = one<Soul>('select * from soul where id = ?', task.soul_id)!;
  return {
    id: task.id,
    isCurrentDeviceOwner,
    soulId: soul.id,
    soulNickname: nameIn(who.language, soul.id, soul.nickname),
    soulAvatar: soul.avatar ?? '',
    target: task.target ?? '',
    targetId: task.target_id,
    duration: task.duration,
    timerMode: task.timer_mode,
    createTime: iso(task.started_at + restedSeconds(task) * SECOND),
    runningSeconds: focusedSeconds(task),
    totalFavor: soul.favor,
  };
}

function startRest(task: Task, granted: number) {
  const rested = task.rest_from ? endRest(task).rested : task.rested;
  update('task', task.id, { rested, rest_from: now(), rest_granted: Math.max(0, granted) });
}

/** Without word of the device a rest was as long as it lasted, and never longer than granted. */
function endRest(task: Task, used = openRestSeconds(task)): Task {
  const seconds = Math.min(Math.max(0, used), task.rest_granted ?? 0);
  update('task', task.id, { rested: task.rested + seconds, rest_from: null, rest_granted: null });
  return one<Task>('select * from task where id = ?', task.id)!;
}

const openRestSeconds = ({ rest_from, rest_granted }: Task) =>
  rest_from ? Math.min(Math.ceil((now() - rest_from) / SECOND), rest_granted ?? 0) : 0;

const restedSeconds = (task: Task) => task.rested + openRestSeconds(task);

/** A count-down never goes beyond its plan. */
export const plannedSeconds = ({ timer_mode, duration }: Task) =>
  timer_mode === '1' ? duration * 60 : Number.POSITIVE_INFINITY;

/** What the server counts itself. */
export function focusedSeconds(task: Task) {
  const passed = Math.floor((now() - task.started_at) / SECOND) - restedSeconds(task);
  return Math.min(Math.max(0, passed), plannedSeconds(task));
}
