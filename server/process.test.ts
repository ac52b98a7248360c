/*
 * Runs the server as a process of its own, so that it can be killed for real and its files and
 * output examined from outside. Each test gets a fresh server, held in a shared variable, and
 * talks to it over its endpoints. Where files are read directly, the server is stopped first, so
 * that nothing writes to them meanwhile.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import Database from 'libsql';
import type { SignInAnswer } from '@/core/api/accounts';
import type { AsyncJob } from '@/core/api/jobs';
import type { Job } from './jobs';
import type { Task } from './tasks';
import { serverProcess } from './testing/process';
import { expectSoundStore } from './testing/sound';

let server: Awaited<ReturnType<typeof serverProcess>>;
beforeEach(async () => {
  server = await serverProcess();
});
afterEach(() => server.stops());

test('a job queued before a kill ends after the restart, and no secret lies on the disk', async () => {
  const { accessToken: token } = await server.asks<SignInAnswer>('/test/sign-in', {
    account: 'ada',
  });
  await server.asks('/user/sendSms', { email: 'ada@example.com' });
  // The sign-in code is taken from the server's output, so that the disk can be searched for it at
  // the end.
  const code = await server.prints(/code for ada@example.com: (\d{6})/);

  // Jobs are held back, so the one that the review below queues is still waiting when the process
  // is killed.
  await server.asks('/test/jobs', { hold: true });
  const { data } = await server.asks<{ data: { id: number }[] }>('/zorbel/soul/list', {}, token);
  const task = { soulId: data[0]!.id, target: 'Read', duration: 25, timerMode: '1' };
  const { id } = await server.asks<{ id: number }>('/zorbel/task/create', task, token);
  await server.asks('/zorbel/task/update', { id, result: 0 }, token);
  await server.asks('/zorbel/task/review', { id, reviewNote: 'It went well' }, token);

  await server.isKilledAndStartedAgain();

  const rows = () => server.asks<{ job: Job[]; task: Task[] }>('/test/dump');
  const [job] = (await rows()).job;
  // Asks the server to hold the answer for up to 15 seconds, until the job has ended.
  const wait = `/zorbel/jobs/v2/${job!.id}/wait?timeoutSeconds=15`;
  expect((await server.asks<AsyncJob>(wait, undefined, token)).status).toBe('succeeded');
  // The status alone would not show that the work was done; the reply must have reached the task.
  expect((await rows()).task[0]!.note_reply).toBeTruthy();

  await server.stops();
  // Latin-1 turns every byte into one character, so binary files can be searched like text.
  const disk = readdirSync(server.dataDir, { withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map(({ name }) => readFileSync(join(server.dataDir, name), 'latin1'))
    .join();
  // The note is there in plain text, which proves that the search reads what the server stores.
  // Without it the two absences below would mean little.
  expect(disk).toContain('It went well');
  expect(disk).not.toContain(token);
  expect(disk).not.toContain(code);
  expect(server.printed()).not.toContain(token);
});

test('what is too large is refused in words, not cut off while it is sent', async () => {
  const { accessToken } = await server.asks<SignInAnswer>('/test/sign-in', { account: 'ada' });
  const film = new FormData();
  // 80 MiB as a form upload; the 2,000,000 characters further down test the same for a JSON body.
  film.append('file', new Blob([new Uint8Array(80 * 1024 * 1024)]), 'film.mp4');
  expect(await server.tries('/upload/uploadVideo', film, accessToken)).toMatchObject({ code: 413 });
  const long = { target: 'x'.repeat(2_000_000) };
  expect(await server.tries('/zorbel/target/create', long, accessToken)).toMatchObject({
    code: 413,
  });
});

test('killed in the middle of many calls, the books are right', async () => {
  const { accessToken } = await server.asks<SignInAnswer>('/test/sign-in', { account: 'ada' });
  const { data } = await server.asks<{ data: { id: number }[] }>(
    '/zorbel/soul/list',
    {},
    accessToken,
  );
  // The session claims to have begun an hour ago, so the 900 seconds reported at its end fit into
  // it without any waiting.
  const startedAtMs = Date.now() - 3_600_000;
  const task = { soulId: data[0]!.id, target: 'Read', duration: 5, timerMode: '2', startedAtMs };

  let ended = 0;
  // Each worker goes on until a call fails, and the kill is what makes it fail.
  const works = async () => {
    for (;;) {
      const { id } = await server.asks<{ id: number }>('/zorbel/task/create', task, accessToken);
      await server.asks(
        '/zorbel/task/update',
        { id, result: 0, actualDurationSecond: 900 },
        accessToken,
      );
      ended += 1;
    }
  };
  // Not awaited yet, as the loops have no end of their own. allSettled takes their rejections,
  // which are expected here.
  const atWork = Promise.allSettled([works(), works(), works()]);
  // Giving way to the event loop on each round lets the workers' calls proceed; a plain loop would
  // block them and never see 50.
  while (ended < 50) await new Promise((resolve) => setImmediate(resolve));
  await server.isKilledAndStartedAgain();
  await atWork;
  await server.stops();

  // The database is opened directly, without the server, to check what the kill left in it.
  const store = new Database(join(server.dataDir, 'velmora.db'));
  expectSoundStore((sql) => store.prepare(sql).all([]));
  store.close();
});
