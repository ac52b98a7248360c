export { FocusDialogue } from './FocusDialogue';
export { openFocusDialoguePanel } from './panel';
export { StoryChip } from './StoryChip';
export { useTalk } from './talk';
