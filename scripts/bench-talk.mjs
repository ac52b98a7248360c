// A talk of 5,000 messages: how soon it opens from the device's cache, and whether its list, with
// all pages loaded, ever holds up the page while it scrolls.
import { join } from 'node:path';
import Database from 'libsql';
import { median, pageOf, report, withApp } from './measuring.mjs';

const MESSAGES = 5000;
const OLDEST = '我们第一次坐下。';
const OPENINGS = 7;

await withApp(async ({ server, browser, ask }) => {
  const user = await ask('/test/sign-in', { account: 'ada@example.com' });
  const page = await pageOf(user, browser);
  await page.addInitScript(() => {
    window.listOfTalk = () =>
      [...document.querySelectorAll('[role=dialog] div')].find(
        (element) => getComputedStyle(element).overflowY === 'auto',
      );
  });
  talkFor(user.id, server.data);

  await toFocusScreen(page, server.url);
  await page.getByLabel('展开对话').click();
  await loadAllPages(page);
  const longest = await scrollThrough(page);
  // Browsers tell only of tasks above 50 ms.
  report('talk: longest task while scrolling', longest, 'ms', 50);

  // Only what the device has: the server's page comes much later.
  await ask('/test/answer', {
    path: '/zorbel/poke/focus-dialogue/timeline',
    times: 99,
    delayMs: 3_600_000,
  });
  await toFocusScreen(page, server.url);
  const openings = [];
  for (let i = 0; i < OPENINGS; i++) openings.push(await opening(page));
  report('talk: opens from the cache after', Math.round(median(openings)), 'ms', 300);
});

function talkFor(userId, data) {
  const database = new Database(join(data, 'velmora.db'));
  const soul = database.prepare('select id from soul where user_id = ?').all([userId])[0];
  const add = database.prepare(
    `insert into line (user_id, soul_id, type, role, text, shown_at, created_at)
       values (?, ?, 551, ?, ?, ?, ?)`,
  );
  database.exec('begin');
  for (let i = 1; i <= MESSAGES; i++) {
    const at = Date.now() - (MESSAGES - i) * 600_000;
    const words = '这一段先写完，回头再改。'.repeat(1 + ((i * 7) % 5));
    add.run([
      userId,
      soul.id,
      i % 2 ? 'user' : 'assistant',
      i === 1 ? OLDEST : `${i} ${words}`,
      at,
      at,
    ]);
  }
  database.exec('commit');
  database.close();
}

async function toFocusScreen(page, url) {
  await page.goto(url);
  await page.getByRole('button', { name: '一起进步' }).click();
  await page.getByLabel('展开对话').waitFor();
  await page.waitForTimeout(1500);
}

/** Each older page comes when the list is at its top. */
async function loadAllPages(page) {
  await page.getByText(`${MESSAGES} `).last().waitFor();
  await page.evaluate(async (oldest) => {
    const list = window.listOfTalk();
    while (!list.textContent.includes(oldest)) {
      list.scrollTop = list.scrollHeight;
      await new Promise((resolve) => requestAnimationFrame(resolve));
    }
  }, OLDEST);
}

/** Up and down again, a screenful in each frame. */
function scrollThrough(page) {
  return page.evaluate(async () => {
    const list = window.listOfTalk();
    let longest = 0;
    const observer = new PerformanceObserver((tasks) => {
      for (const { duration } of tasks.getEntries()) longest = Math.max(longest, duration);
    });
    observer.observe({ type: 'longtask' });
    const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    for (const way of [1, -1]) {
      for (let i = 0; i < 400; i++) {
        list.scrollTop += way * list.clientHeight;
        await nextFrame();
      }
    }
    observer.disconnect();
    return Math.round(longest);
  });
}

/** From the tap until the newest words are drawn. */
async function opening(page) {
  const took = await page.evaluate(async (newest) => {
    const from = performance.now();
    document.querySelector('[aria-label="展开对话"]').click();
    const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));
    while (!document.querySelector('[role=dialog]')?.textContent.includes(newest)) {
      await nextFrame();
    }
    await nextFrame();
    return performance.now() - from;
  }, `${MESSAGES} `);
  await page.getByRole('button', { name: '关闭' }).click();
  await page.waitForTimeout(400);
  return took;
}
