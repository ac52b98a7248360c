/*
 * Signs people in by a one-time code for a phone number or mail address, and lets them read,
 * change and delete their account. currentCode makes or repeats the row of an address, takeCode
 * spends it, and signIn then finds or creates the account and starts a session for the device. The
 * digits follow from owner and created_at, so asking and checking agree as long as created_at
 * stays untouched. Making a code, spending it and signing in are a transaction each; wrong codes
 * are counted outside of them.
 */
import { randomInt } from 'node:crypto';
import { z } from 'zod';
import { HOUR, isZone, MINUTE, now, serverZone } from './clock';
import { createDefaultCompanion } from './companions';
import { removeUploads } from './files';
import {
  type Caller,
  get,
  nothing,
  post,
  publicPost,
  publicPostInSteps,
  type Visitor,
} from './http';
import { media, optionalText } from './input';
import { perHour } from './limits';
import { refuse } from './refusal';
import { endSessions, sessionOf, startSession } from './sessions';
import { settings, sign } from './settings';
import { emptyLog, insert, one, run, transaction, update, whenKept } from './store';

const mobile = z
  .string()
  .trim()
  .regex(/^1[3-9]\d{9}$/);
/**
 * Lower case comes before the pattern, so one mailbox typed in two ways leads to the same code row
 * and the same account.
 */
const email = z
  .string()
  .trim()
  .toLowerCase()
  .regex(/^[\w+.-]+@[a-z\d.-]+\.[a-z]{2,6}$/);

/** What every sign-in tells of the device. */
export const newcomer = z.object({
  inviteCode: z.string().nullish(),
  locale: z.string().max(40).nullish(),
  timezone: z.string().max(60).nullish(),
});
type Newcomer = z.output<typeof newcomer>;

const code = z.coerce.string().trim();

/**
 * In sendSms the union tries the mobile first and drops fields it doesn't name, so a body with
 * both goes to the phone, and the check for 'mobile' tells the two cases apart.
 */
export const accounts = [
  publicPost('/user/sendSms', z.union([z.object({ mobile }), z.object({ email })]), (who, to) =>
    sendCode(who, 'mobile' in to ? to.mobile : to.email),
  ),
  publicPostInSteps('/user/loginByMobile', newcomer.extend({ mobile, code }), (who, input) =>
    signInByCode(who, input.mobile, input),
  ),
  publicPostInSteps('/user/loginByEmail', newcomer.extend({ email, code }), (who, input) =>
    signInByCode(who, input.email, input),
  ),
  post('/user/getInfoByToken', nothing, ({ id }) => userRecord(id)),
  get('/zorbel/invite/info', nothing, ({ id }) => ({ inviteCode: userRecord(id).inviteCode })),
  post('/user/updateAvatar', z.object({ avatar: media.nullable() }), ({ id }, { avatar }) => {
    // An empty string is stored as null, so there is one form of having no picture.
    update('user', id, { avatar: avatar || null });
    return userRecord(id);
  }),
  post(
    '/user/updateSelfProfile',
    z.object({
      nickname: optionalText(50),
      age: optionalText(20),
      gender: optionalText(20),
      userSetting: optionalText(5000),
    }),
    updateProfile,
  ),
  publicPost(
    '/user/logout',
    z.object({ token: z.string().catch(''), uid: z.coerce.string().nullish() }),
    deleteAccount,
  ),
];

const LIVES = 10 * MINUTE;
const SAME_CODE = MINUTE;
/**
 * The fifth wrong entry brings tries to 5, and from then on even the right digits fail until a new
 * code is made.
 */
const TRIES = 5;
/** Somebody who uses up all codes of an address must not keep its owner from signing in. */
const CODES_PER_HOUR = 30;
/**
 * Counted for place and address together: ten codes for one address leave the others asked for
 * from that place alone.
 */
const codesFromOnePlace = perHour(10);
/**
 * Counted for the place alone, across all addresses tried from it.
 */
const wrongCodes = perHour(20);
const tooMany = [
  429,
  '验证码请求过于频繁，请稍后再试',
  'Too many codes. Please try again later.',
] as const;

interface Code {
  owner: string;
  tries: number;
  /**
   * Codes made since sent_since. The hour is a fixed window, not a sliding one.
   */
  sent: number;
  sent_since: number;
  /**
   * The device that first used the code; null while it is unused.
   */
  used_by: string | null;
  /**
   * Also goes into the digits, so changing it changes the code.
   */
  created_at: number;
  expires_at: number;
}

const codeRow = (owner: string) => one<Code>('select * from code where owner = ?', owner);

/** Worked out anew whenever it is needed, so it is stored nowhere. */
const digits = ({ owner, created_at }: Code) =>
  owner === settings.smsSkipPhoneNumber && settings.smsSkipPhoneCode
    ? settings.smsSkipPhoneCode
    : String(sign(`code ${owner} ${created_at}`).readUIntBE(0, 6) % 1_000_000).padStart(6, '0');

function sendCode({ place }: Visitor, owner: string) {
  const row = currentCode(owner, place);
  if (owner !== settings.smsSkipPhoneNumber) console.log(`code for ${owner}: ${digits(row)}`);
}

/** Asked for twice within a minute, a code that still works comes again. */
const currentCode = transaction((owner: string, place = ''): Code => {
  const time = now();
  const last = codeRow(owner);
  // Expiry needn't be looked at: an unused code less than a minute old still has nine of its ten
  // minutes left.
  const isGood = last && last.used_by === null && last.tries < TRIES;
  if (isGood && last.created_at > time - SAME_CODE) return last;

  const asked = `${place} ${owner}`;
  if (codesFromOnePlace.isReached(asked)) refuse(...tooMany);
  codesFromOnePlace.count(asked);
  // Whoever mistyped their address, or never came, isn't remembered for it.
  run('delete from code where expires_at < ?', time - HOUR);
  // With a first code at 12:00 the count runs on until just before 13:00, then starts again at 1.
  // The delete above can't lose a running count, since a row that expired over an hour ago has an
  // older sent_since too.
  const sameHour = last && last.sent_since > time - HOUR;
  if (sameHour && last.sent >= CODES_PER_HOUR) refuse(...tooMany);
  // Replacing drops the old row as a whole, so tries and used_by, not named here, go back to their
  // column defaults.
  run(
    `insert or replace into code (owner, sent, sent_since, created_at, expires_at)
       values (?, ?, ?, ?, ?)`,
    owner,
    sameHour ? last.sent + 1 : 1,
    sameHour ? last.sent_since : time,
    time,
    time + LIVES,
  );
  return codeRow(owner)!;
});

function signInByCode(who: Visitor, owner: string, input: Newcomer & { code: string }) {
  // The configured number can sign in without asking for a code first, so its row has to be made
  // here for takeCode to find.
  if (owner === settings.smsSkipPhoneNumber && settings.smsSkipPhoneCode) currentCode(owner);
  if (wrongCodes.isReached(who.place)) refuse(...tooMany);
  // takeCode returns nothing on failure instead of refusing, because a throw inside its
  // transaction would undo the raised tries.
  const sent = takeCode(owner, input.code, who.deviceId);
  if (!sent) {
    wrongCodes.count(who.place);
    refuse(400, '验证码错误或已过期', 'Wrong or expired verification code');
  }
  return signIn(who, owner, input, sent.created_at);
}

/** A code works once; the device that used it may repeat for a minute, in case the answer was lost. */
const takeCode = transaction((owner: string, typed: string, deviceId: string) => {
  const row = codeRow(owner);
  const time = now();
  if (!row || row.expires_at <= time || row.tries >= TRIES) return;
  if (typed !== digits(row)) {
    run('update code set tries = tries + 1 where owner = ?', owner);
    return;
  }
  if (row.used_by === null) {
    // The first use shortens the life and never extends it: a code good until 12:10 and used at
    // 12:03 ends at 12:04, but used at 12:09:30 it still ends at 12:10.
    const until = Math.min(row.expires_at, time + MINUTE);
    run('update code set used_by = ?, expires_at = ? where owner = ?', deviceId, until, owner);
  }
  // row was read before the update, so used_by is still null here on the first use.
  return row.used_by === null || row.used_by === deviceId ? row : undefined;
});

/** The account of an address or of a provider's own id; `since` tells a repeated first sign-in. */
export const signIn = transaction(
  (who: Visitor, account: string, input: Newcomer, since: number) => {
    // A zone that isZone turns down is ignored: a new account gets the server's, a known one keeps
    // its own.
    const zone = isZone(input.timezone ?? '') ? input.timezone : undefined;
    const known = one<{ id: number }>('select id from user where account = ?', account);
    const id = known?.id ?? createUser(account, zone ?? serverZone, input);
    if (zone) update('user', id, { timezone: zone });
    if (input.locale) update('user', id, { locale: input.locale });
    const { created_at } = one<{ created_at: number }>('select * from user where id = ?', id)!;
    // With a code from 12:00 and an account made at 12:03, a repeat at 12:03:30 still says
    // isNewUser; a code asked for later gives false.
    return {
      ...userRecord(id),
      accessToken: startSession(id, who.deviceId),
      isNewUser: created_at >= since,
    };
  },
);

function createUser(account: string, timezone: string, { inviteCode, locale }: Newcomer) {
  // An unknown invite code finds no inviter and doesn't stop the sign-in.
  const inviter = one<{ id: number }>('select id from user where invite_code = ?', inviteCode);
  const id = insert('user', {
    account,
    timezone,
    locale,
    invite_code: newInviteCode(),
    invited_by: inviter?.id,
    created_at: now(),
  });
  createDefaultCompanion(id);
  insert('voice_slot', { user_id: id, name: '' });
  return id;
}

function newInviteCode(): string {
  // Without the signs that people mix up.
  const signs = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
  // 32 signs in 8 places give 2^40 codes, so a second round is rare. The lookup and the insert
  // share signIn's transaction.
  const made = Array.from({ length: 8 }, () => signs[randomInt(signs.length)]).join('');
  return one('select 1 from user where invite_code = ?', made) ? newInviteCode() : made;
}

interface UserRow {
  id: number;
  nickname: string;
  avatar: string | null;
  age: string | null;
  gender: string | null;
  setting: string | null;
  invite_code: string;
  endorphin: number;
}

function userRecord(id: number) {
  const user = one<UserRow>('select * from user where id = ?', id)!;
  return {
    id,
    nickname: user.nickname,
    avatar: user.avatar,
    age: user.age,
    gender: user.gender,
    userSetting: user.setting,
    inviteCode: user.invite_code,
    zorbelEndorphin: user.endorphin,
  };
}

function updateProfile(
  { id }: Caller,
  profile: {
    nickname?: string | null;
    age?: string | null;
    gender?: string | null;
    userSetting?: string | null;
  },
) {
  const { nickname, age, gender, userSetting } = profile;
  // A missing nickname becomes an empty string, as UserRow has no null for it; the other fields
  // pass on as they came.
  update('user', id, { nickname: nickname ?? '', age, gender, setting: userSetting });
  return userRecord(id);
}

/** The token comes in the body here. A second try, after a lost answer, succeeds too. */
function deleteAccount(
  { deviceId }: Visitor,
  { token, uid }: { token: string; uid?: string | null },
) {
  const session = sessionOf(token);
  if (!session) refuse(20002, '登录已失效，请重新登录', 'Please log in again');
  const id = session.user_id;
  // A session without a user has nothing left to delete, which counts as success.
  if (!id) return;
  if (uid && uid !== String(id)) refuse(403, '无权操作', 'This is not your account');
  removeUploads(id);
  // Finds the devices through the session rows, so it runs before the sessions are ended.
  forgetUsage(id, deviceId);
  endSessions(session);
  // Reads the account from the user row, so it must come before that row goes.
  run('delete from code where owner = (select account from user where id = ?)', id);
  run('delete from user where id = ?', id);
  whenKept(emptyLog);
}

/** What their devices told while nobody was signed in, or after it, names nobody but the device. */
const forgetUsage = (id: number, deviceId: string) =>
  run(
    `delete from event where user_id is null and body ->> 'deviceId' <> '' and body ->> 'deviceId' in
       (select device_id from session where user_id = ? union select ?)`,
    id,
    deviceId,
  );
