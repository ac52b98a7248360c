/*
 * Ties the plan editor to the app's server calls, push functions, stored last selection, change
 * event and alert. Each call builds its state afresh from the params, so two openings share no
 * form and no half-made choice.
 */
import * as api from '@/core/api';
import { emitPlanChanged } from '@/core/events';
import * as push from '@/core/push';
import { getJson, STORAGE_KEYS, setJson } from '@/core/storage';
import { showAlert } from '@/ui';
import type { EditorParams } from './form';
import { createPlanEditorState, type PlanEditor } from './plan-editor';

/** One for each time that the editor is opened. */
export const createPlanEditor = (params: EditorParams, leave: () => void): PlanEditor => ({
  params,
  state: createPlanEditorState(params),
  server: api,
  push,
  lastSelection: {
    read: () => getJson(STORAGE_KEYS.planLastSelection),
    keep: (selection) => setJson(STORAGE_KEYS.planLastSelection, selection),
  },
  changed: emitPlanChanged,
  alert: (title, message) => showAlert(title, message),
  leave,
});
