import { clientPlatform } from '@/platform/client-platform';
import { type AsyncJob, waitForAsyncJobUpdate } from '../api/jobs';
import { getAppVersion } from '../settings/client-identity';
import { ownText } from '../texts';

const FIRST_VERSION = { android: [1, 6, 5], ios: [3, 0, 5] };

export const isUnderWay = ({ status }: AsyncJob) =>
  ['queued', 'running', 'retry_wait'].includes(status);

/**
 * Follows a job to its success. The server goes on with a job that lasts longer; who has kept
 * its id can wait for it again.
 */
export async function waitForAsyncJob<Result>(
  started: AsyncJob<Result>,
  { timeoutMs = 90_000 } = {},
): Promise<AsyncJob<Result>> {
  const deadline = Date.now() + timeoutMs;
  let job = started;
  while (isUnderWay(job)) {
    const left = deadline - Date.now();
    if (left <= 0) throw new Error(ownText('任务仍在处理中，请稍后回来查看。'));
    job = await waitForAsyncJobUpdate<Result>(job.jobId, Math.ceil(left / 1000));
  }
  if (job.status !== 'succeeded')
    throw new Error(job.errorMessage || ownText('任务处理失败，请重试。'));
  return job;
}

/** Older versions call the twin that answers with the result itself. */
export async function supportsDurableJobs() {
  const version = (await getAppVersion()).trim();
  if (!/^\d+\.\d+\.\d+$/.test(version)) return false;
  const own = version.split('.').map(Number);
  const first = FIRST_VERSION[clientPlatform()];
  const differs = first.findIndex((part, at) => part !== own[at]);
  return differs < 0 || own[differs]! > first[differs]!;
}
