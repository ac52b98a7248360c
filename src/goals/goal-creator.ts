import { GOAL_CREATOR_SOUL_ID } from '@/core/companion-kinds';
import { t } from '@/core/texts';

const GOAL_CREATOR_SOUL_NICKNAME = '小Zorbel';
/** Stands for the app's own picture; no address. */
export const GOAL_CREATOR_AVATAR_URI = '__goal_creator_zorbel_avatar__';

/** With whom a goal is planned. His words come from the server. */
export const getGoalCreatorInitialSoul = () => ({
  id: GOAL_CREATOR_SOUL_ID,
  nickname: t(GOAL_CREATOR_SOUL_NICKNAME),
  avatar: GOAL_CREATOR_AVATAR_URI,
});
