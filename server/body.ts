import type { Context } from 'hono';
import { refuse } from './refusal';

export const MEGABYTE = 1024 * 1024;
export type Input = Record<string, unknown>;

const tooLarge = [413, '内容过大', 'This is too large'] as const;
export const wrongForm = [400, '请求内容有误', 'The request has the wrong form'] as const;

const isRecord = (value: unknown): value is Input =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Nothing that the app sends has more parts; reading millions of them would halt everybody. */
const MOST_PARTS = 10_000;

/** The fields of a JSON body; none without one. */
export async function jsonBody(c: Context, maxBytes: number): Promise<Input> {
  refuseTooLarge(c, maxBytes);
  const text = await c.req.text();
  if (text.length > maxBytes) refuse(...tooLarge);
  if (!text) return {};
  // A page of others may send plain text without asking first.
  const isOther = !/json/.test(c.req.header('content-type') ?? 'json');
  if (isOther || (maxBytes > MEGABYTE && hasManyParts(text))) refuse(...wrongForm);
  let body: unknown;
  try {
    body = JSON.parse(text);
  } catch {
    refuse(...wrongForm);
  }
  return isRecord(body) ? body : refuse(...wrongForm);
}

function hasManyParts(text: string) {
  const part = /[[{,]/g;
  let parts = 0;
  while (parts <= MOST_PARTS && part.test(text)) parts += 1;
  return parts > MOST_PARTS;
}

/** A body that doesn't say how long it is could go on for ever. */
export function refuseTooLarge(c: Context, maxBytes: number) {
  const told = c.req.header('content-length') ?? (c.req.header('transfer-encoding') && Infinity);
  if (Number(told ?? 0) > maxBytes) refuse(...tooLarge);
}

/** Whoever is cut off while sending never reads the answer, so what is left is taken and dropped. */
export async function dropBody(c: Context) {
  const { body, bodyUsed } = c.req.raw;
  if (!bodyUsed) await body?.pipeTo(new WritableStream()).catch(() => {});
}

const turns = new Map<number, Promise<unknown>>();

/** Of each person one large body is read at a time; the next one waits outside. */
export async function inTurn<T>(personId: number, read: () => Promise<T>): Promise<T> {
  const mine = (turns.get(personId) ?? Promise.resolve()).then(read);
  const end = mine.catch(() => {});
  turns.set(personId, end);
  try {
    return await mine;
  } finally {
    if (turns.get(personId) === end) turns.delete(personId);
  }
}
