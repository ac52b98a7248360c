import { talk } from './talk';
import { loadFocusDialogueTimeline } from './timeline';

/** The companion's card was tapped. */
export function openFocusDialoguePanel() {
  loadFocusDialogueTimeline(talk);
  talk.state.setState({ open: true, lecture: null });
}

export const closeFocusDialoguePanel = () => talk.state.setState({ open: false, lecture: null });

/** Where the paper begins, and what of him can be seen above it. */
export function panelStage(freeHeight: number, topInset: number) {
  const isTight = freeHeight < 500;
  return {
    horizon: isTight ? topInset + 62 : Math.max(150, topInset + 103),
    companion: isTight ? 92 : 180,
  };
}
