import { createContext, useContext } from 'react';
import { useStore } from 'zustand';
import type { RebateMode, RebateModeState } from './rebate-mode';

const Context = createContext<RebateMode | null>(null);

export const RebateModeProvider = Context;

/** The bed that this view belongs to. */
export const useRebate = () => useContext(Context)!;

/** One value of it. */
export const useRebateState = <Value>(select: (state: RebateModeState) => Value) =>
  useStore(useRebate().state, select);
