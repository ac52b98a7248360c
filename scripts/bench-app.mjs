// How soon the app can be used by somebody who comes for the first time: on a fast computer, and on a
// phone network, where each file takes its time.
import { pageOf, report, withApp } from './measuring.mjs';

const RUNS = 5;
const PHONE_NETWORK = {
  offline: false,
  latency: 400,
  downloadThroughput: 1_500_000 / 8,
  uploadThroughput: 750_000 / 8,
};

await withApp(async ({ server, browser, ask }) => {
  const visits = async (network) => {
    const seen = [];
    for (let i = 0; i < RUNS; i++) seen.push(await visit(network, i));
    // A busy machine slows some visits down; the fastest tells most about the app itself.
    return (name) => Math.min(...seen.map((one) => one[name]));
  };

  const fast = await visits();
  report('fast computer: home usable after', fast('usable'), 'ms', 1000);

  const slow = await visits(PHONE_NETWORK);
  report('phone network: first picture after', slow('picture'), 'ms', 500);
  report('phone network: home usable after', slow('usable'), 'ms', 3000);
  report('phone network: the companion is there after', slow('companion'), 'ms', 4000);
  report('phone network: from the green button to focus', slow('toFocus'), 'ms', 1000);

  async function visit(network, number) {
    const user = await ask('/test/sign-in', { account: `${number}${!network}@example.com` });
    const page = await pageOf(user, browser);
    const devtools = await page.context().newCDPSession(page);
    await devtools.send('Network.enable');
    if (network) await devtools.send('Network.emulateNetworkConditions', network);
    await page.addInitScript(watch);

    await page.goto(server.url, { waitUntil: 'commit' });
    const moment = async (name) =>
      (await page.waitForFunction((of) => window.moments[of], name)).jsonValue();
    const usable = await moment('usable');
    const companion = await moment('companion');
    await page.waitForTimeout(Math.max(0, 2000 - (companion - usable)));
    await page.getByRole('button', { name: '一起进步' }).click();
    const toFocus = (await moment('focus')) - (await moment('tapped'));
    const picture = await page.evaluate(
      () => performance.getEntriesByName('first-contentful-paint')[0].startTime,
    );
    await page.close();
    return { picture: Math.round(picture), usable, companion, toFocus };
  }
});

/** Runs in the page and writes down when something could first be seen. */
function watch() {
  const moments = {};
  window.moments = moments;
  const signs = {
    usable: () =>
      document.querySelector('#root *') && !document.querySelector('#splash:not(.leaving)'),
    companion: () =>
      [...document.images].some(
        ({ src, complete }) => complete && src.includes('/room/softSmile.'),
      ),
    focus: () => document.querySelector('[aria-label="展开对话"]'),
  };
  const look = () => {
    for (const [name, isThere] of Object.entries(signs)) {
      if (!moments[name] && isThere()) moments[name] = Math.round(performance.now());
    }
    requestAnimationFrame(look);
  };
  requestAnimationFrame(look);
  addEventListener('click', () => (moments.tapped = Math.round(performance.now())), true);
}
