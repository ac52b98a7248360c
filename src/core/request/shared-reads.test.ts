/*
 * Checks when equal reads share one exchange and when they must not. Sharing lasts only while a
 * question is under way, and ends early as soon as something has changed on the server.
 */
import { startCore } from '../test-core';

const ada = { token: 'secret', userId: '10001' };

test('equal questions under way go out once, and later ones anew', async () => {
  const { calls } = startCore({ session: ada });
  const { request } = await import('.');
  const list = (days: number) => request('/zorbel/plan/list', { body: { days } });

  // Three asks but two bodies: both with 1 day share an exchange, the one with 7 gets its own.
  await Promise.all([list(1), list(1), list(7)]);
  expect(calls).toHaveLength(2);
  await list(1);
  expect(calls).toHaveLength(3);
});

test.each([
  ['a change', async () => (await import('.')).request('/zorbel/plan/rule/create', { body: {} })],
  ['an upload', async () => (await import('./uploads')).uploadLectureMaterial(new FormData())],
])(
  'whoever asks after %s hears of it, though an older question is still under way',
  async (_, change) => {
    const { calls, server } = startCore({ session: ada });
    const { request } = await import('.');
    const list = () => request('/zorbel/plan/list', { body: {} });
    let answerFirst!: () => void;
    server.answer = () =>
      new Promise((resolve) => {
        answerFirst = () => resolve({ body: { code: 200, data: [] } });
      });
    const early = list();
    // request first awaits its identity headers, so the early question has to be seen going out
    // before the change starts.
    while (calls.length < 1) await new Promise((resolve) => setTimeout(resolve, 1));

    server.answer = () => ({ body: { code: 200, data: ['new'] } });
    await change();
    // Had the change not cleared the map, this would join the early question and wait for its old
    // answer.
    expect(await list()).toEqual(['new']);
    answerFirst();
    expect(await early).toEqual([]);
  },
);

test('what changes something is sent as often as it is asked for', async () => {
  const { calls } = startCore({ session: ada });
  const { request } = await import('.');
  // The path ends in neither a list nor a get name, so it counts as a change.
  const poke = () => request('/zorbel/poke', { body: { soulId: 7 } });
  await Promise.all([poke(), poke()]);
  expect(calls).toHaveLength(2);
});
