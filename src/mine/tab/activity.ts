import type { ActivityHeatmapDay } from '@/core/api/statistics';
import { formatDate } from '@/core/dates';

const DAYS = 365;

/** A year in which nothing has been checked in yet; today is its last day. */
export function buildEmptyActivityHeatmapDays(today = new Date()): ActivityHeatmapDay[] {
  const [year, month, day] = [today.getFullYear(), today.getMonth(), today.getDate()];
  return Array.from({ length: DAYS }, (_, i) => ({
    date: formatDate(new Date(year, month, day + 1 + i - DAYS)),
    count: 0,
    level: 0,
  }));
}

/** From 0 to 4. The server may grade a day itself. */
export function resolveActivityLevel({ level, count }: Partial<ActivityHeatmapDay>) {
  const graded = Number(level);
  if (Number.isFinite(graded) && graded > 0) return Math.min(4, Math.max(1, Math.floor(graded)));
  return [0, 1, 3, 6].filter((most) => Number(count ?? 0) > most).length;
}

/** As the map wants them: the oldest first, each with its shade. */
export const shadedDays = (days: Partial<ActivityHeatmapDay>[]) =>
  days
    .map((day) => ({ date: day.date?.trim() ?? '', level: resolveActivityLevel(day) }))
    .sort((one, other) => one.date.localeCompare(other.date));
