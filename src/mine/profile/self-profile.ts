import type { SelfProfile, UserRecord } from '@/core/api/accounts';
import type { TextKey } from '@/core/texts/text-keys';

/** What companions are told about their person, as it is being written. */
export interface ProfileForm {
  nickname: string;
  age: string;
  gender: string;
  setting: string;
}

type User = Partial<UserRecord> & { user_setting?: string | null };

/** The same in every language. */
function buildDefaultUserNickname(userId: unknown) {
  const digits = String(userId ?? '').replace(/\D/g, '');
  return `Orlenza${digits.slice(-4).padStart(4, '0')}`;
}

export const resolveUserNickname = (nickname: unknown, userId: unknown) =>
  String(nickname ?? '').trim() || buildDefaultUserNickname(userId);

/** Older accounts hold a code from 0 to 3, which says nothing to anybody. */
function resolveUserGender(gender: unknown) {
  const text = String(gender ?? '').trim();
  return /^[0-3]$/.test(text) ? '' : text;
}

export const profileFormOf = (user: User | null, userId: string | null): ProfileForm => ({
  nickname: resolveUserNickname(user?.nickname, userId),
  age: String(user?.age ?? ''),
  gender: resolveUserGender(user?.gender),
  setting: String(user?.userSetting ?? user?.user_setting ?? ''),
});

export const PROFILE_LIMITS = { nickname: 50, age: 3, gender: 20, setting: 500 };

/** What to send, or what has to be put right first. */
export function readProfileForm(form: ProfileForm): SelfProfile | { problem: TextKey } {
  const nickname = form.nickname.trim();
  const age = form.age.trim();
  const gender = form.gender.trim();
  const userSetting = form.setting.trim();

  if (!nickname) return { problem: '请输入名称' };
  if (nickname.length > PROFILE_LIMITS.nickname) return { problem: '姓名不能超过50字' };
  if (!/^\d*$/.test(age)) return { problem: '请输入正确的年龄' };
  if (gender.length > PROFILE_LIMITS.gender) return { problem: '性别不能超过20字' };
  if (userSetting.length > PROFILE_LIMITS.setting) return { problem: '描述不能超过500字' };
  return { nickname, age: age || null, gender: gender || null, userSetting: userSetting || null };
}
