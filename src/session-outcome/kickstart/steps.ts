import type { FocusKickstartStep } from '@/core/api';

export type KickstartStep = FocusKickstartStep;

/** Null for a step that says nothing, or not what to do. */
export function normalizeStep({ title, description }: KickstartStep): KickstartStep | null {
  const step = { title: title?.trim(), description: description?.trim() };
  return step.title && step.description ? step : null;
}

/** By its words, so that a step is known again when the whole list comes once more. */
export const buildStepDoneKey = ({ title, description }: KickstartStep) =>
  `${title?.trim() ?? ''}__${description?.trim() ?? ''}`;

export const NO_STEP = '__';

export function appendStep(steps: KickstartStep[], added: KickstartStep): KickstartStep[] {
  const step = normalizeStep(added);
  const isNew = step && steps.every((one) => buildStepDoneKey(one) !== buildStepDoneKey(step));
  return isNew ? [...steps, step] : steps;
}

const LIST_MARKER = /^(?:[-*•]+|\d+[.)、:：])\s*/;
const BRACKETED = /^【([^】]{1,24})】(.*)$/;

/** The title of a step of which only the beginning has come: "2. 【Pack" is "Pack". */
export function parseDraftStep(draft: string): { title: string } | null {
  const line = draft
    .replaceAll('\r', '')
    .trim()
    .split('\n', 1)[0]!
    .trim()
    .replace(LIST_MARKER, '')
    .trim();
  if (line.startsWith('【') && !line.includes('】')) return { title: line.slice(1).trim() };
  const [, title = '', description = ''] = BRACKETED.exec(line) ?? [];
  return title.trim() && !/【[^】]+】/.test(description) ? { title: title.trim() } : null;
}
