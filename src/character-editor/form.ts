import type { RouteAgent } from '@/core/routes';
import type { TextKey } from '@/core/texts/text-keys';

/** All that people write about a companion, as it stands in the fields. */
export interface CharacterTexts {
  nickname: string;
  gender: string;
  age: string;
  relation: string;
  /** Who the companion is. */
  brief: string;
  userName: string;
  userAge: string;
  userGender: string;
  /** Who the person is to this companion. */
  userSetting: string;
}

/** The same without the blanks around it, and fit to be saved. */
export type AgentEditFormValues = CharacterTexts;

export const LIMITS = { nickname: 50, gender: 20, brief: 5000, userSetting: 500 };

/** Records that older versions have stored write the key the other way. */
type Edited = RouteAgent & { user_setting?: string | null };

export const textsOf = (agent: Edited): CharacterTexts => ({
  nickname: agent.nickname ?? '',
  gender: agent.gender ?? '',
  age: String(agent.age ?? ''),
  relation: agent.relation ?? '',
  brief: agent.brief || agent.intro || '',
  userName: agent.userName ?? '',
  userAge: String(agent.userAge ?? ''),
  userGender: agent.userGender ?? '',
  userSetting: agent.userSetting ?? agent.user_setting ?? '',
});

export type EditorField = keyof CharacterTexts | 'avatar' | 'sound';

/** What has to be put right first, and where. */
interface Problem {
  problem: TextKey;
  field: EditorField;
}

export function readForm(
  texts: CharacterTexts,
  { avatar, sound }: { avatar: string; sound: string },
): AgentEditFormValues | Problem {
  const values = trimmed(texts);
  const { nickname, gender, brief, age, userAge, userSetting } = values;
  const checks: [right: boolean, problem: TextKey, field: EditorField][] = [
    [nickname !== '', '请输入姓名', 'nickname'],
    [nickname.length <= LIMITS.nickname, '姓名不能超过50字', 'nickname'],
    [gender !== '', '请输入性别', 'gender'],
    [gender.length <= LIMITS.gender, '性别不能超过20字', 'gender'],
    [avatar !== '', '请选择头像', 'avatar'],
    [sound !== '', '请选择声音', 'sound'],
    [brief !== '', '请输入我眼中的ta', 'brief'],
    [brief.length <= LIMITS.brief, '描述不能超过5000字', 'brief'],
    [isAge(age), '请输入正确的年龄', 'age'],
    [isAge(userAge), '请输入正确的年龄', 'userAge'],
    [userSetting.length <= LIMITS.userSetting, '描述不能超过500字', 'userSetting'],
  ];
  const [, problem, field] = checks.find(([right]) => !right) ?? [];
  return problem && field ? { problem, field } : values;
}

const trimmed = (texts: CharacterTexts) =>
  Object.fromEntries(
    Object.entries(texts).map(([name, text]) => [name, text.trim()]),
  ) as unknown as AgentEditFormValues;

/** Who is half a year old, or not born yet, may be a companion too. */
const isAge = (text: string) =>
  text === '' ||
  (/^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i.test(text) && Number.isFinite(Number(text)));

const REQUIRED = ['nickname', 'gender', 'brief'] as const;

/** How much of what a companion needs is there, from 0 to 1. */
export function grownBy(
  texts: CharacterTexts,
  { avatar, sound }: { avatar: string; sound: string },
) {
  const parts = [avatar, sound, ...REQUIRED.map((name) => texts[name].trim())];
  return parts.filter(Boolean).length / parts.length;
}
