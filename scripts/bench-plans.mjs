// How soon the plan tab shows its plans, and how smoothly its months turn, for somebody with five
// hundred plans, each on one day of the week.
import { longestTask, median, pageOf, report, withApp } from './measuring.mjs';

const RULES = 500;

await withApp(async ({ server, browser, ask }) => {
  const user = await somebodyWithPlans(ask);
  await calendarCalls(ask, user); // the plans of these weeks are made now
  const times = [];
  for (let i = 0; i < 20; i++) times.push(await calendarCalls(ask, user));
  report('server: six weeks of plans', Math.round(median(times)), 'ms', 60);

  const page = await pageOf(user, browser);
  await page.goto(server.url);
  await page.waitForTimeout(4000); // the other screens are fetched ahead
  report('plan tab: from the tap to its plans', await page.evaluate(firstPlans), 'ms', 300);

  await page.getByRole('button', { name: '展开' }).click();
  await page.mouse.move(300, 250);
  await page.waitForTimeout(1000);
  const turn = await longestTask(browser, page, async () => {
    await page.mouse.down();
    await page.mouse.move(200, 250, { steps: 4 });
    await page.mouse.up();
    await page.waitForTimeout(1500);
  });
  report('longest task while a month turns', turn, 'ms', 50);
});

async function somebodyWithPlans(ask) {
  const user = await ask('/test/sign-in', { account: 'ada@example.com', locale: 'zh-CN' });
  const token = user.accessToken;
  const { data } = await ask('/zorbel/soul/list', {}, token);
  const { id: targetId } = await ask('/zorbel/target/create', { target: '背单词' }, token);
  const plan = { type: 1, soulId: data[0].id, targetId, repeatingPattern: 1 };
  for (let i = 0; i < RULES; i++) {
    // Each at a time of its own: the server takes the same plan twice for one.
    const time = new Date(i * 60_000).toISOString().slice(11, 16);
    const rule = { ...plan, time, date: day(-60), dayOfWeek: String((i % 7) + 1) };
    await ask('/zorbel/plan/rule/create', rule, token);
  }
  return user;
}

/** What the tab asks for: six weeks at once. */
async function calendarCalls(ask, { accessToken }) {
  const start = performance.now();
  const weeks = [-14, -7, 0, 7, 14, 21].map((from) => ({ date: day(from), days: 7 }));
  await Promise.all(weeks.map((week) => ask('/zorbel/plan/list', week, accessToken)));
  return performance.now() - start;
}

/** Runs in the page. */
async function firstPlans() {
  const tab = [...document.querySelectorAll('[role=tab]')].find((one) =>
    one.textContent.includes('计划'),
  );
  const start = performance.now();
  tab.click();
  while (!document.body.textContent.includes('背单词')) {
    await new Promise((resolve) => requestAnimationFrame(resolve));
  }
  return Math.round(performance.now() - start);
}

function day(after) {
  return new Date(Date.now() + after * 86_400_000).toISOString().slice(0, 10);
}
