/*
 * Drives the paged list with fake loaders and reads the outcome from its store. The tests cover
 * joining pages in order, telling the end of the list from the answer, and keeping the items when
 * a page fails or comes too late.
 */
import { createPagedList } from './paged-list';

const pageOf = (from: number, count: number) => Array.from({ length: count }, (_, i) => from + i);

test('45 things take three pages, however often the end of the list is reached', async () => {
  // Pages count from 1, so page 3 starts at 3 * 20 - 20 = 40 and holds the last five, 40 to 44.
  const load = jest.fn(async ({ pageIndex }: { pageIndex: number }) => ({
    data: pageOf(pageIndex * 20 - 20, pageIndex < 3 ? 20 : 5),
    total: 45,
  }));
  const list = createPagedList({ load });
  await list.load();
  // The first call sets `loadingMore` before it waits, so the second returns without fetching page
  // 2 again.
  await Promise.all([list.loadMore(), list.loadMore()]);
  await list.loadMore();
  // After page 3, 60 < 45 is false, so `hasMore` stops this call.
  await list.loadMore();
  expect(load.mock.calls.map(([{ pageIndex }]) => pageIndex)).toEqual([1, 2, 3]);
  expect(list.state.getState().items).toEqual(pageOf(0, 45));
});

test.each([
  ['a full page without a total promises another', { data: pageOf(0, 20) }, true],
  ['a short one is the last', { data: pageOf(0, 19) }, false],
  [
    'the server says how long its pages are',
    { data: pageOf(0, 10), pageSize: 10, total: 25 },
    true,
  ],
  ['nothing is nothing', {}, false],
])('%s', async (_, answer, hasMore) => {
  const list = createPagedList<number>({ load: async () => answer });
  await list.load();
  expect(list.state.getState()).toMatchObject({ hasMore, loading: false });
});

test('a page that fails is asked for again, and one of an older list comes too late', async () => {
  const answers: ((answer: { data: string[]; total: number }) => void)[] = [];
  let fails = false;
  const list = createPagedList<string>({
    load: () =>
      fails
        ? Promise.reject(new Error('no network'))
        : new Promise((resolve) => answers.push(resolve)),
  });
  const first = list.load();
  const second = list.load();
  answers[1]!({ data: ['new'], total: 30 });
  // By now a second load is counted, so this answer is dropped.
  answers[0]!({ data: ['old'], total: 30 });
  await Promise.all([first, second]);
  expect(list.state.getState().items).toEqual(['new']);

  fails = true;
  // `page` stays at 1 on failure, so the next call wants page 2 again.
  await list.loadMore();
  expect(list.state.getState()).toMatchObject({
    items: ['new'],
    page: 1,
    hasMore: true,
    failed: true,
  });
});
