import { addDays, dayOf, HOUR, MINUTE, now, SECOND, sleepUntil, startOfDay } from './clock';
import { focusBetween, minutesOf } from './focus-time';
import { untilDone } from './jobs';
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
}
type Sitting = Seat & { timezone: string };

export const REQUIRED_MINUTES = 60;
export const CHALLENGE_DAYS = 7;
/** A day of the study room ends while its people sleep. */
const DAY_BEGINS = 4 * HOUR;

export const studyDay = (time: number, zone: string) => dayOf(time - DAY_BEGINS, zone);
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
  const open = all<Sitting>(
    `select seat.*, timezone from seat join user on user.id = user_id
       where outcome is null and seat.ended_at is null`,
  );
  for (const seat of open) settle(seat);
});

function settle(seat: Sitting) {
  const today = studyDay(now(), seat.timezone);
  let day = seat.settled_to ? addDays(seat.settled_to, 1) : seat.starts_on;
  let qualified = seat.qualified_days;
  for (; day < today && day <= lastDayOf(seat); day = addDays(day, 1)) {
    if (mayStillCount(seat, day)) return;
    if (minutesOnDay(seat.user_id, seat.timezone, day) < REQUIRED_MINUTES) {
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
function mayStillCount({ user_id, timezone }: Sitting, day: string) {
  const end = startOfDay(addDays(day, 1), timezone) + DAY_BEGINS;
  const running = 'select 1 from task where user_id = ? and ended_at is null and started_at < ?';
  return now() < end + 6 * HOUR && Boolean(one(running, user_id, end));
}

/** Nobody has to look for a deposit to come back. */
export async function settleEveryMinute() {
  for (;;) {
    await untilDone(settleSeats);
    await sleepUntil(now() + MINUTE);
  }
}

/** For the order among those who began together: the minutes since then. */
export function minutesSince(userId: number, time: number) {
  const { minutes } = one<{ minutes: number | null }>(
    `select sum(min(seconds, (ended_at - ?1) / ${SECOND}) / 60) as minutes from task
       where user_id = ?2 and result = 0 and ended_at > ?1`,
    time,
    userId,
  )!;
  return minutes ?? 0;
}
