import { HARD_CORE } from '@/rules/focus-mode';
import { InteractionType as At } from '@/rules/moments';
import { earnedRestSeconds } from '@/rules/rest';
import { encouragementMinutes } from '../config';
import { all } from '../store';
import { focusedSeconds, type Task } from '../tasks';
import { heardIn } from './sayings';

export type SessionFact =
  | 'running'
  | 'idle'
  | 'early'
  | 'half'
  | 'last'
  | 'over'
  | 'long'
  | 'rested'
  | 'earned'
  | 'left'
  | 'stuck'
  | 'tired';

interface Session {
  facts: SessionFact[];
  /** Minutes; unknown when nobody can say at which minute the line will be heard. */
  done?: number;
  left?: number;
  /** Rest that has been earned and not yet taken. */
  earned?: number;
}

export function sessionOf(
  task: (Task & { mode?: number | null }) | undefined,
  { ahead, occasion }: { ahead?: boolean; occasion?: unknown },
): Session {
  if (!task) return { facts: ['idle'] };
  const facts: SessionFact[] = [task.ended_at ? 'idle' : 'running', ...soFar(task)];
  const seconds = ahead ? secondsWhenHeard(task, occasion) : (task.seconds ?? focusedSeconds(task));
  if (seconds === undefined) return { facts };

  const done = Math.floor(seconds / 60);
  const share = seconds / 60 / task.duration;
  if (share < 0.25) facts.push('early');
  if (share >= 0.45 && share < 0.65) facts.push('half');
  if (share >= 0.8 && share < 1) facts.push('last');
  if (share >= 1) facts.push('over');
  if (done >= 50) facts.push('long');

  const earned = Math.floor((earnedRestSeconds(seconds) - task.rested) / 60);
  const mayRest = !task.ended_at && earned > 0 && task.mode !== HARD_CORE;
  if (mayRest) facts.push('earned');
  return {
    facts,
    done,
    left: Math.max(0, Math.ceil(task.duration - seconds / 60)),
    earned: mayRest ? earned : undefined,
  };
}

/** Encouragement and praise are fetched shortly before their moment, all else at any time. */
function secondsWhenHeard(task: Task, occasion: unknown) {
  const every = encouragementMinutes * 60;
  if (occasion === At.ZORBEL_15_MINUTES_AFTER_START && every)
    return Math.ceil(focusedSeconds(task) / every) * every;
  // A count-up ends when it likes.
  const endsByPlan = task.timer_mode === '1';
  if (occasion === At.ZORBEL_SUCCESS_PRAISE || occasion === At.ZORBEL_SUCCESS_SEND_GIFT)
    return endsByPlan ? task.duration * 60 : undefined;
}

/** Nobody says or hears one of these while away. */
const BACK: number[] = [
  At.ZORBEL_POKE_AFTER_START,
  At.ZORBEL_CLICK_REST_NOTICE,
  At.ZORBEL_CLICK_REST_EARLY_RESTART,
  At.FOCUS_ASSIST_RUNNING,
];

/** What has happened in it: a rest, a way out and back, a word about being stuck. */
function soFar(task: Task): SessionFact[] {
  const facts: SessionFact[] = [];
  if (task.rested > 0) facts.push('rested');
  const lines = all<{ type: number; role: string; text: string }>(
    'select type, role, text from line where user_id = ? and task_id = ? and shown_at > 0 order by shown_at, id',
    task.user_id,
    task.id,
  );
  const wentOut = lines.findLastIndex(({ type }) => type === At.ZORBEL_MINIMIZE_APP_AFTER_START);
  const isBack = lines.slice(wentOut + 1).some(({ type }) => BACK.includes(type));
  if (wentOut >= 0 && isBack) facts.push('left');
  const told = lines.filter(({ role }) => role === 'user').map(({ text }) => heardIn(text));
  for (const mood of ['stuck', 'tired'] as const) if (told.includes(mood)) facts.push(mood);
  return facts;
}
