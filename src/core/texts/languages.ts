import { deviceLocale } from '@/platform/locale';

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
const DEFAULT_LANGUAGE = 'en';
/** The stored choice that follows the device. */
export const APP_LANGUAGE_SYSTEM = 'system';

export function resolveSupportedLanguage(locale?: string | null): Language {
  const code = (locale ?? '').replace('_', '-').toLowerCase();
  const base = code.split('-')[0];
  const first = (fits: (member: string) => boolean) =>
    SUPPORTED_LANGUAGES.find((member) => fits(member.toLowerCase()));
  return (
    first((member) => member === code) ??
    first((member) => member === base) ??
    first((member) => member.startsWith(`${base}-`)) ??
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

/** The language that the stored choice stands for; without one the device decides. */
export function languageOfChoice(stored: string | null): Language {
  const choice = stored?.trim();
  return choice && choice !== APP_LANGUAGE_SYSTEM
    ? resolveSupportedLanguage(choice)
    : getSystemLanguage();
}
