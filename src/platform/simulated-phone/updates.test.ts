/*
 * Takes the simulated update service through check, download, install and start against a faked
 * server that offers one package. `setUp` builds the phone and its server, and a test varies only
 * the package hash. Restarts are counted rather than carried out, so a test calls `appStarts` or
 * `failPending` itself to play the next start.
 */
import { createHash } from 'node:crypto';
import { createUpdates } from './updates';
import { lonelyWorld } from './world';

const content = Buffer.from('newer code');
const packageHash = createHash('sha256').update(content).digest('hex');

/** A phone beside a server that offers one package. */
function setUp(offered: { packageHash: string }) {
  const restart = jest.fn();
  const world = lonelyWorld();
  world.app.restart = restart;
  // One fake answers both calls: the check reads `json`, and only the package's address ends in
  // `/v2` and gets a body.
  world.request = async (url) => ({
    ok: true,
    json: async () => ({ data: { label: 'v2', url: '/v2', size: content.length, ...offered } }),
    body: url.endsWith('/v2') ? new Blob([content]).stream() : null,
  });
  // Must be set before `createUpdates`, which reads the origin once and resolves `/v2` against it.
  world.updateOrigin = 'http://server';
  return { updates: createUpdates(world), restart };
}

test('an update is loaded, installed, and in place after the next start', async () => {
  const { updates, restart } = setUp({ packageHash });
  const heard = jest.fn();
  const downloaded = await (await updates.checkForUpdate('key'))!.download(heard);
  expect(heard).toHaveBeenLastCalledWith({ receivedBytes: 10, totalBytes: 10 });

  // Downloaded but not installed: nothing is pending yet, so no restart.
  await updates.restartIfPending();
  expect(restart).not.toHaveBeenCalled();
  await downloaded.install();
  await updates.restartIfPending();
  expect(restart).toHaveBeenCalledTimes(1);

  expect(updates.appStarts()).toBe('v2');
  expect(await updates.checkForUpdate('key')).toBeNull();
});

test('a damaged package is refused', async () => {
  const { updates } = setUp({ packageHash: 'other' });
  const update = await updates.checkForUpdate('key');
  await expect(update!.download()).rejects.toThrow('damaged');
});

test('an update that did not run is known until it is cleared', async () => {
  const { updates } = setUp({ packageHash });
  await (await (await updates.checkForUpdate('key'))!.download()).install();
  updates.failPending();
  expect((await updates.checkForUpdate('key'))?.failedInstall).toBe(true);
  await updates.clearUpdates();
  expect((await updates.checkForUpdate('key'))?.failedInstall).toBe(false);
});
