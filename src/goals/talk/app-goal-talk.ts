import * as api from '@/core/api';
import { auth } from '@/core/auth';
import { goalAiDialogueStream } from '@/core/request/streams';
import { showAlert } from '@/ui';
import { createGoalTalkState, type GoalTalk, type Partner } from './goal-talk';

/** One for each time that the talk is opened. */
export const createGoalTalk = (partner: Partner | null, leave: () => void): GoalTalk => ({
  state: createGoalTalkState(partner),
  account: auth.getState,
  server: { ...api, goalAiDialogueStream },
  alert: showAlert,
  leave,
});
