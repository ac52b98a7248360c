import type { Context } from 'hono';

const PROXIES_TELL = ['forwarded', 'via', 'x-forwarded-for', 'x-forwarded-host', 'x-real-ip'];
const HERE = ['localhost', '127.0.0.1', '[::1]'];

/** Whom a call came from, to count what is tried there. A proxy on this machine tells it itself. */
export function placeOf(c: Context): string {
  const address: string = c.env?.incoming?.socket.remoteAddress ?? '';
  const told = c.req.header('x-forwarded-for')?.split(',').at(-1)?.trim();
  return (/^($|::1|(::ffff:)?127\.)/.test(address) && told) || address;
}

/** Asked under a name that only this machine understands, and not handed on by a proxy. */
export const isForThisMachine = (c: Context) =>
  HERE.includes(new URL(c.req.url).hostname) && !PROXIES_TELL.some((name) => c.req.header(name));

/** A browser tells which page is calling. Ours comes from this server, or from the developer's loop. */
export function isOurPage(c: Context, pageOrigin: string, developers: string) {
  if (pageOrigin === developers) return true;
  // A proxy may speak another protocol with the page than with us.
  return URL.canParse(pageOrigin) && new URL(pageOrigin).host === new URL(c.req.url).host;
}
