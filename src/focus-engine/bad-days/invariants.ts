import { InteractionType } from '@/rules/moments';
import { now } from '../../../server/clock';
import { all } from '../../../server/store';
import type { Task } from '../../../server/tasks';
import { elapsedSeconds as countedSeconds } from '../clock';
import { storedReport } from '../completion';
import { getRebateCreditSeconds, getRebateModeEnabled, getRebateUnlockState } from '../credit';
import type { FocusSession } from '../session';
import { taskOf } from '../stage';
import { appState } from './app-state';
import type { Device } from './device';

export const runningTasks = (userId: number) =>
  all<Task>('select * from task where user_id = ? and ended_at is null', userId);

/** Seconds with a phone that is kept; more is earned by focusing. */
export const FIRST_CREDIT = 60;

export const pricesPaid = (userId: number) =>
  all("select 1 from ledger where user_id = ? and reason = 'handover'", userId).length;

export const lastTask = () => all<{ id: number }>('select max(id) as id from task')[0]!.id ?? 0;

/** What a day has seen of its sessions, by their ids. */
export interface Seen {
  ran: Set<number>;
  /** By a person here, or by leaving in hard-core mode: never a success. */
  gaveUp: Set<number>;
  /** By another device, or by an answer that may not have reached the server. */
  mayHaveFailed: Set<number>;
  /** The phone was not allowed to restrict anything for a while. */
  refused?: boolean;
  /** How often the phone went to the companion, and what had been paid to get it back before. */
  handedOver: number;
  paidBefore: number;
  /** The newest session of the days before. */
  lastBefore: number;
  /** What had been focused at the last look. */
  clock?: { taskId?: number; visit: number; focused: number; at: number };
}

function focusedSeconds({ stage, elapsedSeconds }: FocusSession) {
  if (!('task' in stage)) return 0;
  const restedMs =
    stage.is === 'resting'
      ? Math.min(Date.now() - stage.rest.startedAtMs, stage.rest.grantedSeconds * 1000)
      : 0;
  return Math.max(elapsedSeconds, countedSeconds(stage.task, Date.now() - restedMs));
}

/** What holds after every step of every day. Answers what does not. */
export async function faultsOf(device: Device, userId: number, seen: Seen) {
  const faults: string[] = [];
  const must = (holds: unknown, fault: string) => {
    if (!holds) faults.push(fault);
  };
  const { timers, overlay, restriction, liveActivity } = device.phone.hand.state();
  if (timers.running) seen.ran.add(Number(timers.running.taskId));

  const tasks = all<Task>('select * from task where user_id = ? order by id desc limit 10', userId);
  must(tasks.filter(({ ended_at }) => !ended_at).length <= 1, 'the server runs two sessions');
  // With a wrong clock the phone tells a wrong start, and the server counts from there.
  const clockIsRight = now() === Date.now();
  for (const { id, result, duration, seconds, timer_mode } of tasks) {
    if (seen.gaveUp.has(id)) must(result !== 0, `session ${id} was given up and is a success`);
    else if (seen.ran.has(id) && !seen.mayHaveFailed.has(id) && clockIsRight) {
      const wasSatThrough = timer_mode === '1' && seconds! >= duration * 60;
      must(!(wasSatThrough && result === 1), `session ${id} was sat through and is a failure`);
    }
  }

  const shown = device.results.map(({ taskId }) => taskId);
  must(new Set(shown).size === shown.length, 'a session has two results');

  const paid = pricesPaid(userId) - seen.paidBefore;
  must(paid <= seen.handedOver, 'somebody paid twice for one phone');
  const today = tasks.filter(({ id }) => id > seen.lastBefore);
  const most = today.reduce((sum, { id, result, seconds, started_at }) => {
    // What the phone has earned, the server may hear of later, or have heard otherwise.
    const isOpen = result === null || seen.mayHaveFailed.has(id);
    if (isOpen) return sum + (now() - started_at) / 1000;
    return result === 0 ? sum + seconds! : sum;
  }, FIRST_CREDIT);
  const { remainingSeconds } = await getRebateUnlockState();
  const credit = (await getRebateCreditSeconds()) + remainingSeconds;
  must(credit <= most + 1 || !clockIsRight, `${credit} seconds of credit, of ${most} earned`);

  const engine = device.app()?.engine;
  if (!engine) {
    seen.clock = undefined;
    return faults;
  }
  const state = engine.session.getState();
  const { stage } = state;
  const task = taskOf(state);
  if (task) seen.ran.add(task.id);
  const focused = focusedSeconds(state);
  const last = seen.clock;
  const isSame = last && last.taskId === task?.id && last.visit === state.visit;
  const passed = (now() - (last?.at ?? 0)) / 1000;
  must(!isSame || focused <= last.focused + passed + 1, 'more was focused than time has passed');
  seen.clock = { taskId: task?.id, visit: state.visit, focused, at: now() };
  must(state.elapsedSeconds >= 0, 'less than nothing was focused');
  if (task?.timerMode === 'down')
    must(state.elapsedSeconds <= task.durationSeconds, 'beyond the plan');
  if (stage.is === 'resting') {
    must(stage.rest.leftSeconds <= stage.rest.grantedSeconds, 'more rest than was granted');
  }
  must(new Set(state.logIds).size === state.logIds.length, 'a line counts twice');
  for (const line of state.logIds) {
    const { type, taskId } = device.lines.get(line)!;
    const isPoke = type === InteractionType.ZORBEL_POKE_BEFORE_START;
    must(isPoke || !taskId || taskId === task?.id, 'a line of another session counts');
  }
  const isGivenUp = task && seen.gaveUp.has(task.id) && stage.is !== 'ending';
  must(!isGivenUp, 'goes on with a session that was given up');
  const unsent = (await storedReport(engine))?.payload.id;
  must(
    !unsent || unsent !== task?.id || stage.is === 'ending',
    'goes on with a session that has ended',
  );

  const { isGranted } = device.phone.permissions;
  if (!isGranted('usage') || !isGranted('screenTime')) seen.refused = true;
  if (stage.is === 'running' && !stage.waitsFor && !seen.refused) {
    must(restriction.mode === state.focusMode, 'the phone is not restricted as it should be');
  }
  if (stage.is === 'resting' && !seen.refused && Date.now() < stage.rest.endAtMs) {
    must(restriction.mode === 0, 'rests with a locked phone');
  }
  if (stage.is === 'running' && engine.platform() === 'ios') {
    must(liveActivity, 'the lock screen says nothing');
  }
  if (appState.current() === 'active') {
    must(!overlay || state.stage.is !== 'idle', 'an overlay over the app');
  }
  if (state.stage.is === 'running' && task && engine.platform() === 'android') {
    const timer = timers.running;
    must(timer?.taskId === String(task.id), 'the phone does not count along');
    must(timer?.startedAtMs === task.startedAt, 'the phone counts from another start');
  }
  return faults;
}

/** What holds when everything has calmed down: nobody is trapped, and nothing is left locked. */
export async function leftovers(device: Device, userId: number, seen: Seen): Promise<string[]> {
  const faults: string[] = [];
  const app = device.app()!;
  const state = app.engine.session.getState();
  const running = runningTasks(userId);
  const { restriction, timers, overlay, liveActivity } = device.phone.hand.state();
  for (const { taskId, success, endorphinChange } of device.results) {
    const [task] = all<Task>('select * from task where id = ?', Number(taskId));
    if (!task?.ended_at || seen.mayHaveFailed.has(task.id)) continue;
    if ((task.result === 0) !== success) faults.push(`another result of ${task.id} was shown`);
    if (success && Number(endorphinChange ?? task.endorphin) !== task.endorphin) {
      faults.push(`another reward for ${task.id} was shown`);
    }
  }
  const { stage } = state;
  const isAtWork =
    stage.is === 'preparing' ||
    stage.is === 'starting' ||
    stage.is === 'ending' ||
    (stage.is === 'idle' && stage.checking) ||
    (stage.is === 'running' && stage.waitsFor);
  const task = taskOf(state);
  if (task && !running.some(({ id }) => id === task.id)) {
    faults.push('goes on with a session that the server has ended');
  }
  if (isAtWork) faults.push(`stands still: ${JSON.stringify(stage)}`);
  if (state.stage.is === 'idle' && running.length === 0) {
    const isKept = (await getRebateModeEnabled()) && !(await getRebateUnlockState()).active;
    if (restriction.mode && !isKept) faults.push('the phone is locked');
    if (!restriction.mode && isKept && !seen.refused) faults.push('the companion lost the phone');
    // A preparation in which the app died still has its chance.
    if (timers.running) faults.push('the phone still counts');
    if (overlay) faults.push('the overlay is still there');
    if (liveActivity) faults.push('the lock screen still tells of a session');
  }
  return faults;
}
