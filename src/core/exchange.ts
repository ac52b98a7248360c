export interface Answer {
  ok: boolean;
  status: number;
  text(): Promise<string>;
}

export interface Exchange {
  method: string;
  headers: Record<string, string>;
  body?: string | FormData;
  timeoutMs: number;
}

/**
 * One HTTP exchange, read to its end. Whatever the platform calls its failures: without a network
 * it fails with "Network request failed", and one that took too long with an "AbortError".
 */
export async function exchange<T>(
  url: string,
  { timeoutMs, ...init }: Exchange,
  read: (answer: Answer) => Promise<T>,
): Promise<T> {
  const abort = new AbortController();
  let late = false;
  const timer = setTimeout(() => {
    late = true;
    abort.abort();
  }, timeoutMs);

  const transfer = <R>(work: Promise<R>) =>
    work.catch((cause) => {
      throw late
        ? named('AbortError', 'Aborted')
        : new TypeError('Network request failed', { cause });
    });

  try {
    const response = await transfer(fetch(url, { ...init, signal: abort.signal }));
    return await read({
      ok: response.ok,
      status: response.status,
      text: () => transfer(response.text()),
    });
  } finally {
    clearTimeout(timer);
  }
}

const named = (name: string, message: string) => Object.assign(new Error(message), { name });
