/*
 * Tests signing in, restoring, refreshing and signing out against the fake storage and server of
 * `startCore`. Races are staged by doing the competing step inside `server.answer` or inside a
 * farewell, so it happens exactly while the tested call is waiting.
 */
import { ok, startCore } from './test-core';

const ada = { id: 10001, nickname: 'Ada' };
/**
 * A function, so that each test changes a Map of its own.
 */
const stored = () =>
  new Map([
    ['KRUserAppToken', 'secret'],
    ['ZB_USER_INFO', JSON.stringify(ada)],
  ]);

/**
 * `auth.ts` holds its store, counters and farewells at module level. A static import at the top
 * would load them before the test's core exists.
 */
async function startAuth(options: Parameters<typeof startCore>[0] = {}) {
  const core = startCore(options);
  return { ...core, ...(await import('./auth')), ...(await import('./request')) };
}

test('who was signed in is so again, before anybody is told that the app is ready', async () => {
  const { auth, restoreSession, getSession } = await startAuth({ stored: stored() });
  const sessions: unknown[] = [];
  // Reads the session from within the notification: if `change` told the store before calling
  // `setSession`, this would still see the old session.
  auth.subscribe(({ isReady }) => isReady && sessions.push(getSession()));
  await restoreSession();
  expect(sessions).toEqual([{ token: 'secret', userId: '10001' }]);
  expect(auth.getState()).toMatchObject({ user: ada, userId: '10001' });
});

test('a storage that fails leaves an app that is ready, and keeps what it has', async () => {
  const { auth, restoreSession, storage, stored: kept } = await startAuth({ stored: stored() });
  // Both reads are caught and count as null, so the app becomes ready signed out. Restoring writes
  // nothing, which is why the token survives for the next start.
  storage.fails = true;
  await restoreSession();
  expect(auth.getState()).toMatchObject({ isReady: true, token: null });
  expect(kept.get('KRUserAppToken')).toBe('secret');
});

test('the token is stored in its own place alone, and nothing stays after the sign-out', async () => {
  const { signIn, signOut, auth, stored: kept } = await startAuth();
  // The cast lets `accessToken` through the type, as in a server's whole answer; `withoutToken`
  // has to strip it before the record is stored.
  await signIn('secret', { ...ada, accessToken: 'secret' } as object);
  expect(JSON.parse(kept.get('ZB_USER_INFO')!)).toEqual(ada);
  await signOut();
  expect(auth.getState()).toMatchObject({ token: null, user: null, userId: null });
  expect(kept.has('KRUserAppToken') || kept.has('ZB_USER_INFO')).toBe(false);
});

test('a record that comes after the sign-out belongs to nobody', async () => {
  const { signIn, signOut, refreshUser, auth, server } = await startAuth();
  await signIn('secret', ada);
  // The sign-out ends before the answer arrives, so `refreshUser` finds a null token in place of
  // 'secret' and drops the record.
  server.answer = async () => {
    await signOut();
    return { body: ok({ ...ada, nickname: 'late' }) };
  };
  await refreshUser();
  expect(auth.getState().user).toBeNull();
});

test('a slow answer does not take back what was saved meanwhile', async () => {
  const { signIn, refreshUser, updateUser, auth, server } = await startAuth();
  await signIn('secret', ada);
  // The refresh takes count 1 and the update inside it count 2, which becomes `shown`. As 1 is not
  // above 2, the old answer is dropped.
  server.answer = async () => {
    await updateUser({ ...ada, nickname: 'Countess' });
    return { body: ok(ada) };
  };
  await refreshUser();
  expect(auth.getState().user).toMatchObject({ nickname: 'Countess' });

  // This refresh takes count 3, which is above 2, so its record is accepted.
  server.answer = () => ({ body: ok({ ...ada, nickname: 'Lovelace' }) });
  await refreshUser();
  expect(auth.getState().user).toMatchObject({ nickname: 'Lovelace' });
});

test('older records know their user by another name', async () => {
  const { signIn, auth } = await startAuth();
  // With no `id`, the user's id comes from `modelId`, and the number 123 turns into a string.
  await signIn('secret', { modelId: 123 } as object);
  expect(auth.getState().userId).toBe('123');
});

test('a sign-out waits for what still needs the account, but not for ever', async () => {
  jest.useFakeTimers();
  const { signIn, signOut, beforeSignOut, getSession } = await startAuth();
  await signIn('secret', ada);
  const seen: unknown[] = [];
  beforeSignOut(async () => seen.push(getSession().token));
  // Never settles, so that only the time limit can end the wait.
  beforeSignOut(() => new Promise(() => {}));
  // Not awaited yet: under fake timers the limit of 2000 ms passes only when the next line moves
  // the clock.
  const done = signOut();
  await jest.advanceTimersByTimeAsync(2000);
  await done;
  expect(seen).toEqual(['secret']);
  expect(getSession().token).toBeNull();
  jest.useRealTimers();
});

test('a sign-out that is late leaves whoever has signed in meanwhile', async () => {
  const { signIn, signOut, beforeSignOut, auth } = await startAuth();
  await signIn('secret', ada);
  // The farewell replaces the token while `signOut` waits. The comparison afterwards sees 'newer'
  // instead of 'secret' and returns before anything is cleared.
  beforeSignOut(() => signIn('newer', { id: 10002 }));
  await signOut();
  expect(auth.getState()).toMatchObject({ token: 'newer', userId: '10002' });
});
