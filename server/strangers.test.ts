/*
 * Checks what the server answers to calls it doesn't expect: pages of another origin, bodies of
 * the wrong type, odd values and requests for parts of files. Most go through the whole app with a
 * real token, so that a refusal comes from the call's form and not from a missing sign-in.
 */
import { Hono } from 'hono';
import { app } from './app';
import { partsOfFiles } from './files';
import type { App } from './http';
import { person } from './testing/person';

/**
 * The headers given come last and may replace the JSON type.
 */
const send = (path: string, body: string, headers: Record<string, string>) =>
  app.request(path, {
    method: 'POST',
    body,
    headers: { 'content-type': 'application/json', ...headers },
  });

test.each([
  ['another page', { origin: 'http://other.example' }, 403],
  ['a page beside this one', { origin: 'http://localhost:9999' }, 403],
  ['the app', { origin: 'http://localhost' }, 200],
  ['a phone', {}, 200],
])('%s that calls is answered with %i', async (_, headers, status) => {
  const { accessToken } = await person();
  const answer = await send('/user/getInfoByToken', '{}', { ...headers, token: accessToken });
  expect(answer.status).toBe(status);
});

test.each([
  ['plain text, which pages may send without asking', '{"target":"x"}', 'text/plain'],
  ['a language that is none', '{"id":0,"language":{"toString":1}}', 'application/json'],
])('%s is refused in words', async (_, body, type) => {
  const { accessToken } = await person();
  const answer = await send('/zorbel/target/update', body, {
    token: accessToken,
    'content-type': type,
  });
  // The refusal is read from the body, which must carry a message that isn't empty.
  expect(await answer.json()).toMatchObject({ code: 400, msg: expect.stringMatching(/./) });
});

// The file has ten bytes, 0 to 9: "-5" means the last five, 0-4 includes both ends, and 10 lies
// just behind the end, hence 416.
test.each([
  ['bytes=-5', 206, '56789'],
  ['bytes=0-4', 206, '01234'],
  ['bytes=10-', 416, ''],
  ['', 200, '0123456789'],
])("of the app's own files players get just what they ask for: %s", async (range, status, part) => {
  const files: App = new Hono();
  partsOfFiles(files);
  files.get('*', (c) => c.body('0123456789'));
  // An empty range sends no header at all.
  const answer = await files.request('/sound.mp3', { headers: range ? { range } : {} });
  expect([answer.status, await answer.text()]).toEqual([status, part]);
});
