import { GOAL_CREATOR_SOUL_ID, LOCAL_AVATAR, LOCAL_AVATAR_VIDEO } from '@/core/companion-kinds';
import { DEFAULT_COMPANION_NAMES } from '@/core/default-companion-names';

const chinese = {
  gender: '未知',
  relation: '伙伴',
  intro:
    '一颗会发光的小种子，头顶一片叶子，住在圆窗后面。窗边的藤蔓是它的钟，灯亮着，就是有人在忙。话不多，怕痒，特别会陪人坐着。',
  language: 'cn',
};
const english = {
  gender: 'Unknown',
  relation: 'Companion',
  intro:
    'A little seed with a light inside and a leaf on top. Lives behind a round window, tells time by the vine, and turns the lamp on when somebody’s busy. Ticklish, not much of a talker, great at sitting next to you.',
  language: 'en',
};

/** Nobody has made him their own: he still is as he came, in whatever language that was. */
export const isAsHeCame = ({ nickname, ...soul }: typeof chinese & { nickname: string }) =>
  Object.values(DEFAULT_COMPANION_NAMES).includes(nickname) &&
  [chinese, english].some(
    (story) =>
      story.gender === soul.gender &&
      story.relation === soul.relation &&
      story.intro === soul.intro &&
      story.language === soul.language,
  );

export const defaultName = (locale: string) =>
  DEFAULT_COMPANION_NAMES[locale.slice(0, 2).toLowerCase()] ?? DEFAULT_COMPANION_NAMES.en!;

/** The goals' creator belongs to everybody, and each reads his name in their own language. */
export const nameIn = (locale: string, soulId: number, nickname: string) =>
  soulId === GOAL_CREATOR_SOUL_ID ? defaultName(locale) : nickname;

export function defaultCompanion(locale: string) {
  const language = locale.slice(0, 2).toLowerCase();
  return {
    template_key: 'default_companion',
    nickname: defaultName(locale),
    avatar: LOCAL_AVATAR,
    avatar_video: LOCAL_AVATAR_VIDEO,
    ...(language === 'zh' ? chinese : english),
  };
}
