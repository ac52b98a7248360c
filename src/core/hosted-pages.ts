import { buildSettings } from '@/platform/build-settings';
import { apiHosts } from './settings/api-hosts';
import { getCurrentLanguage } from './texts';

const { pages, supportMail } = buildSettings;
type HostedPage = keyof typeof pages;

/** What the server has in the place of pages that nobody has set. */
const ours: Record<HostedPage, string> = {
  agreement: 'user-agreement',
  privacy: 'privacy-policy',
  filing: 'filing',
  help: 'help',
  events: 'events',
  followUs: 'follow-us',
  aiKey: 'ai-key',
  cloneHelp: 'clone-help',
};

/** Our own page stands in for it. */
export const hasSocialPage = Boolean(pages.followUs);

/** Where people write when they need help. */
export const SUPPORT_MAIL = supportMail;

/** Our own pages speak the app's language, whatever the device's is. */
export const hostedPage = (name: HostedPage) =>
  pages[name] || `${apiHosts.domestic.prod}/legal/${ours[name]}?language=${getCurrentLanguage()}`;
