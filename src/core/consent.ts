/*
 * Takes consent as given only when `true` is stored; a refusal is written as `null`, not `false`.
 */
import { getJson, STORAGE_KEYS, setJson } from './storage';

export const hasAgreedPrivacyPolicy = async () =>
  (await getJson(STORAGE_KEYS.privacyPolicyAgreed)) === true;

export const setPrivacyPolicyAgreed = (agreed: boolean) =>
  setJson(STORAGE_KEYS.privacyPolicyAgreed, agreed || null);
