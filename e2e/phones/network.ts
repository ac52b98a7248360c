/*
 * Passes the app's requests on to the test server, and first moves that server's clock along
 * whenever the phone's time has jumped further ahead. Requests under way are kept in a set, so
 * that the phone's time can wait for their answers before it jumps again.
 */
import type { PhoneTime } from './time';

interface Call {
  method: string;
  headers: Record<string, string> | [string, string][];
  body?: string | Uint8Array;
  signal?: AbortSignal;
}

/** The phone's way to the server, whose clock follows the phone's. */
export function createNetwork(server: string, time: () => PhoneTime) {
  const underWay = new Set<Promise<unknown>>();
  let told = 0;

  async function tellTime() {
    const ahead = time().ahead();
    if (ahead === told) return;
    // Noted before the request goes out, so that a call made in the meantime does not post the
    // same clock again.
    told = ahead;
    await fetch(`${server}/test/clock`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ reach: time().now() }),
    });
  }

  async function answer(url: string, { body, ...call }: Call) {
    await tellTime();
    const { pathname, search } = new URL(url);
    const response = await fetch(server + pathname + search, {
      ...call,
      body: body as BodyInit | undefined,
    });
    const text = await response.text();
    return { status: response.status, headers: [...response.headers], text };
  }

  return {
    call(url: string, call: Call) {
      const answered = answer(url, call);
      // Settles without a value on success and failure alike, so a failed request cannot break the
      // wait in `answered`; the caller still gets the error.
      const over: Promise<void> = answered.then(
        () => void underWay.delete(over),
        () => void underWay.delete(over),
      );
      underWay.add(over);
      return answered;
    },
    /** What waits for an answer gets its turn too. */
    async answered() {
      do {
        await Promise.all(underWay);
        await new Promise(setImmediate);
      } while (underWay.size);
    },
  };
}

export type PhoneNetwork = ReturnType<typeof createNetwork>;
