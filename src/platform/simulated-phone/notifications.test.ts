/*
 * Plays notifications through a whole simulated phone with a faked server: fetching, tapping,
 * withdrawing and refusing them. The server gives the same list to every question, so the phone
 * itself has to drop what it already knows.
 */
import { createSimulatedPhone } from './simulated-phone';

const tea = { id: 3, title: 'Zorbel', text: 'Tea', picture: '', at: 0 };
const plan = { ...tea, key: 'plan_reminder_42', type: 'plan_reminder' };

function phoneWith(...waiting: object[]) {
  // Keeps the body of each question, to show from which id on the phone asked.
  const asked: { deviceToken: string; after: number }[] = [];
  const phone = createSimulatedPhone({
    async request(_, init) {
      asked.push(JSON.parse(init!.body!));
      return { ok: true, json: async () => ({ data: waiting }) };
    },
  });
  return { phone, asked };
}

test('a notification lies there once, and the app learns which one was tapped', async () => {
  const { phone, asked } = phoneWith(plan);
  await Promise.all([phone.notifications.fetch(), phone.notifications.fetch()]);
  await phone.notifications.fetch();
  expect(phone.notifications.shown()).toEqual([plan]);
  // The first two ask together, before either answer has set the last id, so both send 0. The
  // slower answer then finds that 3 is no longer newer than 3 and adds nothing; the third question
  // sends 3.
  expect(asked.map(({ after }) => after)).toEqual([0, 0, 3]);

  phone.notifications.take(plan);
  expect(phone.notifications.shown()).toEqual([]);
  expect(await phone.hand.call('PushModule', 'consumePendingPlanReminderOpen')).toBe(true);
  expect(await phone.hand.call('PushModule', 'consumeOpenedNotification')).toMatchObject({
    payload: { type: 'plan_reminder', message_id: '3' },
  });
});

test('a changed plan takes its old notification away, and whoever refused them sees none', async () => {
  const { phone } = phoneWith(plan);
  await phone.notifications.fetch();
  await phone.hand.call('PushModule', 'cancelLocalNotification', plan.key);
  expect(phone.notifications.shown()).toEqual([]);

  const quiet = phoneWith(plan).phone;
  // The fetch still moves the last id on to 3, so granting the permission later would not bring
  // this notification back.
  quiet.hand.refuse('notification');
  await quiet.notifications.fetch();
  expect(quiet.notifications.shown()).toEqual([]);
});
