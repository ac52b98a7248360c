/*
 * Keeps the report of an ended session in the storage until the server has taken it or would
 * refuse it for good. `storeReport` writes it, `retryPendingTaskFinalize` makes one try, and
 * `schedulePendingTaskFinalizeRetry` repeats the tries with growing waits. The storage has one
 * place for a report, so a later one replaces an earlier one, and whatever changes the place after
 * a wait first compares task ids.
 */
import type { Completion } from '@/core/api';
import { ApiError } from '@/core/request';
import type { FocusEngine } from './engine';
import { readErrorMessageLower } from './texts';

export interface PendingTaskFinalize {
  payload: Completion;
  createdAt: number;
  retryCount: number;
  lastTryAt: number;
}

const KEY = 'ZB_pending_task_finalize';
const EXPIRY_MS = 6 * 60 * 60_000;

/** Stored before it is sent: the app may be killed while the server answers. */
export async function storeReport({ storage, now }: FocusEngine, payload: Completion) {
  const report: PendingTaskFinalize = {
    payload,
    createdAt: now(),
    retryCount: 0,
    lastTryAt: now(),
  };
  await storage.setJson(KEY, report);
}

export const storedReport = ({ storage }: FocusEngine) => storage.getJson<PendingTaskFinalize>(KEY);

/** Leaves the report of another task alone. */
export const forgetReport = ({ storage }: FocusEngine, taskId: unknown) =>
  storage.updateJson<PendingTaskFinalize>(KEY, (stored) =>
    String(stored?.payload?.id) === String(taskId) ? null : stored,
  );

/**
 * One try at a time per engine: callers that come meanwhile share its promise, so the report is
 * not sent twice at once.
 */
const sending = new WeakMap<FocusEngine, Promise<boolean>>();

/** True when nothing is left to send. */
export function retryPendingTaskFinalize(engine: FocusEngine): Promise<boolean> {
  // The end that is at work sends the report itself, with more in it.
  if (engine.session.getState().stage.is === 'ending') return Promise.resolve(false);
  const inFlight = sending.get(engine);
  if (inFlight) return inFlight;
  const attempt = sendStoredReport(engine).finally(() => sending.delete(engine));
  sending.set(engine, attempt);
  return attempt;
}

async function sendStoredReport(engine: FocusEngine) {
  const { server, storage, now, account } = engine;
  const report = await storedReport(engine);
  if (!report) return true;
  // A report without a task id or older than six hours is dropped unsent, which counts as nothing
  // left to send.
  if (!report.payload?.id || isPendingTaskFinalizeExpired(report, now())) {
    await storage.setJson(KEY, null);
    return true;
  }
  // The server would refuse it for good.
  if (!account().token) return false;

  try {
    await server.updateTask(report.payload);
  } catch (error) {
    if (!shouldDropPendingTaskFinalizeOnError(error)) {
      // Another report may have been stored during the request; its count must not grow for a
      // failure that was not its own.
      await storage.updateJson<PendingTaskFinalize>(KEY, (stored) =>
        stored?.payload.id === report.payload.id
          ? { ...stored, retryCount: retriesOf(stored) + 1, lastTryAt: now() }
          : stored,
      );
      return false;
    }
  }
  // Reached after a success and after a final refusal alike.
  await forgetReport(engine, report.payload.id);
  return true;
}

const retriesOf = (report: PendingTaskFinalize | null) => Math.max(0, report?.retryCount || 0);

const timers = new WeakMap<FocusEngine, ReturnType<typeof setTimeout>>();

export function schedulePendingTaskFinalizeRetry(engine: FocusEngine, delayMs = 1800) {
  // Keeps one timer per engine, so that a second call moves the next try instead of adding a chain
  // of its own.
  stopPendingTaskFinalizeRetry(engine);
  const retry = async () => {
    if (await retryPendingTaskFinalize(engine)) return;
    const retries = retriesOf(await storedReport(engine));
    // After the first failure the stored count is 1, so the wait is 1800 × 2 = 3600 ms. A try held
    // back for want of a token does not raise the count.
    schedulePendingTaskFinalizeRetry(engine, Math.min(12_000, 1800 * (retries + 1)));
  };
  timers.set(
    engine,
    setTimeout(() => void retry().catch(() => {}), Math.max(300, Math.floor(delayMs))),
  );
}

export const stopPendingTaskFinalizeRetry = (engine: FocusEngine) =>
  clearTimeout(timers.get(engine));

/**
 * A report without a usable `createdAt` does not expire, since the comparison with 0 fails.
 */
const isPendingTaskFinalizeExpired = (report: Partial<PendingTaskFinalize>, now: number) =>
  Number(report.createdAt) > 0 && now - Number(report.createdAt) > EXPIRY_MS;

/** Would the server refuse this report for ever? */
export function shouldDropPendingTaskFinalizeOnError(error: unknown) {
  const code = error instanceof ApiError ? error.code : 0;
  // Must come before the next line, where these two codes would pass as 500 or more and be tried
  // for ever.
  if (code === 20002 || code === 20208) return true;
  if (code === 408 || code === 429 || code >= 500) return false;
  if (code > 0) return true;
  // Only errors without a positive code get here, so the words decide.
  const message = readErrorMessageLower(error);
  return ['not found', 'task not', 'invalid state', '不存在', '已结束', '已完成'].some((text) =>
    message.includes(text),
  );
}

/** The server's own trouble, and not that of the way to it. */
export const isServerLikeApiError = (error: unknown) =>
  (error instanceof ApiError && error.code >= 500) ||
  /internal server error|http 50[0234]/.test(readErrorMessageLower(error));
