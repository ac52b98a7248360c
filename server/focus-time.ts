import type { FocusStatus } from '@/core/api/statistics';
import { minutesBegun } from '@/rules/minutes';
import { addDays, clocksOf, DAY, dayOf, HOUR, now, SECOND, startOfDay } from './clock';
import { all, one } from './store';

/** What is told of a session that succeeded. A year has thousands, so no talk comes along. */
interface Focus {
  soul_id: number;
  target: string | null;
  ended_at: number;
  seconds: number;
}

/** Focus within one hour of one day, as the user's clocks show them. */
export interface Piece {
  task: Focus;
  day: string;
  hour: number;
  minutes: number;
}

/** Successful sessions, each minute in the hour in which it began. Both days are included. */
export function focusBetween(userId: number, zone: string, from: string, to: string): Piece[] {
  const clocks = clocksOf(zone);
  const sessions = all<Focus>(
    `select soul_id, target, ended_at, seconds from task where user_id = ? and result = 0 and ended_at > ?
       and ended_at - seconds * 1000 < ? order by ended_at`,
    userId,
    startOfDay(from, zone),
    startOfDay(addDays(to, 1), zone),
  );
  const found: Piece[] = [];
  for (const task of sessions) {
    const { ended_at: end, seconds } = task;
    const start = end - seconds * SECOND; // rests are left out, so it is counted back from the end
    let told = 0;
    for (let at = start; at < end; ) {
      const { day, inDay } = clocks(at);
      at = Math.min(at + HOUR - (inDay % HOUR), end);
      const begun = minutesBegun(seconds, (at - start) / SECOND);
      if (day >= from && day <= to) {
        found.push({ task, day, hour: Math.floor(inDay / HOUR), minutes: begun - told });
      }
      told = begun;
    }
  }
  return found;
}

export const minutesOf = (found: Piece[]) => found.reduce((sum, { minutes }) => sum + minutes, 0);

/** Minutes for each key, the largest first; what has none is left out. */
export function minutesBy<Key extends string | number>(
  found: Piece[],
  keyOf: (piece: Piece) => Key,
) {
  const minutes = new Map<Key, number>();
  for (const piece of found) {
    const key = keyOf(piece);
    minutes.set(key, (minutes.get(key) ?? 0) + piece.minutes);
  }
  return [...minutes]
    .map(([key, minute]) => ({ key, minute }))
    .filter(({ minute }) => minute > 0)
    .sort((one, other) => other.minute - one.minute);
}

export function focusStatus({ id, zone }: { id: number; zone: string }): FocusStatus {
  const [last] = all<{ ended_at: number }>(
    'select ended_at from task where user_id = ? and result = 0 order by ended_at desc limit 1',
    id,
  );
  if (!last) return { focusedToday: false, streakDays: 0 };
  const day = dayOf(last.ended_at, zone);
  const daysSinceLastFocus = (Date.parse(dayOf(now(), zone)) - Date.parse(day)) / DAY;
  return {
    focusedToday: daysSinceLastFocus === 0,
    // Today is not over, so a streak may still end yesterday.
    streakDays: daysSinceLastFocus > 1 ? 0 : daysInARow(id, zone, day),
    daysSinceLastFocus,
  };
}

/** Counted from that day back, whatever came after it. */
export function daysInARow(userId: number, zone: string, day: string) {
  let end = startOfDay(addDays(day, 1), zone);
  for (let days = 0; ; days += 1) {
    const start = startOfDay(addDays(day, -days), zone);
    const focus = one(
      'select 1 from task where user_id = ? and result = 0 and ended_at >= ? and ended_at < ? limit 1',
      userId,
      start,
      end,
    );
    if (!focus) return days;
    end = start;
  }
}
