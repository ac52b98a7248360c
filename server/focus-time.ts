import type { FocusStatus } from '@/core/api/statistics';
import { minutesBegun } from '@/rules/minutes';
import {
  addDays,
  DAY,
  dayOf,
  HOUR,
  iso,
  localTime,
  MINUTE,
  now,
  SECOND,
  startOfDay,
} from './clock';
import { all } from './store';
import type { Task } from './tasks';

/** Focus within one hour of one day, as the user's clocks show them. */
export interface Piece {
  task: Task;
  day: string;
  hour: number;
  minutes: number;
}

/** Successful sessions, each minute in the hour in which it began. Both days are included. */
export function focusBetween(userId: number, zone: string, from: string, to: string): Piece[] {
  const timeOf = quickLocalTime(zone);
  const [start, end] = [startOfDay(from, zone), startOfDay(addDays(to, 1), zone)];
  return all<Task>(
    `select * from task where user_id = ? and result = 0 and ended_at > ?
       and ended_at - seconds * 1000 < ? order by ended_at`,
    userId,
    start,
    end,
  )
    .flatMap((task) => pieces(task, timeOf))
    .filter(({ day }) => day >= from && day <= to);
}

/** Asks for the zone twice a day, not for each of a year's sessions; unless the clocks change then. */
function quickLocalTime(zone: string) {
  const offsets = new Map<number, number | null>();
  const offsetAt = (time: number) =>
    Date.parse(`${localTime(time, zone).replace(' ', 'T')}Z`) - time;
  return (time: number) => {
    const day = Math.floor(time / DAY);
    let offset = offsets.get(day);
    if (offset === undefined) {
      const first = offsetAt(day * DAY);
      offset = first === offsetAt((day + 1) * DAY) ? first : null;
      offsets.set(day, offset);
    }
    if (offset === null) return localTime(time, zone);
    return iso(time + offset)
      .slice(0, 19)
      .replace('T', ' ');
  };
}

/** Rests are left out, so the focus is counted back from the end. */
function pieces(task: Task, timeOf: (time: number) => string) {
  const found: Piece[] = [];
  const end = task.ended_at!;
  const seconds = task.seconds!;
  const start = end - seconds * SECOND;
  const begunBy = (time: number) => minutesBegun(seconds, (time - start) / SECOND);
  let at = start;
  while (at < end) {
    const [day, time] = timeOf(at).split(' ') as [string, string];
    const [hour, minute, second] = time.split(':').map(Number) as [number, number, number];
    const left = HOUR - minute * MINUTE - second * SECOND - (at % SECOND);
    const next = Math.min(at + left, end);
    found.push({ task, day, hour, minutes: begunBy(next) - begunBy(at) });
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
  const groups = new Map<Key, Piece[]>();
  for (const piece of found) {
    const key = keyOf(piece);
    const group = groups.get(key);
    if (group) group.push(piece);
    else groups.set(key, [piece]);
  }
  return [...groups]
    .map(([key, group]) => ({ key, minute: minutesOf(group) }))
    .filter(({ minute }) => minute > 0)
    .sort((one, other) => other.minute - one.minute);
}

export function focusStatus({ id, zone }: { id: number; zone: string }): FocusStatus {
  const ends = all<{ ended_at: number }>(
    'select ended_at from task where user_id = ? and result = 0 order by ended_at desc',
    id,
  );
  const days = new Set(ends.map(({ ended_at }) => dayOf(ended_at, zone)));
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
