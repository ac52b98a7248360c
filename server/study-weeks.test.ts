/*
 * Plays whole challenge weeks in several time zones, some with a change of clocks, and checks the
 * deposit in the ledger. For each pairing of a zone and a habit, a person earns the deposit, joins
 * twice, studies through seven evenings and nights and then leaves twice. The expected outcome
 * comes from a separate count, minute by minute, on a wall clock. Random choices come from one
 * seeded generator shared by all cases, so the same seed in the same order replays the same weeks.
 */
import { addDays, MINUTE, setClock, timeAt } from './clock';
import { all } from './store';
import { call, person } from './testing/person';
import { expectSoundStore } from './testing/sound';

/** SEED=… plays other weeks. */
let state = Number(process.env.SEED ?? 7);
function chance() {
  // Math.imul keeps the product exact in 32 bits, and the mask leaves 31 of them, so the result is
  // at least 0 and below 1.
  state = (Math.imul(state, 1_103_515_245) + 12_345) & 0x7fffffff;
  return state / 0x80000000;
}
const one = <T>(list: readonly T[]): T => list[Math.floor(chance() * list.length)]!;

jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-02T02:00:00Z'));

/** Mondays of ordinary weeks, and of some in which the clocks change. */
const weeks = [
  ['Asia/Shanghai', '2026-03-16'],
  ['Asia/Kathmandu', '2026-05-04'],
  ['America/New_York', '2026-03-02'],
  ['America/New_York', '2026-10-26'],
  ['Europe/Berlin', '2026-03-23'],
  ['Europe/Berlin', '2026-10-19'],
  ['Australia/Lord_Howe', '2026-03-30'],
] as const;

/** The study day of a moment, read from a clock on the wall. */
function dayOnTheWall(time: number, zone: string) {
  // The Swedish format reads like 2026-03-16 03:59:00, so fixed slices give the day and the hour.
  const wall = new Date(time).toLocaleString('sv-SE', { timeZone: zone });
  return Number(wall.slice(11, 13)) < 4 ? addDays(wall.slice(0, 10), -1) : wall.slice(0, 10);
}

/**
 * Nine nights, many of which cross four o'clock: 60 minutes from 03:30 give 30 to each of two
 * study days.
 */
const anyNight = ['03:00', '03:30', '03:50'].flatMap((time) =>
  [25, 30, 60].map((minutes) => ({ time, minutes })),
);
/** How people study: in the evening, and again in a night that belongs to two days. */
const habits = {
  'an hour each evening': { evenings: [60], nights: anyNight },
  'more or less': { evenings: [60, 60, 60, 60, 35, 59], nights: anyNight },
  'the last minute before four': { evenings: [59], nights: [{ time: '03:59', minutes: 1 }] },
};
type Habit = keyof typeof habits;

const sessionsOf = (monday: string, zone: string, { evenings, nights }: (typeof habits)[Habit]) =>
  Array.from({ length: 7 }, (_, i) => addDays(monday, i)).flatMap((day) => {
    // The night lies on the next date but, until four, still belongs to this study day.
    const { time, minutes } = one(nights);
    return [
      { start: timeAt(day, '20:00:00', zone), minutes: one(evenings) },
      { start: timeAt(addDays(day, 1), `${time}:00`, zone), minutes },
    ];
  });

const lives = (Object.keys(habits) as Habit[]).flatMap((habit) =>
  weeks.map(([zone, monday]) => [zone, monday, habit] as const),
);

test.each(lives)(
  'in %s from %s, with %s, a deposit is taken once, and comes back once after seven full days',
  async (zone, monday, habit) => {
    // The Friday before, so that the next Monday is the start of the week under test.
    setClock(timeAt(addDays(monday, -3), '08:00:00', zone));
    const account = `${crypto.randomUUID()}@example.com`;
    const who = await person(account);
    const movesTo = (timezone: string) =>
      call('/test/sign-in', { body: { account, timezone, locale: 'en' } });
    await movesTo(zone);
    const [soul] = (await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list')).data;
    const looksIn = () => who.asks('/zorbel/study-room/my', undefined, 'GET');
    const focuses = async ({ start, minutes }: { start: number; minutes: number }) => {
      setClock(start - 5 * MINUTE);
      await looksIn(); // whoever looks in early must not end a day early
      setClock(start);
      const task = { soulId: soul!.id, target: 'Read', duration: minutes, timerMode: '2' };
      const { id } = await who.asks<{ id: number }>('/zorbel/task/create', task);
      // Looking in halfway settles days while a session is still running and untold.
      setClock(start + (minutes * MINUTE) / 2);
      await looksIn();
      setClock(start + minutes * MINUTE);
      // The limit is drawn anew on each round: 0 is below both, and 1 is below 2 only. The end is
      // thus told once or twice, and a repeat must change nothing.
      for (let told = 0; told < one([1, 2]); told++) {
        await who.asks('/zorbel/task/update', { id, result: 0 });
      }
    };
    // Earns the deposit, and counts for no day because the challenge hasn't begun.
    await focuses({ start: timeAt(addDays(monday, -3), '09:00:00', zone), minutes: 125 });
    const joins = () => who.asks('/zorbel/study-room/join', { roomNo: 201, soulId: soul!.id });
    expect(await joins()).toEqual(await joins());

    const minutesOn = new Map<string, number>();
    for (const session of sessionsOf(monday, zone, habits[habit])) {
      await focuses(session);
      for (let minute = 0; minute < session.minutes; minute++) {
        const day = dayOnTheWall(session.start + minute * MINUTE, zone);
        minutesOn.set(day, (minutesOn.get(day) ?? 0) + 1);
      }
      // A journey changes the person's zone, while the expected days stay on the zone of the seat.
      if (chance() < 0.1) await movesTo(one(weeks)[0]);
    }
    const kept = Array.from({ length: 7 }, (_, i) => minutesOn.get(addDays(monday, i)) ?? 0).every(
      (minutes) => minutes >= 60,
    );

    // Half an hour after the seventh study day has ended, so leaving settles it first.
    setClock(timeAt(addDays(monday, 7), '04:30:00', zone));
    await who.asks('/zorbel/study-room/leave');
    await who.asks('/zorbel/study-room/leave');
    const moved = all<{ amount: number }>(
      "select amount from ledger where user_id = ? and reason like 'seat%' order by rowid",
      who.id,
    );
    // A second join or refund would add a row here; a week with one short day shows the deposit
    // going out only.
    expect(moved.map(({ amount }) => amount)).toEqual(kept ? [-20, 20] : [-20]);
    expectSoundStore();
  },
);
