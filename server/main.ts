/*
 * Starts the server process: it adds the routes for the built web files if they exist, opens the
 * port, and ends cleanly on a signal. The background work begins in the callback of `serve`, once
 * the port is open.
 */
import { existsSync } from 'node:fs';
import { serve } from '@hono/node-server';
import { app } from './app';
import { partsOfFiles, sweepFiles } from './files';
import { everyMinute, resumeJobs } from './jobs';
import { orEnd } from './or-end';
import { remindOfPlans } from './reminders';
import { settings } from './settings';
import { closeStore } from './store';
import { settleSeats } from './study-seats';
import { web } from './web';

// While the app is developed, another server has its files.
if (existsSync(settings.webDir)) {
  partsOfFiles(app);
  web(app);
}

const place = { port: settings.port, hostname: settings.host };
const server = orEnd('PORT', () => serve({ fetch: app.fetch, ...place }, begin));
server.once('error', ({ code, message }: NodeJS.ErrnoException) => {
  const taken = `Port ${settings.port} is taken. Choose another one: PORT=${settings.port + 1} npm start`;
  console.error(code === 'EADDRINUSE' ? taken : message);
  process.exit(1);
});

/**
 * A second process that finds the port taken exits before it gets here, so it doesn't touch the
 * files and jobs of the one that runs.
 */
function begin({ port }: { port: number }) {
  sweepFiles();
  resumeJobs();
  everyMinute(settleSeats); // nobody has to look for a deposit to come back
  everyMinute(remindOfPlans);
  console.log(`Velmora runs at http://localhost:${port}`);
}

// `process.exit` doesn't wait for requests that are still open, so they are cut off.
for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => {
    server.close();
    closeStore();
    process.exit(0);
  });
}
