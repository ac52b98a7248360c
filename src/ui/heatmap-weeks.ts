export interface HeatmapDay<Level extends string | number> {
  date?: string | null; // "YYYY-MM-DD"
  level: Level;
}

export interface HeatmapMonth {
  /** 1 to 12, or null where it has no room for its name. */
  month: number | null;
  weeks: number;
}

/** Days, the oldest first, as columns from Monday to Sunday; null fills the first and the last. */
export function heatmapWeeks<Day extends HeatmapDay<string | number>>(days: Day[]) {
  const cells = [...Array<null>(weekdayOf(days[0]?.date)).fill(null), ...days];
  return Array.from({ length: Math.ceil(cells.length / 7) }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => cells[week * 7 + weekday] ?? null),
  );
}

/** A week belongs to the month of its first day. */
export function heatmapMonths(weeks: (HeatmapDay<string | number> | null)[][]): HeatmapMonth[] {
  const months: (HeatmapMonth & { key?: string })[] = [];
  for (const week of weeks) {
    const key = week.find((day) => day?.date)?.date?.slice(0, 7);
    const last = months.at(-1);
    if (last && (!key || key === last.key)) last.weeks += 1;
    else if (key) months.push({ key, month: Number(key.slice(5)) || null, weeks: 1 });
  }
  const [first, second] = months;
  if (first && second && first.weeks <= 2) first.month = null;
  return months.map(({ month, weeks }) => ({ month, weeks }));
}

/** A month that has begun left of the view has its name at the edge, as long as two weeks are left. */
export function monthsInView(months: HeatmapMonth[], passed: number) {
  let begin = 0;
  return months.map(({ month, weeks }) => {
    const gone = Math.max(0, passed - begin);
    begin += weeks;
    if (gone === 0 || gone >= weeks) return { month, weeks, hidden: 0 };
    return gone <= weeks - 2 ? { month, weeks, hidden: gone } : { month: null, weeks, hidden: 0 };
  });
}

/** Monday is 0; whatever can't be read begins on one. */
function weekdayOf(date?: string | null) {
  const weekday = new Date(`${date?.trim().slice(0, 10)}T00:00:00Z`).getUTCDay();
  return Number.isNaN(weekday) ? 0 : (weekday + 6) % 7;
}
