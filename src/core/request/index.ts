/*
 * Sends a call to the API and unwraps the envelope that comes back. A call holds on to the session
 * it began with, builds headers and body fields from it, goes out through exchangeOnce, and gives
 * the envelope's data or throws. ApiError stands for an HTTP status or an envelope code, while a
 * lost network, a timeout and unreadable JSON pass through as they were thrown. The session is
 * module state that is replaced as a whole, so a late answer can be compared with the current one.
 */
import { clientPlatform } from '@/platform/client-platform';
import { emitTokenDoubted, emitTokenExpired } from '../events';
import { getAppVersion, getOrCreateDeviceId } from '../settings/client-identity';
import { apiBaseUrl } from '../settings/environment';
import { getCurrentLanguage } from '../texts';
import { exchangeOnce } from './shared-reads';

/** What the server refuses. `code` is the envelope's, the HTTP status, or 0 for a broken stream. */
export class ApiError extends Error {
  /**
   * Taken unchecked from parsed JSON, so at run time it can also be text such as "200", or
   * undefined.
   */
  readonly code: number;

  constructor(code: number, message?: string | null) {
    // An empty message counts as none, hence || and not ??.
    super(message || 'Request failed');
    this.name = 'ApiError';
    this.code = code;
  }
}

export interface ApiSession {
  token: string | null;
  userId: string | null;
}

const signedOut: ApiSession = { token: null, userId: null };
let session = signedOut;

export const getSession = () => session;
export function clearSession() {
  session = signedOut;
}
export function setSession(changes: Partial<ApiSession>) {
  // A new object each time: a request under way keeps the old one with its old token.
  session = { ...session, ...changes };
}

export interface RequestOptions {
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  body?: object; // a FormData is sent as it is
  timeoutMs?: number;
  /** Puts the user's token and id into the body. */
  includeExtras?: boolean;
  includeTokenHeader?: boolean;
  successCodes?: number[];
  suppressTokenExpiredEvent?: boolean;
}

export interface ApiEnvelope<T> {
  code: number;
  msg?: string | null;
  data: T;
}

const TOKEN_EXPIRED_CODES = [20002, 20208];
const TOKEN_HEADER_EXEMPT_PATHS = [
  '/user/sendSms',
  '/user/loginByMobile',
  '/user/loginByEmail',
  '/user/loginByAliOneClick',
  '/user/loginByWechat',
  '/user/loginByQQ',
  '/user/loginByGoogle',
  '/user/logout',
];

/** Answers the envelope's `data`. */
export async function request<T>(
  path: string,
  {
    method = 'POST',
    body,
    timeoutMs = 20_000,
    includeExtras = true,
    includeTokenHeader = true,
    successCodes = [200],
    suppressTokenExpiredEvent = false,
  }: RequestOptions = {},
): Promise<T> {
  // Read before the first await, because the session may change while the headers are gathered.
  // Header, body and expiry check must all speak of the same user.
  const asker = session;
  const headers = await identityHeaders();
  if (includeTokenHeader && asker.token && !TOKEN_HEADER_EXEMPT_PATHS.includes(path)) {
    headers.token = asker.token;
  }

  const extras = includeExtras ? identityExtras(asker) : {};
  const url = apiBaseUrl() + (path.startsWith('/') ? path : `/${path}`);
  // A GET loses its body here, and the identity fields with it.
  const sent = method === 'GET' ? undefined : withExtras(body, extras);
  // A form leaves the header unset, since the platform must write the multipart boundary into it.
  if (typeof sent === 'string') headers['Content-Type'] = 'application/json';

  const answer = await exchangeOnce(url, { method, headers, body: sent, timeoutMs });
  if (!answer.ok) throw new ApiError(answer.status, `HTTP ${answer.status}`);
  const { code, msg, data }: ApiEnvelope<T> = JSON.parse(answer.text);

  // Comes before successCodes, so an expiry code throws even if the caller lists it as a success.
  if (TOKEN_EXPIRED_CODES.includes(code)) {
    // A late answer to an old session says nothing about the new one.
    const isCurrent = asker.token === session.token;
    if (isCurrent && !suppressTokenExpiredEvent) {
      // Only the call that asks about the token itself proves it dead; elsewhere the same code
      // merely raises a doubt.
      if (path === '/user/getInfoByToken') emitTokenExpired();
      else emitTokenDoubted();
    }
    throw new ApiError(code, msg || 'Token expired');
  }
  if (!successCodes.includes(code)) throw new ApiError(code, msg);
  return data;
}

async function identityHeaders() {
  const headers: Record<string, string> = {
    Accept: 'application/json',
    'Accept-Language': getCurrentLanguage(),
  };
  // A value that cannot be had becomes empty and its header is left out, so the call still goes
  // out.
  const known = (value: Promise<string>) => value.catch(() => '');
  const [deviceId, version] = await Promise.all([
    known(getOrCreateDeviceId()),
    known(getAppVersion()),
  ]);
  if (deviceId) headers['x-device-id'] = deviceId;
  headers['x-client-platform'] = clientPlatform();
  if (version) headers['x-app-version'] = version;
  return headers;
}

/** The body fields that tell who asks. */
export const identityExtras = ({ token, userId }: ApiSession): Record<string, string> => ({
  ...(token && { token }),
  ...(userId && { userId, owner: userId, uid: userId }),
});

function withExtras(body: object | undefined, extras: Record<string, string>) {
  if (!body) return undefined;
  // The extras come last and win over equal names in the body; the spread leaves the caller's
  // object as it was.
  if (!(body instanceof FormData)) return JSON.stringify({ ...body, ...extras });
  for (const [name, value] of Object.entries(extras)) body.append(name, value);
  return body;
}
