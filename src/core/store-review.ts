/*
 * Decides after a successful session whether to invite a review, and opens the store page and
 * reports how that went. Successes pass through one promise chain, because each reads lists and
 * counts from storage and writes them back, and two at once would overwrite each other. A success
 * is first checked against the handled keys, then counted, then judged; a granted invitation is
 * stored before it is returned. Opening the page is independent of all this.
 */
import { appReview } from '@/platform/app-review';
import { track } from './analytics';
import { textOf } from './foreign-values';
import { getAppVersion } from './settings/client-identity';
import { getJson, getString, STORAGE_KEYS, setJson, setString } from './storage';

/** An invitation to review the app is due. */
export interface ReviewPromptDecision {
  source: 'milestone' | 'normal';
  milestone?: number;
  successCount: number;
}

const MILESTONE = 3;
const GAP_MS = 7 * 24 * 3_600_000;
/**
 * Newest first, so the 81st key pushes out the oldest, which would count as new if it came again.
 */
const REMEMBERED_RESULTS = 80;

export const isAppReviewFeatureEnabled = () => true;

let counting: Promise<unknown> = Promise.resolve();

/** Counts a successful session, once, and decides whether to invite. One result after the other. */
export function prepareReviewPromptAfterFocusSuccess(resultKey: string | number) {
  const own = counting.then(() => countSuccess(textOf(resultKey)));
  // The chain swallows a failure so that later successes still run, while the caller of the failed
  // one gets the rejection through `own`.
  counting = own.catch(() => {});
  return own;
}

async function countSuccess(resultKey: string): Promise<ReviewPromptDecision | null> {
  // An empty key cannot be recognised again, so such a success is counted each time.
  if (resultKey) {
    const handled = await textsIn(STORAGE_KEYS.reviewHandledResultKeys);
    if (handled.includes(resultKey)) return null;
    const remembered = [resultKey, ...handled].slice(0, REMEMBERED_RESULTS);
    await setJson(STORAGE_KEYS.reviewHandledResultKeys, remembered);
  }
  const successCount = (await countIn(STORAGE_KEYS.reviewSuccessFocusCount)) + 1;
  await setString(STORAGE_KEYS.reviewSuccessFocusCount, String(successCount));

  const source = await shouldPromptAfterSuccess(successCount);
  if (!source) return null;
  // Written for both kinds, so the milestone at success 3 also holds back a normal invitation for
  // seven days.
  await setString(STORAGE_KEYS.reviewLastPromptAt, String(Date.now()));
  if (source === 'normal') {
    const versions = await textsIn(STORAGE_KEYS.reviewNormalPromptedVersions);
    await setJson(STORAGE_KEYS.reviewNormalPromptedVersions, [await getAppVersion(), ...versions]);
    return { source, successCount };
  }
  const milestones = await numbersIn(STORAGE_KEYS.reviewPromptedMilestones);
  await setJson(STORAGE_KEYS.reviewPromptedMilestones, [...milestones, MILESTONE]);
  return { source, milestone: MILESTONE, successCount };
}

async function shouldPromptAfterSuccess(successCount: number) {
  if ((await getString(STORAGE_KEYS.reviewUserCompleted)) === '1') return null;
  if ((await getString(STORAGE_KEYS.analyticsFirstOpenTracked)) !== '1') return null;
  if (successCount < MILESTONE) return null;
  // Reached at exactly 3 and without a look at the gap; from 4 on the week and the version decide.
  if (successCount === MILESTONE) {
    const used = await numbersIn(STORAGE_KEYS.reviewPromptedMilestones);
    return used.includes(MILESTONE) ? null : 'milestone';
  }
  // With no invitation stored the time reads as 0, which lies far more than a week back, so the
  // gap does not block.
  if (Date.now() - (await countIn(STORAGE_KEYS.reviewLastPromptAt)) < GAP_MS) return null;
  const versions = await textsIn(STORAGE_KEYS.reviewNormalPromptedVersions);
  return versions.includes(await getAppVersion()) ? null : 'normal';
}

/**
 * Anything unusable becomes a whole number from 0 up: '2.9' gives 2, '-4' and 'abc' give 0.
 */
const countIn = async (key: string) => Math.max(0, Math.floor(Number(await getString(key)) || 0));

async function listIn(key: string): Promise<unknown[]> {
  const stored = await getJson(key);
  return Array.isArray(stored) ? stored : [];
}

const textsIn = async (key: string) =>
  (await listIn(key)).map((entry) => textOf(entry)).filter(Boolean);

const numbersIn = async (key: string) =>
  (await listIn(key)).map((entry) => Math.floor(Number(entry))).filter(Number.isFinite);

/** True when a store showed the app's page. */
export async function openStoreReviewPage(source: string) {
  const failureReason = await openPage();
  // Not awaited, so the answer does not wait for the event to be stored.
  track('app_review_open_result', { source, success: !failureReason, failureReason });
  return !failureReason;
}

async function openPage() {
  if (!appReview.isAvailable()) return 'native_unavailable';
  return appReview.openStoreReviewPage().then(
    (opened) => (opened ? null : 'open_failed'),
    () => 'exception',
  );
}
