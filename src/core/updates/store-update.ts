/*
 * Asks an Android user to update when the server's config demands a higher version than the
 * running one. A check reads both, then passes the gates of platform, version, cool-down and the
 * caller's consent, stores the time and hands the question to the ui. One busy flag spans the
 * check and the open question, so another check meanwhile returns at once. A check that ends
 * without a question frees the flag itself; otherwise the answer does.
 */
import { clientPlatform } from '@/platform/client-platform';
import { openUrl } from '@/platform/open-url';
import { track } from '../analytics';
import { getConfig } from '../api/config';
import { isRecord } from '../foreign-values';
import { getAppVersion } from '../settings/client-identity';
import { getAndroidAppStore, isPlayStoreBuild } from '../settings/environment';
import { parseConfigData, type ServerConfig } from '../settings/server-config';
import { getJson, STORAGE_KEYS, setJson } from '../storage';
import { getCurrentLanguage, t } from '../texts';
import { isVersionLessThan } from './versions';

export { compareVersions, isVersionLessThan } from './versions';

interface AppUpdatePromptState {
  lastShownAt: number;
  platform: string;
  minVersion: string;
  currentVersion: string;
}

interface AppUpdate {
  minVersion: string;
  url: string;
  /**
   * Empty when there is no second address to try, as in a Play build.
   */
  fallbackUrl: string;
  cooldownMs: number;
}

/** The alert of the ui, which core does not know. */
export type AskUser = (
  title: string,
  message: string,
  buttons: { text: string; style?: 'cancel'; onPress: () => void }[],
  options: { cancelable: boolean; onDismiss: () => void },
) => void;

const HOUR_MS = 3_600_000;
const COOLDOWN_HOURS = 48;

let busy = false; // checking, or waiting for the user

/**
 * On Android the server can ask for a newer app. Ends as soon as the question is on the screen; who
 * is in the middle of something is asked another time.
 */
export async function checkAndPromptAppUpdate(askUser: AskUser, mayAsk = () => true as boolean) {
  if (busy) return;
  // Set before the first wait, so that two checks started together cannot both get past the line
  // above.
  busy = true;
  let asked = false;
  try {
    const [currentVersion, config] = await Promise.all([
      getAppVersion(),
      getConfig().then(parseConfigData),
    ]);
    const update = updateIn(config);
    if (!update || !isVersionLessThan(currentVersion, update.minVersion)) return;
    // The caller is asked last, after the slow reads, so that its answer still holds when the
    // question appears. A refusal stores nothing and costs no cool-down.
    if (!(await isDue(update)) || !mayAsk()) return;
    // Stored before the question is shown: if the write rejects, nobody is asked, rather than
    // asked again at each check.
    await setJson(STORAGE_KEYS.appUpdatePromptState, {
      lastShownAt: Date.now(),
      platform: clientPlatform(),
      minVersion: update.minVersion,
      currentVersion,
    } satisfies AppUpdatePromptState);
    ask(askUser, config, update, currentVersion);
    asked = true;
  } catch {
    // The next return to the app checks again.
  } finally {
    // Once the question is on the screen the flag stays set until answered runs.
    if (!asked) busy = false;
  }
}

function ask(askUser: AskUser, config: ServerConfig, update: AppUpdate, currentVersion: string) {
  const about = {
    currentVersion,
    minVersion: update.minVersion,
    updateUrl: update.url,
    hasFallbackUrl: Boolean(update.fallbackUrl),
    appStore: getAndroidAppStore(),
  };
  // Dismissal passes no event: it frees the flag and tracks nothing.
  const answered = (event?: string) => {
    busy = false;
    if (event) track(event, about);
  };

  track('app_update_prompt_view', about);
  askUser(
    configured(config.appUpdateTitle) ?? t('发现新版本'),
    configured(config.appUpdateMessage) ??
      t('当前版本较旧，建议更新到最新版，获得更稳定的使用体验。'),
    [
      {
        text: configured(config.appUpdateCancelText) ?? t('稍后再说'),
        style: 'cancel',
        onPress: () => answered('app_update_prompt_cancel_click'),
      },
      {
        text: configured(config.appUpdateUpdateText) ?? t('去更新'),
        // The flag is freed before the store opens, so a slow or failing store does not hold up
        // later checks.
        onPress() {
          answered('app_update_prompt_update_click');
          open(update);
        },
      },
    ],
    { cancelable: true, onDismiss: () => answered() },
  );
}

const open = ({ url, fallbackUrl }: AppUpdate) =>
  openUrl(url).catch(() => {
    // The second address is tried only after the first has failed, and not when it is the same
    // one. If it fails too, nothing more happens.
    if (fallbackUrl && fallbackUrl !== url) openUrl(fallbackUrl).catch(() => {});
  });

function updateIn(config: ServerConfig): AppUpdate | null {
  const play = isPlayStoreBuild();
  const minVersion = config.appUpdateAndroidMinVersion;
  // A Play build prefers its own address and takes the general one when that is empty.
  const url = (play && config.appUpdateAndroidPlayUrl) || config.appUpdateAndroidUrl;
  if (clientPlatform() !== 'android' || !config.appUpdateEnabled || !minVersion || !url)
    return null;
  // Missing, zero or negative hours mean 48; 12 hours give 43,200,000 ms.
  const hours = config.appUpdateCooldownHours ?? 0;
  return {
    minVersion,
    url,
    fallbackUrl: (!play && config.appUpdateAndroidFallbackUrl) || '',
    cooldownMs: (hours > 0 ? hours : COOLDOWN_HOURS) * HOUR_MS,
  };
}

/** Once in a while for each version that the server asks for. */
async function isDue({ minVersion, cooldownMs }: AppUpdate) {
  const last = await getJson<AppUpdatePromptState>(STORAGE_KEYS.appUpdatePromptState);
  // Without a record nothing matches, so the first question is due at once. The same holds when
  // the server raises the version from 3.2 to 3.3.
  const same = last?.minVersion === minVersion && last.platform === clientPlatform();
  return !same || Date.now() - last.lastShownAt >= cooldownMs;
}

/** Plain text, or a JSON object of texts by language; null for anything else. */
function configured(value: string | null) {
  // Null and not an empty string, because the callers fall back to their own text with "??".
  if (!value) return null;
  let texts: unknown;
  try {
    texts = JSON.parse(value);
  } catch {
    return value;
  }
  // A number or a quoted string is valid JSON but no table of texts, so it is not shown.
  if (!isRecord(texts)) return null;
  const language = getCurrentLanguage();
  const [base = ''] = language.split('-');
  // For "en-US" this tries "en-US", "en", "en" again and then "zh-CN". Entries that are blank or
  // not text are passed over.
  const inOrder = [language, base, 'en', 'zh-CN'].map((code) => texts[code]);
  return inOrder.map((text) => (typeof text === 'string' ? text.trim() : '')).find(Boolean) ?? null;
}
