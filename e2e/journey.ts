import { test as base, expect } from '@playwright/test';
import { installTime } from './page-time';
import { Person } from './person';
import { takeServerInHand } from './server-in-hand';
import { keepOneReady, type TestServer } from './test-server';

/** Every journey begins on the same Monday morning. */
const MONDAY_AT_NINE = Date.parse('2026-03-02T09:00:00+08:00');

interface Journey {
  server: TestServer;
  person: Person;
}

interface Worker {
  servers: ReturnType<typeof keepOneReady>;
}

/** A story of somebody with the app: `journey('…', async ({ person }) => …)`. */
export const journey = base.extend<Journey, Worker>({
  servers: [
    // biome-ignore lint/correctness/noEmptyPattern: the runner reads the names from the pattern
    async ({}, use) => {
      const servers = keepOneReady();
      await use(servers);
      await servers.stop();
    },
    { scope: 'worker' },
  ],
  server: async ({ servers }, use) => {
    const server = await servers.take();
    await use(server);
    await server.stop();
  },
  baseURL: async ({ server }, use) => use(server.url),
  person: async ({ page, request }, use) => {
    const server = takeServerInHand(request);
    await server.setTime(MONDAY_AT_NINE);
    await installTime(page, MONDAY_AT_NINE);
    await use(new Person(page, server));
  },
});
export { expect };
