/*
 * Fills the storage with keys of the phone and of two accounts, forgets one account and compares
 * what is left.
 */
import { startCore } from './test-core';

test('of a deleted account nothing stays on the phone, and of others all that is theirs alone', async () => {
  const ofThePhone = ['ZB_CLIENT_DEVICE_ID', 'ZB_APP_LANGUAGE', 'ZB_PRIVACY_POLICY_AGREED'];
  const ofBob = [
    'ZB_unsent_task_reviews_10002',
    'ZB_goal_ai_conversation_10002_10012',
    'focus_dialogue_timeline_cache_v2:10002:10012',
  ];
  // "anonymous" is no number, so that key has no owner and goes because it isn't the phone's; so
  // does the one ending in 10011.
  const ofAda = [
    'ZB_unsent_task_reviews_10001',
    'ZB_goal_ai_conversation_10001_10011',
    'focus_dialogue_timeline_cache_v2:10001:10011',
    'ZB_STORY_LEARNING_JOB_CACHE:10001:10011',
    'ZB_STORY_LEARNING_JOB_CACHE:anonymous:10011',
    'ZB_focus_last_target_10011',
    'ZB_LAST_LOGIN_PHONE',
    'ZB_HOME_COMPANIONS',
  ];
  const keys = [...ofAda, ...ofThePhone, ...ofBob];
  const { stored } = startCore({ stored: new Map(keys.map((key) => [key, 'x'])) });
  const { forgetAccount } = await import('./forget-account');
  await forgetAccount('10001');
  // A `Map` keeps insertion order, so the phone's keys come before Bob's.
  expect([...stored.keys()]).toEqual([...ofThePhone, ...ofBob]);
});
