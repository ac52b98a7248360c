export * from './controls';
export { addLine, restoreConversation, rewriteLine } from './conversation';
export * from './credit';
export * from './dialogue-history';
export { answerEndQuestion, closeEndQuestion } from './end-question';
export type { FocusEngine } from './engine';
export * from './exit-review';
export { markTaskRecentlyFinished } from './finished-tasks';
export { focusEngine } from './focus-engine';
export { addToHistory, messageNow } from './history';
export { historyKey } from './history-cache';
export * from './kept-phone';
export {
  type FocusLastTarget,
  fetchTargetMedia,
  keepLastTarget,
  recallLastTarget,
} from './last-target';
export * from './lecture-card';
export { countVisibleFetch } from './lines';
export * from './media';
export { handlePokeTap } from './poke';
export { availableRestSeconds, isRestAllowed, toggleRest } from './rest';
export { checkRunningTask } from './running-check';
export { say, sayUnlessSaid } from './say';
export type * from './session';
export {
  applyFocusSettings,
  getFocusDurationOptions,
  leaveRebateMode,
} from './settings';
export { dressKeptPhone } from './shield';
export { dropFocusSession } from './sign-out';
export {
  companionId,
  isWorking,
  plannedSeconds,
  shownSeconds,
  taskOf,
} from './stage';
export * from './task-record';
export { formatDuration, lineAsText, wordsOfEnd } from './texts';
export { useFocusVisit } from './use-visit';
export { requestCompanionVoice } from './voice-channel';
