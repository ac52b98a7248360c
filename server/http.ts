import type { Context, Hono } from 'hono';
import { streamSSE } from 'hono/streaming';
import { z } from 'zod';
import { dropBody, type Input, inTurn, jsonBody, MEGABYTE, wrongForm } from './body';
import { serverZone } from './clock';
import { Refusal, refuse } from './refusal';
import { sessionOf } from './sessions';
import { transaction } from './store';
import { isForThisMachine, placeOf } from './whereabouts';

/** Who calls, taken from the token alone; ids in a body prove nothing. */
export interface Caller {
  id: number;
  /** Which of the user's sessions; empty without one. */
  session: string;
  zone: string;
  /** In which to answer: "zh…" or another. */
  language: string;
  deviceId: string;
  /** The address that the call came from; empty where there is none. */
  place: string;
  /** The name and port under which the caller knows this server. */
  host: string;
  /** Nobody else can reach the server in this way. */
  isForThisMachine: boolean;
  /** Tells when the caller no longer waits for the answer. */
  gone: () => AbortSignal;
}
export type Visitor = Omit<Caller, 'id'> & { id: number | null };

/** `code` is the answer's, for the log; `locale` the caller's own. */
export type App = Hono<{ Variables: { code?: number; locale?: string | null } }>;
export type Call = (app: App) => void;
type Work<Who, Schema extends z.ZodType> = (who: Who, input: z.output<Schema>) => unknown;
type Frames = AsyncGenerator<[event: string, data: object]>;

export const nothing = z.object({});

/**
 * A call is its path, what comes in and the function that answers it. What comes in are the
 * fields of path, query and JSON body together; the answer goes out in the envelope.
 */
const callBy =
  <Who extends Visitor>(
    method: 'get' | 'post' | 'put' | 'delete',
    whoOf: (c: Context) => Who,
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
          // First of all: what a stranger sends is not even read.
          const who = whoOf(c);
          input = await inputOf(c, who, maxBytes);
          return answer(c, await wrapped({ ...who, ...spoken(c, input) }, checked(schema, input)));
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
        const who = callerOf(c);
        input = await inputOf(c, who, MEGABYTE);
        frames = work({ ...who, ...spoken(c, input) }, checked(schema, input));
      } catch (error) {
        await dropBody(c);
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

export async function refusal(c: Context, error: unknown, input: Input = {}) {
  await dropBody(c);
  const told = refusalOf(error, c.req.raw.signal);
  return send(c, { code: told.code, msg: told.in(languageOf(c, input)), data: null });
}

function send(c: Context, envelope: { code: number; msg: string; data: unknown }) {
  c.set('code', envelope.code);
  const json = withOrigin(c, JSON.stringify(envelope));
  return c.body(json, 200, { 'Content-Type': 'application/json' });
}

/** Files are stored by their path and go out by their address, wherever a record names them. */
function withOrigin(c: Context, json: string) {
  const { origin } = new URL(c.req.url); // once: a long list names thousands
  // What stands before it is looked at last, so that a long list is searched for one plain text.
  return json.replace(/"\/files\/(?<=[[:,]"\/files\/)/g, `"${origin}/files/`);
}

function refusalOf(error: unknown, gone?: AbortSignal) {
  if (error instanceof Refusal) return error;
  if (!gone?.aborted) console.error(error instanceof Error ? error.stack : error);
  return new Refusal(
    500,
    '服务器出错了，请稍后重试',
    'Something went wrong on the server. Please try again later.',
  );
}

async function inputOf(c: Context, who: Visitor, maxBytes: number): Promise<Input> {
  const fields = { ...c.req.query(), ...c.req.param() };
  if (c.req.method === 'GET') return fields;
  const read = () => jsonBody(c, maxBytes);
  const body = who.id && maxBytes > MEGABYTE ? inTurn(who.id, read) : read();
  return { ...fields, ...(await body) };
}

function checked<Schema extends z.ZodType>(schema: Schema, input: Input) {
  const result = schema.safeParse(input);
  return result.success ? result.data : refuse(...wrongForm);
}

export function callerOf(c: Context): Caller {
  const { id, ...who } = visitorOf(c);
  return id ? { ...who, id } : refuse(20002, '登录已失效，请重新登录', 'Please log in again');
}

export function visitorOf(c: Context): Visitor {
  const session = sessionOf(c.req.header('token') ?? '');
  c.set('locale', session?.locale);
  return {
    id: session?.user_id ?? null,
    session: session?.token_hash ?? '',
    zone: session?.timezone ?? serverZone,
    ...spoken(c),
    // The phone's own timers send no header.
    deviceId: c.req.header('x-device-id') || session?.device_id || '',
    place: placeOf(c),
    host: new URL(c.req.url).host,
    isForThisMachine: isForThisMachine(c),
    gone: () => c.req.raw.signal,
  };
}

const spoken = (c: Context, input?: Input) => ({ language: languageOf(c, input) });

/** The app's own language comes before that of its phone. A companion's record calls Chinese "cn". */
function languageOf(c: Context, { language, locale }: Input = {}) {
  const [asked] = (c.req.header('accept-language') ?? '').split(/[,;]/);
  const told = [language, locale, asked, c.get('locale')];
  const found = told.find((each): each is string => typeof each === 'string' && /^\w/.test(each));
  return (found ?? 'en').replace(/^cn$/, 'zh-CN');
}
