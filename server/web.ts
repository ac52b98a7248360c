import { serveStatic } from '@hono/node-server/serve-static';
import { etag } from 'hono/etag';
import type { Call } from './http';
import { settings } from './settings';

/** A name that holds a hash of the content never stands for anything else. */
const hashed = /\W[0-9a-f]{32}\.\w+$/;

/** The built app, compressed when it was built. */
export const web: Call = (app) => {
  const serve = (caching: string, path?: string) =>
    serveStatic({
      root: settings.webDir,
      precompressed: true,
      path,
      onFound: (_, c) => c.header('Cache-Control', caching),
    });
  const forever = serve('public, max-age=31536000, immutable');
  app.get('*', (c, next) => (hashed.test(c.req.path) ? forever(c, next) : next()));

  // Whatever else there is may change, and comes again only when it has.
  app.get('*', etag(), serve('no-cache'));
  // Every address that names no file is one of the app's screens, for whoever looks for a page.
  const page = serve('no-cache', 'index.html');
  app.get('*', (c, next) => {
    const wantsPage = c.req.header('accept')?.includes('text/html');
    return wantsPage && !/\.\w+$/.test(c.req.path) ? page(c, next) : next();
  });
};
