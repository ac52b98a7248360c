import { startTransfer } from '@/platform/upload';

interface Exchange {
  method: string;
  headers: Record<string, string>;
  body?: string | FormData;
  timeoutMs: number;
}

interface Answer {
  ok: boolean;
  status: number;
  /** Empty where the status is no success. */
  text: string;
}

/**
 * One HTTP exchange, read to its end. Whatever the platform calls its failures: without a network
 * it fails with "Network request failed", and one that took too long with an "AbortError".
 */
export const exchange = (url: string, { body, ...call }: Exchange): Promise<Answer> =>
  body instanceof FormData ? sendForm(url, { ...call, body }) : send(url, { ...call, body });

async function send(url: string, { timeoutMs, ...call }: Exchange) {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), timeoutMs);
  try {
    const response = await fetch(url, { ...call, signal: abort.signal });
    const { ok, status } = response;
    return { ok, status, text: ok ? await response.text() : '' };
  } catch (cause) {
    throw abort.signal.aborted ? tookTooLong() : noNetwork(cause);
  } finally {
    clearTimeout(timer);
  }
}

/** A form may hold files, and a phone's `fetch` cannot send them from where they lie. */
async function sendForm(url: string, call: Exchange) {
  const { kind, status, text } = await startTransfer({ url, ...call }).end;
  if (kind === 'timeout') throw tookTooLong();
  if (kind === 'failed') throw noNetwork();
  return { ok: status >= 200 && status < 300, status, text };
}

const tookTooLong = () => Object.assign(new Error('Aborted'), { name: 'AbortError' });
const noNetwork = (cause?: unknown) => new TypeError('Network request failed', { cause });
