/*
 * Checks that a refused call gives the right code and leaves what the server keeps as it was. Two
 * people are set up once, each with a companion, a target, a rule, a plan, an ended session and an
 * open one. Then calls that must fail are made, and a dump from before is compared with one from
 * after. The tests share these rows and rely on running from top to bottom: the open session has
 * to last until the repair test ends it.
 */
import { call, person } from './testing/person';

type Person = Awaited<ReturnType<typeof person>>;
type Rows = Record<string, Record<string, unknown>[]>;

/** All that the server keeps, less what a refusal may count. */
async function everything() {
  const { data } = await call<Rows>('/test/dump', { method: 'GET' });
  // These two fields may change even when a call is refused, so they would spoil the comparison.
  for (const session of data.session!) delete session.seen_at;
  for (const code of data.code!) delete code.tries;
  return data;
}

let me: Person;
let other: Person;
let mine: Record<'soul' | 'target' | 'rule' | 'plan' | 'task' | 'success', number>;
let theirs: typeof mine;

/**
 * Makes one of each thing through the same calls the app uses and returns their ids, so that a
 * test can name them as its own or as somebody else's.
 */
async function hasEverything(who: Person) {
  const { data } = await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list');
  const soul = data[0]!.id;
  const id = async (path: string, body: object) => (await who.asks<{ id: number }>(path, body)).id;
  const target = await id('/zorbel/target/create', { target: 'Read' });
  const day = { soulId: soul, time: '09:00', date: '2026-03-02', repeatingPattern: 0 };
  const rule = await id('/zorbel/plan/rule/create', { ...day, type: 1, targetId: target });
  // The rule isn't a plan itself: its plan is found by listing the one day on which the rule was
  // set.
  const [plan] = await who.asks<{ id: number }[]>('/zorbel/plan/list', { date: day.date, days: 1 });
  const session = { soulId: soul, target: 'Read', duration: 50, timerMode: '1' };
  // This session has to be ended before the next one is created, because a second open session is
  // refused with 409. The next one stays open on purpose.
  const success = await id('/zorbel/task/create', session);
  await who.asks('/zorbel/task/update', { id: success, result: 0, actualDurationSecond: 60 });
  const task = await id('/zorbel/task/create', session);
  return { soul, target, rule, plan: plan!.id, task, success };
}

beforeAll(async () => {
  [me, other] = [await person(), await person()];
  [mine, theirs] = [await hasEverything(me), await hasEverything(other)];
});

/**
 * Takes a function rather than a promise, so that the call begins only after the first dump is
 * complete. A promise would already be under way, and its changes could slip into both dumps
 * unnoticed.
 */
const refusesAndKeepsAll = async (
  code: number,
  ask: () => Promise<{ code: number; msg: string }>,
) => {
  const before = await everything();
  const answer = await ask();
  // The message may be any text but must have at least one sign, as the app shows it to the
  // person.
  expect(answer).toMatchObject({ code, msg: expect.stringMatching(/./) });
  expect(await everything()).toEqual(before);
};

// The token of 5000 signs checks that an oversized one meets the same refusal as a short unknown
// one, not an error of its own.
test.each(['', 'made-up', 'x'.repeat(5000)])(
  'a token that was never given opens nothing',
  (token) =>
    refusesAndKeepsAll(20002, () =>
      call('/zorbel/target/create', { token, body: { target: 'Read' } }),
    ),
);

// Each body is built from a set of ids, so the same row can ask once for the other person's thing
// and once for a thing that nobody has.
test.each<[string, string, (of: typeof mine) => object]>([
  ['a companion', '/zorbel/soul/update', ({ soul }) => ({ id: soul, nickname: 'Mo' })],
  ['a companion to delete', '/zorbel/soul/delete', ({ soul }) => ({ id: soul })],
  [
    'a companion to talk to',
    '/zorbel/poke',
    ({ soul }) => ({ soulId: soul, interactionType: 100 }),
  ],
  ['a task', '/zorbel/target/update', ({ target }) => ({ id: target, target: 'Mine' })],
  ['a task to delete', '/zorbel/target/delete', ({ target }) => ({ id: target })],
  ['a rule', '/zorbel/plan/rule', ({ rule }) => ({ id: rule })],
  ['a rule to delete', '/zorbel/plan/rule/delete', ({ rule }) => ({ id: rule })],
  ['a plan', '/zorbel/plan/completeUserDefinedTask', ({ plan }) => ({ id: plan })],
  ['a session to end', '/zorbel/task/update', ({ task }) => ({ id: task, result: 0 })],
  ['a session to review', '/zorbel/task/review', ({ task }) => ({ id: task, reviewNote: 'Hi' })],
  ['a session to repair', '/zorbel/task/delete', ({ task }) => ({ id: task })],
])("%s of somebody else's looks like one that isn't there", async (_, path, body) => {
  // No row has the id 0. Both calls must give 404: a different code for the other person's things
  // would tell that they exist.
  const nobodys = { soul: 0, target: 0, rule: 0, plan: 0, task: 0, success: 0 };
  await refusesAndKeepsAll(404, () => me.tries(path, body(theirs)));
  await refusesAndKeepsAll(404, () => me.tries(path, body(nobodys)));
});

// The bodies are functions because this table is built when the file loads, while the ids in mine
// are filled in later, by beforeAll.
test.each<[string, number, string, () => object]>([
  ['a body that is a list', 400, '/zorbel/target/create', () => []],
  ['a name that is a number', 400, '/zorbel/target/create', () => ({ target: 7 })],
  ['a day written otherwise', 400, '/zorbel/plan/list', () => ({ date: '2026-3-2', days: 7 })],
  ['a day that is none', 400, '/zorbel/plan/list', () => ({ date: '2026-02-30', days: 7 })],
  ['the end of time', 400, '/zorbel/plan/list', () => ({ date: '9999-12-01', days: 31 })],
  [
    'material of nobody',
    404,
    '/zorbel/soul/cloneVoicePreview',
    () => ({ name: 'Mo', resourceId: 9 }),
  ],
  ['a body of two megabytes', 413, '/zorbel/target/create', () => ({ target: 'x'.repeat(2e6) })],
  [
    'a second session',
    409,
    '/zorbel/task/create',
    () => {
      // The session left open by hasEverything is what makes this one the second.
      return { soulId: mine.soul, target: 'Write', duration: 5, timerMode: '1' };
    },
  ],
  ['a repair of a success', 400, '/zorbel/task/delete', () => ({ id: mine.success })],
  ['a number of somebody on the moon', 400, '/user/sendSms', () => ({ mobile: '+86 13800000000' })],
  [
    'a code that nobody sent',
    400,
    '/user/loginByEmail',
    () => ({ email: 'a@b.cd', code: '123456' }),
  ],
  ['a call that does not exist', 404, '/zorbel/none', () => ({})],
])('%s is refused with %i', (_, code, path, body) =>
  refusesAndKeepsAll(code, () => me.tries(path, body())),
);

test('a repair beyond the balance is refused', async () => {
  // A repair needs a session that failed, so the open one is ended with result 1 first. This
  // happens outside the comparison, since it does change what is kept.
  await me.asks('/zorbel/task/update', { id: mine.task, result: 1, actualDurationSecond: 60 });
  await refusesAndKeepsAll(402, () => me.tries('/zorbel/task/delete', { id: mine.task }));
});

test('the refusal speaks the language of the request, else that of the person', async () => {
  const refused = async (more: object) =>
    (await me.tries('/zorbel/plan/rule', { id: 0, ...more })).msg;
  // The id 0 gives a 404 whose message exists in both languages. Without a language in the request
  // the person's own decides, here Chinese; "fr" doesn't start with "zh", so Refusal falls back to
  // English.
  expect(await refused({})).toBe('内容不存在');
  expect(await refused({ language: 'fr' })).toBe('This does not exist');
});
