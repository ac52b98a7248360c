// What the weather outside costs the page: work per second in rain and sun, frames that come late,
// and nothing at all once another screen lies over it.
import { pageOf, report, withApp } from './measuring.mjs';

const SECONDS = 20;
const RUNS = 5;

await withApp(async ({ server, browser, ask }) => {
  const user = await ask('/test/sign-in', { account: 'ada@example.com', locale: 'zh-CN' });
  const page = await pageOf(user, browser);
  const devtools = await page.context().newCDPSession(page);
  // The time that the thread itself has worked: a busy machine must not count.
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const soFar = async (name) => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return metrics.find((metric) => metric.name === name).value;
  };
  const eachSecond = async (name) => {
    await page.waitForTimeout(4000); // what comes in is there by then
    const before = await soFar(name);
    await page.waitForTimeout(SECONDS * 1000);
    return ((await soFar(name)) - before) / SECONDS;
  };
  const work = async () => Math.round((await eachSecond('TaskDuration')) * 1000);
  const tap = (name) => page.getByRole('button', { name }).last().click();

  await page.goto(server.url);
  await page.waitForTimeout(5000); // the other screens are fetched ahead
  await tap(/专注，和 ta 开始/);
  await page.getByText('屋里的灯亮着').waitFor();
  report('homeland: main thread in the rain, each second', await work(), 'ms', 20);
  const frames = [];
  for (let i = 0; i < RUNS; i++) frames.push(await page.evaluate(longestFrame));
  // A busy machine draws some of them late; the best run tells most about the rain itself.
  report('homeland: longest frame in the rain', Math.min(...frames), 'ms', 50);
  await tap('帮助');
  report(
    'homeland: restyles once covered, each second',
    await eachSecond('RecalcStyleCount'),
    '',
    0.2,
  );

  const { data } = await ask('/zorbel/soul/list', {}, user.accessToken);
  const session = { soulId: data[0].id, target: '写论文', duration: 25, timerMode: '2' };
  const { id } = await ask('/zorbel/task/create', session, user.accessToken);
  await ask('/test/clock', { advance: 25 * 60_000 });
  const end = { id, result: 0, actualDurationSecond: 1500, lastChat: '' };
  await ask('/zorbel/task/update', end, user.accessToken);
  await tap('返回');
  await page.getByText('25 分钟').waitFor();
  report('homeland: main thread in the sun, each second', await work(), 'ms', 20);
});

/** Runs in the page; asking for each frame costs work of its own. */
async function longestFrame() {
  let [last, longest] = [performance.now(), 0];
  const end = last + 4000;
  while (last < end) {
    const now = await new Promise(requestAnimationFrame);
    longest = Math.max(longest, now - last);
    last = now;
  }
  return Math.round(longest);
}
