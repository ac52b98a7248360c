/** The calendar day of the device's own time zone, "YYYY-MM-DD". */
export function formatDate(date: Date) {
  const [month, day] = [date.getMonth() + 1, date.getDate()].map((part) =>
    String(part).padStart(2, '0'),
  );
  return `${date.getFullYear()}-${month}-${day}`;
}

/** The day of a server's time: "2024/03/05 12:30:00" becomes "2024-03-05". */
export function normalizeDateString(text?: string | null) {
  const [day] = (text ?? '').trim().split(' ');
  return day ? day.replaceAll('/', '-') : null;
}

/** Midnight of that day in the device's own time zone. */
export function parseDate(text?: string | null) {
  const [year, month, day] = (normalizeDateString(text) ?? '').split('-').map(Number);
  return year && month && day ? new Date(year, month - 1, day) : null;
}
