let ahead = 0;
let end = Number.POSITIVE_INFINITY;

/** The server's only clock, in epoch ms. Journeys move it together with the browser's. */
export const now = () => Math.min(Date.now() + ahead, end);

const sleepers = new Set<() => void>();

/** From there it runs on, perhaps for a while only. */
export function setClock(time: number, runsFor = Number.POSITIVE_INFINITY) {
  ahead = time - Date.now();
  end = time + runsFor;
  for (const wake of [...sleepers]) wake();
}

/** Sleeps on this clock, so a jump can end it; so does the signal. */
export const sleepUntil = (time: number, signal?: AbortSignal) =>
  new Promise<void>((resolve) => {
    let timer: NodeJS.Timeout | undefined;
    const wake = () => {
      clearTimeout(timer);
      const left = time - now();
      if (left > 0 && !signal?.aborted) {
        // A longer one would overflow the timer and fire at once.
        timer = setTimeout(wake, Math.min(Math.max(left, 5), DAY));
        return;
      }
      sleepers.delete(wake);
      signal?.removeEventListener('abort', wake);
      resolve();
    };
    sleepers.add(wake);
    signal?.addEventListener('abort', wake);
    wake();
  });

/** Answers nothing when the time is over first. */
export async function within<Result>(work: Promise<Result>, time: number) {
  const done = new AbortController();
  work.catch(() => {}); // whoever stops waiting no longer hears of its failure
  try {
    return await Promise.race([work, sleepUntil(time, done.signal).then(() => undefined)]);
  } finally {
    done.abort();
  }
}

export const SECOND = 1000;
export const MINUTE = 60 * SECOND;
export const HOUR = 60 * MINUTE;
export const DAY = 24 * HOUR;

const formats = new Map<string, Intl.DateTimeFormat>();

function formatIn(zone: string) {
  let format = formats.get(zone);
  if (!format) {
    // Swedish writes times as "2026-01-31 09:05:00".
    format = new Intl.DateTimeFormat('sv-SE', {
      timeZone: zone,
      dateStyle: 'short',
      timeStyle: 'medium',
    });
    formats.set(zone, format);
  }
  return format;
}

export const serverZone = Intl.DateTimeFormat().resolvedOptions().timeZone;

export function isZone(name: string) {
  try {
    return name !== '' && Boolean(formatIn(name));
  } catch {
    return false;
  }
}

let told = { time: 0, zone: '', text: '' };

/** "2026-01-31 09:05:00" as the clocks of that zone show it. */
export function localTime(time: number, zone: string) {
  // Lists are full of rows that were written at one moment.
  if (time !== told.time || zone !== told.zone) {
    told = { time, zone, text: formatIn(zone).format(time) };
  }
  return told.text;
}
/** "2026-01-31" */
export const dayOf = (time: number, zone: string) => localTime(time, zone).slice(0, 10);

/**
 * The day and the time since its midnight, for thousands of moments: the zone is asked twice a day
 * and not for each of them, unless the clocks change on it.
 */
export function clocksOf(zone: string) {
  const offsets = new Map<number, number | null>();
  const names = new Map<number, string>();
  const offsetAt = (time: number) =>
    Date.parse(`${localTime(time, zone).replace(' ', 'T')}Z`) - time;
  const offsetOn = (day: number) => {
    const first = offsetAt(day * DAY);
    return first === offsetAt((day + 1) * DAY) ? first : null;
  };
  return (time: number) => {
    const utcDay = Math.floor(time / DAY);
    if (!offsets.has(utcDay)) offsets.set(utcDay, offsetOn(utcDay));
    const shown = time + (offsets.get(utcDay) ?? offsetAt(time - (time % SECOND)));
    const day = Math.floor(shown / DAY);
    if (!names.has(day)) names.set(day, iso(day * DAY).slice(0, 10));
    return { day: names.get(day)!, inDay: shown - day * DAY };
  };
}

export const iso = (time: number) => new Date(time).toISOString();

/** Days are counted as texts, so that no change of the clocks can make one too short. */
export const addDays = (day: string, days: number) =>
  iso(Date.parse(`${day}T00:00Z`) + days * DAY).slice(0, 10);

/** The moment at which the zone's clocks show this time; the first one when they do so twice. */
export function timeAt(day: string, time: string, zone: string) {
  const wanted = Date.parse(`${day}T${time}Z`);
  const offsetAt = (moment: number) =>
    Date.parse(`${localTime(moment, zone).replace(' ', 'T')}Z`) - moment;
  const early = wanted - offsetAt(wanted - DAY);
  const late = wanted - offsetAt(wanted + DAY);
  const shows = (moment: number) => moment + offsetAt(moment) === wanted;
  return [Math.min(early, late), Math.max(early, late)].find(shows) ?? early;
}

export const startOfDay = (day: string, zone: string) => timeAt(day, '00:00:00', zone);
