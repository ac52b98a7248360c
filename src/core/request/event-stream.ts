import { startTransfer } from '@/platform/upload';
import { isRecord } from '../foreign-values';
import { apiBaseUrl } from '../settings/environment';
import { ApiError, getSession } from '.';
import { askAnew } from './shared-reads';
import { createFrameCutter, type SseFrame } from './sse';

export interface EventStream<Result> {
  path: string;
  body: object;
  headers: Record<string, string>;
  timeoutMs: number;
  /** What ends a frame. */
  separator?: string | RegExp;
  /** What each event does besides "final" and "error", which end the stream. */
  on: Record<string, (data: unknown) => void>;
  /** Completes the result and tells of it. */
  onFinal: (result: Result) => void;
  /** The message of an "error" event. */
  refusal: (data: unknown) => unknown;
  /** The message for a connection that broke. */
  interruption?: string;
  cancelToken?: StreamCancelToken;
}

/** The stream fills it in; `cancel` does nothing once the stream has ended. */
export interface StreamCancelToken {
  cancelled?: boolean;
  cancel?: () => void;
}

/** Posts a question and reads the answer while it is written. The first thing that ends it counts. */
export const openEventStream = <Result>(stream: EventStream<Result>) =>
  new Promise<Result>((resolve, reject) => {
    const cut = createFrameCutter(stream.separator ?? '\n\n');
    const { token } = getSession();
    let ended = false;

    function fail(error: unknown) {
      ended = true;
      askAnew(); // the question may have been kept, though its answer got lost
      reject(error);
    }

    function handle({ event, data: text }: SseFrame) {
      const data = fromJson(text);
      if (event === 'error') return fail(new ApiError(0, String(stream.refusal(data) ?? '')));
      if (event !== 'final') return stream.on[event]?.(data);
      askAnew();
      const result = (isRecord(data) ? data : {}) as Result;
      stream.onFinal(result);
      ended = true;
      resolve(result);
    }

    function read(text: string, atEnd = false) {
      try {
        for (const frame of cut(text, atEnd)) if (!ended) handle(frame);
      } catch (error) {
        fail(error);
      }
    }

    const transfer = startTransfer({
      url: apiBaseUrl() + stream.path,
      headers: { 'Content-Type': 'application/json', ...(token && { token }), ...stream.headers },
      body: JSON.stringify(stream.body),
      timeoutMs: stream.timeoutMs,
      onText: (text) => ended || read(text),
    });

    transfer.end.then(({ kind, status, text }) => {
      if (ended) return;
      if (kind !== 'done' || !status) {
        const message = kind === 'timeout' ? 'Request timeout' : 'Network request failed';
        return fail(new ApiError(0, stream.interruption ?? message));
      }
      if (status < 200 || status > 299) return fail(new ApiError(status, `HTTP ${status}`));
      read(text, true);
      if (!ended) fail(new ApiError(0, 'Stream ended unexpectedly'));
    });

    const { cancelToken } = stream;
    if (!cancelToken) return;
    cancelToken.cancelled = false;
    cancelToken.cancel = () => {
      if (ended) return;
      cancelToken.cancelled = true;
      transfer.abort();
      fail(new ApiError(499, 'Request cancelled'));
    };
  });

function fromJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
