import { LOCAL_AVATAR, LOCAL_AVATAR_VIDEO } from '@/core/companion-kinds';
import { DEFAULT_COMPANION_NAMES } from '@/core/default-companion-names';

const chinese = {
  gender: '未知',
  relation: '伙伴',
  intro:
    '住在圆窗后面的小家伙，窗台上的藤蔓是它的钟，亮着的灯表示有人在认真做事。话不多，却总在；喜欢把大事拆成小步，也会为你走完的每一步高兴。',
  language: 'cn',
};
const english = {
  gender: 'Unknown',
  relation: 'Companion',
  intro:
    'Lives behind a round window, where a vine is the clock and a lit lamp means that someone is at work. Says little, is always there, likes to cut big things into small steps and is glad about each one you take.',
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

export function defaultCompanion(locale: string) {
  const language = locale.slice(0, 2).toLowerCase();
  return {
    template_key: 'default_companion',
    nickname: DEFAULT_COMPANION_NAMES[language] ?? DEFAULT_COMPANION_NAMES.en!,
    avatar: LOCAL_AVATAR,
    avatar_video: LOCAL_AVATAR_VIDEO,
    ...(language === 'zh' ? chinese : english),
  };
}
