import type { LandingMetrics } from '@/core/api/statistics';
import { apiBaseUrl } from '@/core/settings/environment';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { buildSettings } from '@/platform/build-settings';

/** A public document, which by default lies on the API's own host. */
const address = () =>
  buildSettings.landingMetricsUrl || `${apiBaseUrl()}/landing/data/metrics.json`;

let text: string | null = null;

/** How long all people have focused so far, in minutes: "1,234,567". */
export const getCachedHomelandMetrics = () => text;

/** The last known text, also from an earlier run of the app. */
export async function loadCachedHomelandMetrics() {
  text ||= (await getString(STORAGE_KEYS.landingMetricsMinutes)) || null;
  return text;
}

/** null when the document says nothing; then the last text stays. */
export async function refreshHomelandMetrics() {
  const response = await fetch(`${address()}?t=${Date.now()}`);
  if (!response.ok) return null;
  const { totalFocusMinutes, fractionDigits }: LandingMetrics = await response.json();
  if (typeof totalFocusMinutes !== 'number') return null;
  text = formatMinutes(totalFocusMinutes, fractionDigits);
  await setString(STORAGE_KEYS.landingMetricsMinutes, text);
  return text;
}

function formatMinutes(minutes: number, wanted?: number) {
  const known = typeof wanted === 'number' ? wanted : Number.isInteger(minutes) ? 0 : 1;
  const digits = Math.min(6, Math.max(0, Math.floor(known)));
  return new Intl.NumberFormat('en-US', {
    minimumFractionDigits: digits,
    maximumFractionDigits: digits,
  })
    .format(minutes)
    .replaceAll('，', ',');
}
