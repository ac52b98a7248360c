/*
 * Checks how a job is followed to its end, given up or failed, and which app versions may use such
 * jobs. The server's scripted answers drive the loop, and the recorded calls show how often and
 * how long it waited.
 */
import { ok, startCore } from '../test-core';

afterEach(() => jest.useRealTimers());

test('a job is followed until it has succeeded', async () => {
  const { server, calls } = startCore();
  const states = ['queued', 'retry_wait', 'succeeded'];
  // The job passed in is already running, so each of the three states costs one call.
  server.answer = () => ({ body: ok({ jobId: 'J 1', status: states.shift(), result: 'done' }) });
  const { waitForAsyncJob } = await import('.');

  const job = await waitForAsyncJob({ jobId: 'J 1', status: 'running' });

  expect(job.result).toBe('done');
  expect(calls).toHaveLength(3);
  expect(calls[0]).toMatchObject({
    method: 'GET',
    path: '/zorbel/jobs/v2/J%201/wait?timeoutSeconds=15',
  });
});

test('a job that lasts too long is left to the server', async () => {
  jest.useFakeTimers();
  const { server, calls } = startCore({ locale: 'zh-CN' });
  server.answer = ({ path }) => {
    // Moves the clock by the seconds asked for: of 17.5 s, 15 pass, the remaining 2.5 are rounded
    // up to 3, and then the deadline is over.
    jest.advanceTimersByTime(Number(path.split('=')[1]) * 1000);
    return { body: ok({ jobId: '1', status: 'running' }) };
  };
  const { waitForAsyncJob } = await import('.');
  await expect(
    waitForAsyncJob({ jobId: '1', status: 'queued' }, { timeoutMs: 17_500 }),
  ).rejects.toThrow('任务仍在处理中，请稍后回来查看。');
  expect(calls.map(({ path }) => path.split('=')[1])).toEqual(['15', '3']);
});

// Neither status is under way, so the loop is skipped and nothing is sent.
test.each([
  ['failed', 'too noisy', 'too noisy'],
  ['superseded', undefined, '任务处理失败，请重试。'],
] as const)('a %s job fails at once', async (status, errorMessage, message) => {
  const { calls } = startCore({ locale: 'zh-CN' });
  const { waitForAsyncJob } = await import('.');
  await expect(waitForAsyncJob({ jobId: '1', status, errorMessage })).rejects.toThrow(message);
  expect(calls).toEqual([]);
});

// The first differing part decides, as a number: 1.10.0 passes because 10 > 6.
test.each([
  ['1.6.5', true],
  ['1.10.0', true],
  ['2.0.0', true],
  ['1.6.4', false],
  ['0.9.9', false],
  ['1.6', false],
  ['1.6.5-beta', false],
])('Android %s takes durable jobs: %s', async (version, expected) => {
  startCore({ version });
  const { supportsDurableJobs } = await import('.');
  expect(await supportsDurableJobs()).toBe(expected);
});
