import {
  type FocusSession,
  formatFocusDialogueHistoryPreviewMessage,
  formatFocusDialoguePreviewMessage,
  lineAsText,
} from '@/focus-engine';

/**
 * The one line on the companion's card: the newest, from here or from the talk's history. For people
 * whom movement disturbs it is there at once.
 */
export function latestWords({ messages, typing, lineTime, history }: FocusSession, calm = false) {
  const last = messages.at(-1);
  const line = calm && typing ? typing.text : last && lineAsText(last);
  const here = formatFocusDialoguePreviewMessage(line);
  // A history that comes while he speaks knows the end of his words already.
  if (here && (typing || lineTime > history.loadedAt)) return here;
  const said = history.messages.findLast(formatFocusDialogueHistoryPreviewMessage);
  return formatFocusDialogueHistoryPreviewMessage(said) || here;
}
