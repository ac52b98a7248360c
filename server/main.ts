import { existsSync } from 'node:fs';
import { serve } from '@hono/node-server';
import { app } from './app';
import { sweepFiles } from './files';
import { resumeJobs } from './jobs';
import { settings } from './settings';
import { closeStore } from './store';
import { settleEveryMinute } from './study-seats';
import { web } from './web';

sweepFiles();
resumeJobs();
settleEveryMinute();
// While the app is developed, another server has its files.
if (existsSync(settings.webDir)) web(app);

const place = { port: settings.port, hostname: settings.host };
const server = serve({ fetch: app.fetch, ...place }, ({ port }) =>
  console.log(`Velmora runs at http://localhost:${port}`),
);

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => {
    server.close();
    closeStore();
    process.exit(0);
  });
}
