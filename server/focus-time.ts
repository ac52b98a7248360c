import type { FocusStatus } from '@/core/api/statistics';
import { minutesBegun } from '@/rules/minutes';
import { addDays, type Clocks, clocksOf, DAY, dayOf, HOUR, now, SECOND, startOfDay } from './clock';
import { all } from './store';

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
  const [start, end] = [startOfDay(from, zone), startOfDay(addDays(to, 1), zone)];
  return all<Focus>(
    `select soul_id, target, ended_at, seconds from task where user_id = ? and result = 0 and ended_at > ?
       and ended_at - seconds * 1000 < ? order by ended_at`,
    userId,
    start,
    end,
  )
    .flatMap((task) => pieces(task, clocks))
    .filter(({ day }) => day >= from && day <= to);
}

/** Rests are left out, so the focus is counted back from the end. */
function pieces(task: Focus, clocks: Clocks) {
  const found: Piece[] = [];
  const { ended_at: end, seconds } = task;
  const start = end - seconds * SECOND;
  const begunBy = (time: number) => minutesBegun(seconds, (time - start) / SECOND);
  let at = start;
  while (at < end) {
    const { day, inDay } = clocks(at);
    const next = Math.min(at + HOUR - (inDay % HOUR), end);
    const minutes = begunBy(next) - begunBy(at);
    found.push({ task, day, hour: Math.floor(inDay / HOUR), minutes });
    at = next;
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
  const ends = all<{ ended_at: number }>(
    'select ended_at from task where user_id = ? and result = 0 order by ended_at desc',
    id,
  );
  const clocks = clocksOf(zone);
  const days = new Set(ends.map(({ ended_at }) => clocks(ended_at).day));
  const today = dayOf(now(), zone);
  const focusedToday = days.has(today);
  // Today is not over, so a streak may still end yesterday.
  let day = focusedToday ? today : addDays(today, -1);
  let streakDays = 0;
  for (; days.has(day); day = addDays(day, -1)) streakDays += 1;

  const [last] = days;
  const daysSinceLastFocus = last ? (Date.parse(today) - Date.parse(last)) / DAY : undefined;
  return { focusedToday, streakDays, daysSinceLastFocus };
}
