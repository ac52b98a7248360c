import { Hono } from 'hono';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';
import * as domains from './domains';
import { type App, refusal } from './http';
import { Refusal } from './refusal';
import { settings } from './settings';
import { testControl } from './test-control';

export const app: App = new Hono();

// The app may be served from elsewhere while it is developed; tokens travel in a header.
app.use(cors({ origin: '*', allowMethods: ['GET', 'POST', 'PUT', 'DELETE'], maxAge: 600 }));
if (settings.logCalls) {
  app.use(async (c, next) => {
    const start = performance.now();
    await next();
    const time = `${Math.round(performance.now() - start)} ms`;
    console.log(c.req.method, c.req.path, c.get('code') ?? c.res.status, time);
  });
}
if (settings.testControl) testControl(app);
app.use('/zorbel/poke', compress()); // it brings the voice along, which shrinks to half
for (const calls of Object.values(domains)) for (const add of calls) add(app);

const unknown = new Refusal(404, '此功能暂不可用', 'This is not available yet');
app.all('/:area{user|zorbel|upload|jpush|test}/*', (c) => refusal(c, unknown));
