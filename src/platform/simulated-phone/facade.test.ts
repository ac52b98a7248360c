/*
 * Checks that a facade can be what a promise resolves to and still answer calls afterwards.
 */
import { facade } from './facade';

test('an async function can answer a module', async () => {
  const module = facade({}, async (method) => method) as { isInstalled(): Promise<string> };
  const answered = await Promise.resolve(module);
  expect(await answered.isInstalled()).toBe('isInstalled');
});
