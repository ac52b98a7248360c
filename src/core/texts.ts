import { deviceLocale } from '@/platform/locale';
import { catalogues, loadCatalogue } from './catalogues';
import type { TextKey, ValuesOf } from './text-keys';

/** In the order of the language list, which also decides where a regional locale goes. */
export const SUPPORTED_LANGUAGES = [
  'en',
  'zh-CN',
  'ja',
  'ko',
  'fr',
  'de',
  'es',
  'it',
  'pt-BR',
  'ru',
  'id',
  'th',
  'vi',
  'tr',
  'nl',
] as const;
export type Language = (typeof SUPPORTED_LANGUAGES)[number];
export const DEFAULT_LANGUAGE = 'en';
/** The stored choice that follows the device. */
export const APP_LANGUAGE_SYSTEM = 'system';

export type Translate = <Key extends TextKey>(key: Key, ...values: ValuesOf<Key>) => string;

let language = getSystemLanguage();
let wantedLanguage = language;
let translate = getFixedT(language);
const listeners = new Set<() => void>();

/** The text in the current language. A view takes `t` from `useT`, or it misses a change. */
export const t: Translate = (key, ...values) => translate(key, ...values);

/** Lets `t` look up a text that comes from data: `t(dataKey(reason))`. */
export const dataKey = (text: string) => text as TextKey;

export const getCurrentLanguage = () => language;
export const getCurrentT = () => translate;

/** A browser has no texts before this has completed once; so the app's start awaits it. */
export async function changeLanguage(next: Language) {
  wantedLanguage = next;
  await loadCatalogue(next);
  if (wantedLanguage !== next || language === next) return;
  language = next;
  translate = getFixedT(next);
  for (const listener of listeners) listener();
}

/** Answers the function that ends it. */
export function onLanguageChanged(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export function getFixedT(fixed: Language): Translate {
  return (key, ...[values]) => fill(textIn(fixed, key), values ?? {});
}

function textIn(code: Language, key: string) {
  const own = catalogues[code]?.[key as keyof (typeof catalogues)[Language]];
  // The keys are Chinese texts, so Chinese never falls back to English.
  return own ?? (code === 'zh-CN' ? key : (catalogues.en?.[key as never] ?? key));
}

const fill = (text: string, values: Record<string, unknown>) =>
  text.replace(/\{\{(\w+)\}\}/g, (_, name) => String(values[name] ?? ''));

export function resolveSupportedLanguage(locale?: string | null): Language {
  const wanted = (locale ?? '').replace('_', '-').toLowerCase();
  const [base] = wanted.split('-');
  const find = (fits: (code: string) => boolean) =>
    SUPPORTED_LANGUAGES.find((code) => fits(code.toLowerCase()));
  return (
    find((code) => code === wanted) ??
    find((code) => code === base) ??
    (base ? find((code) => code.startsWith(`${base}-`)) : undefined) ??
    DEFAULT_LANGUAGE
  );
}

export function getSystemLanguage(): Language {
  for (const locale of [deviceLocale, () => new Intl.DateTimeFormat().resolvedOptions().locale]) {
    try {
      const found = locale();
      if (found) return resolveSupportedLanguage(found);
    } catch {
      // The next one may know.
    }
  }
  return DEFAULT_LANGUAGE;
}
