/**
 * Which phone the browser plays. The page's address chooses: `?platform=ios`, `?store=play`,
 * `?version=3.0.0`; a reload keeps the choice.
 */
const asked = new URLSearchParams(globalThis.location?.search ?? '');

export const build = {
  platform: asked.get('platform') === 'ios' ? 'ios' : 'android',
  store: asked.get('store') === 'play' ? 'play' : 'domestic',
  version: asked.get('version') ?? '3.1.0',
} as const;
