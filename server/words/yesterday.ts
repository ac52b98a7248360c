import { wholeMinutes } from '@/rules/minutes';
import { addDays, dayOf, now, startOfDay } from '../clock';
import { all } from '../store';

/** What the two of them did on the day before; the longest of it gives it a name. */
export function yesterdayOf(userId: number, soulId: number, zone: string) {
  const today = dayOf(now(), zone);
  const sessions = all<{ target: string | null; seconds: number }>(
    `select target, seconds from task where user_id = ? and soul_id = ? and seconds >= 60
       and ended_at >= ? and ended_at < ? order by seconds desc`,
    userId,
    soulId,
    startOfDay(addDays(today, -1), zone),
    startOfDay(today, zone),
  );
  return {
    minutes: sessions.reduce((sum, { seconds }) => sum + wholeMinutes(seconds), 0),
    target: sessions.find(({ target }) => target)?.target?.trim() ?? '',
  };
}
