import { z } from 'zod';
import type { FocusTaskUpdateResult } from '@/core/api/tasks';
import { calcLocalFocusFavorChange } from '@/rules/favor';
import { MINUTE, now, SECOND } from './clock';
import type { Soul } from './companions';
import { type Caller, post } from './http';
import { byId, id } from './input';
import { jobKind } from './jobs';
import { pay } from './ledger';
import { creditFocus } from './plans';
import { refuse } from './refusal';
import { one, own, run, update } from './store';
import { focusedSeconds, plannedSeconds, type Task } from './tasks';
import { say } from './words';

const words = (length: number) =>
  z
    .string()
    .transform((text) => text.replaceAll('\0', '').trim().slice(0, length))
    .optional()
    .catch(undefined);

/** The app drops a report that is refused, so only a task that isn't there refuses one. */
const completion = z.object({
  id: id.catch(0),
  result: z.coerce
    .number()
    .pipe(z.literal([0, 1]))
    .catch(1),
  actualDurationSecond: z
    .preprocess(
      (told) => told ?? undefined,
      z.coerce.number().nonnegative().transform(Math.floor).optional(),
    )
    .catch(undefined),
  lastChat: words(500),
  gift: words(120),
  chatLog: words(1000),
});
type Report = z.output<typeof completion>;

const review = z.object({
  id,
  reviewNote: z.string().trim().max(2000).nullish(),
  completionQualityScore: z.literal([1, 2, 3, 4, 5]).nullish(),
});

export const completions = [
  post('/zorbel/task/update', completion, finishTask),
  post('/zorbel/task/review', review, reviewTask),
  post('/zorbel/task/delete', byId, repairTask),
  post(
    '/zorbel/endorphin/quantityConsumed',
    z.object({ duration: z.coerce.number() }),
    (_, input) => repairPrice(input.duration),
  ),
];

/** One end is told up to three times and in any order; the first one counts. */
function finishTask(who: Caller, told: Report): FocusTaskUpdateResult {
  let task = own<Task>('task', who.id, told.id);
  const report = believable(task, told);
  if (task.ended_at === null) {
    book(task, report.result, report.actualDurationSecond ?? focusedSeconds(task));
    update('task', task.id, { ended_by: who.deviceId });
  } else if (wasClosedTooEarly(task, who, report)) {
    unbook(task);
    book(task, 0, report.actualDurationSecond!);
  }
  task = fillEmptyFields(own('task', who.id, task.id), report);
  return {
    favorChange: task.favor_change!,
    endorphinChange: task.endorphin!,
    totalFavor: one<Soul>('select * from soul where id = ?', task.soul_id)!.favor,
    lastChat: task.last_chat ?? '',
    result: task.result!,
  };
}

/** Nobody has focused for longer than since the start, whatever a phone whose clock was moved tells. */
function believable(task: Task, { actualDurationSecond: told, ...report }: Report): Report {
  const passed = (now() - task.started_at + MINUTE) / SECOND; // two clocks never agree to the second
  const most = Math.min(plannedSeconds(task), Math.floor(passed));
  return { ...report, actualDurationSecond: told && Math.min(told, most) };
}

/**
 * Another device gave the session up as a leftover, but its own device had already finished it
 * and couldn't tell: then it is a success after all.
 */
function wasClosedTooEarly(task: Task, who: Caller, report: Report) {
  const seconds = report.actualDurationSecond;
  return (
    task.result === 1 &&
    report.result === 0 &&
    seconds !== undefined &&
    task.seconds_told === null &&
    task.repaired_at === null &&
    task.device_id === who.deviceId &&
    task.ended_by !== who.deviceId &&
    task.started_at + (task.rested + seconds) * SECOND <= task.ended_at!
  );
}

function book(task: Task, result: 0 | 1, seconds: number) {
  const { favor, user_id } = one<Soul>('select * from soul where id = ?', task.soul_id)!;
  const endorphin = result === 0 ? Math.floor(seconds / 300) : 0;
  // A start that failed on the phone closes its task at once; that was nobody's failure.
  const isFailedStart = result === 1 && seconds < 5;
  // Companions of the house belong to nobody and grow fond of nobody.
  const favorChange =
    isFailedStart || user_id === null ? 0 : calcLocalFocusFavorChange(result === 0, favor, seconds);
  update('task', task.id, {
    result,
    seconds,
    favor_change: favorChange,
    endorphin,
    rest_from: null,
    ended_at: Math.min(now(), task.started_at + (task.rested + seconds) * SECOND),
  });
  update('soul', task.soul_id, { favor: favor + favorChange });
  pay(task.user_id, 'focus', task.id, endorphin);
  if (result === 0) creditFocus(task, seconds);
}

function unbook(task: Task) {
  run('update soul set favor = favor - ? where id = ?', task.favor_change, task.soul_id);
}

/** What a report of the other outcome says is about an end that didn't count. */
function fillEmptyFields(task: Task, report: Report): Task {
  if (report.result !== task.result) return task;
  const told = task.seconds_told ?? report.actualDurationSecond;
  update('task', task.id, {
    seconds_told: told,
    seconds: told ?? task.seconds,
    last_chat: task.last_chat || (report.lastChat === '0' ? '' : report.lastChat),
    gift: task.gift || report.gift,
    chat_log: task.chat_log || report.chatLog,
  });
  return one<Task>('select * from task where id = ?', task.id)!;
}

function reviewTask(who: Caller, input: z.output<typeof review>) {
  const task = own<Task>('task', who.id, input.id);
  const note = input.reviewNote || null;
  const isNew = note !== null && note !== task.note;
  update('task', task.id, {
    quality: input.completionQualityScore,
    note,
    note_reply: isNew || !note ? null : task.note_reply,
  });
  if (isNew) replyToNote(who.id, null, { taskId: task.id, note, language: who.language });
}

const replyToNote = jobKind(
  'review_reply',
  async ({ taskId, note, language }: { taskId: number; note: string; language: string }) => {
    const task = one<Task>('select * from task where id = ?', taskId)!;
    const soul = one<Soul>('select * from soul where id = ?', task.soul_id)!;
    const { text } = await say({ occasion: 'review', soul, language, task, said: note });
    // Meanwhile the note may have been written anew, and then has a reply of its own.
    return () =>
      run('update task set note_reply = ? where id = ? and note = ?', text, taskId, note);
  },
);

const repairPrice = (minutes: number) => Math.max(1, Math.floor(minutes / 5));

/** A failure can be bought back: its record goes, and the favor that it cost returns. */
function repairTask(who: Caller, { id }: { id: number }) {
  const task = own<Task>('task', who.id, id);
  if (task.repaired_at) return;
  if (task.result !== 1) refuse(400, '只能修复失败的记录', 'Only a failed session can be repaired');
  pay(who.id, 'repair', id, -repairPrice(task.duration));
  run('update soul set favor = favor - ? where id = ?', task.favor_change, task.soul_id);
  update('task', id, { repaired_at: now() });
}
