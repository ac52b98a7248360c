import type { Page } from '@playwright/test';

declare global {
  interface Window {
    /** Lives through the given time in a moment; there only in journeys. */
    liveThrough(ms: number): Promise<void>;
    paceTime(): void;
    __pwClock: {
      controller: {
        _embedder: { performanceNow(): number };
        runFor(ms: number): Promise<void>;
        log(step: 'runFor', at: number, ms: number): void;
      };
    };
  }
}

/**
 * Gives the page a clock that journeys can move. Left alone it runs on, but only as fast as the
 * machine works for the page, and it almost stands while a call is under way: neither a busy machine
 * nor a server that needs a while may look like minutes. The server's clock follows it.
 */
export async function installTime(page: Page, start: number) {
  await page.addInitScript(followTime);
  await page.clock.install({ time: start });
  await page.addInitScript(() => window.paceTime());
}

/** Lives through every tick of that time. */
export async function liveThrough(page: Page, ms: number) {
  await page.evaluate((time) => window.liveThrough(time), ms);
  // A page that is loaded anew must know how late it has become.
  await page.addInitScript(
    ([at, time]) => window.__pwClock.controller.log('runFor', at!, time!),
    [Date.now(), ms],
  );
}

function followTime() {
  const STEP_MS = 250;
  const TURN_MS = 20;
  const PATIENCE_MS = 1000; // a call that takes longer waits for the time itself
  const realNow = performance.now.bind(performance);
  const realFetch = window.fetch.bind(window);
  const later = window.setTimeout.bind(window);
  const calls = new Set<{ since: number }>();
  let worked = 0;
  let paced = 0;
  let told = 0;

  const isFresh = () => [...calls].some(({ since }) => worked - since < PATIENCE_MS);

  /** A turn that comes late counts as one in time. */
  function takeTurn(before: number) {
    const now = realNow();
    const passed = Math.min(now - before, TURN_MS * 1.25);
    worked += passed;
    paced += isFresh() ? passed / 10 : passed;
    if (calls.size && !isFresh() && Date.now() - told >= STEP_MS) tellServer();
    later(takeTurn, TURN_MS, now);
  }
  window.paceTime = () => {
    window.__pwClock.controller._embedder.performanceNow = () => Math.floor(paced);
    takeTurn(realNow());
  };

  /** Each call tells the time by itself; this is for those that wait for it. */
  async function tellServer() {
    told = Date.now();
    await realFetch('/test/clock', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ reach: told }),
    }).catch(() => {});
  }

  const isOurs = (address: string) => new URL(address, location.href).origin === location.origin;

  const begin = () => {
    const call = { since: worked };
    calls.add(call);
    // What waits for the answer gets its turn before the time goes on.
    return () => later(() => calls.delete(call), 1);
  };

  window.fetch = async (to, options = {}) => {
    const end = begin();
    try {
      const headers = new Headers(options.headers);
      if (isOurs(String(to))) headers.set('x-page-time', String(Date.now()));
      const answer = await realFetch(to, { ...options, headers });
      // It has come when all of it is there, not when it begins.
      await answer.clone().arrayBuffer();
      return answer;
    } finally {
      end();
    }
  };

  const send = XMLHttpRequest.prototype.send;
  XMLHttpRequest.prototype.send = function (body) {
    this.addEventListener('loadend', begin());
    this.setRequestHeader('x-page-time', String(Date.now()));
    send.call(this, body);
  };

  const answered = async () => {
    while (isFresh()) await new Promise((resolve) => later(resolve, 1));
    if (calls.size) await tellServer();
  };

  window.liveThrough = async (ms) => {
    const end = Date.now() + ms;
    for (let left = ms; left > 0; left = end - Date.now()) {
      await answered();
      await window.__pwClock.controller.runFor(Math.min(STEP_MS, left));
    }
    await answered();
    await tellServer();
  };
}
