import type { FocusResultParams } from '@/core/routes';

/** What a session gained or lost; null when nobody knows. */
function parseOptionalMetricChange(value: unknown) {
  if (value === null || value === undefined || value === '') return null;
  const change = Number(value);
  return Number.isFinite(change) ? change : null;
}

function formatOptionalMetricChange(value: unknown) {
  const change = parseOptionalMetricChange(value);
  return change === null ? null : signed(change);
}

const signed = (change: number) => (change >= 0 ? `+${change}` : String(change));

/** "12 (+1)": the outcome alone decides which way the favor went. */
export function favorText({
  success,
  favorChange,
  totalFavor,
}: Pick<FocusResultParams, 'success' | 'favorChange' | 'totalFavor'>) {
  const change = Math.abs(finite(favorChange ?? 0, 1)) * (success ? 1 : -1);
  return `${finite(totalFavor, 0)} (${signed(change)})`;
}

/** "305 (+6)", or "305" when nobody knows what the session brought. */
export function endorphinText(
  balance: number | string | undefined,
  endorphinChange: FocusResultParams['endorphinChange'],
) {
  const total = Math.trunc(finite(String(balance ?? '').replace(/\s/g, ''), 0));
  const change = formatOptionalMetricChange(endorphinChange);
  return change === null ? String(total) : `${total} (${change})`;
}

function finite(value: unknown, otherwise: number) {
  const number = Number(value);
  return Number.isFinite(number) ? number : otherwise;
}
