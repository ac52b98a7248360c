/*
 * Sends requests straight into the app and signs test people in. `person` uses `call` on a test
 * route, so the server needs its test control open, and then binds the device and token it got.
 * `tries` returns the envelope as it came, for tests of refusals, while `asks` unwraps the data.
 */
import type { SignInAnswer } from '@/core/api/accounts';
import { app } from '../app';

export interface Envelope<Data = unknown> {
  code: number;
  msg: string;
  data: Data;
}

/** Calls the server as the app does, without a network. */
export async function call<Data = unknown>(
  path: string,
  { body, token, device = 'phone-1', method = 'POST', headers = {} }: CallOptions = {},
): Promise<Envelope<Data>> {
  // A form is left without a content type here, since the request has to add its own with the
  // boundary between the parts. A POST without a body sends `{}`, a GET nothing. Given headers
  // come after device and token and so replace them.
  const answer = await app.request(path, {
    method,
    headers: {
      'x-device-id': device,
      ...(token && { token }),
      ...headers,
      ...(!(body instanceof FormData) && { 'content-type': 'application/json' }),
    },
    body:
      method === 'GET' ? undefined : body instanceof FormData ? body : JSON.stringify(body ?? {}),
  });
  return answer.json();
}

interface CallOptions {
  body?: unknown;
  token?: string;
  device?: string;
  method?: string;
  headers?: Record<string, string>;
}

/** Somebody signed in on a phone of their own; `asks` fails when the server refuses. */
export async function person(
  account = `${crypto.randomUUID()}@example.com`,
  device: string = crypto.randomUUID(),
) {
  const { data } = await call<SignInAnswer>('/test/sign-in', {
    body: { account, timezone: 'Asia/Shanghai', locale: 'zh-CN' },
    device,
  });
  const tries = <Data>(path: string, body?: unknown, method?: string) =>
    call<Data>(path, { body, method, device, token: data.accessToken });
  const asks = async <Data = unknown>(path: string, body?: unknown, method?: string) => {
    const answer = await tries<Data>(path, body, method);
    if (answer.code !== 200) throw new Error(`${path}: ${answer.code} ${answer.msg}`);
    return answer.data;
  };
  return { ...data, tries, asks };
}
