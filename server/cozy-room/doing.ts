import type { RoomDoing } from '@/core/api/cozy-room';
import { DAY, localTime, now } from '../clock';
import type { Soul } from '../companions';
import { one } from '../store';

const BY_DAY: RoomDoing[] = ['tea', 'window', 'water', 'stand'];

/** Something else every two hours; at one moment not all of them do the same. */
export function doingOf({ id, user_id }: Soul, zone: string): RoomDoing {
  const [day, time] = localTime(now(), zone).split(' ') as [string, string];
  const hour = Number(time.slice(0, 2));
  if (hour >= 22 || hour < 6) return 'sleep';
  const choice = [...(hasBooks(id, user_id) ? ['read' as const] : []), ...BY_DAY];
  return choice[(id + Date.parse(day) / DAY + Math.floor(hour / 2)) % choice.length]!;
}

/** Each thing that was done together is a book. */
const hasBooks = (soulId: number, userId: number | null) =>
  one(
    "select 1 from task where user_id = ? and soul_id = ? and result = 0 and target <> '' limit 1",
    userId,
    soulId,
  );
