import type { SignInAnswer } from '@/core/api/accounts';
import { DAY, MINUTE, now, setClock } from './clock';
import { call, person } from './testing/person';

const printed = jest.spyOn(console, 'log').mockImplementation();
afterEach(() => printed.mockClear());

const ada = 'ada@example.com';
const sendCode = (headers = {}) =>
  call('/user/sendSms', { body: { type: 1, email: ada }, headers });
const lastCode = () => String(printed.mock.lastCall?.[0]).slice(-6);
const signIn = (code: string, device = 'phone-1', headers = {}) =>
  call<SignInAnswer>('/user/loginByEmail', {
    device,
    headers,
    body: { email: ada, code, timezone: '' },
  });
const otherThan = (code: string) => (code === '000000' ? '111111' : '000000');

test('a code signs in once, and again only for the device that lost the answer', async () => {
  await sendCode();
  expect(printed).toHaveBeenCalledWith(`code for ${ada}: ${lastCode()}`);

  const first = await signIn(lastCode());
  expect(first.data).toMatchObject({ isNewUser: true, zorbelEndorphin: 0 });
  expect((await signIn(lastCode())).data.id).toBe(first.data.id);
  expect((await signIn(lastCode(), 'phone-2')).code).toBe(400);

  setClock(now() + 2 * MINUTE);
  expect((await signIn(lastCode())).code).toBe(400);
});

test('a device without a name leaves its code to nobody else', async () => {
  setClock(now() + DAY);
  await sendCode();
  expect((await signIn(lastCode(), '')).code).toBe(200);
  expect((await signIn(lastCode(), 'phone-2')).code).toBe(400);
});

test('a code dies of five wrong tries, or of ten minutes', async () => {
  setClock(now() + DAY);
  await sendCode();
  for (let i = 0; i < 5; i++) await signIn(otherThan(lastCode()));
  expect((await signIn(lastCode())).code).toBe(400);
  await sendCode();
  expect((await signIn(lastCode())).code).toBe(200);

  setClock(now() + DAY);
  await sendCode();
  setClock(now() + 10 * MINUTE);
  expect((await signIn(lastCode())).code).toBe(400);
});

test('asked for again within a minute the same code comes, and ten others in an hour', async () => {
  setClock(now() + DAY);
  await sendCode();
  const code = lastCode();
  await sendCode();
  expect(lastCode()).toBe(code);

  for (let i = 0; i < 9; i++) {
    setClock(now() + MINUTE);
    expect((await sendCode()).code).toBe(200);
  }
  setClock(now() + MINUTE);
  expect((await sendCode()).code).toBe(429);
  setClock(now() + 60 * MINUTE);
  expect((await sendCode()).code).toBe(200);
});

test('who uses up the codes of an address keeps only themselves from asking', async () => {
  setClock(now() + DAY);
  for (let i = 0; i < 12; i++) {
    await sendCode();
    for (let wrong = 0; wrong < 5; wrong++) await signIn(otherThan(lastCode()));
  }
  expect((await signIn(lastCode())).code).toBe(429);
  const elsewhere = { 'x-forwarded-for': '192.0.2.7' };
  expect((await sendCode(elsewhere)).code).toBe(200);
  expect((await signIn(lastCode(), 'phone-1', elsewhere)).code).toBe(200);
});

test('signing in anew ends the session before, and the phone still gets its messages', async () => {
  const first = await person('bob@example.com', 'phone-b');
  await first.asks('/jpush/bind_umeng', { deviceToken: 'push-b' });
  setClock(now() + 2 * MINUTE);
  const second = await person('bob@example.com', 'phone-b');
  expect((await first.tries('/user/getInfoByToken')).code).toBe(20002);
  expect((await second.tries('/user/getInfoByToken')).code).toBe(200);
  const { data } = await call<{ session: object[] }>('/test/dump', { method: 'GET' });
  expect(data.session).toContainEqual(
    expect.objectContaining({ user_id: second.id, push_token: 'push-b' }),
  );
});

test('a session ends half a year after its last use', async () => {
  const somebody = await person();
  setClock(now() + 179 * DAY);
  expect((await somebody.tries('/user/getInfoByToken')).code).toBe(200);
  setClock(now() + 179 * DAY);
  expect((await somebody.tries('/user/getInfoByToken')).code).toBe(200);
  setClock(now() + 181 * DAY);
  expect((await somebody.tries('/user/getInfoByToken')).code).toBe(20002);
});

test('with an account goes what its phone told while nobody was signed in', async () => {
  const somebody = await person(undefined, 'phone-of-ada');
  const events = ['phone-of-ada', 'phone-of-bob'].map((deviceId) => {
    return { id: deviceId, name: 'screen_view', deviceId };
  });
  await call('/zorbel/analytics/events', { body: { events } });
  await call('/user/logout', { body: { token: somebody.accessToken } });
  const { data } = await call<{ event: object[] }>('/test/dump', { method: 'GET' });
  expect(data.event).toMatchObject([{ id: 'phone-of-bob' }]);
});

test('an account is deleted by its own token alone', async () => {
  const [mine, other] = [await person(), await person()];
  const deletes = (body: object) => call('/user/logout', { body });

  expect((await deletes({ uid: mine.id })).code).toBe(20002);
  expect((await deletes({ token: other.accessToken, uid: mine.id })).code).toBe(403);
  expect((await deletes({ token: mine.accessToken, uid: mine.id })).code).toBe(200);
  expect((await deletes({ token: mine.accessToken, uid: mine.id })).code).toBe(200);
  expect((await mine.tries('/user/getInfoByToken')).code).toBe(20002);
  expect((await other.tries('/user/getInfoByToken')).code).toBe(200);
});
