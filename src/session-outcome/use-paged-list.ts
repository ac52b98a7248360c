import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import type { createPagedList } from '@/core/paged-list';

/** A list for as long as a screen is open; its first page comes at once. */
export function usePagedList<Wire, Item>(
  create: () => ReturnType<typeof createPagedList<Wire, Item>>,
) {
  const [list] = useState(create);
  const state = useStore(list.state);
  useEffect(() => void list.load(), [list]);
  return { list, ...state };
}
