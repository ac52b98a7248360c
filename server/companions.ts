import { z } from 'zod';
import type { AgentFields, AgentRecord } from '@/core/api/companions';
import type { Page } from '@/core/api/wire';
import { now } from './clock';
import { defaultCompanion, isAsHeCame } from './default-companion';
import { type Caller, post, publicPost, type Visitor } from './http';
import { byId, id, media, type PageInput, page, text } from './input';
import { borrowedFace, introducedAnew } from './official-companion';
import { all, insert, markDeleted, one, own, run, update } from './store';
import { soundOf, voiceOf } from './voices';

export interface Soul {
  id: number;
  user_id: number | null;
  template_key: string | null;
  nickname: string;
  gender: string | null;
  age: number | null;
  relation: string | null;
  avatar: string | null;
  avatar_video: string | null;
  intro: string | null;
  language: string | null;
  sound: string | null;
  user_name: string | null;
  user_gender: string | null;
  user_age: number | null;
  user_setting: string | null;
  lorebook: string | null;
  favor: number;
}

/** Somebody made up may be half a year old, or not born yet; "" clears it. */
const age = z.preprocess(
  (value) => (value === '' ? null : value),
  z.coerce.number().min(-1e12).max(1e12).nullish(),
);

const fields = z.object({
  nickname: text(50).min(1),
  gender: text(20),
  avatar: media,
  avatarVideo: media.nullable(),
  age,
  sound: text(200),
  language: text(20),
  intro: text(5000),
  brief: text(5000),
  relation: text(500),
  userName: text(500),
  userGender: text(500),
  userAge: age,
  userSetting: text(500),
}) satisfies z.ZodType<Partial<AgentFields>>;

export const companions = [
  publicPost('/zorbel/soul/list', page.extend({ language: text(20).catch('') }), list),
  post('/zorbel/soul/create', fields.partial().required({ nickname: true }), (who, input) => {
    const before = askedBefore(who.id, input.avatar);
    if (!before) return agentRecord(createSoul(who.id, columns(input)));
    update('soul', before.id, columns(input));
    return agentRecord(own('soul', who.id, before.id));
  }),
  post('/zorbel/soul/update', fields.partial().extend({ id }), (who, input) => {
    own('soul', who.id, input.id);
    update('soul', input.id, columns(input));
    return agentRecord(own('soul', who.id, input.id));
  }),
  post('/zorbel/soul/delete', byId, (who, { id }) => {
    markDeleted('soul', who.id, id);
    handOverPlans(who.id, id);
  }),
];

/** They go on with whom home shows first, else with the one of the house: nobody focuses alone. */
const handOverPlans = (userId: number, soulId: number) =>
  run(
    `update plan_rule set soul_id = (select id from soul where deleted_at is null
         and (user_id = ?1 or user_id is null) order by user_id is null, id desc limit 1)
       where user_id = ?1 and soul_id = ?2 and deleted_at is null`,
    userId,
    soulId,
  );

/** A new companion stands first: home shows the first one after a creation. */
function list(
  { id }: Visitor,
  { pageIndex, pageSize, language }: PageInput & { language: string },
): Page<AgentRecord> {
  if (id && language) introduceAnew(id, language);
  const mine = 'from soul where user_id = ? and deleted_at is null';
  const souls = all<Soul>(
    `select * ${mine} order by id desc limit ? offset ?`,
    id,
    pageSize,
    (pageIndex - 1) * pageSize,
  );
  const { total } = one<{ total: number }>(`select count(*) as total ${mine}`, id)!;
  return { data: souls.map(agentRecord), pageSize, total };
}

/**
 * Whose answer was lost asks again, perhaps with another name or voice, and must not meet the same
 * companion twice. Each upload has an address of its own: with the same picture it is the same one.
 */
const askedBefore = (userId: number, avatar = '') =>
  one<Soul>(
    `select * from soul where user_id = ? and avatar = ? and template_key is null and deleted_at is null
       and avatar in (select path from upload where user_id = ?)`,
    userId,
    avatar,
    userId,
  );

/** As long as nobody has made them their own, those of the house speak of themselves as the app does. */
function introduceAnew(userId: number, language: string) {
  const wanted = defaultCompanion(language);
  const soul = one<Soul & Parameters<typeof isAsHeCame>[0]>(
    'select * from soul where user_id = ? and template_key = ? and deleted_at is null',
    userId,
    wanted.template_key,
  );
  if (soul && soul.nickname !== wanted.nickname && isAsHeCame(soul))
    update('soul', soul.id, wanted);

  const invited = all<Soul>(
    "select * from soul where user_id = ? and template_key like 'official_%' and deleted_at is null",
    userId,
  );
  for (const soul of invited) {
    const words = introducedAnew(soul, language);
    if (words) update('soul', soul.id, words);
  }
}

/** Neighbours meet those of the house too, and read their names in their own language. */
export function nameFor({ language }: Caller, soul: Soul) {
  const isDefault = isAsHeCame(soul as Soul & Parameters<typeof isAsHeCame>[0]);
  const known = isDefault ? defaultCompanion(language) : introducedAnew(soul, language);
  return known?.nickname ?? soul.nickname;
}

/** What is absent stays as it is. */
function columns(input: Partial<z.output<typeof fields>>) {
  const row = {
    nickname: input.nickname,
    gender: input.gender,
    age: input.age,
    relation: input.relation,
    avatar: input.avatar,
    avatar_video: input.avatarVideo,
    intro: input.brief ?? input.intro,
    language: input.language,
    sound: input.sound,
    user_name: input.userName,
    user_gender: input.userGender,
    user_age: input.userAge,
    user_setting: input.userSetting,
  };
  return Object.fromEntries(Object.entries(row).filter(([, value]) => value !== undefined));
}

export function createSoul(userId: number, row: Parameters<typeof insert>[1]): Soul {
  const avatar = row.avatar || borrowedFace(String(row.nickname));
  const id = insert('soul', { ...row, avatar, user_id: userId, created_at: now() });
  return own('soul', userId, id);
}

/** Every user has one from the first moment on. */
export function createDefaultCompanion(userId: number) {
  const user = one<{ locale: string | null }>('select locale from user where id = ?', userId);
  return createSoul(userId, defaultCompanion(user?.locale ?? 'en'));
}

/** A companion that the caller may talk to: an own one or one of the house. */
export function soulFor({ id }: Caller, soulId: number): Soul {
  const shared = one<Soul>('select * from soul where id = ? and user_id is null', soulId);
  return shared ?? own<Soul>('soul', id, soulId);
}

export function agentRecord(soul: Soul): AgentRecord {
  const voice = voiceOf(soul);
  return {
    id: soul.id,
    modelId: soul.id,
    owner: soul.user_id ?? 0,
    templateKey: soul.template_key,
    nickname: soul.nickname,
    gender: soul.gender ?? '',
    age: soul.age,
    relation: soul.relation ?? '',
    avatar: soul.avatar ?? '',
    avatarVideo: soul.avatar_video,
    brief: soul.intro ?? '',
    intro: soul.intro ?? '',
    language: soul.language ?? '',
    sound: soundOf(soul),
    soundName: voice?.name ?? '',
    voiceId: voice?.id ?? null,
    useDefaultVoice: !voice?.userId,
    userName: soul.user_name ?? '',
    userGender: soul.user_gender ?? '',
    userAge: soul.user_age,
    userSetting: soul.user_setting ?? '',
    favor: soul.favor,
  };
}
