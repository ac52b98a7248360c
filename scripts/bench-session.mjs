// What a running session costs the page: work per second while nobody touches it, and whether its
// memory grows within an hour.
import { request } from '@playwright/test';
import { installTime, liveThrough } from '../e2e/page-time.ts';
import { Person } from '../e2e/person.ts';
import { takeServerInHand } from '../e2e/server-in-hand.ts';
import { report, withApp } from './measuring.mjs';

const QUIET_AFTER_MS = 25_000; // the first words are typed, heard and dimmed by then
const SECONDS = 30; // in which the companion breathes for a while and rests
const MINUTE = 60_000;

await inSession(async (page, devtools) => {
  await page.waitForTimeout(QUIET_AFTER_MS);
  const before = await metricsOf(devtools);
  await page.waitForTimeout(SECONDS * 1000);
  const after = await metricsOf(devtools);
  const each = (name) => (after[name] - before[name]) / SECONDS;
  report('session: main thread, each second', round(each('TaskDuration') * 1000), 'ms', 8);
  report('session: restyles, each second', round(each('RecalcStyleCount')), '', 3);
  report('session: layouts, each second', round(each('LayoutCount')), '', 3);
});

await inSession(
  async (page, devtools) => {
    await liveThrough(page, 10 * MINUTE);
    const before = await memoryOf(devtools);
    await liveThrough(page, 60 * MINUTE);
    const grown = (await memoryOf(devtools)) - before;
    report('session: memory', Math.round(before), 'KB');
    report('session: memory, more after an hour', Math.round(grown), 'KB', 1000);
  },
  { simulated: true },
);

function inSession(look, { simulated = false } = {}) {
  // Machine code is made as the hour goes by, and would look like a leak.
  const args = simulated ? ['--js-flags=--jitless'] : [];
  return withApp(
    async ({ server, browser }) => {
      const page = await browser.newPage({
        baseURL: server.url,
        viewport: { width: 390, height: 844 },
        locale: 'zh-CN',
      });
      // Functions that tsx has compiled call this when they run in the page.
      await page.addInitScript('globalThis.__name = (named) => named');
      if (simulated) await installTime(page, Date.now());
      const hand = takeServerInHand(await request.newContext({ baseURL: server.url }));
      const person = new Person(page, hand);
      await person.signsIn();
      await page.evaluate(() => {
        localStorage.setItem('ZB_focus_last_target', '{"id":null,"name":"写论文"}');
        localStorage.setItem('ZB_focus_duration_minutes', '120');
      });
      await person.taps('一起进步');
      await person.sees('写论文');
      await person.taps('开始');
      const devtools = await page.context().newCDPSession(page);
      // The time that the thread itself has worked: a busy machine must not count.
      await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
      await look(page, devtools);
    },
    { args },
  );
}

async function metricsOf(devtools) {
  const { metrics } = await devtools.send('Performance.getMetrics');
  return Object.fromEntries(metrics.map(({ name, value }) => [name, value]));
}

/** In KB, without what nobody needs any more. */
async function memoryOf(devtools) {
  await devtools.send('HeapProfiler.collectGarbage');
  return (await metricsOf(devtools)).JSHeapUsedSize / 1000;
}

function round(value) {
  return Number(value.toFixed(1));
}
