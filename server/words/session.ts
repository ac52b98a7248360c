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

const HARD_CORE = 2; // knows no rest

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

  // Every full 20 minutes earn 5 of rest.
  const earned = Math.floor(done / 20) * 5 - Math.ceil(task.rested / 60);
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
  if (occasion === 300 && every) return Math.ceil(focusedSeconds(task) / every) * every;
  if (occasion === 500 || occasion === 501)
    return Math.max(task.duration * 60, focusedSeconds(task));
}

/** What has happened in it: a rest, a way out and back, a word about being stuck. */
function soFar(task: Task): SessionFact[] {
  const facts: SessionFact[] = [];
  if (task.rested > 0) facts.push('rested');
  const lines = all<{ type: number; role: string; text: string }>(
    'select type, role, text from line where user_id = ? and task_id = ? and shown_at > 0 order by shown_at, id',
    task.user_id,
    task.id,
  );
  const wentOut = lines.findLastIndex(({ type }) => type === 402);
  const isBack = lines.slice(wentOut + 1).some(({ type }) => [301, 540, 543, 552].includes(type));
  if (wentOut >= 0 && isBack) facts.push('left');
  const told = lines.filter(({ role }) => role === 'user').map(({ text }) => heardIn(text));
  for (const mood of ['stuck', 'tired'] as const) if (told.includes(mood)) facts.push(mood);
  return facts;
}
