import { HOUR, now } from './clock';

/** Counts what is tried within an hour, for each place or person on its own. */
export function perHour(most: number) {
  const counts = new Map<string, number>();
  let since = 0;
  const current = () => {
    if (now() - since >= HOUR) {
      counts.clear();
      since = now();
    }
    return counts;
  };
  return {
    isReached: (who: string) => (current().get(who) ?? 0) >= most,
    count: (who: string) => void current().set(who, (current().get(who) ?? 0) + 1),
  };
}
