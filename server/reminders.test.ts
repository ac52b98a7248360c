/*
 * Walks people with phones through a plan's life and checks which reminder texts reach them. The
 * clock stands still unless a test moves it, so every due time can be worked out from 10:00 on the
 * Monday. withPhone signs a person in, ties a device token to the session and gives back helpers
 * to make plans and to fetch news. remindOfPlans remembers when it last looked, and that memory
 * outlives a test, so it is set back before each one.
 */
import type { PlanLog, PlanRule } from '@/core/api/plans';
import type { PushNotification } from '@/core/api/push';
import { DAY, HOUR, MINUTE, now, setClock } from './clock';
import { remindOfPlans } from './reminders';
import { call, person } from './testing/person';

// A Monday, 10:00 in Shanghai; time passes only where a test says so.
const monday = Date.parse('2026-03-02T02:00:00Z');
jest.spyOn(Date, 'now').mockReturnValue(monday);
beforeEach(() => {
  setClock(monday - 400 * DAY); // each test begins anew
  // A look more than a day before the last one is taken as a new beginning: it stores its time and
  // tells nothing. Without this jump a test that ended at 10:30 would leave that time stored. The
  // look at 10:00 would then return early, as for a small correction of the clock, and a plan for
  // 10:30 would count as told.
  remindOfPlans();
  setClock(monday);
  // This stores 10:00 as the last look, so the tests' reminders are those due after 10:00.
  remindOfPlans();
});

async function withPhone() {
  const who = await person();
  const deviceToken = crypto.randomUUID();
  // Reminders go to sessions that have a push token and push enabled, so both must be set before a
  // plan can be heard of.
  await who.asks('/jpush/bind_umeng', { deviceToken, pushEnabled: true });
  // A plan needs an existing companion: the query behind the reminders joins it, and drops a rule
  // that has none.
  const { data } = await who.asks<{ data: { id: number }[] }>('/zorbel/soul/list');
  let after = 0;
  return {
    ...who,
    deviceToken,
    // Due half an hour after the tests begin and repeating unless told otherwise; what is in
    // `more` comes last and so replaces these values.
    plans: (more: object = {}) =>
      who.asks<PlanRule>('/zorbel/plan/rule/create', {
        type: 2,
        soulId: data[0]!.id,
        remindSubject: 'Tea',
        date: '2026-03-02',
        time: '10:30:00',
        repeatingPattern: 1,
        ...more,
      }),
    /** What the phone finds, told once. */
    async hears() {
      const body = { deviceToken, after };
      const found = (await call<PushNotification[]>('/jpush/notifications', { body })).data;
      // The next request asks for what came after the last id seen. This needs the list to come in
      // rising order of ids; an empty answer leaves the mark where it was.
      after = found.at(-1)?.id ?? after;
      return found.map(({ text }) => text);
    },
  };
}

/**
 * Moves on from where the clock stands, so steps add up: 29 minutes and then one more make 10:30.
 */
const passes = (ms: number) => setClock(now() + ms);

test('a reminder comes at its time, once a day, also when nobody looked for hours', async () => {
  const who = await withPhone();
  await who.plans();
  // Due at 08:00, before the look at 10:00, and not repeated, so it must stay silent now and also
  // when 08:00 comes round the next day.
  await who.plans({ remindSubject: 'Yesterday’s', time: '08:00', repeatingPattern: 0 });
  passes(29 * MINUTE);
  expect(await who.hears()).toEqual([]);
  passes(MINUTE);
  // The first look at 10:30 tells of the tea, as a due time equal to the present counts. A second
  // look starts from 10:30 and leaves out what was due at that very minute.
  remindOfPlans();
  remindOfPlans();
  expect(await who.hears()).toEqual(['Tea']);
  expect(await who.hears()).toEqual([]);

  // The clock goes from 10:30 back to 10:25, then on to 10:35. A look at 10:25 would keep 10:30 as
  // the last one, so the same 10:30 doesn't fall due again.
  setClock(now() - 5 * MINUTE); // put right by the network
  passes(10 * MINUTE);
  expect(await who.hears()).toEqual([]);

  // From 10:35 this leads to 08:35 on Tuesday, past the hour of the plan that isn't repeated but
  // before tea.
  passes(DAY - 2 * HOUR);
  expect(await who.hears()).toEqual([]);
  // Now it is 14:35. The tea of 10:30 is four hours late, which is still within the twelve hours
  // that a look reaches back.
  passes(6 * HOUR);
  expect(await who.hears()).toEqual(['Tea']);
});

test('nobody goes without reminders because somebody else planned for an hour that no clock has', async () => {
  const who = await withPhone();
  await who.plans();
  const other = await withPhone();
  // One look goes through the rules of all people in one transaction, so a time that can't be
  // worked out must be turned away when the plan is made, not when it falls due.
  await expect(other.plans({ time: '25:00' })).rejects.toThrow('400');
  passes(30 * MINUTE);
  expect(await who.hears()).toEqual(['Tea']);
});

test('what is done, deleted or put off reminds no more', async () => {
  const who = await withPhone();
  const done = await who.plans({ type: 1, remindSubject: 'Done' });
  const deleted = await who.plans({ remindSubject: 'Deleted' });
  const later = await who.plans({ remindSubject: 'Later' });
  const list = await who.asks<PlanLog[]>('/zorbel/plan/list', { date: '2026-03-02', days: 1 });
  // Completing a plan takes the id of its log for that day, not that of the rule, and the day's
  // list is where the two are found together.
  const { id } = list.find(({ ruleId }) => ruleId === done.id)!;
  await who.asks('/zorbel/plan/completeUserDefinedTask', { id });
  await who.asks('/zorbel/plan/rule/delete', { id: deleted.id });
  await who.asks('/zorbel/plan/rule/update', { ...later, time: '11:00:00' });
  // At 10:30 each of the three is silent for its own reason: the day's log has result 0, the rule
  // is marked as deleted, or the new time of 11:00 hasn't come.
  passes(30 * MINUTE);
  expect(await who.hears()).toEqual([]);
  passes(30 * MINUTE);
  expect(await who.hears()).toEqual(['Later']);
});

test('only a phone that wants it is reminded, and nobody reads what is another’s', async () => {
  const [ada, bob] = [await withPhone(), await withPhone()];
  await ada.plans();
  await bob.plans({ remindSubject: 'Bob’s' });
  // With push_enabled at 0 the session drops out of the query, so no reminder is made for Bob at
  // all.
  await bob.asks('/jpush/presence', { state: 'inactive', pushEnabled: false });
  passes(30 * MINUTE);
  remindOfPlans();
  expect(await bob.hears()).toEqual([]);
  // Ada's reminder was delivered at 10:30 but not fetched yet, so her mark is still 0. That
  // nothing comes now is due to the token having passed to Bob's session, not to her having read
  // it.
  await bob.asks('/jpush/bind_umeng', { deviceToken: ada.deviceToken, pushEnabled: true });
  expect(await ada.hears()).toEqual([]);
});
