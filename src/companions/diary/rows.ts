import type { DiaryEntry } from '@/core/api/diary';
import { formatDate, normalizeDateString } from '@/core/dates';

export interface Month {
  year: number;
  /** 1 to 12 */
  month: number;
}

/** One card: a letter, or the companion's place for one that nobody has read yet. */
export interface DiaryRow {
  /** "YYYY-MM-DD" */
  date: string;
  type: 0 | 1;
  text: string;
  isLock?: boolean;
  isOpening?: boolean;
}

/** Names one companion's letter of one day. */
export const openingKey = (soulId: string, date: string) => `${soulId}-${date}`;

export const monthKey = ({ year, month }: Month) => `${year}-${String(month).padStart(2, '0')}`;

export function monthOf(date: string): Month {
  const [year, month] = date.split('-').map(Number);
  return { year: year!, month: month! };
}

/** Every day of the month up to today, the newest first; within a day the user's letter first. */
export function buildDiaryRows(
  entries: Partial<DiaryEntry>[],
  shown: Month,
  opening: string[],
  soulId: string,
  now = new Date(),
): DiaryRow[] {
  const today = formatDate(now);
  const length = new Date(shown.year, shown.month, 0).getDate();
  const days = Array.from(
    { length },
    (_, i) => `${monthKey(shown)}-${String(length - i).padStart(2, '0')}`,
  );
  return days
    .filter((date) => date <= today)
    .flatMap((date) => {
      const letterBy = (type: 0 | 1): DiaryRow | undefined => {
        const found = entries.find(
          (entry) => entry.type === type && normalizeDateString(entry.date) === date,
        );
        return found && { date, type, text: found.text ?? '' };
      };
      const isOpening = opening.includes(openingKey(soulId, date));
      const theirs = letterBy(0) ?? { date, type: 0, text: '', isLock: true, isOpening };
      return [letterBy(1) ?? [], theirs].flat();
    });
}
