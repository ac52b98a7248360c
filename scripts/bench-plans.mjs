// How soon the plan tab shows its plans, and how smoothly its months turn, for somebody with five
// hundred plans, each on one day of the week.
import { chromium } from '@playwright/test';
import { startServer } from '../e2e/test-server.ts';
import { buildWeb, ensureBrowser } from './project.mjs';

const RULES = 500;
if (!buildWeb()) process.exit(1);

const server = await startServer();
const browser = await chromium.launch({ executablePath: ensureBrowser() || undefined });
try {
  const user = await somebodyWithPlans();
  await calendarCalls(user); // the plans of these weeks are made now
  const times = [];
  for (let i = 0; i < 20; i++) times.push(await calendarCalls(user));
  print('server: six weeks of plans', `${Math.round(middle(times))} ms (below 60)`);

  const page = await appOf(user);
  await page.waitForTimeout(4000); // the other screens are fetched ahead
  const shown = await page.evaluate(async () => {
    const tab = [...document.querySelectorAll('[role=tab]')].find((one) =>
      one.textContent.includes('计划'),
    );
    const start = performance.now();
    tab.click();
    while (!document.body.textContent.includes('背单词')) {
      await new Promise((resolve) => requestAnimationFrame(resolve));
    }
    return performance.now() - start;
  });
  print('plan tab: from the tap to its plans', `${Math.round(shown)} ms (below 300)`);

  await page.getByRole('button', { name: '展开' }).click();
  await page.waitForTimeout(1000);
  const swipe = await longestTask(page, async () => {
    await page.mouse.move(300, 250);
    await page.mouse.down();
    await page.mouse.move(200, 250, { steps: 4 });
    await page.mouse.up();
    await page.waitForTimeout(1500);
  });
  print('longest task while a month turns', `${swipe} ms (below 50)`);
} finally {
  await browser.close();
  await server.stop();
}

async function somebodyWithPlans() {
  const user = await post('/test/sign-in', { account: 'ada@example.com', locale: 'zh-CN' });
  const token = user.accessToken;
  const { data } = await post('/zorbel/soul/list', {}, token);
  const { id: targetId } = await post('/zorbel/target/create', { target: '背单词' }, token);
  const plan = { type: 1, soulId: data[0].id, targetId, time: '09:00', repeatingPattern: 1 };
  for (let i = 0; i < RULES; i++) {
    const rule = { ...plan, date: day(-60), dayOfWeek: String((i % 7) + 1) };
    await post('/zorbel/plan/rule/create', rule, token);
  }
  return user;
}

/** What the tab asks for: six weeks at once. */
async function calendarCalls({ accessToken }) {
  const start = performance.now();
  await Promise.all(
    [-14, -7, 0, 7, 14, 21].map((from) =>
      post('/zorbel/plan/list', { date: day(from), days: 7 }, accessToken),
    ),
  );
  return performance.now() - start;
}

async function post(path, body, token = '') {
  const headers = { 'content-type': 'application/json', token };
  const answer = await fetch(server.url + path, {
    method: 'POST',
    headers,
    body: JSON.stringify(body),
  });
  return (await answer.json()).data;
}

function day(after) {
  return new Date(Date.now() + after * 86_400_000).toISOString().slice(0, 10);
}

function middle(times) {
  return times.sort((one, other) => one - other)[Math.floor(times.length / 2)];
}

async function appOf({ accessToken, ...user }) {
  const page = await browser.newPage({ viewport: { width: 390, height: 844 }, locale: 'zh-CN' });
  await page.addInitScript(
    ([token, record]) => {
      localStorage.setItem('KRUserAppToken', token);
      localStorage.setItem('ZB_USER_INFO', record);
      localStorage.setItem('ZB_PRIVACY_POLICY_AGREED', 'true');
    },
    [accessToken, JSON.stringify(user)],
  );
  await page.goto(server.url);
  return page;
}

/** In milliseconds, on the page's main thread. */
async function longestTask(page, work) {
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

function print(name, figure) {
  console.log(`${name.padEnd(48)} ${figure}`);
}
