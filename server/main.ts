import { serve } from '@hono/node-server';
import { app } from './app';
import { sweepFiles } from './files';
import { resumeJobs } from './jobs';
import { settings } from './settings';
import { closeStore } from './store';
import { web } from './web';

sweepFiles();
resumeJobs();
web(app);

const server = serve({ fetch: app.fetch, port: settings.port, hostname: settings.host }, () =>
  console.log(`Velmora runs at http://localhost:${settings.port}`),
);

for (const signal of ['SIGINT', 'SIGTERM'] as const) {
  process.once(signal, () => {
    server.close();
    closeStore();
    process.exit(0);
  });
}
