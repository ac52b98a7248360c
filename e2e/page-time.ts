import type { Page } from '@playwright/test';

declare global {
  interface Window {
    /** Lives through the given time in a moment; there only in journeys. */
    liveThrough(ms: number): Promise<void>;
    __pwClock: {
      controller: {
        runFor(ms: number): Promise<void>;
        log(step: 'runFor', at: number, ms: number): void;
      };
    };
  }
}

/**
 * Gives the page a clock that journeys can move. The server's clock follows it before each call,
 * and while a call is under way the time of the page stands almost still: a server that needs ten
 * milliseconds must not look like one that needs a minute.
 */
export async function installTime(page: Page, start: number) {
  await page.addInitScript(followTime);
  await page.clock.install({ time: start });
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
  const PATIENCE_MS = 1000; // a call that takes longer waits for the time itself
  const realNow = Date.now.bind(Date);
  const realFetch = window.fetch.bind(window);
  const later = window.setTimeout.bind(window);
  const calls = new Set<{ since: number }>();
  let told = Number.NaN;

  /** The server keeps up with jumps; the steady pace of real time it has by itself. */
  async function tellServer() {
    const ahead = Date.now() - realNow();
    if (Math.abs(ahead - told) < 50) return;
    told = ahead;
    await realFetch('/test/clock', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ reach: Date.now() }),
    }).catch(() => {});
  }

  const begin = () => {
    const call = { since: realNow() };
    calls.add(call);
    // What waits for the answer gets its turn before the time goes on.
    return () => later(() => calls.delete(call), 1);
  };

  window.fetch = async (...request) => {
    const end = begin();
    try {
      await tellServer();
      const answer = await realFetch(...request);
      // It has come when all of it is there, not when it begins.
      await answer.clone().arrayBuffer();
      return answer;
    } finally {
      end();
    }
  };

  const send = XMLHttpRequest.prototype.send;
  XMLHttpRequest.prototype.send = function (body) {
    const end = begin();
    this.addEventListener('loadend', end);
    tellServer().then(() => send.call(this, body));
  };

  const answered = async () => {
    const isFresh = () => [...calls].some(({ since }) => realNow() - since < PATIENCE_MS);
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
