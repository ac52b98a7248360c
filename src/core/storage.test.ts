/*
 * Checks reading, removing and queued changing of stored values, and the keys built from ids.
 * startCore hands out the map behind the storage, so the tests can look at the raw texts.
 */
import { startCore } from './test-core';

// False and 0 are values of their own and must not be taken for missing ones.
test.each([
  [undefined, null],
  ['', null],
  ['{no', null],
  ['false', false],
  ['0', 0],
])('the stored text %j reads as %j', async (text, value) => {
  startCore({ stored: new Map(text === undefined ? [] : [['key', text]]) });
  const { getJson } = await import('./storage');
  expect(await getJson('key')).toBe(value);
});

test('null removes a key, and nothing else does', async () => {
  const { stored } = startCore();
  const { setJson, setString } = await import('./storage');
  await setString('text', '');
  await setJson('flag', false);
  // An empty text and false are both stored; only null takes them away again.
  expect([...stored]).toEqual([
    ['text', ''],
    ['flag', 'false'],
  ]);
  await setString('text', null);
  await setJson('flag', null);
  expect(stored.size).toBe(0);
});

test('changes of one key at the same moment are all kept, even behind one that failed', async () => {
  const { stored } = startCore();
  const { updateJson } = await import('./storage');
  const add = (job: string) => updateJson<string[]>('jobs', (jobs) => [...(jobs ?? []), job]);
  // The error is thrown inside the change, between two others that must still be made.
  const failing = updateJson('jobs', () => {
    throw new Error('no');
  });
  // allSettled, because the failing change rejects for its own caller.
  await Promise.allSettled([add('a'), failing, add('b'), add('c')]);
  expect(stored.get('jobs')).toBe('["a","b","c"]');
});

test('keys of a companion or user are built from trimmed ids', async () => {
  startCore();
  const storage = await import('./storage');
  expect(storage.buildFocusLastTargetKey(' 42 ')).toBe('ZB_focus_last_target_42');
  expect(storage.buildFocusLastTargetKey()).toBe('ZB_focus_last_target');
  expect(storage.buildGoalAIConversationKey(7, 12)).toBe('ZB_goal_ai_conversation_7_12');
  expect(storage.buildGoalAIConversationKey(7, ' ')).toBe('');
  const line = storage.buildRebateModeRoleMessageKey;
  // Either id may be missing, and no stray underscore is left in its place.
  expect([line(12, 546), line(12, ''), line('', 544)]).toEqual([
    'ZB_rebate_mode_role_message_12_546',
    'ZB_rebate_mode_role_message_12',
    'ZB_rebate_mode_role_message_544',
  ]);
});
