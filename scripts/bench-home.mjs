// How smoothly home moves with two hundred companions, and what it asks the server for when
// somebody comes back to it.
import { chromium } from '@playwright/test';
import { startServer } from '../e2e/test-server.ts';
import { buildWeb, ensureBrowser } from './project.mjs';

const COMPANIONS = 200;
if (!buildWeb()) process.exit(1);

const server = await startServer();
const browser = await chromium.launch({ executablePath: ensureBrowser() || undefined });
try {
  const page = await homeOf(await somebodyWithCompanions());
  const row = page.getByRole('list', { name: '角色' });
  const portraits = row.getByRole('button');
  const last = row.getByRole('button', { name: '小Zorbel' });
  while ((await last.count()) === 0) {
    await row.evaluate((list) => list.scrollBy(100_000, 0));
    await page.waitForTimeout(50);
  }

  const swipe = await longestTask(page, async () => {
    for (let i = 0; i < 60; i++) {
      await row.evaluate((list, way) => list.scrollBy(way, 0), i < 30 ? -260 : 260);
      await page.waitForTimeout(16);
    }
  });
  print('longest task while the carousel moves', `${swipe} ms (below 50)`);
  const other = await portraits.nth(-3).boundingBox();
  const choice = await longestTask(page, async () => {
    await page.mouse.click(other.x + 20, other.y + 20);
    await page.waitForTimeout(300);
  });
  print('longest task while another is chosen', `${choice} ms (below 50)`);

  await page.getByRole('tab', { name: '我' }).click();
  await page.waitForTimeout(500);
  const asked = [];
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));
  await page.getByRole('tab', { name: '首页' }).click();
  await page.waitForTimeout(2500);
  const calls = asked.filter((path) => path.startsWith('/zorbel/') && !path.includes('analytics'));
  print('calls on coming back to home', `${calls.length} (${calls.join(', ')})`);
} finally {
  await browser.close();
  await server.stop();
}

async function somebodyWithCompanions() {
  const user = await post('/test/sign-in', { account: 'ada@example.com', locale: 'zh-CN' });
  for (let i = 1; i < COMPANIONS; i++) {
    await post('/zorbel/soul/create', { nickname: `Nr. ${i}` }, user.accessToken);
  }
  return user;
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

async function homeOf({ accessToken, ...user }) {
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
  await page.getByRole('button', { name: 'Nr. 199' }).first().waitFor();
  await page.waitForTimeout(3000); // the other screens are fetched ahead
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
