/*
 * Plays a long random life of three signed-in devices against the server and checks the whole
 * store after each step. The calls table builds a body from what the database holds at that
 * moment; the loop then sends it on time, late, twice at once or while writes are failing. One
 * seeded generator makes the choices, so a draw added or removed anywhere changes what follows. At
 * the end, counts make sure that the life touched the cases that matter.
 */
import Database from 'libsql';
import { DAY, dayOf, HOUR, MINUTE, now, SECOND, setClock } from './clock';
import { all } from './store';
import { runningTask } from './tasks';
import { person } from './testing/person';
import { expectSoundStore } from './testing/sound';

/** SEED=… plays another life; DAYS makes it longer. */
const seed = Number(process.env.SEED ?? 7);
/**
 * The number of rounds in the loop; a round may send its call several times.
 */
const steps = Number(process.env.STEPS ?? 1500);

/**
 * Shared by every draw, including those in the failing writes.
 */
let state = seed;
function chance() {
  state = (state + 0x6d2b79f5) | 0;
  let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
  mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
  return ((mixed ^ (mixed >>> 14)) >>> 0) / 4_294_967_296;
}
/**
 * From 0 to count - 1, since chance stays below 1.
 */
const upTo = (count: number) => Math.floor(chance() * count);
/**
 * The list must not be empty, so the id pickers below add an id of their own that stands for
 * nothing.
 */
const one = <T>(list: readonly T[]): T => list[upTo(list.length)]!;

// The system clock stands still; the loop moves time on through setClock.
jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-02T02:00:00Z'));
jest.spyOn(console, 'error').mockImplementation();

/** The server dies at any of its writes: what it had begun is undone. */
let dying = false;
/**
 * Prepared statements share this prototype, so a spy on it also catches the store's statements.
 * The database in memory serves just to reach it.
 */
const statement = Object.getPrototypeOf(new Database(':memory:').prepare('select 1'));
const write = statement.run;
jest.spyOn(statement, 'run').mockImplementation(function (this: unknown, ...values: unknown[]) {
  // Before the write nothing has happened yet; after it, below, the row is changed but the caller
  // sees a failure. A single write gets through both with 0.7 × 0.7, about one time in two. While
  // nothing is dying, no number is drawn.
  if (dying && chance() < 0.3) throw new Error('killed');
  const result = write.apply(this, values);
  if (dying && chance() < 0.3) throw new Error('killed');
  return result;
});

/** Mostly what the person has, now and then what belongs to somebody else or to nobody. */
const idOf = (table: string, userId: number) => {
  // Tasks are picked whether deleted or not; elsewhere one's own rows must be living.
  const living = table === 'task' ? '' : 'and deleted_at is null';
  const mine = all<{ id: number }>(`select id from ${table} where user_id = ? ${living}`, userId);
  const others = all<{ id: number }>(`select id from ${table}`);
  // others holds the rows of all people, deleted ones too, and also serves when the person has
  // none yet.
  return one(chance() < 0.95 && mine.length ? mine : [...others, { id: 999_999 }]).id;
};
/**
 * 0 is one choice among the rest: with three plan logs it comes up one time in four.
 */
const planOf = (userId: number) =>
  one([
    ...all<{ id: number }>(
      `select plan_log.id from plan_log join plan_rule on plan_rule.id = rule_id
         where user_id = ? and deleted_at is null`,
      userId,
    ),
    { id: 0 },
  ]).id;

/**
 * A value listed twice is twice as likely: type 0 comes up in half of the rules.
 */
const rule = (user: number) => ({
  type: one([0, 0, 1, 2]),
  soulId: idOf('soul', user),
  targetId: idOf('target', user),
  time: '09:00',
  date: one(['2026-02-25', '2026-03-02', '2026-03-05']),
  repeatingPattern: upTo(5),
  dayOfWeek: one(['', '1,3,5', '2']),
  progressMode: one([undefined, 'quantity']),
  targetValue: one([undefined, 3]),
});

const calls: Record<string, (user: number) => object> = {
  '/zorbel/task/create': (user) => ({
    soulId: idOf('soul', user),
    target: one(['Read', 'Write']),
    targetId: idOf('target', user),
    planLogId: planOf(user),
    duration: one([5, 25, 90]),
    timerMode: one(['1', '2']),
    startedAtMs: one([undefined, now() - upTo(HOUR)]),
  }),
  '/zorbel/task/restState': (user) => ({
    id: idOf('task', user),
    action: one(['start', 'end']),
    seconds: one([300, 0, -100, -900]),
  }),
  '/zorbel/task/update': (user) => ({
    id: chance() < 0.7 ? (runningTask(user)?.id ?? 0) : idOf('task', user),
    result: upTo(2),
    actualDurationSecond: one([undefined, upTo(7200)]),
    lastChat: one(['0', 'Well done']),
  }),
  '/zorbel/task/delete': (user) => ({ id: idOf('task', user) }),
  '/zorbel/task/review': (user) => ({ id: idOf('task', user), reviewNote: one([null, 'Good']) }),
  '/zorbel/soul/create': () => ({ nickname: 'Mo' }),
  '/zorbel/soul/delete': (user) => ({ id: idOf('soul', user) }),
  '/zorbel/target/create': () => ({ target: 'Read' }),
  '/zorbel/target/delete': (user) => ({ id: idOf('target', user) }),
  '/zorbel/plan/rule/create': rule,
  '/zorbel/plan/rule/update': (user) => ({ ...rule(user), id: idOf('plan_rule', user) }),
  '/zorbel/plan/rule/delete': (user) => ({ id: idOf('plan_rule', user) }),
  '/zorbel/plan/list': () => ({ date: one(['2026-03-01', '2026-03-08']), days: 7 }),
  '/zorbel/study-room/join': (user) => ({ roomNo: one([101, 102]), soulId: idOf('soul', user) }),
  '/zorbel/study-room/leave': () => ({}),
  '/zorbel/rebateMode/session': (user) => ({
    soulId: idOf('soul', user),
    modeState: one(['locked', 'locked', 'idle', 'unlock']),
    resetHistory: chance() < 0.2,
  }),
  '/zorbel/rebateMode/exitIntent': (user) => ({ soulId: idOf('soul', user) }),
  '/zorbel/rebateMode/abandon': (user) => ({ soulId: idOf('soul', user) }),
  '/zorbel/poke/diary/add': (user) => ({ soulId: idOf('soul', user), text: one(['Hi', 'Bye']) }),
  '/zorbel/poke/diary/v2/generate': (user) => ({
    soulId: idOf('soul', user),
    date: dayOf(now() - upTo(3) * DAY, 'Asia/Shanghai'),
  }),
  '/zorbel/plan/completeUserDefinedTask': (user) => ({ id: planOf(user) }),
  '/zorbel/plan/progress/record': (user) => ({
    id: planOf(user),
    deltaValue: one([1, 1, 2, -1, -5]),
    idempotencyKey: String(upTo(50)),
  }),
};
/**
 * Four calls in ten come from here, half of them updates, so that tasks also get finished and not
 * just begun.
 */
const often = [
  '/zorbel/task/create',
  '/zorbel/task/create',
  '/zorbel/task/update',
  '/zorbel/task/update',
  '/zorbel/task/update',
  '/zorbel/task/delete',
];

test(`the books are right after every call of a bad life (SEED=${seed})`, async () => {
  const people = await Promise.all([
    person('ada', 'phone-1'),
    person('ada', 'phone-2'),
    person('bo', 'phone-3'),
  ]);
  const late: (() => Promise<unknown>)[] = [];

  for (let step = 0; step < steps; step++) {
    // No step goes back in time. A whole day passes in about one round of sixty, some 25 times in
    // 1500.
    setClock(now() + one([0, 3 * SECOND, MINUTE, 25 * MINUTE, 2 * HOUR, chance() < 0.1 ? DAY : 0]));
    const who = one(people);
    const path = chance() < 0.4 ? one(often) : one(Object.keys(calls));
    const body = calls[path]!(who.id);
    // The body is made once, so a repeat or a late call carries the ids and times of the moment it
    // was built, even if those rows are gone by then.
    const send = () => who.tries(path, body);

    if (chance() < 0.1) late.push(send);
    else await send();
    // Two equal calls at once, on top of the one sent or put off above.
    if (chance() < 0.2) await Promise.all([send(), send()]);
    // Taken from any place in the list, so late calls also overtake each other.
    if (late.length && chance() < 0.1) await late.splice(upTo(late.length), 1)[0]!();
    if (chance() < 0.2) {
      dying = true;
      // The same call fails halfway and is then repeated with writes working again, as an app
      // would do after a lost answer.
      await send();
      dying = false;
      await send();
    }
    await new Promise(setImmediate); // the server's jobs have their turn
    // Runs after every round, so a broken rule shows up in the round that broke it.
    expectSoundStore();
  }
  // A life in which nothing happened would prove nothing.
  const count = (query: string) => all(`select 1 from ${query}`).length;
  // Grows with the number of rounds: at 1500, more than 30 tasks with result 0 and more than 10
  // repaired ones. The last three need just one row each.
  expect(count('task where result = 0')).toBeGreaterThan(steps / 50);
  expect(count('task where repaired_at is not null')).toBeGreaterThan(steps / 150);
  expect(count("ledger where reason = 'handover'")).toBeGreaterThan(0);
  expect(count("plan_step where source = 'focus'")).toBeGreaterThan(0);
  expect(count("diary where paid = 'paid'")).toBeGreaterThan(0);
}, 60_000);
