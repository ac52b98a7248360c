/**
 * Which phone the browser plays. The page's address chooses: `?platform=ios`, `?store=play`,
 * `?version=3.0.0`, `?deployment=…`; a reload keeps the choice.
 */
const asked = new URLSearchParams(globalThis.location?.search ?? '');

export const build = {
  platform: asked.get('platform') === 'ios' ? 'ios' : 'android',
  store: asked.get('store') === 'play' ? 'play' : 'domestic',
  version: asked.get('version') ?? '3.1.0',
  /** The update deployment that the build was made for; empty for none. */
  deployment: asked.get('deployment') ?? '',
} as const;
