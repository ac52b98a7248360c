/*
 * Turns the server's loose list of names and values into one ServerConfig with a fixed set of
 * fields. The tables say under which names a field may arrive, and their keys also make up the
 * type, so a field added to a table appears in both. parseConfigData indexes the entries by name,
 * looks up each field and passes the text found to the converter of its table. Bad input gives
 * null or an empty list instead of an error.
 */
import type { ServerConfigEntry } from '../api/config';
import { isRecord, textOf } from '../foreign-values';
import { t } from '../texts';

export interface LanguageItem {
  uid: string;
  name: string;
}

/** Each field's names on the server; the first one that is there counts. */
const NUMBERS = {
  encouragementIntervalMinute: ['encouragementIntervalMinute'],
  appUpdateCooldownHours: [
    'appUpdateCooldownHours',
    'app.update.cooldownHours',
    'app.update.cooldown_hours',
    'app_update_cooldown_hours',
  ],
};

/**
 * The order within a list is the order of preference, so put a new name where it should rank.
 */
const FLAGS = {
  showActivityCentres: [
    'showActivityCentres',
    'showActivityCenters',
    'showActivityCentre',
    'showActivityCenter',
  ],
  voiceNewPipelineEnabled: [
    'voice.minimax.enabled',
    'voiceNewPipelineEnabled',
    'voiceMinimaxEnabled',
  ],
  phoneOneClickLoginEnabled: [
    'login.phone.oneClick.enabled',
    'login.phone.one_click.enabled',
    'phoneOneClickLoginEnabled',
  ],
  appsFlyerEnabled: ['appsFlyerEnabled', 'appsflyer.enabled', 'attribution.appsFlyer.enabled'],
  appUpdateEnabled: ['appUpdateEnabled', 'app.update.enabled', 'app_update_enabled'],
};

const TEXTS = {
  appsFlyerDevKey: ['appsFlyerDevKey', 'appsflyer.devKey', 'attribution.appsFlyer.devKey'],
  appsFlyerIosAppId: ['appsFlyerIosAppId', 'appsflyer.iosAppId', 'attribution.appsFlyer.iosAppId'],
  appUpdateAndroidMinVersion: [
    'appUpdateAndroidMinVersion',
    'app.update.android.minVersion',
    'app.update.android.min_version',
    'app_update_android_min_version',
  ],
  appUpdateAndroidUrl: ['appUpdateAndroidUrl', 'app.update.android.url', 'app_update_android_url'],
  appUpdateAndroidFallbackUrl: [
    'appUpdateAndroidFallbackUrl',
    'app.update.android.fallbackUrl',
    'app.update.android.fallback_url',
    'app_update_android_fallback_url',
  ],
  appUpdateAndroidPlayUrl: [
    'appUpdateAndroidPlayUrl',
    'app.update.android.playUrl',
    'app.update.android.play_url',
    'app_update_android_play_url',
  ],
  appUpdateTitle: ['appUpdateTitle', 'app.update.title', 'app_update_title'],
  appUpdateMessage: ['appUpdateMessage', 'app.update.message', 'app_update_message'],
  appUpdateCancelText: [
    'appUpdateCancelText',
    'app.update.cancelText',
    'app.update.cancel_text',
    'app_update_cancel_text',
  ],
  appUpdateUpdateText: [
    'appUpdateUpdateText',
    'app.update.updateText',
    'app.update.update_text',
    'app_update_update_text',
  ],
};

const LANGUAGES = {
  languages: ['language'], // that a companion can speak
  voiceMinimaxLanguages: [
    'voice.minimax.languages',
    'voiceMinimaxLanguages',
    'voice.minimax.supported_languages',
    'voice.minimax.supportedLanguages',
  ],
};

/** The server's switches and texts; null where it says nothing. */
export type ServerConfig = Record<keyof typeof NUMBERS, number | null> &
  Record<keyof typeof FLAGS, boolean | null> &
  Record<keyof typeof TEXTS, string | null> &
  Record<keyof typeof LANGUAGES, LanguageItem[]>;

export function parseConfigData(entries?: (ServerConfigEntry | null)[] | null): ServerConfig {
  const exact = new Map<string, string>();
  const anyCase = new Map<string, string>();
  // Anything but a list counts as empty. Later entries overwrite earlier ones of the same name.
  for (const entry of Array.isArray(entries) ? entries : []) {
    const name = textOf(entry?.name);
    if (!name) continue;
    exact.set(name, textOf(entry?.value));
    anyCase.set(name.toLowerCase(), textOf(entry?.value));
  }

  function find(names: string[]) {
    for (const name of names) {
      // The exact spelling goes first: 'APP.UPDATE.TITLE' is found for 'app.update.title' only
      // through the second map.
      const value = exact.get(name) ?? anyCase.get(name.toLowerCase());
      // An empty text is an answer as well and ends the search, so a later name is not tried.
      if (value !== undefined) return value;
    }
    return null;
  }

  // Object.fromEntries forgets which keys it was given; the cast brings back the table's field
  // names.
  const read = <Names extends Record<string, string[]>, Value>(
    fields: Names,
    as: (value: string | null) => Value,
  ) =>
    Object.fromEntries(
      Object.entries(fields).map(([field, names]) => [field, as(find(names))]),
    ) as Record<keyof Names, Value>;

  return {
    ...read(NUMBERS, numberOf),
    ...read(FLAGS, flagOf),
    ...read(TEXTS, (value) => value),
    ...read(LANGUAGES, parseLanguageItems),
  };
}

/**
 * The empty text is caught first, because Number('') is 0. The text '0' is not empty and reads as
 * 0, and 'abc' is null.
 */
const numberOf = (value: string | null) =>
  value && !Number.isNaN(Number(value)) ? Number(value) : null;

/**
 * Any other text that is not empty, such as 'yes', is false; null is kept for no answer.
 */
const flagOf = (value: string | null) =>
  value ? ['true', '1'].includes(value.toLowerCase()) : null;

/** Reads a list such as `["zh-CN", {"en": "英文"}]`; anything else is an empty one. */
export function parseLanguageItems(text?: string | null): LanguageItem[] {
  let list: unknown;
  try {
    list = JSON.parse(text || '[]');
  } catch {
    return [];
  }
  return Array.isArray(list) ? list.flatMap(languagesIn) : [];
}

function languagesIn(item: unknown): LanguageItem[] {
  // A bare code takes the same way as an object with an empty name: 'pt_BR' becomes { pt_BR: '' }
  // and ends as uid 'pt' with the name 'PT'.
  if (typeof item === 'string') return languagesIn({ [item]: '' });
  if (!isRecord(item)) return [];
  // One object may hold several languages, and each key gives an item of its own. An empty code
  // gives none.
  return Object.entries(item).flatMap(([code, value]) => {
    const uid = normalizeLanguageUid(code);
    const name = textOf(value);
    if (!uid) return [];
    return [{ uid, name: name === '英文' ? t('英语') : name || uid.toUpperCase() }];
  });
}

/**
 * The keys must be in small letters and with a hyphen, since they are looked up after that change.
 */
const SAME_LANGUAGE: Record<string, string> = {
  'pt-br': 'pt',
  jp: 'ja',
  jpn: 'ja',
  'ja-jp': 'ja',
  japanese: 'ja',
  日语: 'ja',
  日文: 'ja',
};

function normalizeLanguageUid(text?: string | null) {
  const uid = textOf(text).toLowerCase().replace('_', '-');
  // All codes that begin with 'zh' fall together: 'zh-CN' and 'zh_TW' both give 'cn'.
  return uid.startsWith('zh') ? 'cn' : (SAME_LANGUAGE[uid] ?? uid);
}
