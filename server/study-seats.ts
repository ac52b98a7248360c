import { addDays, HOUR, localTime, now, SECOND, timeAt } from './clock';
import { focusBetween, minutesOf } from './focus-time';
import { pay } from './ledger';
import { all, one, transaction, update } from './store';

export interface Seat {
  id: number;
  user_id: number;
  soul_id: number;
  room_no: number;
  deposit: number;
  starts_on: string;
  qualified_days: number;
  settled_to: string | null;
  outcome: 'completed' | 'failed' | 'left' | null;
  ended_at: number | null;
  /** The clocks of its week: a journey makes no day shorter and counts no minute twice. */
  zone: string;
}

export const REQUIRED_MINUTES = 60;
export const CHALLENGE_DAYS = 7;
/** A day of the study room ends while its people sleep, by their clocks. */
const DAY_BEGINS = '04:00:00';
const beginOf = (day: string, zone: string) => timeAt(day, DAY_BEGINS, zone);

export function studyDay(time: number, zone: string) {
  const [day, clock] = localTime(time, zone).split(' ') as [string, string];
  return clock < DAY_BEGINS ? addDays(day, -1) : day;
}
export const lastDayOf = ({ starts_on }: Seat) => addDays(starts_on, CHALLENGE_DAYS - 1);

/** Focus with any companion counts. */
export function minutesOnDay(userId: number, zone: string, day: string) {
  const next = addDays(day, 1);
  const pieces = focusBetween(userId, zone, day, next).filter((piece) =>
    piece.day === day ? piece.hour >= 4 : piece.hour < 4,
  );
  return minutesOf(pieces);
}

/** Judges the days that are over: a short one costs room and deposit, seven good ones return it. */
export const settleSeats = transaction(() => {
  const open = all<Seat>('select * from seat where outcome is null and ended_at is null');
  for (const seat of open) settle(seat);
});

function settle(seat: Seat) {
  const today = studyDay(now(), seat.zone);
  let day = seat.settled_to ? addDays(seat.settled_to, 1) : seat.starts_on;
  let qualified = seat.qualified_days;
  for (; day < today && day <= lastDayOf(seat); day = addDays(day, 1)) {
    if (minutesOnDay(seat.user_id, seat.zone, day) < REQUIRED_MINUTES) {
      if (mayStillCount(seat, day)) return;
      update('seat', seat.id, { settled_to: day, outcome: 'failed', ended_at: now() });
      return;
    }
    qualified += 1;
    update('seat', seat.id, { settled_to: day, qualified_days: qualified });
  }
  if (qualified === CHALLENGE_DAYS) {
    update('seat', seat.id, { outcome: 'completed' });
    pay(seat.user_id, 'seat_back', seat.id, seat.deposit);
  }
}

/** A session that began before the day's end may be told hours later. */
function mayStillCount({ user_id, zone }: Seat, day: string) {
  const end = beginOf(addDays(day, 1), zone);
  const running = 'select 1 from task where user_id = ? and ended_at is null and started_at < ?';
  return now() < end + 6 * HOUR && Boolean(one(running, user_id, end));
}

/** What each of those who began in the same week has focused since. */
export const minutesOfTheWeek = ({ starts_on, zone }: Seat) =>
  all<{ user_id: number; minutes: number }>(
    `select seat.user_id, coalesce(sum(min(seconds, (task.ended_at - ?1) / ${SECOND}) / 60), 0) as minutes
       from seat left join task on task.user_id = seat.user_id and result = 0 and task.ended_at > ?1
       where seat.ended_at is null and starts_on = ?2 group by seat.id`,
    beginOf(starts_on, zone),
    starts_on,
  );
