import type { Context, Hono } from 'hono';
import { streamSSE } from 'hono/streaming';
import { z } from 'zod';
import { serverZone } from './clock';
import { Refusal, refuse } from './refusal';
import { sessionOf } from './sessions';
import { transaction } from './store';

/** Who calls, taken from the token alone; ids in a body prove nothing. */
export interface Caller {
  id: number;
  /** Which of the user's sessions; empty without one. */
  session: string;
  zone: string;
  /** In which to answer: "zh…" or another. */
  language: string;
  deviceId: string;
  /** Tells when the caller no longer waits for the answer. */
  gone: () => AbortSignal;
}
export type Visitor = Omit<Caller, 'id'> & { id: number | null };

/** `code` is the answer's, for the log; `locale` the caller's own. */
export type App = Hono<{ Variables: { code?: number; locale?: string | null } }>;
export type Call = (app: App) => void;
type Input = Record<string, unknown>;
type Work<Who, Schema extends z.ZodType> = (who: Who, input: z.output<Schema>) => unknown;
type Frames = AsyncGenerator<[event: string, data: object]>;

const MEGABYTE = 1024 * 1024;
export const nothing = z.object({});

/**
 * A call is its path, what comes in and the function that answers it. What comes in are the
 * fields of path, query and JSON body together; the answer goes out in the envelope.
 */
const callBy =
  <Who>(
    method: 'get' | 'post' | 'put' | 'delete',
    whoOf: (c: Context, input: Input) => Who,
    wrap: typeof transaction = transaction,
  ) =>
  <Schema extends z.ZodType>(
    path: string,
    schema: Schema,
    work: Work<Who, Schema>,
    maxBytes = MEGABYTE,
  ): Call => {
    const wrapped = wrap(work);
    return (app) => {
      app[method](path, async (c) => {
        let input: Input = {};
        try {
          input = await inputOf(c, maxBytes);
          return answer(c, await wrapped(whoOf(c, input), checked(schema, input)));
        } catch (error) {
          return refusal(c, error, input);
        }
      });
    };
  };

/** Each of these calls is one transaction: it never awaits, and a refusal undoes all of it. */
export const get = callBy('get', callerOf);
export const post = callBy('post', callerOf);
export const remove = callBy('delete', callerOf);
/** These answer without a token too, and when it is no longer good. */
export const publicGet = callBy('get', visitorOf);
export const publicPost = callBy('post', visitorOf);

/** These wait for something, or keep a part of their work when they refuse. */
const inSteps: typeof transaction = (work) => work;
export const getInSteps = callBy('get', callerOf, inSteps);
export const postInSteps = callBy('post', callerOf, inSteps);
export const putInSteps = callBy('put', callerOf, inSteps);
export const publicPostInSteps = callBy('post', visitorOf, inSteps);

/** Server-sent events. A stream refuses by an event too: the app reads nothing else from it. */
export const stream =
  <Schema extends z.ZodType>(
    path: string,
    schema: Schema,
    work: (who: Caller, input: z.output<Schema>) => Frames,
  ): Call =>
  (app) => {
    app.post(path, async (c) => {
      let input: Input = {};
      let frames: Frames;
      try {
        input = await inputOf(c, MEGABYTE);
        frames = work(callerOf(c, input), checked(schema, input));
      } catch (error) {
        frames = refusedFrames(error);
      }
      return streamSSE(c, async (out) => {
        const send = ([event, data]: [string, object]) =>
          out.writeSSE({ event, data: withOrigin(c, JSON.stringify(data)) });
        out.onAbort(() => void frames.return(undefined));
        try {
          for await (const frame of frames) await send(frame);
        } catch (error) {
          await send(['error', { message: refusalOf(error).in(languageOf(c, input)) }]);
        }
      });
    });
  };

// biome-ignore lint/correctness/useYield: it only refuses
async function* refusedFrames(error: unknown): Frames {
  throw error;
}

/** Under another status than 200 the app would not read the message. */
export const answer = (c: Context, data: unknown) =>
  send(c, { code: 200, msg: '', data: data ?? null });

export const refusal = (c: Context, error: unknown, input: Input = {}) => {
  const told = refusalOf(error);
  return send(c, { code: told.code, msg: told.in(languageOf(c, input)), data: null });
};

function send(c: Context, envelope: { code: number; msg: string; data: unknown }) {
  c.set('code', envelope.code);
  const json = withOrigin(c, JSON.stringify(envelope));
  return c.body(json, 200, { 'Content-Type': 'application/json' });
}

/** Files are stored by their path and go out by their address, wherever a record names them. */
function withOrigin(c: Context, json: string) {
  const { origin } = new URL(c.req.url); // once: a long list names thousands
  return json.replace(/(?<=[[:,])"\/files\//g, `"${origin}/files/`);
}

function refusalOf(error: unknown) {
  if (error instanceof Refusal) return error;
  console.error(error instanceof Error ? error.stack : error);
  return new Refusal(500, '服务器出错了，请稍后重试', 'The server failed. Please try again.');
}

async function inputOf(c: Context, maxBytes: number): Promise<Input> {
  const fields = { ...c.req.query(), ...c.req.param() };
  if (c.req.method === 'GET') return fields;
  await refuseTooLarge(c, maxBytes);
  const text = await c.req.text();
  if (text.length > maxBytes) refuse(...tooLarge);
  if (!text) return fields;
  let body: unknown;
  try {
    body = JSON.parse(text);
  } catch {
    refuse(...wrongForm);
  }
  return isRecord(body) ? { ...fields, ...body } : refuse(...wrongForm);
}

/** A body that doesn't say how long it is could go on for ever. */
export async function refuseTooLarge(c: Context, maxBytes: number) {
  const told = c.req.header('content-length') ?? (c.req.header('transfer-encoding') && Infinity);
  if (Number(told ?? 0) <= maxBytes) return;
  // Whoever is cut off while sending never reads the answer, so all of it is taken and dropped.
  if (!c.req.raw.bodyUsed) await c.req.raw.body?.pipeTo(new WritableStream());
  refuse(...tooLarge);
}

const isRecord = (value: unknown): value is Input =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const tooLarge = [413, '内容过大', 'This is too large'] as const;
const wrongForm = [400, '请求内容有误', 'The request has the wrong form'] as const;

function checked<Schema extends z.ZodType>(schema: Schema, input: Input) {
  const result = schema.safeParse(input);
  return result.success ? result.data : refuse(...wrongForm);
}

export function callerOf(c: Context, input: Input = {}): Caller {
  const { id, ...who } = visitorOf(c, input);
  return id ? { ...who, id } : refuse(20002, '登录已失效，请重新登录', 'Please sign in again');
}

function visitorOf(c: Context, input: Input): Visitor {
  const session = sessionOf(c.req.header('token') ?? '');
  c.set('locale', session?.locale);
  return {
    id: session?.user_id ?? null,
    session: session?.token_hash ?? '',
    zone: session?.timezone ?? serverZone,
    language: languageOf(c, input),
    // The phone's own timers send no header.
    deviceId: c.req.header('x-device-id') || session?.device_id || '',
    gone: () => c.req.raw.signal,
  };
}

/** A companion's record calls Chinese "cn". */
const languageOf = (c: Context, { language, locale }: Input) =>
  String(language || locale || c.get('locale') || c.req.header('accept-language') || 'en').replace(
    /^cn$/,
    'zh-CN',
  );
