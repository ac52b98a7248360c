import { keyValueStorage } from '@/platform/key-value-storage';
import { setString } from './storage';

/** How the keys begin that belong to the phone, whoever is signed in on it: its id, language, consent. */
const OF_THE_PHONE = [
  'ZB_ANALYTICS_',
  'ZB_API_ENV',
  'ZB_APP_',
  'ZB_CLIENT_DEVICE_ID',
  'ZB_CODEPUSH_',
  'ZB_DEBUG_',
  'ZB_LANDING_',
  'ZB_LOGIN_',
  'ZB_NOTIFICATION_',
  'ZB_PLAN_NOTIFICATION_',
  'ZB_PRIVACY_',
  'ZB_PUSH_AUTO_PROMPTED',
  'ZB_PUSH_ENABLED',
  'ZB_REVIEW_',
  'ZB_GOAL_AI_DRAFT_', // a list of several people's, which the goals clear
];

/** After these follows the id of the account whose they are. */
const OF_ONE_ACCOUNT =
  /^(?:focus_dialogue_timeline_cache_v2:|ZB_(?:goal_ai_conversation|rebate_mode_history_reset_session|unsent_task_reviews)_|ZB_STORY_LEARNING_JOB_CACHE:|@velmora\/cozy-room\/last-role\/)(\d+)/;

/**
 * Nothing that somebody said, planned or made stays on this phone after their account is gone. What
 * another account has here is left to it: there may be words that were never sent.
 */
export async function forgetAccount(userId: string) {
  const isTheirs = (key: string) => {
    const owner = OF_ONE_ACCOUNT.exec(key)?.[1];
    return owner ? owner === userId : !OF_THE_PHONE.some((start) => key.startsWith(start));
  };
  const keys = (await keyValueStorage.getAllKeys()).filter(isTheirs);
  await Promise.allSettled(keys.map((key) => setString(key, null)));
}
