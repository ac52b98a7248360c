import { buildSettings } from '@/platform/build-settings';
import { apiHosts } from './settings/api-hosts';
import { getJson, STORAGE_KEYS, setJson } from './storage';

/** The two legal pages are settings of the build; the local server has pages of its own. */
export const USER_AGREEMENT_URL =
  buildSettings.userAgreementUrl || `${apiHosts.domestic.prod}/legal/user-agreement`;
export const PRIVACY_POLICY_URL =
  buildSettings.privacyPolicyUrl || `${apiHosts.domestic.prod}/legal/privacy-policy`;

export const hasAgreedPrivacyPolicy = async () =>
  (await getJson(STORAGE_KEYS.privacyPolicyAgreed)) === true;

export const setPrivacyPolicyAgreed = (agreed: boolean) =>
  setJson(STORAGE_KEYS.privacyPolicyAgreed, agreed || null);
