/*
 * Lets a component follow one picked part of a plan's detail store.
 */
import { useStore } from 'zustand';
import type { PlanDetail, PlanDetailState } from './plan-detail';

export const usePlanDetailState = <Value>(
  { state }: PlanDetail,
  pick: (state: PlanDetailState) => Value,
) => useStore(state, pick);
