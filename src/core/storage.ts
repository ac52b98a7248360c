/*
 * Reads and writes the app's lasting values by key, as plain text or as JSON. All access goes
 * through getString and setString, which send the session token to the secure storage and every
 * other key to the ordinary one. updateJson adds a queue for each key on top, for changes that
 * depend on the stored value. The builders at the end make keys that belong to one companion or
 * user.
 */
import { keyValueStorage } from '@/platform/key-value-storage';
import { secureStorage } from '@/platform/secure-storage';
import { textOf } from './foreign-values';

/** Installed apps find their state under exactly these texts. */
export const STORAGE_KEYS = {
  token: 'KRUserAppToken',
  userInfo: 'ZB_USER_INFO',
  currentTask: 'ZB_current_task',
  currentTaskAgent: 'ZB_current_task_ai',
  focusTaskPlanDurationMap: 'ZB_focus_task_plan_duration_map',
  focusDurationMinutes: 'ZB_focus_duration_minutes',
  focusTimerMode: 'ZB_focus_timer_mode',
  focusMode: 'ZB_focus_mode',
  rebateModeEnabled: 'ZB_rebate_mode_enabled',
  rebateModeHandedOverAt: 'ZB_rebate_mode_handed_over_at',
  rebateModeCreditSeconds: 'ZB_rebate_mode_credit_seconds',
  rebateModePaidSessions: 'ZB_rebate_mode_paid_sessions',
  rebateModeWhitelistGroupId: 'ZB_rebate_mode_whitelist_group_id',
  rebateModeRoleMessage: 'ZB_rebate_mode_role_message',
  rebateModeUnlockState: 'ZB_rebate_mode_unlock_state',
  rebateModeTakeBackAsked: 'ZB_rebate_mode_take_back_asked',
  rebateModeUnlockPurposeReasons: 'ZB_rebate_mode_unlock_purpose_reasons',
  rebateModeLastUnlockDurationSeconds: 'ZB_rebate_mode_last_unlock_duration_seconds',
  focusLastTarget: 'ZB_focus_last_target',
  focusWhitelistGroups: 'ZB_focus_whitelist_groups',
  focusWhitelistGroupId: 'ZB_focus_whitelist_group_id',
  focusShieldMessage: 'ZB_focus_shield_message',
  focusPermissionGuidePending: 'ZB_focus_permission_guide_pending',
  focusPermissionGuideReturnPayload: 'ZB_focus_permission_guide_return_payload',
  focusPermissionGuideAutoStarted: 'ZB_focus_permission_guide_auto_started',
  focusHideRecentTaskAcknowledged: 'ZB_focus_hide_recent_task_acknowledged',
  focusModeSheetReopenPending: 'ZB_focus_mode_sheet_reopen_pending',
  focusRecentlyFinishedTasks: 'ZB_focus_recently_finished_tasks',
  pushEnabled: 'ZB_PUSH_ENABLED',
  pushAutoPrompted: 'ZB_PUSH_AUTO_PROMPTED',
  pushBindTokenMap: 'ZB_PUSH_BIND_TOKEN_MAP',
  planNotificationPermissionPromptAt: 'ZB_PLAN_NOTIFICATION_PERMISSION_PROMPT_AT',
  planLastSelection: 'plan:add:last-selection:v1',
  notificationBenefitPromptState: 'ZB_NOTIFICATION_BENEFIT_PROMPT_STATE',
  clientDeviceId: 'ZB_CLIENT_DEVICE_ID',
  analyticsQueue: 'ZB_ANALYTICS_QUEUE',
  analyticsFirstOpenTracked: 'ZB_ANALYTICS_FIRST_OPEN_TRACKED',
  debugEnabled: 'ZB_DEBUG_ENABLED',
  appLanguage: 'ZB_APP_LANGUAGE',
  appUpdatePromptState: 'ZB_APP_UPDATE_PROMPT_STATE',
  diaryOpening: 'ZB_DIARY_OPENING',
  diaryPendingJobs: 'ZB_DIARY_PENDING_JOBS',
  lastLoginPhone: 'ZB_LAST_LOGIN_PHONE',
  codePushLastSyncAt: 'ZB_CODEPUSH_LAST_SYNC_AT',
  codePushLastStatus: 'ZB_CODEPUSH_LAST_STATUS',
  codePushLastError: 'ZB_CODEPUSH_LAST_ERROR',
  codePushEnvironment: 'ZB_CODEPUSH_ENV',
  codePushFailedRetryCounts: 'ZB_CODEPUSH_FAILED_RETRY_COUNTS',
  apiEnvironment: 'ZB_API_ENV',
  welcomeBackLastOpenAt: 'ZB_WELCOME_BACK_LAST_OPEN_AT',
  goalAiDraftPendingJobs: 'ZB_GOAL_AI_DRAFT_PENDING_JOBS',
  privacyPolicyAgreed: 'ZB_PRIVACY_POLICY_AGREED',
  loginAgreementChecked: 'ZB_LOGIN_AGREEMENT_CHECKED',
  landingMetricsMinutes: 'ZB_LANDING_METRICS_MINUTES',
  landingMusicEnabled: 'ZB_LANDING_MUSIC_ENABLED',
  landingFocusCacheV2: 'ZB_LANDING_FOCUS_CACHE_V2',
  landingPoetrySeed: 'ZB_LANDING_POETRY_SEED',
  voiceReportRecords: 'ZB_VOICE_REPORT_RECORDS',
  voiceCloneLastOutputLanguage: 'ZB_VOICE_CLONE_LAST_OUTPUT_LANGUAGE',
  voiceClonePendingJobs: 'ZB_VOICE_CLONE_PENDING_JOBS',
  reviewSuccessFocusCount: 'ZB_REVIEW_SUCCESS_FOCUS_COUNT',
  reviewPromptedMilestones: 'ZB_REVIEW_PROMPTED_MILESTONES',
  reviewLastPromptAt: 'ZB_REVIEW_LAST_PROMPT_AT',
  reviewLastPromptVersion: 'ZB_REVIEW_LAST_PROMPT_VERSION',
  reviewNormalPromptedVersions: 'ZB_REVIEW_NORMAL_PROMPTED_VERSIONS',
  reviewUserCompleted: 'ZB_REVIEW_USER_COMPLETED',
  reviewHandledResultKeys: 'ZB_REVIEW_HANDLED_RESULT_KEYS',
  homeCompanions: 'ZB_HOME_COMPANIONS',
  deskPet: 'ZB_DESK_PET',
} as const;

/** Who has the session's token is the user. */
const placeOf = (key: string) => (key === STORAGE_KEYS.token ? secureStorage : keyValueStorage);

/**
 * A failing storage rejects here, and getJson passes that on; only broken JSON is turned into
 * null.
 */
export const getString = (key: string): Promise<string | null> => placeOf(key).getItem(key);

/** null removes the key; the empty text is kept. */
export const setString = (key: string, value: string | null) =>
  value === null ? placeOf(key).removeItem(key) : placeOf(key).setItem(key, value);

/** null for what is missing or no JSON. Its form is the reader's to check. */
export async function getJson<T>(key: string): Promise<T | null> {
  const text = await getString(key);
  // Nothing stored and an empty text are both null, as neither can be parsed.
  if (!text) return null;
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/**
 * Undefined is treated as null and removes the key, because JSON.stringify(undefined) gives no
 * text to store. False, 0 and '' are written.
 */
export const setJson = (key: string, value: unknown) =>
  setString(key, value === null || value === undefined ? null : JSON.stringify(value));

/**
 * The latest change of each key that is still under way; the next one waits for it.
 */
const changes = new Map<string, Promise<unknown>>();

/**
 * Reads, changes and writes one key. Changes of the same key wait for each other, so that none
 * is lost. Answers what it wrote.
 */
export function updateJson<T>(key: string, change: (stored: T | null) => T | null) {
  // Only calls of updateJson wait for each other. A plain setJson on the same key between this
  // read and write would be overwritten.
  const before = changes.get(key) ?? Promise.resolve();
  // The failure of an earlier change is swallowed here only for the queue; its own caller still
  // gets it.
  const own = before
    .catch(() => {})
    .then(async () => {
      // Read only now, when the change before has been written. With 'a' stored by the first call,
      // the second sees ["a"] and writes ["a","b"].
      const next = change(await getJson<T>(key));
      // A change that answers null removes the key. If it throws, nothing is written.
      await setJson(key, next);
      return next;
    });
  // Entered before anything is awaited, so a call made right after this one finds it and queues
  // behind it.
  changes.set(key, own);
  // Removes the entry only while it is still the last. Otherwise a newer change that is still
  // waiting would be forgotten, and the one after it would not wait.
  const forget = () => void (changes.get(key) === own && changes.delete(key));
  // Given for both outcomes, so that this side branch does not reject on its own.
  own.then(forget, forget);
  return own;
}

/**
 * Empty parts are dropped: 'a', '' and 'b' give 'a_b'.
 */
const joined = (...parts: string[]) => parts.filter(Boolean).join('_');

type AnyId = string | number | null | undefined;

/**
 * Without an id this is the bare key, so it can always be read and written. The id ' 42 ' gives
 * 'ZB_focus_last_target_42'.
 */
export const buildFocusLastTargetKey = (soulId?: AnyId) =>
  joined(STORAGE_KEYS.focusLastTarget, textOf(soulId));

/** Empty without both ids: then there is nothing to read or write. */
export function buildGoalAIConversationKey(userId?: AnyId, soulId?: AnyId) {
  const [user, soul] = [textOf(userId), textOf(soulId)];
  // Callers must check for the empty text, which stands for no key.
  return user && soul ? `ZB_goal_ai_conversation_${user}_${soul}` : '';
}

/** Empty without both ids. It holds the focus screen for which the talk about the phone began anew. */
export function buildHistoryResetSessionKey(userId?: AnyId, soulId?: AnyId) {
  const [user, soul] = [textOf(userId), textOf(soulId)];
  return user && soul ? `ZB_rebate_mode_history_reset_session_${user}_${soul}` : '';
}

/**
 * Each id is left out by itself: 12 and 546 give an ending of '_12_546', 12 alone gives '_12'.
 */
export const buildRebateModeRoleMessageKey = (soulId?: AnyId, interactionType?: AnyId) =>
  joined(STORAGE_KEYS.rebateModeRoleMessage, textOf(soulId), textOf(interactionType));
