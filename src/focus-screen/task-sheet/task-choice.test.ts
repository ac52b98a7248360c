/*
 * Exercises openTaskChoice with a faked server, screen and video answer, and looks at three
 * places: the choice's store, the session and the storage where the last pick is remembered.
 * opened() resets the session, opens a sheet and lets its loading finish, so calling it twice in a
 * test stands for opening the sheet again. Time is faked, and settled() is what moves it on.
 */
import { getJson, setJson } from '@/core/storage';
import { foundTasks } from '@/core/task-search';
import { t } from '@/core/texts';
import { type FocusSession, focusEngine } from '@/focus-engine';
import { openTaskChoice } from './task-choice';

const read = { id: 3, target: 'Read' };
const write = { id: 4, target: 'Write', targetImage: 'desk.jpg' };
/**
 * The key ends in the agent's id, here 5 as set by opened().
 */
const OWN = 'ZB_focus_last_target_5';
const none = { preview: '', video: '' };

async function opened(plan: Partial<FocusSession> = {}) {
  const getTargetVideo = jest.fn(async () => none);
  const engine = {
    ...focusEngine,
    account: () => ({ token: 'secret', userId: '10001', encouragementIntervalMinute: null }),
    server: { ...focusEngine.server, getTargetVideo },
    screen: { ...focusEngine.screen, ask: jest.fn(async (): Promise<string | null> => null) },
  };
  // The store is shared with focusEngine and outlives a test, so it goes back to its initial state
  // before the plan is laid over it.
  engine.session.setState({
    ...engine.session.getInitialState(),
    agent: { id: 5 },
    targetSheetVisible: true,
    ...plan,
  });
  const server = {
    targetList: jest.fn(async () => ({ data: [read, write], pageSize: 1000, total: 2 })),
    deleteTarget: jest.fn(async () => null),
  };
  const sheet = openTaskChoice(engine, server);
  sheet.begin();
  await settled();
  return { ...sheet, engine, server, getTargetVideo, chosen: () => sheet.choice.getState().chosen };
}
/**
 * The async form also lets pending promises run, which the storage and server answers need.
 */
const settled = () => jest.advanceTimersByTimeAsync(10);

jest.useFakeTimers();
// Without this a pick of one test would be found chosen in the next.
beforeEach(() => setJson(OWN, null));

test('who picks a task and cancels finds it chosen the next time', async () => {
  const { pick, engine } = await opened();
  await pick(write);
  expect(engine.session.getState().target).toBe('');

  // The session is empty again here, so the choice can come from the storage alone.
  const { chosen } = await opened();
  expect(chosen()).toEqual({ id: 4, name: 'Write', preview: 'desk.jpg', video: '' });
});

test('a late answer about one task changes nothing of another', async () => {
  const { pick, chosen, getTargetVideo } = await opened();
  // Keeps the resolver of the first answer, so it can be given after the second pick has finished.
  let answer = (_: typeof none) => {};
  getTargetVideo.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const first = pick(read);
  await pick(write);
  answer({ preview: 'tree.jpg', video: '' });
  await first;
  expect(chosen()).toMatchObject({ id: 4, preview: 'desk.jpg' });
  expect(await getJson(OWN)).toMatchObject({ id: 4, preview: 'desk.jpg' });
});

test('a choice counts at once, and a late answer after the sheet has closed changes nothing', async () => {
  const { begin, pick, getTargetVideo, engine } = await opened();
  // A second begin(), called for its cleanup, which opened() does not hand out.
  const close = begin();
  let answer = (_: typeof none) => {};
  getTargetVideo.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  const picked = pick(read);
  await settled();
  expect(await getJson(OWN)).toMatchObject({ id: 3 });

  close?.();
  // With another agent in place, a late write would land under the key that ends in 6.
  engine.session.setState({ agent: { id: 6 } });
  answer({ preview: 'tree.jpg', video: '' });
  await picked;
  await settled();
  expect(await getJson('ZB_focus_last_target_6')).toBeNull();
});

test('a length that the ruler does not have becomes the one that it shows', async () => {
  const { pick, confirm, engine } = await opened({ durationMinutes: 47 });
  // 47 is 2 away from 45, and confirm() writes that instead of the planned length.
  await pick(write);
  await confirm();
  expect(engine.session.getState().durationMinutes).toBe(45);
});

test('the confirmed task becomes the plan, with the pictures of the server', async () => {
  const { pick, confirm, engine, getTargetVideo } = await opened({
    durationMinutes: 45,
    timerMode: 'up',
  });
  await confirm();
  expect(engine.screen.ask).toHaveBeenCalledWith(t('请选择任务'));

  getTargetVideo.mockResolvedValue({ preview: 'sea.jpg', video: '' });
  await pick(write);
  // Two presses at once must still end in a closed sheet and this plan.
  await Promise.all([confirm(), confirm()]);
  expect(engine.session.getState()).toMatchObject({
    target: 'Write',
    targetId: 4,
    targetPreview: 'sea.jpg',
    durationMinutes: 45,
    timerMode: 'up',
    targetSheetVisible: false,
  });
});

test('a deleted task is neither chosen nor remembered any more', async () => {
  const { pick, remove, choice, chosen, engine, server } = await opened();
  await pick(write);
  // The question is answered with null here, so nothing is deleted.
  await remove(write);
  expect(server.deleteTarget).not.toHaveBeenCalled();

  engine.screen.ask.mockResolvedValue(t('删除'));
  server.deleteTarget.mockRejectedValueOnce(new Error('No network'));
  await expect(remove(write)).rejects.toThrow('No network');
  // A failed deletion leaves the task chosen.
  expect(chosen().id).toBe(4);

  await remove(write);
  expect(choice.getState().tasks).toEqual([read]);
  expect(chosen()).toMatchObject({ id: null, name: '' });
  expect(await getJson(OWN)).toBeNull();
});

test('a new task is seen although a search has just found nothing', async () => {
  const { choice, take } = await opened();
  choice.setState({ search: 'Paint' });
  take({ id: 5, target: 'Paint' });
  const { tasks, search } = choice.getState();
  expect(foundTasks(tasks, search)).toContainEqual({ id: 5, target: 'Paint' });
});

test('who cancels goes on with the planned task as it is called now, or with none', async () => {
  const plan = { target: 'Read', targetId: 3, durationMinutes: 45 };
  const renamed = await opened(plan);
  renamed.take({ id: 3, target: 'Read aloud' });
  // The last task taken is another one; cancelling must go back to the planned 3, under its new
  // name.
  renamed.take({ id: 4, target: 'Write more' });
  renamed.cancel();
  expect(renamed.engine.session.getState()).toMatchObject({ ...plan, target: 'Read aloud' });

  const deleted = await opened(plan);
  deleted.engine.screen.ask.mockResolvedValue(t('删除'));
  await deleted.remove(read);
  deleted.cancel();
  expect(deleted.engine.session.getState()).toMatchObject({ target: '', targetId: null });
});

test.each([
  ['has no task yet', [], {}, true],
  ['has some', [read], {}, false],
  ['comes with one', [], { target: 'Read' }, false],
])('the first task is written at once: somebody who %s', async (_, data, plan, expected) => {
  // The sheet has already begun with two tasks; the list is replaced and begin() called again to
  // get the case's own answer.
  const { server, begin, choice } = await opened(plan);
  server.targetList.mockResolvedValue({ data, pageSize: 1000, total: data.length });
  begin();
  await settled();
  expect(choice.getState().isFirst).toBe(expected);
});
