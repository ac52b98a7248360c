/*
 * Runs the loading and changing functions of companion-list against a testHome with a mocked
 * server, and reads the outcome from its state. Answers for soulList are queued before a load; a
 * load without a queued one gets companions 1 and 2. Several tests leave a load unawaited and
 * start another or switch the user, to see that late answers are dropped. What is stored outlives
 * a single testHome, which the last test relies on.
 */
import { ApiError } from '@/core/request';
import {
  loadAgentPage,
  loadMoreCompanions,
  removeCompanion,
  shownCompanion,
  updateCompanion,
} from './companion-list';
import { agent, testHome } from './test-home';

type TestHome = ReturnType<typeof testHome>;

const ids = ({ state }: TestHome) => state.getState().companions.map(({ id }) => id);
/**
 * Consecutive ids: people(20, 20) gives 20 to 39.
 */
const people = (from: number, count: number) =>
  Array.from({ length: count }, (_, i) => agent(from + i));

test('pages follow each other until the last one, and nobody stands there twice', async () => {
  const home = testHome();
  const answer = { total: 45 } as never as { data: never[]; pageSize: number; total: number };
  const more: boolean[] = [];
  // Companion 20 comes on two pages, so 45 are sent and 44 are held. The total decides hasMore: 2
  // * 20 is below 45, 3 * 20 is not.
  for (const data of [people(1, 20), people(20, 20), people(40, 5)]) {
    home.server.soulList.mockResolvedValueOnce({ ...answer, data });
    await (more.length ? loadMoreCompanions(home) : loadAgentPage(home));
    more.push(home.state.getState().hasMore);
  }
  expect(more).toEqual([true, true, false]);
  expect(ids(home)).toEqual(people(1, 44).map(({ id }) => id));
  // hasMore is false by now, so this must not reach the server.
  await loadMoreCompanions(home);
  expect(home.server.soulList).toHaveBeenCalledTimes(3);
});

// Without a total, a full page means that more may follow. Full is measured by the answer's
// pageSize, or by the 20 asked for if it has none.
test.each([
  [19, undefined, false],
  [20, undefined, true],
  [5, 5, true],
])('%d companions on a page of %s, without a total', async (count, pageSize, hasMore) => {
  const home = testHome();
  home.server.soulList.mockResolvedValueOnce({ data: people(1, count), pageSize } as never);
  await loadAgentPage(home);
  expect(home.state.getState().hasMore).toBe(hasMore);
});

// Codes that deny access empty the list without an alert; a lost network keeps it and alerts.
test.each([
  ['an ended session', new ApiError(20002, ''), [], 0],
  ['a refusal', new ApiError(403, ''), [], 0],
  ['no network', new TypeError('Network request failed'), [1, 2], 1],
])('%s', async (_, error, left, alerts) => {
  const home = testHome();
  // Fills the list first, so that an emptied one can be told from one left alone.
  await loadAgentPage(home);
  home.server.soulList.mockRejectedValueOnce(error);
  await loadAgentPage(home);
  expect(ids(home)).toEqual(left);
  expect(home.alert).toHaveBeenCalledTimes(alerts);
  expect(home.state.getState().loading).toBe(false);
});

test('a server that stays away is told of once', async () => {
  const home = testHome();
  // The second loss finds failed still set and stays silent. The answer clears it, so the last
  // loss alerts again: three losses, two alerts.
  const tries = ['lost', 'lost', 'there', 'lost'];
  for (const server of tries) {
    if (server === 'lost') home.server.soulList.mockRejectedValueOnce(new TypeError('offline'));
    await loadAgentPage(home);
  }
  expect(home.alert).toHaveBeenCalledTimes(2);
});

test("nobody is shown another user's companions, however late they come", async () => {
  const home = testHome();
  // Not awaited, so the user signs out while it is on its way.
  const late = loadAgentPage(home);
  home.signIn(null);
  await loadAgentPage(home);
  await late;
  expect(ids(home)).toEqual([]);
  expect(home.server.soulList).toHaveBeenLastCalledWith(expect.anything(), {
    includeExtras: false,
    includeTokenHeader: false,
  });

  home.signIn('other');
  const failing = loadAgentPage(home);
  home.server.soulList.mockRejectedValueOnce(new ApiError(401, ''));
  home.signIn('secret');
  await loadAgentPage(home);
  await failing;
  expect(home.alert).not.toHaveBeenCalled();
});

test('a next page that was asked for before the list began anew is dropped', async () => {
  const home = testHome();
  home.server.soulList.mockResolvedValueOnce({ data: people(1, 20), pageSize: 20, total: 60 });
  await loadAgentPage(home);
  let arrive = (_: object) => {};
  home.server.soulList.mockReturnValueOnce(
    new Promise((resolve) => {
      // Keeps the resolver, so the test decides when the second page comes.
      arrive = resolve as never;
    }),
  );
  const next = loadMoreCompanions(home);
  // Raises loads, which makes the page still under way belong to an older count.
  await loadAgentPage(home);
  arrive({ data: people(21, 20), pageSize: 20, total: 60 });
  await next;
  expect(ids(home)).toEqual([1, 2]);
  // The new first page has reset loadingMore; the late one sees another count and touches nothing.
  expect(home.state.getState()).toMatchObject({ page: 1, loadingMore: false });
});

test('what other screens change or delete is changed here', async () => {
  const home = testHome();
  home.server.soulList.mockResolvedValueOnce({
    data: [agent(1), agent(2, { modelId: 12 }), agent(3)],
    pageSize: 20,
    total: 3,
  });
  await loadAgentPage(home);
  // Values that removal must reset: the last place chosen, and a voice speaking.
  home.state.setState({ selectedIndex: 2, speaking: true });

  updateCompanion(home, { nickname: 'Nobody' });
  updateCompanion(home, { id: 3, favor: 7 });
  updateCompanion(home, { modelId: 12, favor: 8 });
  expect(home.state.getState().companions.map(({ favor }) => favor)).toEqual([undefined, 8, 7]);

  // 12 is the modelId of companion 2, and removal accepts either key.
  removeCompanion(home, 12);
  expect(ids(home)).toEqual([1, 3]);
  expect(shownCompanion(home.state.getState())).toMatchObject({ id: 1 });
  expect(home.player.stop).toHaveBeenCalled();
});

test('without a network they are still there, each with their own user', async () => {
  // Only fills the storage; the next home starts with an empty list.
  await loadAgentPage(testHome());
  const later = testHome();
  later.server.soulList.mockRejectedValue(new TypeError('Network request failed'));
  await loadAgentPage(later);
  // loadAgentPage does not wait for the remembered list, so it gets a moment to arrive.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(ids(later)).toEqual([1, 2]);

  const stranger = testHome();
  stranger.signIn('other');
  stranger.server.soulList.mockRejectedValue(new TypeError('Network request failed'));
  await loadAgentPage(stranger);
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(ids(stranger)).toEqual([]);
});
