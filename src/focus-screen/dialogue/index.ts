import { talk } from './talk';
import { loadFocusDialogueTimeline } from './timeline';

export { FocusDialogue } from './FocusDialogue';

/** The companion's card was tapped. */
export function openFocusDialoguePanel() {
  loadFocusDialogueTimeline(talk);
  talk.state.setState({ open: true });
}
