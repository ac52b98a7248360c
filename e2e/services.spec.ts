/*
 * How the app behaves towards the services around it: usage events, push binding, the notice of a
 * new version, and a server and storage that fail. The first two journeys judge by what the server
 * has seen and stored, and poll for it because such reports arrive in their own time. The last two
 * look at the screen and at errors that reach the page.
 */
import { expect, journey } from './journey';
import type { Person } from './person';

/**
 * Sorted, so that the order of arrival doesn't matter. Repeats stay in: the notice seen at two
 * openings gives two privacy_view entries.
 */
const eventsOf = async (person: Person) =>
  ((await person.server.dump()).event ?? []).map(({ name }) => String(name)).sort();

journey('nobody is bound, followed or reported before they agree', async ({ person }) => {
  await person.opens();
  await person.sees('个人信息保护指引');
  await person.taps('拒绝');
  await person.reopens();
  await person.sees('个人信息保护指引');
  await expect
    .poll(() => eventsOf(person))
    .toEqual(['first_open', 'privacy_reject', 'privacy_view', 'privacy_view']);
  // Asked only after the events of both openings have arrived, since an empty list right at the
  // start would prove little.
  expect(await person.server.requests('/jpush/presence')).toEqual([]);

  await person.taps('同意');
  await person.seesNot('个人信息保护指引');
  await expect
    .poll(() => eventsOf(person))
    .toEqual([
      'app_open',
      'first_open',
      'privacy_agree',
      'privacy_reject',
      'privacy_view',
      'privacy_view',
    ]);
});

journey(
  'a phone is bound once for each user, and again after a change of user',
  async ({ person }) => {
    const binds = async () =>
      (await person.server.requests('/jpush/bind_umeng')).map(({ body }) => Number(body?.userId));
    const ada = await person.signsIn('ada@example.com');
    await expect.poll(binds).toEqual([ada.id]);
    // The absence and the reload both give the app an occasion to bind ada again. That she still
    // stands there once when bob follows shows that it did not.
    await person.leavesTheAppFor('10:00');
    await person.page.reload();
    await person.waits('00:20');

    const bob = await person.signsIn('bob@example.com');
    await expect.poll(binds).toEqual([ada.id, bob.id]);
    await person.signsIn('ada@example.com');
    await expect.poll(binds).toEqual([ada.id, bob.id, ada.id]);
    // However many sessions the sign-ins leave behind, one alone may hold a push token in the end,
    // that of the user who came last.
    const boundTo = async () =>
      (await person.server.dump()).session
        ?.filter(({ push_token }) => push_token)
        .map(({ user_id, presence }) => [user_id, presence]);
    await expect.poll(boundTo).toEqual([[ada.id, 'active']]);
  },
);

journey('an app that is too old for its server leads to the store', async ({ person }) => {
  const entries = {
    appUpdateEnabled: '1',
    appUpdateAndroidMinVersion: '9.0',
    appUpdateAndroidUrl: 'https://store.example/velmora',
  };
  const data = Object.entries(entries).map(([name, value]) => ({ name, value }));
  // The app may fetch its settings again on a return. With a single planned answer the notice
  // could then stay away for the wrong reason.
  await person.server.answers({
    path: '/zorbel/config/v2',
    times: 99,
    body: { code: 200, msg: '', data },
  });
  await person.signsIn();
  await person.taps('稍后再说');
  await person.seesNot('发现新版本');
  await person.leavesTheAppFor('47:00:00');
  await person.seesNot('发现新版本');
  // 47 hours after the refusal the notice is still quiet, and 47 + 2 = 49 hours after it the
  // notice is back, so the pause ends between the two.
  await person.leavesTheAppFor('2:00:00');
  await person.sees('发现新版本');
});

journey(
  'without server and storage the app still opens, and no failure escapes',
  async ({ person }) => {
    const escaped: string[] = [];
    person.page.on('pageerror', (error) => escaped.push(error.stack ?? error.message));
    await person.signsIn();
    await person.page.route(/\/(user|zorbel|jpush|updates)\//, (route) => route.abort());
    // Such a script takes hold when a document loads, so the storage fails from the reload below
    // on and not during the sign-in.
    await person.page.addInitScript(() => {
      const { setItem } = Storage.prototype;
      Storage.prototype.setItem = function (key, value) {
        // The simulated phone is no part of the app.
        if (!key.startsWith('phone:')) throw new Error('The storage is full');
        setItem.call(this, key, value);
      };
    });
    await person.page.reload();
    await person.waits('01:00');
    await person.leavesTheAppFor('10:00');
    await person.waits('00:30');
    await person.sees('计划');
    expect(escaped).toEqual([]);
  },
);
