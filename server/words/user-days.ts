/*
 * Gathers facts about a user's day from the local hour and their focus record; the time of day
 * comes first, and the others may stand together.
 */
import { localTime, now, serverZone } from '../clock';
import { focusStatus } from '../focus-time';
import { one } from '../store';

export type DayFact = 'morning' | 'day' | 'evening' | 'night' | 'first' | 'again' | 'streak';

/**
 * Without a stored zone, or without such a user, the server's zone counts.
 */
export const zoneOf = (userId: number) =>
  one<{ timezone: string }>('select timezone from user where id = ?', userId)?.timezone ??
  serverZone;

/** The hour where the user lives, and the days on which they sat down. */
export function userDays(id: number) {
  const zone = zoneOf(id);
  const { focusedToday, streakDays, daysSinceLastFocus } = focusStatus({ id, zone });
  const facts: DayFact[] = [timeOfDay(Number(localTime(now(), zone).slice(11, 13)))];
  if (daysSinceLastFocus === undefined) facts.push('first');
  if (focusedToday) facts.push('again');
  if (streakDays >= 3) facts.push('streak');
  return { facts, streakDays };
}

/**
 * Night runs past midnight, from 22 to 4; morning is 5 to 9, day 10 to 16, evening 17 to 21.
 */
function timeOfDay(hour: number): DayFact {
  if (hour < 5 || hour >= 22) return 'night';
  return hour < 10 ? 'morning' : hour < 17 ? 'day' : 'evening';
}
