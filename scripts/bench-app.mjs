// How soon the home tab can be used, and how much script that takes. Each run is a first visit of
// somebody who is known: an empty cache, a stored consent.
import { spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { buildWeb, ensureBrowser, freePort, root } from './project.mjs';

const RUNS = 7;
if (!buildWeb()) process.exit(1);

const port = await freePort();
const data = mkdtempSync(join(tmpdir(), 'velmora-bench-'));
const server = spawn(process.execPath, ['--import', 'tsx', 'server/main.ts'], {
  cwd: root,
  env: { ...process.env, PORT: port, DATA_DIR: data, WEB_DIR: 'dist' },
});
const browser = await chromium.launch({ executablePath: ensureBrowser() || undefined });
try {
  await new Promise((resolve) => server.stdout.once('data', resolve));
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
  server.kill();
  rmSync(data, { recursive: true, force: true });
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
  await page.goto(`http://localhost:${port}/`, { waitUntil: 'commit' });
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
