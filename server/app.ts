import { Hono } from 'hono';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';
import * as domains from './domains';
import { type App, refusal } from './http';
import { Refusal } from './refusal';
import { settings } from './settings';
import { testControl } from './test-control';
import { isOurPage } from './whereabouts';

export const app: App = new Hono();

const CALLS = '/:area{user|zorbel|upload|jpush|test}/*';

// Pictures and sounds may be shown anywhere; nobody can guess where they lie.
app.use('/files/*', cors());
// The calls are there for the app alone, not for other pages that somebody has open.
app.use(CALLS, (c, next) => {
  const page = c.req.header('origin');
  if (!page || isOurPage(c, page, settings.appOrigin)) return next();
  return Promise.resolve(c.text('This page may not call the server', 403));
});
app.use(
  CALLS,
  cors({
    origin: (page) => page,
    allowMethods: ['GET', 'POST', 'PUT', 'DELETE'],
    maxAge: 600,
  }),
);
if (settings.logCalls) {
  app.use(async (c, next) => {
    const start = performance.now();
    await next();
    const time = `${Math.round(performance.now() - start)} ms`;
    console.log(c.req.method, loggedPath(c.req.url), c.get('code') ?? c.res.status, time);
  });
}

/** Whoever knows the name of a file can open it. */
const loggedPath = (url: string) => new URL(url).pathname.replace(/^\/files\/.*/, '/files/…');

if (settings.testControl) testControl(app);
app.use('/zorbel/poke', compress()); // it brings the voice along, which shrinks to half
app.use('/zorbel/lecture/material/list', compress()); // whole texts, asked for every few seconds
for (const calls of Object.values(domains)) for (const add of calls) add(app);

const unknown = new Refusal(404, '此功能暂不可用', 'This is not available yet');
app.all(CALLS, (c) => refusal(c, unknown));
