import { createHash, randomBytes } from 'node:crypto';
import { DAY, HOUR, MINUTE, now } from './clock';
import { all, insert, one, run } from './store';

const LASTS = 180 * DAY;

export interface Session {
  token_hash: string;
  user_id: number | null;
  device_id: string | null;
  seen_at: number;
  timezone: string;
  locale: string | null;
}

/** Only the hash is kept, so that a stolen database opens no account. */
export const hashOf = (token: string) => createHash('sha256').update(token).digest('base64url');

export function startSession(userId: number, deviceId: string) {
  const token = randomBytes(32).toString('base64url');
  const time = now();
  const push = endSessionsOn(deviceId).find(({ user_id }) => user_id === userId);
  insert('session', {
    push_token: push?.push_token,
    push_enabled: push?.push_enabled,
    token_hash: hashOf(token),
    user_id: userId,
    device_id: deviceId,
    created_at: time,
    seen_at: time,
  });
  return token;
}

/**
 * A device has one session: signing in anew ends the one before, which signing out did not. Not at
 * once, for a sign-in whose answer was slow may have been sent twice.
 */
const endSessionsOn = (deviceId: string) =>
  all<{ user_id: number | null; push_token: string | null; push_enabled: number | null }>(
    `delete from session where device_id = ? and device_id <> '' and created_at < ?
       returning user_id, push_token, push_enabled`,
    deviceId,
    now() - MINUTE,
  );

/** Every device of a deleted account is signed out. Of this one a hash stays, for a second try. */
export function endSessions({ user_id, token_hash }: Session) {
  run('delete from session where user_id = ? and token_hash <> ?', user_id, token_hash);
  run(
    `update session set device_id = null, push_token = null, push_enabled = null, presence = null,
       presence_at = null where token_hash = ?`,
    token_hash,
  );
}

/** A session without a user is that of an account which was deleted. */
export function sessionOf(token: string): Session | undefined {
  if (!token) return;
  const session = one<Session>(
    `select token_hash, user_id, device_id, seen_at, timezone, locale
       from session left join user on user.id = user_id where token_hash = ?`,
    hashOf(token),
  );
  const time = now();
  if (!session || session.seen_at < time - LASTS) return;
  if (session.seen_at < time - HOUR) {
    run('update session set seen_at = ? where token_hash = ?', time, session.token_hash);
  }
  return session;
}
