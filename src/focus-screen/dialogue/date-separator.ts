import { ownText, t } from '@/core/texts';

const pad = (number: number) => String(number).padStart(2, '0');
const midnight = (date: Date) =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime();

/** The day above the first message of each day: today, yesterday, "03/02", in other years "2025/03/02". */
export function formatFocusDialogueDateSeparator(time: number, now: number) {
  if (!Number.isFinite(time)) return null;
  const date = new Date(time);
  const [year, month, day] = [date.getFullYear(), pad(date.getMonth() + 1), pad(date.getDate())];
  // A day on which the clocks change has 23 or 25 hours.
  const daysAgo = Math.round((midnight(new Date(now)) - midnight(date)) / 86_400_000);
  const isThisYear = year === new Date(now).getFullYear();
  const label =
    { 0: t('今天'), 1: ownText('昨天') }[daysAgo] ??
    [...(isThisYear ? [] : [year]), month, day].join('/');
  return { key: `${year}-${month}-${day}`, label };
}
