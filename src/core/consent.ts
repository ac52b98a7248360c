import { apiHosts } from './settings/api-hosts';
import { getJson, STORAGE_KEYS, setJson } from './storage';

/** The two legal pages are settings of the build; the local server has pages of its own. */
export const USER_AGREEMENT_URL =
  process.env.EXPO_PUBLIC_USER_AGREEMENT_URL || `${apiHosts.domestic.prod}/legal/user-agreement`;
export const PRIVACY_POLICY_URL =
  process.env.EXPO_PUBLIC_PRIVACY_POLICY_URL || `${apiHosts.domestic.prod}/legal/privacy-policy`;

export const hasAgreedPrivacyPolicy = async () =>
  (await getJson(STORAGE_KEYS.privacyPolicyAgreed)) === true;

export const setPrivacyPolicyAgreed = (agreed: boolean) =>
  setJson(STORAGE_KEYS.privacyPolicyAgreed, agreed || null);
