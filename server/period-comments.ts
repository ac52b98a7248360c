/*
 * Has a companion comment on somebody's focus time in a day, week, month or year. `startComment`
 * gathers the minutes of this period and the one before, `lookBack` reduces them to what the
 * companion can know, and the job has the text written. The key given to the job is made of what
 * the comment depends on, so the same question meets the same job.
 */
import type { SummaryMode } from '@/core/api/statistics';
import { dayOf, now } from './clock';
import { type Soul, soulFor } from './companions';
import { focusBetween, minutesBy, minutesOf, type Piece } from './focus-time';
import type { Caller } from './http';
import { jobKind } from './jobs';
import { firstBefore, lastDay } from './periods';
import { one } from './store';
import { say } from './words';
import type { Period } from './words/period';

interface Wanted {
  /**
   * The first day of the period, since `lastDay` and `firstBefore` count from there.
   */
  date: string;
  mode: SummaryMode;
  soulId: number;
}

/** One comment for a period and its minutes; asked for again, it comes again. */
export function startComment(who: Caller, { date, mode, soulId }: Wanted) {
  soulFor(who, soulId);
  const focusFrom = (first: string) => focusBetween(who.id, who.zone, first, lastDay[mode](first));
  const focus = focusFrom(date);
  // Dates as year-month-day compare correctly as strings. A week from 2026-03-09 is current up to
  // and including 2026-03-15.
  const current = dayOf(now(), who.zone) <= lastDay[mode](date);
  const before = focusFrom(firstBefore(mode, date));
  const period = { ...lookBack(mode, soulId, focus, before), current };
  const minutes = [period.minutes, minutesOf(focus)];
  // Another session changes the minutes, and with them the key, so a new comment is written. The
  // same happens when the language changes or the period ends.
  const key = [mode, date, soulId, ...minutes, who.language, current].join(':');
  return commentJob(who.id, key, { soulId, period, language: who.language });
}

/** What this companion can tell of the time, as nobody else could. */
function lookBack(mode: SummaryMode, soulId: number, focus: Piece[], before: Piece[]) {
  const isOwn = ({ task }: Piece) => task.soul_id === soulId;
  const own = focus.filter(isOwn);
  // The page compares the time with everybody; beside it, another "more" or "less" would be wrong.
  const isOnlyOne = [...focus, ...before].every(isOwn);
  // `key` is a soul's id here, with which the nickname is looked up below. With no time spent
  // beside others, `other` stays undefined.
  const [other] = minutesBy(
    focus.filter((piece) => !isOwn(piece)),
    ({ task }) => task.soul_id,
  );
  return {
    mode,
    minutes: minutesOf(own),
    minutesBefore: isOnlyOne ? minutesOf(before) : 0,
    days: minutesBy(own, ({ day }) => day).length,
    hours: minutesBy(own, ({ hour }) => hour),
    tasks: minutesBy(own, ({ task }) => task.target?.trim() ?? '').slice(0, 5),
    other: other && one<Soul>('select * from soul where id = ?', other.key)?.nickname,
  };
}

interface CommentInput {
  soulId: number;
  period: Period;
  language: string;
}

const commentJob = jobKind('summary', async ({ soulId, language, period }: CommentInput) => {
  // The soul is read when the job runs, and deleted ones are found too.
  const soul = one<Soul>('select * from soul where id = ?', soulId)!;
  const { text } = await say({ occasion: 'summary', soul, language, period });
  return () => text;
});
