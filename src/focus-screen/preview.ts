import {
  type FocusSession,
  formatFocusDialogueHistoryPreviewMessage,
  formatFocusDialoguePreviewMessage,
  lineAsText,
} from '@/focus-engine';

/** The one line on the companion's card: the newest, from here or from the talk's history. */
export function latestWords({ messages, lineTime, history }: FocusSession) {
  const last = messages.at(-1);
  const here = formatFocusDialoguePreviewMessage(last && lineAsText(last));
  if (here && lineTime > history.loadedAt) return here;
  const said = history.messages.findLast(formatFocusDialogueHistoryPreviewMessage);
  return formatFocusDialogueHistoryPreviewMessage(said) || here;
}
