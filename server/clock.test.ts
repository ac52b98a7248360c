/*
 * Reads three days in steps of seven minutes, 618 moments a zone, through one `clocksOf` reader,
 * and compares each with `localTime`.
 */
import { clocksOf, DAY, localTime, MINUTE } from './clock';

test.each([
  ['Asia/Shanghai', '2026-03-28'],
  ['Europe/Berlin', '2026-03-28'],
  ['America/New_York', '2026-10-31'],
  ['Australia/Lord_Howe', '2026-04-04'], // its clocks change by half an hour
])('thousands of moments are read as one is: %s', (zone, from) => {
  const clocks = clocksOf(zone);
  const start = Date.parse(`${from}T00:00:59.999Z`);
  for (let time = start; time < start + 3 * DAY; time += 7 * MINUTE) {
    const { day, inDay } = clocks(time);
    // `inDay` is milliseconds since midnight, so as a UTC date it shows the time of day.
    const shown = new Date(inDay).toISOString().slice(11, 19);
    expect(`${day} ${shown}`).toBe(localTime(time, zone));
  }
});
