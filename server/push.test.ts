/*
 * Sends push, presence, event and update calls to the app and checks what comes of them. The first
 * three tests read the stored rows back through a dump call, and the last one puts packages into
 * the data folder and asks for them.
 */
import { mkdirSync, utimesSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { app } from './app';
import { settings } from './settings';
import { call, person } from './testing/person';

interface Tables {
  session: { user_id: number; push_token: string | null; presence: string | null }[];
  /**
   * The body is the JSON text that was stored, not an object, so tests search it as a string.
   */
  event: { id: string; user_id: number | null; name: string; body: string }[];
}

const tables = async () => (await call<Tables>('/test/dump', { method: 'GET' })).data;

test('what is sent to a phone is for whoever was bound to it last', async () => {
  const [ada, bob] = [await person(), await person()];
  // Each bind takes the token from the session that had it, so after ada, bob and ada again only
  // ada's is left.
  for (const who of [ada, bob, ada]) {
    // Each bind names bob in its body, yet the row belongs to whoever's session sent it: the
    // schema drops userId.
    await who.asks('/jpush/bind_umeng', { deviceToken: 'phone-token', userId: bob.id });
  }
  await ada.asks('/jpush/presence', { state: 'inactive' });
  const { session } = await tables();
  expect(session.filter(({ push_token }) => push_token)).toMatchObject([
    { user_id: ada.id, push_token: 'phone-token', presence: 'inactive' },
  ]);
  expect((await call('/jpush/bind_umeng', { body: { deviceToken: 'x' } })).code).toBe(20002);
});

test('events are kept once, by whoever they are sent, and never for another user', async () => {
  const [ada, bob] = [await person(), await person()];
  const event = (id: string, userId: number | null) => ({
    id,
    name: 'screen_view',
    userId: userId && String(userId),
    properties: { screen: 'Home' },
  });
  // Ada sends bob's event too, so it is kept without a user; the two entries without a form are
  // passed over and don't spoil the batch.
  const batch = [event('one', ada.id), event('two', bob.id), { broken: true }, null];
  await ada.asks('/zorbel/analytics/events', { events: batch });
  await ada.asks('/zorbel/analytics/events', { events: batch });
  expect(
    (await call('/zorbel/analytics/events', { body: { events: [event('three', null)] } })).code,
  ).toBe(200);

  const kept = (await tables()).event.map(({ id, user_id }) => [id, user_id]);
  expect(kept).toEqual([
    ['one', ada.id],
    ['two', null],
    ['three', null],
  ]);
});

test('a device is known once for each user, without the token that came along', async () => {
  const ada = await person();
  const identity = { appsFlyerId: 'uid-1', platform: 'android', token: 'secret' };
  await ada.asks('/zorbel/analytics/appsflyer-identity', identity);
  // The same user and appsFlyerId give the same key, so this body replaces the first one.
  await ada.asks('/zorbel/analytics/appsflyer-identity', { ...identity, appVersion: '3.2.0' });
  await ada.asks('/jpush/push_open', { messageId: 'm1' });
  await ada.asks('/jpush/push_open', { messageId: 'm1' });
  const kept = (await tables()).event.filter(({ user_id }) => user_id === ada.id);
  expect(kept.map(({ name }) => name)).toEqual(['attribution', 'push_open']);
  expect(kept[0]?.body).toContain('3.2.0');
  expect(kept[0]?.body).not.toContain('secret');
});

test('the latest package of a deployment is offered, and nothing beside the packages', async () => {
  const folder = join(settings.dataDir, 'updates', 'staging');
  mkdirSync(folder, { recursive: true });
  writeFileSync(join(folder, 'v10.js'), 'new');
  writeFileSync(join(folder, 'v9.js'), 'old');
  // As text 'v9' sorts after 'v10', and it was written last; only this early file time makes it
  // the older one.
  utimesSync(join(folder, 'v9.js'), 1, 1);

  const { data } = await call<{ url: string }>('/updates/staging', { method: 'GET' });
  expect(data).toMatchObject({ label: 'v10', size: 3, url: '/updates/staging/v10.js' });
  expect(await (await app.request(data.url)).text()).toBe('new');
  expect((await call('/updates/production', { method: 'GET' })).data).toBeNull();
  // With %2F for the slashes, the dots aren't resolved away when the URL is parsed and reach the
  // routes as they are.
  for (const path of ['/updates/staging/..%2F..%2Fserver.key', '/updates/..%2F/server.key']) {
    expect((await app.request(path)).status).toBe(404);
  }
});
