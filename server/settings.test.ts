/*
 * Checks that a key file of the wrong length is replaced by a proper key, and that this key then
 * stays.
 */
import { mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

test('nothing is signed with an empty key, as a full disk leaves it', () => {
  // Must be set before the settings are loaded, as they read the environment and the key once, on
  // loading.
  process.env.DATA_DIR = mkdtempSync(join(tmpdir(), 'velmora-key-'));
  const file = join(process.env.DATA_DIR, 'server.key');
  writeFileSync(file, '');
  const signature = () => {
    let signed = '';
    // Each call loads the module afresh, as a restarted server would; otherwise the second
    // signature would come from the key still in memory and prove nothing about the file.
    jest.isolateModules(() => {
      signed = require('./settings').sign('a').toString('hex');
    });
    return signed;
  };
  const first = signature();
  // The file's size was 0 instead of 32, so loading wrote 32 random bytes in its place.
  expect(readFileSync(file)).toHaveLength(32);
  // The second load finds 32 bytes and keeps them. A key made anew on each start would give
  // another signature here.
  expect(signature()).toBe(first);
});
