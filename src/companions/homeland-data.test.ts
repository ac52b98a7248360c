/*
 * Runs the homeland data against a scripted server and session. It covers the cleaning of a focus
 * status, the choice of the user's own companions, the tie between cached values and the session,
 * and what a preload asks for.
 */
import { type Call, ok, startCore } from '@/core/test-core';

function start(answers: Record<string, unknown> = {}) {
  const core = startCore({ session: { token: 'a', userId: '10001' } });
  core.server.answer = ({ path }) => ({ body: ok(answers[path]) });
  // Required after startCore and not imported above, so the module meets the session and server
  // prepared for this test.
  const data = require('./homeland-data') as typeof import('./homeland-data');
  const { setSession } = require('@/core/request') as typeof import('@/core/request');
  return { ...core, ...data, setSession };
}
/**
 * The metrics address carries the current time as a query, so only the part before "?" can be
 * compared.
 */
const paths = (calls: Call[]) => calls.map(({ path }) => path.split('?')[0]);

// 7.9 is cut to 7 and -3.5 raised to 0. The number 1 is no boolean and the text '2' no number, so
// both become undefined.
test.each([
  [{ focusedToday: true, streakDays: 7.9, daysSinceLastFocus: 0 }, [true, 7, 0]],
  [{ focusedToday: 1, streakDays: -3.5, daysSinceLastFocus: '2' }, [undefined, 0, undefined]],
])('a focus status is what the server says, and no guess', async (told, expected) => {
  const { refreshHomelandFocusStatus } = start({ '/zorbel/focus/status': told });
  const { focusedToday, streakDays, daysSinceLastFocus } = await refreshHomelandFocusStatus();
  expect([focusedToday, streakDays, daysSinceLastFocus]).toEqual(expected);
});

// ' Petit Zorbel ' counts as a default name once trimmed, so the task with soul 1 finds nobody and
// the empty task neither. The number 30 then matches Moss by the modelId '30', before Ada's turn
// comes.
test('the last one focused with is an own companion, whatever form its id has', async () => {
  const souls = [
    { id: 1, modelId: 1, nickname: ' Petit Zorbel ', templateKey: 'default_companion' },
    { id: 2, modelId: '30', nickname: 'Moss', templateKey: 'default_companion' },
    { id: 3, modelId: 3, nickname: 'Ada' },
  ];
  const home = start({
    '/zorbel/soul/list': { data: souls },
    '/zorbel/task/list': { data: [{ soulId: 1 }, {}, { soulId: 30 }, { soulId: 3 }] },
  });
  const user = { token: 'a', userId: '10001', defaultZorbelNickname: 'Little Zorbel' };
  const { ownAgents, lastFocusedOwnAgent } = await home.refreshHomelandAction(user);
  expect(ownAgents.map(({ id }) => id)).toEqual([2, 3]);
  expect(lastFocusedOwnAgent).toMatchObject({ nickname: 'Moss' });

  home.calls.length = 0;
  // None of these makes a positive number, so the answer is empty and no request goes out.
  for (const userId of ['0', '-5', 'x', null]) {
    expect(await home.refreshHomelandAction({ ...user, userId })).toMatchObject({ ownAgents: [] });
  }
  expect(home.calls).toEqual([]);
});

test('nobody sees what another user has grown', async () => {
  const home = start({ '/zorbel/focus/status': { focusedToday: true, streakDays: 30 } });
  await home.refreshHomelandFocusStatus();
  expect(home.getCachedHomelandFocusStatus()).toMatchObject({ streakDays: 30 });

  // Asked under the first session and answered under the second: the late value must not be kept
  // for the new user.
  const late = home.refreshHomelandFocusStatus();
  home.setSession({ token: 'b', userId: '10002' });
  expect(home.getCachedHomelandFocusStatus()).toBeNull();
  await late;
  expect(home.getCachedHomelandFocusStatus()).toBeNull();
});

test('a preload never fails, and a guest asks only for what belongs to all', async () => {
  const { calls, server, preloadHomelandData } = start();
  await preloadHomelandData({});
  expect(paths(calls)).toEqual(['/landing/data/metrics.json']);
  server.answer = () => new Error('offline');
  await preloadHomelandData({ token: 'a', userId: 1 });
  // One request from the guest, then four more: focus status, metrics, companions and tasks.
  expect(paths(calls)).toHaveLength(5);
});
