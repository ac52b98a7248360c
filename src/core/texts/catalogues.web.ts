/*
 * Fetches catalogues on demand and offers the same names as the phone's variant, so the translator
 * works with either. Both exported objects start empty and are filled in place; until a load has
 * finished, lookups fall back to the key itself.
 */
import type * as phone from './catalogues';
import type { Language } from './languages';
import type { TranslationCatalogue } from './text-keys';

/**
 * Each import sits in a function, so nothing is fetched until that language is asked for; the
 * Record type demands an entry for each language.
 */
const download: Record<Language, () => Promise<TranslationCatalogue>> = {
  en: async () => (await import('@/catalogues/en')).enTranslation,
  'zh-CN': async () => (await import('@/catalogues/zh-CN')).zhCNTranslation,
  ja: async () => (await import('@/catalogues/ja')).jaTranslation,
  ko: async () => (await import('@/catalogues/ko')).koTranslation,
  fr: async () => (await import('@/catalogues/fr')).frTranslation,
  de: async () => (await import('@/catalogues/de')).deTranslation,
  es: async () => (await import('@/catalogues/es')).esTranslation,
  it: async () => (await import('@/catalogues/it')).itTranslation,
  'pt-BR': async () => (await import('@/catalogues/pt-BR')).ptBRTranslation,
  ru: async () => (await import('@/catalogues/ru')).ruTranslation,
  id: async () => (await import('@/catalogues/id')).idTranslation,
  th: async () => (await import('@/catalogues/th')).thTranslation,
  vi: async () => (await import('@/catalogues/vi')).viTranslation,
  tr: async () => (await import('@/catalogues/tr')).trTranslation,
  nl: async () => (await import('@/catalogues/nl')).nlTranslation,
};

/** A browser downloads a language with the first need of it. */
export const catalogues: phone.Catalogues = {};
export const englishForAll: typeof phone.englishForAll = {};

export async function loadCatalogue(language: Language) {
  // False tells the caller that no texts were added, so it need not refresh views for the same
  // language.
  if (catalogues[language]) return false;
  // Both downloads run side by side. If either fails, the call rejects before the catalogue is
  // stored, and a later call tries again.
  const [texts] = await Promise.all([download[language](), language !== 'zh-CN' && bringEnglish()]);
  catalogues[language] = texts;
  return true;
}

/** Chinese needs none: its texts are the keys. */
async function bringEnglish() {
  const { newerEnTranslation, ownTexts, seldomMissing } = await import('./english-for-all');
  // Fills the exported object instead of replacing it, in the phone's order, so the last group
  // wins here too.
  Object.assign(englishForAll, newerEnTranslation, seldomMissing, ownTexts);
}
