/** The companion's card was tapped. The talk that opens over the focus screen comes in here. */
export function openFocusDialoguePanel() {}
