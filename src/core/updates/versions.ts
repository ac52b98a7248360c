/** 1 when the first is higher, -1 when it is lower, else 0. "1.2" equals "1.2.0". */
export function compareVersions(first: string, second: string) {
  const [a, b] = [partsOf(first), partsOf(second)];
  for (let at = 0; at < Math.max(a.length, b.length); at++) {
    const difference = (a[at] ?? 0) - (b[at] ?? 0);
    if (difference) return Math.sign(difference);
  }
  return 0;
}

export const isVersionLessThan = (first: string, second: string) =>
  compareVersions(first, second) < 0;

/** "0-beta" counts as 0. */
const partsOf = (version: string) =>
  version
    .trim()
    .split('.')
    .map((part) => Number(part.match(/^\d+/)?.[0] ?? 0));
