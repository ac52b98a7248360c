/*
 * Calls for signing in, for the user's profile and for the user's own AI key, each a thin wrapper
 * that fixes path, method and answer type and hands the body to `request`. The sign-ins, by code
 * or through a provider, answer with the user record plus an access token, while the profile calls
 * answer with the record alone. No state is kept here, so what comes back is the caller's to
 * store.
 */
import { type RequestOptions, request } from '../request';
import type { Empty, Id } from './wire';

export interface UserRecord {
  id: Id;
  nickname: string;
  avatar: string | null;
  /**
   * Text here and in `SelfProfile`, whereas the age in a companion's `AgentRecord` is a number;
   * convert before passing one on as the other.
   */
  age: string | null;
  gender: string | null;
  userSetting: string | null;
  inviteCode: string;
  zorbelEndorphin: number;
}

/**
 * Only the sign-ins are typed with the token, so it has to be kept from this answer:
 * `getUserInfoByToken` does not promise it again.
 */
export type SignInAnswer = UserRecord & { accessToken: string; isNewUser: boolean };

/** What every sign-in tells about the device. */
export interface SignInPlace {
  locale: string;
  region: string;
  timezone: string;
}

/**
 * The union makes the compiler refuse a request that names neither a number nor an address.
 */
export type SmsRequest = { type: 1 } & ({ mobile: string } | { email: string });

export interface CodeSignIn extends SignInPlace {
  code: string;
  inviteCode?: string;
}

/**
 * The literal type keeps other platforms out at compile time; widening it opens all four provider
 * sign-ins at once.
 */
interface ProviderSignIn extends SignInPlace {
  platform: 'android';
}

export type AliOneClickSignIn = ProviderSignIn & { token: string; vendorName: string | null };
export type WechatSignIn = ProviderSignIn & { code: string };
export type QqSignIn = ProviderSignIn & {
  accessToken: string;
  openid: string;
  unionid: string | null;
};
export type GoogleSignIn = ProviderSignIn & {
  idToken: string;
  email: string | null;
  fullName: string | null;
};

export interface SelfProfile {
  nickname: string | null;
  age: string | null;
  gender: string | null;
  userSetting: string | null;
}

export interface AiKeyStatus {
  provider: 'minimax';
  configured: boolean;
  maskedKey?: string;
}

export const sendSms = (body: SmsRequest) => request<Empty>('/user/sendSms', { body });

export const loginByMobile = (body: CodeSignIn & { mobile: string }) =>
  request<SignInAnswer>('/user/loginByMobile', { body });

export const loginByEmail = (body: CodeSignIn & { email: string }) =>
  request<SignInAnswer>('/user/loginByEmail', { body });

// The body's own "token" belongs to the provider, so the session's must not replace it.
const byProvider: RequestOptions = { includeExtras: false, suppressTokenExpiredEvent: true };

/**
 * This body carries a `token` of its own, which is why the options matter here; a further provider
 * sign-in should spread `byProvider` too.
 */
export const loginByAliOneClick = (body: AliOneClickSignIn) =>
  request<SignInAnswer>('/user/loginByAliOneClick', { ...byProvider, body });

export const loginByWechat = (body: WechatSignIn) =>
  request<SignInAnswer>('/user/loginByWechat', { ...byProvider, body });

export const loginByQQ = (body: QqSignIn) =>
  request<SignInAnswer>('/user/loginByQQ', { ...byProvider, body });

export const loginByGoogle = (body: GoogleSignIn) =>
  request<SignInAnswer>('/user/loginByGoogle', { ...byProvider, body });

/**
 * The body names nobody, so who is meant has to come from what `request` adds for the session.
 */
export const getUserInfoByToken = () => request<UserRecord>('/user/getInfoByToken', { body: {} });

/** null brings the default picture back. */
export const updateAvatar = (body: { avatar: string | null }) =>
  request<UserRecord>('/user/updateAvatar', { body });

/**
 * All four fields are required by the type, so a caller that changes one passes the other three
 * along as they were.
 */
export const updateSelfProfile = (body: SelfProfile) =>
  request<UserRecord>('/user/updateSelfProfile', { body });

/** Deletes the account; signing out is the caller's. */
export const unregister = (body: { uid?: Id | string } = {}) =>
  request<Empty>('/user/logout', { body });

export const getUserAIKeyStatus = () => request<AiKeyStatus>('/user/ai-key', { method: 'GET' });

export const saveUserAIKey = (apiKey: string) =>
  request<AiKeyStatus>('/user/ai-key', { method: 'PUT', body: { apiKey } });

/**
 * Answers with nothing of the new state, unlike saving, which returns an `AiKeyStatus`.
 */
export const deleteUserAIKey = () => request<Empty>('/user/ai-key', { method: 'DELETE' });

export const inviteInfo = () =>
  request<{ inviteCode: string }>('/zorbel/invite/info', { method: 'GET' });
