// How soon the home tab can be used, and how much script that takes. Each run is a first visit of
// somebody who is known: an empty cache, a stored consent.
import { chromium } from '@playwright/test';
import { startServer } from '../e2e/test-server.ts';
import { buildWeb, ensureBrowser } from './project.mjs';

const RUNS = 7;
if (!buildWeb()) process.exit(1);

const server = await startServer();
const browser = await chromium.launch({ executablePath: ensureBrowser() || undefined });
try {
  const visits = [];
  for (let i = 0; i < RUNS; i++) visits.push(await visit());

  // A busy machine slows some visits down; the fastest tells most about the app itself.
  const sorted = (name) => visits.map((one) => one[name]).sort((a, b) => a - b);
  const both = (name) => `${sorted(name)[0]} ms at best, ${sorted(name)[RUNS >> 1]} ms mostly`;
  console.log(`first picture after     ${both('picture')}`);
  console.log(`home usable after       ${both('usable')} (below 1000)`);
  console.log(`script until then       ${Math.round(sorted('bytes')[0] / 1000)} KB (below 500)`);
} finally {
  await browser.close();
  await server.stop();
}

async function visit() {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    locale: 'zh-CN',
  });
  const page = await context.newPage();
  const network = await context.newCDPSession(page);
  await network.send('Network.enable');
  const scripts = new Set();
  let bytes = 0;
  network.on(
    'Network.responseReceived',
    ({ requestId, type }) => type === 'Script' && scripts.add(requestId),
  );
  network.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
    if (scripts.has(requestId)) bytes += encodedDataLength;
  });

  await page.addInitScript(() => localStorage.setItem('ZB_PRIVACY_POLICY_AGREED', 'true'));
  await page.goto(server.url, { waitUntil: 'commit' });
  await page.waitForFunction(() => !document.getElementById('splash'), undefined, {
    polling: 'raf',
  });
  const usable = await page.evaluate(() => Math.round(performance.now()));
  const picture = await page.evaluate(() =>
    Math.round(performance.getEntriesByName('first-contentful-paint')[0]?.startTime ?? 0),
  );
  const until = { picture, usable, bytes };
  await context.close();
  return until;
}
