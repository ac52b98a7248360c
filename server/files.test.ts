/*
 * Tests uploads from the call to the disk: which bytes are taken, under what name they lie, how
 * parts of them are sent and when they vanish. Some tests look into the upload folder itself,
 * because a file and its row must come and go together.
 */
import fs, { readdirSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { app } from './app';
import { sweepFiles } from './files';
import { settings } from './settings';
import { all } from './store';
import { call, person } from './testing/person';

/**
 * The eight bytes of the PNG signature and then filler: enough to be recognized, though no picture
 * could be drawn from it.
 */
const png = (size = 100) =>
  new Uint8Array([...Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'), ...Array(size - 8).fill(7)]);

/**
 * The default name points out of the folder and ends in .key; neither may show in the address.
 */
const form = (bytes: Uint8Array, name = '../../server.key') => {
  const made = new FormData();
  made.append('file', new Blob([bytes as BlobPart]), name);
  return made;
};
const fetched = (address: string, range = '') =>
  app.request(address, { headers: range ? { range } : {} });

test('an upload lies under a name of its own, and its address needs no token', async () => {
  const who = await person();
  const address = await who.asks<string>('/upload/uploadImage', form(png()));
  // 18 random bytes make 24 characters in base64url, and the extension follows from the bytes
  // sent.
  expect(address).toMatch(/^http:\/\/localhost\/files\/[\w-]{24}\.png$/);

  const answer = await fetched(address);
  expect(answer.headers.get('content-type')).toBe('image/png');
  expect(new Uint8Array(await answer.arrayBuffer())).toEqual(png());
});

// Of 100 bytes the last is number 99: an end of 200 is cut to it, -10 means the last ten, and a
// start of 100 lies just behind it.
test.each([
  ['bytes=0-', 206, 'bytes 0-99/100', 100],
  ['bytes=90-200', 206, 'bytes 90-99/100', 10],
  ['bytes=-10', 206, 'bytes 90-99/100', 10],
  ['bytes=100-', 416, 'bytes */100', 0],
])('players may ask for %s', async (range, status, told, length) => {
  const who = await person();
  const answer = await fetched(await who.asks<string>('/upload/uploadImage', form(png())), range);
  expect([answer.status, answer.headers.get('content-range')]).toEqual([status, told]);
  expect((await answer.arrayBuffer()).byteLength).toBe(length);
});

// All three go out under the name server.key, so the kind is judged by the bytes. The last is one
// byte over the limit.
test.each([
  ['an image that is none', '/upload/uploadImage', Buffer.from('<svg onload="alert(1)">'), 415],
  ['a picture as a sound', '/upload/uploadAudio', png(), 415],
  ['a picture beyond 10 MB', '/upload/uploadImage', png(10 * 1024 * 1024 + 1), 413],
])('%s is refused', async (_, path, bytes, code) => {
  const who = await person();
  expect((await who.tries(path, form(bytes))).code).toBe(code);
});

test('nothing but uploads can be reached', async () => {
  await person();
  // The é's are 43 characters but 86 bytes in UTF-8, so a length in characters says nothing about
  // the length in bytes.
  const madeUp = `voices/1.9999999999999.${'é'.repeat(43)}.wav`;
  for (const name of ['..%2fserver.key', '%2e%2e/server.key', 'none.png', '.', madeUp]) {
    expect((await fetched(`/files/${name}`)).status).toBe(404);
  }
  expect((await call('/upload/uploadImage', { body: form(png()) })).code).toBe(20002);
});

test('the files of a deleted account are gone', async () => {
  const who = await person();
  const address = await who.asks<string>('/upload/uploadImage', form(png()));
  await call('/user/logout', { body: { token: who.accessToken } });
  expect((await fetched(address)).status).toBe(404);
});

test('a full disk keeps no half of a file', async () => {
  const who = await person();
  const folder = join(settings.dataDir, 'files');
  const before = readdirSync(folder);
  const { writeFileSync: write } = fs;
  jest.spyOn(console, 'error').mockImplementation();
  // Only the next write is hit: it leaves 10 bytes on the disk and then throws, as a disk that
  // fills up midway would.
  jest.spyOn(fs, 'writeFileSync').mockImplementationOnce((file, bytes) => {
    write(file, (bytes as Uint8Array).subarray(0, 10));
    throw new Error('ENOSPC');
  });
  expect((await who.tries('/upload/uploadImage', form(png()))).code).toBe(500);
  expect(readdirSync(folder)).toEqual(before);
});

test('what a kill left between file and row is gone after the next start', async () => {
  const who = await person();
  const upload = async () => basename(await who.asks<string>('/upload/uploadImage', form(png())));
  const [kept, lost] = [await upload(), await upload()];
  const folder = join(settings.dataDir, 'files');
  writeFileSync(join(folder, 'without-row.png'), png());
  rmSync(join(folder, lost));

  sweepFiles();
  const rows = all<{ path: string }>('select path from upload').map(({ path }) => basename(path));
  // Equal only if the file without a row and the row without a file are both gone.
  expect(readdirSync(folder).sort()).toEqual(rows.sort());
  expect(rows).toContain(kept);
});
