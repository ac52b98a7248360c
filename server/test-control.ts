import type { Context } from 'hono';
import { z } from 'zod';
import { signIn } from './accounts';
import { now, SECOND, setClock, sleepUntil } from './clock';
import { type App, answer, visitorOf } from './http';
import { holdJobs } from './jobs';
import { all } from './store';
import { playWechat } from './wechat';

interface SeenCall {
  method: string;
  path: string;
  query: Record<string, string>;
  body: unknown;
  at: number;
}

const planned = z.object({
  path: z.string(),
  times: z.number().default(1),
  /** An answer in the server's place; without these the server does its work. */
  status: z.number().optional(),
  body: z.unknown().optional(),
  /** Holds the answer back, on the server's clock. */
  delayMs: z.number().default(0),
  /** Ends the connection after that many bytes of the answer; 0 loses it whole. */
  cutAfter: z.number().optional(),
});
type Planned = z.output<typeof planned>;

/** How far the clock may run ahead of a page that is slower than the time. */
const LEASH = SECOND;

const clock = z.union([
  z.object({ now: z.number() }),
  z.object({ advance: z.number() }),
  /** Never backwards: two browsers may tell their time in any order. */
  z.object({ reach: z.number() }),
]);

/** Lets tests drive time, see calls and make them fail. Only there when a setting opens it. */
export function testControl(app: App) {
  let seen: SeenCall[] = [];
  const answers: Planned[] = [];

  const reach = (time: number) => setClock(Math.max(now(), time), LEASH);
  app.use((c, next) => {
    if (pageTime(c)) reach(pageTime(c));
    return next();
  });

  app.post('/test/clock', async (c) => {
    const wanted = clock.parse(await c.req.json());
    if ('reach' in wanted) reach(wanted.reach);
    else setClock('now' in wanted ? wanted.now : now() + wanted.advance);
    return answer(c, { now: now() });
  });
  app.get('/test/requests', (c) => answer(c, seen));
  app.delete('/test/requests', (c) => {
    seen = [];
    return answer(c, null);
  });
  app.post('/test/answer', async (c) => {
    answers.push(planned.parse(await c.req.json()));
    return answer(c, null);
  });
  app.post('/test/sign-in', async (c) => {
    const input = z
      .object({
        account: z.string(),
        timezone: z.string().optional(),
        locale: z.string().optional(),
      })
      .parse(await c.req.json());
    const who = { ...visitorOf(c), language: input.locale ?? 'en' };
    return answer(c, signIn(who, input.account, input, now()));
  });
  app.post('/test/jobs', async (c) => {
    holdJobs(z.object({ hold: z.boolean() }).parse(await c.req.json()).hold);
    return answer(c, null);
  });
  app.post('/test/wechat', async (c) => {
    const played = z.object({ userId: z.number(), step: z.enum(['scan', 'confirm']) });
    const { userId, step } = played.parse(await c.req.json());
    return answer(c, playWechat(userId, step));
  });
  app.get('/test/dump', (c) => {
    const tables = all<{ name: string }>(
      "select name from sqlite_master where type = 'table' and name not like 'sqlite_%'",
    );
    return answer(
      c,
      Object.fromEntries(tables.map(({ name }) => [name, all(`select * from ${name}`)])),
    );
  });

  app.use(async (c, next) => {
    const { method, path } = c.req;
    if (path.startsWith('/test/') || !/^\/(user|zorbel|upload|jpush|landing)\//.test(path)) {
      return next();
    }
    seen.push({
      method,
      path,
      query: c.req.query(),
      body: await jsonBody(c),
      at: pageTime(c) || now(),
    });

    const plan = answers.find((wanted) => wanted.path === path);
    if (!plan) return next();
    plan.times -= 1;
    if (plan.times <= 0) answers.splice(answers.indexOf(plan), 1);

    const replaced = plan.status !== undefined || plan.body !== undefined;
    if (replaced) c.res = Response.json(plan.body ?? {}, { status: plan.status ?? 200 });
    else await next();
    await sleepUntil(now() + plan.delayMs);
    if (plan.cutAfter !== undefined) c.res = cut(c, plan.cutAfter);
  });
}

/** When a journey's page sent the call, by its own clock. */
const pageTime = (c: Context) => Number(c.req.header('x-page-time') ?? 0);

/** What people type stays readable for tests, their token doesn't. */
async function jsonBody(c: Context) {
  if (!c.req.header('content-type')?.includes('json')) return null;
  const body = await c.req.json().catch(() => null);
  return body && { ...body, token: undefined };
}

function cut(c: Context, bytes: number) {
  let left = bytes;
  const hangUp = () => c.env.outgoing.destroy();
  if (left === 0) hangUp();
  const limited = new TransformStream<Uint8Array, Uint8Array>({
    transform(chunk, out) {
      out.enqueue(chunk.subarray(0, left));
      left -= chunk.length;
      // The part that still arrives has to leave the house first.
      if (left <= 0) setTimeout(hangUp, 50);
    },
  });
  return new Response(c.res.body?.pipeThrough(limited), c.res);
}
