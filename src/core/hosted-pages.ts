import { PRIVACY_POLICY_URL, USER_AGREEMENT_URL } from './consent';
import { apiHosts } from './settings/api-hosts';
import { getCurrentLanguage } from './texts';

const ours = `${apiHosts.domestic.prod}/legal/`;

/** The pages around the app are settings of the build; the local server has pages of its own. */
const pages = {
  agreement: USER_AGREEMENT_URL,
  privacy: PRIVACY_POLICY_URL,
  filing: process.env.EXPO_PUBLIC_FILING_URL || `${ours}filing`,
  help: process.env.EXPO_PUBLIC_HELP_URL || `${ours}help`,
  events: process.env.EXPO_PUBLIC_EVENTS_URL || `${ours}events`,
  /** The maker's profile on a social network. */
  followUs: process.env.EXPO_PUBLIC_FOLLOW_US_URL || `${ours}follow-us`,
  /** Where people find an AI key of their own. */
  aiKey: process.env.EXPO_PUBLIC_AI_KEY_URL || `${ours}ai-key`,
};

/** Our own page stands in for it. */
export const hasSocialPage = Boolean(process.env.EXPO_PUBLIC_FOLLOW_US_URL);

/** Where people write when they need help. */
export const SUPPORT_MAIL = process.env.EXPO_PUBLIC_SUPPORT_MAIL || 'support@velmora.example';

/** Our own pages speak the app's language, whatever the device's is. */
export function hostedPage(name: keyof typeof pages) {
  const url = pages[name];
  return url.startsWith(ours) ? `${url}?language=${getCurrentLanguage()}` : url;
}
