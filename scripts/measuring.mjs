// What all benches share: the built app with a server and a browser, and figures with their limits.
import { availableParallelism, loadavg } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import Database from 'libsql';
import { startServer } from '../e2e/test-server.ts';
import { buildWeb, ensureBrowser } from './project.mjs';

/** Hands in the server and a browser, and ends both. */
export async function withApp(measure, options = {}) {
  if (!buildWeb()) process.exit(1);
  const server = await startServer();
  const browser = await chromium.launch({
    executablePath: ensureBrowser() || undefined,
    ...options,
  });
  const ask = async (path, body, token = '') => {
    const headers = { 'content-type': 'application/json', token };
    const call = { method: 'POST', headers, body: JSON.stringify(body) };
    return (await (await fetch(server.url + path, call)).json()).data;
  };
  try {
    await measure({ server, browser, ask });
  } finally {
    await browser.close();
    await server.stop();
  }
  const busy = loadavg()[0] / availableParallelism();
  if (busy > 1) console.log(`  (the machine has ${busy.toFixed(1)} times the work it can do)`);
}

/** A page of somebody who has been here before: signed in, the privacy policy accepted. */
export async function pageOf({ accessToken, ...user }, browser) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, locale: 'zh-CN' });
  await page.addInitScript(
    ([token, record]) => {
      localStorage.setItem('KRUserAppToken', token);
      localStorage.setItem('ZB_USER_INFO', record);
      localStorage.setItem('ZB_PRIVACY_POLICY_AGREED', 'true');
    },
    [accessToken, JSON.stringify(user)],
  );
  return page;
}

const SESSIONS = 20_000;
const YEAR = 365 * 86_400_000;

/** Somebody has focused all through the last year. `more` is told the open database and the companion. */
export function givesAYear(userId, data, more = () => {}) {
  const database = new Database(join(data, 'velmora.db'));
  const { id } = database.prepare('select id from soul where user_id = ?').all([userId])[0];
  const end = `${Date.now()} - i * ${YEAR / SESSIONS}`;
  const talk = '这一段先写完，回头再改。'.repeat(40);
  database.exec(`
    insert into task (user_id, soul_id, target, duration, timer_mode, started_at, ended_at, result,
        seconds, favor_change, endorphin, last_chat, gift, chat_log)
      with recursive n(i) as (select 0 union all select i + 1 from n where i < ${SESSIONS - 1})
      select ${userId}, ${id}, iif(i % 3, '写论文', '第 ' || i % 40 || ' 章'), 25, '1',
        ${end} - 1500000, ${end}, 0, 1500, 1, 5, '坐住了。', '一片新叶', '${talk}' from n`);
  more(database, id);
  database.close();
  return id;
}

/** Prints a figure. One that is above its limit makes the whole bench fail. */
export function report(name, value, unit = '', limit = Number.POSITIVE_INFINITY) {
  const isOver = value > limit;
  if (isOver) process.exitCode = 1;
  const judged = ` (${isOver ? 'ABOVE' : 'within'} ${limit})`;
  const bound = limit === Number.POSITIVE_INFINITY ? '' : judged;
  console.log(`${name.padEnd(48)} ${value}${unit && ` ${unit}`}${bound}`);
  return isOver;
}

export const median = (values) => [...values].sort((a, b) => a - b)[values.length >> 1];

/** In milliseconds, on the page's main thread. */
export async function longestTask(browser, page, work) {
  await browser.startTracing(page, { categories: ['disabled-by-default-devtools.timeline'] });
  await work();
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString());
  const main = traceEvents.find(
    ({ name, args }) => name === 'thread_name' && args.name === 'CrRendererMain',
  );
  const tasks = traceEvents.filter(
    ({ name, pid, tid }) => name === 'RunTask' && pid === main.pid && tid === main.tid,
  );
  return Math.round(Math.max(...tasks.map(({ dur }) => dur ?? 0)) / 1000);
}
