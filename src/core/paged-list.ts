import { createStore } from 'zustand/vanilla';
import type { Page } from './api/wire';

export interface PagedList<Item> {
  items: Item[];
  /** The first page is on its way, or the list is being fetched anew. */
  loading: boolean;
  loadingMore: boolean;
  /** The last one that came. */
  page: number;
  hasMore: boolean;
  /** The page asked for last didn't come. */
  failed: boolean;
}

interface Source<Wire, Item> {
  load: (wanted: { pageIndex: number; pageSize: number }) => Promise<Partial<Page<Wire>>>;
  /** Makes an item of what came, or null of what is not shown. */
  read?: (found: Wire) => Item | null;
}

const PAGE_SIZE = 20;

/**
 * A list that comes page by page as somebody scrolls. A screen subscribes to `state`, calls `load`
 * when it opens, and `loadMore` near the list's end, as often as it likes.
 */
export function createPagedList<Wire, Item = Wire>({
  load: fetchPage,
  read = (found) => found as unknown as Item,
}: Source<Wire, Item>) {
  const state = createStore<PagedList<Item>>(() => ({
    items: [],
    loading: false,
    loadingMore: false,
    page: 1,
    hasMore: true,
    failed: false,
  }));
  let loads = 0;

  async function take(pageIndex: number) {
    const own = loads;
    try {
      const answer = await fetchPage({ pageIndex, pageSize: PAGE_SIZE });
      if (own !== loads) return; // the list has been asked for anew
      const found = (answer.data ?? []).map(read).filter((item) => item !== null);
      const size = answer.pageSize || PAGE_SIZE;
      const { total } = answer;
      state.setState(({ items }) => ({
        items: pageIndex === 1 ? found : [...items, ...found],
        page: pageIndex,
        hasMore: typeof total === 'number' ? pageIndex * size < total : found.length >= size,
      }));
    } catch {
      if (own === loads) state.setState({ failed: true });
    } finally {
      if (own === loads) state.setState({ loading: false, loadingMore: false });
    }
  }

  return {
    state,
    /** The first page, in the place of all that is there. */
    load() {
      loads += 1;
      state.setState({ loading: true, loadingMore: false, failed: false });
      return take(1);
    },
    async loadMore() {
      const { loading, loadingMore, hasMore, page } = state.getState();
      if (loading || loadingMore || !hasMore) return;
      state.setState({ loadingMore: true, failed: false });
      await take(page + 1);
    },
    /** Takes over what somebody changed or deleted. */
    change: (edit: (items: Item[]) => Item[]) =>
      state.setState(({ items }) => ({ items: edit(items) })),
  };
}
