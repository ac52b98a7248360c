import { request } from '../request';

/** Long work on the server, followed by `waitForAsyncJob`. */
export interface AsyncJob<Result = unknown> {
  jobId: string;
  status: 'queued' | 'running' | 'retry_wait' | 'succeeded' | 'failed' | 'canceled' | 'superseded';
  result?: Result;
  errorMessage?: string;
}

const pathOf = (jobId: string | number) => `/zorbel/jobs/v2/${encodeURIComponent(jobId)}`;

export const getAsyncJob = <Result = unknown>(jobId: string | number) =>
  request<AsyncJob<Result>>(pathOf(jobId), { method: 'GET' });

/** The server holds the answer until the job changes, for 15 seconds at most. */
export function waitForAsyncJobUpdate<Result = unknown>(jobId: string | number, seconds: number) {
  const held = Math.min(15, Math.max(1, Math.floor(seconds)));
  return request<AsyncJob<Result>>(`${pathOf(jobId)}/wait?timeoutSeconds=${held}`, {
    method: 'GET',
    timeoutMs: (held + 5) * 1000,
  });
}
