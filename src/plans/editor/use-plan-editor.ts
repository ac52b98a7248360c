/*
 * Subscribes a component to the part of the editor's store that `pick` returns.
 */
import { useStore } from 'zustand';
import type { PlanEditor, PlanEditorState } from './plan-editor';

export const useEditorState = <Value>(
  { state }: PlanEditor,
  pick: (state: PlanEditorState) => Value,
) => useStore(state, pick);
