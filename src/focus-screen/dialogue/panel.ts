import { talk } from './talk';
import { loadFocusDialogueTimeline } from './timeline';

/** The companion's card was tapped. */
export function openFocusDialoguePanel() {
  loadFocusDialogueTimeline(talk);
  talk.state.setState({ open: true, lecture: null });
}

export const closeFocusDialoguePanel = () => talk.state.setState({ open: false, lecture: null });

/** Where things stand on the panel; with a keyboard up, little is left for him and a lot to read. */
export function panelStage(
  height: number,
  keyboard: number,
  insets: { top: number; bottom: number },
) {
  const isTight = height - keyboard < 500;
  return {
    horizon: isTight ? insets.top + 62 : Math.max(150, insets.top + 103),
    companion: isTight ? 92 : 180,
    /** Below the composer. */
    bottom: keyboard || (isTight ? 8 : Math.max(12, insets.bottom) + 12),
  };
}
