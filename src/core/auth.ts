import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { getUserInfoByToken, type UserRecord } from './api/accounts';
import { silencePush } from './push';
import { clearSession, setSession } from './request';
import { hydrateApiEnvironment } from './settings/environment';
import { getJson, getString, STORAGE_KEYS, setJson, setString } from './storage';
import { hydrateCodePushEnvironment } from './updates/update-environment';
import { within } from './waiting';

export interface AuthState {
  token: string | null;
  user: Partial<UserRecord> | null;
  userId: string | null;
  /** False until the stored session has been read. */
  isReady: boolean;
}

const signedOut = { token: null, user: null, userId: null };

/** Who is signed in. Code without a view reads `auth.getState()`, a view `useAuth()`. */
export const auth = createStore<AuthState>(() => ({ ...signedOut, isReady: false }));

export const useAuth = () => ({ ...useStore(auth), signIn, updateUser, refreshUser, signOut });

/** Requests are signed with the session, so it changes before anybody hears of it. */
function change({ token, user }: Pick<AuthState, 'token' | 'user'>, isReady = true) {
  const userId = userIdOf(user);
  setSession({ token, userId });
  auth.setState({ token, user, userId, isReady });
}

function userIdOf(user: (Partial<UserRecord> & { modelId?: unknown }) | null) {
  const id = user?.id ?? user?.modelId;
  return id === undefined || id === null ? null : String(id);
}

/** Once, at the app's start. What cannot be read counts as missing: nobody waits for ever. */
export async function restoreSession() {
  await hydrateCodePushEnvironment().catch(() => {});
  await hydrateApiEnvironment().catch(() => {});
  const [token, user] = await Promise.all([
    getString(STORAGE_KEYS.token).catch(() => null),
    getJson<UserRecord>(STORAGE_KEYS.userInfo).catch(() => null),
  ]);
  change({ token: token || null, user: token ? user : null });
}

/** Takes a server's whole sign-in answer as the user's record. */
export async function signIn(token: string, user?: Partial<UserRecord>) {
  const record = user ? withoutToken(user) : auth.getState().user;
  change({ token, user: record });
  // Without a storage the session lasts until the app ends, which beats a sign-in that "failed".
  await setString(STORAGE_KEYS.token, token).catch(() => {});
  if (user) await setJson(STORAGE_KEYS.userInfo, record).catch(() => {});
}

/** Records are counted as they are asked for or changed, so that the newest stays. */
let counted = 0;
let shown = 0;

export async function updateUser(user: Partial<UserRecord> | null, count = ++counted) {
  shown = count;
  change({ token: auth.getState().token, user });
  await setJson(STORAGE_KEYS.userInfo, user);
}

/** Fails as the call fails. An answer that comes after a sign-out belongs to nobody. */
export async function refreshUser() {
  const { token } = auth.getState();
  if (!token) return;
  const count = ++counted;
  const user = await getUserInfoByToken();
  // On a slow network an old answer would take back the name that somebody has just saved.
  if (auth.getState().token === token && count > shown) await updateUser(user, count);
}

const FAREWELL_MS = 2000; // a slow server must not keep anybody signed in
const farewells = new Set<() => Promise<unknown>>([silencePush]);

/** For what needs the account once more before it is gone. */
export const beforeSignOut = (run: () => Promise<unknown>) => void farewells.add(run);

export async function signOut() {
  const { token } = auth.getState();
  if (token) {
    await within(FAREWELL_MS, Promise.allSettled([...farewells].map((run) => run())));
    if (auth.getState().token !== token) return; // somebody has signed in meanwhile
  }
  clearSession();
  auth.setState(signedOut);
  await setString(STORAGE_KEYS.token, null);
  await setString(STORAGE_KEYS.userInfo, null);
}

/** The token has a place of its own, which is safe. */
function withoutToken(answer: Partial<UserRecord> & { accessToken?: string; token?: string }) {
  const { accessToken: _, token: __, ...user } = answer;
  return user;
}
