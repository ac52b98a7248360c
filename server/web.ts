import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { serveStatic } from '@hono/node-server/serve-static';
import type { Call } from './http';
import { settings } from './settings';

/** A name that holds a hash of the content never stands for anything else. */
const hashed = /[-.][0-9a-f]{32}\.\w+$/;

/** The built app. Every address without a file belongs to one of its screens. */
export const web: Call = (app) => {
  app.get(
    '*',
    serveStatic({
      root: settings.webDir,
      precompressed: true,
      onFound: (path, c) => {
        const forever = hashed.test(path.replace(/\.(br|gz)$/, ''));
        c.header('Cache-Control', forever ? 'public, max-age=31536000, immutable' : 'no-cache');
      },
    }),
  );
  app.get('*', (c) => {
    if (/\.\w+$/.test(c.req.path)) return c.notFound();
    return c.html(readFileSync(join(settings.webDir, 'index.html'), 'utf8'));
  });
};
