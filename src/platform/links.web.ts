import type { appLinks as phoneLinks } from './links';

const listeners = new Set<(url: string) => void>();

/** In a browser the page's own address opened the app: "/?target=plan" is a link too. */
export const appLinks: typeof phoneLinks = {
  launchLink: async () => location.href,
  onLink(run) {
    listeners.add(run);
    return () => listeners.delete(run);
  },
};

/** A link of another app on the simulated phone. */
export function followLink(url: string) {
  for (const run of [...listeners]) run(url);
}
