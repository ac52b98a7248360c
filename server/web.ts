import { serveStatic } from '@hono/node-server/serve-static';
import type { Call } from './http';
import { settings } from './settings';

/** A name that holds a hash of the content never stands for anything else. */
const hashed = /\W[0-9a-f]{32}\.\w+$/;

/** The built app, compressed when it was built. */
export const web: Call = (app) => {
  const built = { root: settings.webDir, precompressed: true };
  app.get(
    '*',
    serveStatic({
      ...built,
      onFound: (path, c) => {
        const forever = hashed.test(path.replace(/\.(br|gz)$/, ''));
        c.header('Cache-Control', forever ? 'public, max-age=31536000, immutable' : 'no-cache');
      },
    }),
  );
  // Every address that names no file is one of the app's screens, for whoever looks for a page.
  const page = serveStatic({ ...built, path: 'index.html' });
  app.get('*', (c, next) => {
    const wantsPage = c.req.header('accept')?.includes('text/html');
    return wantsPage && !/\.\w+$/.test(c.req.path) ? page(c, next) : next();
  });
};
