/*
 * Bundles the texts of all languages, so a lookup works from the first moment without waiting. The
 * translator asks a language's own catalogue first and turns to the shared English for what that
 * lacks; where the English groups share a key, the one spread last wins. Loading has nothing to do
 * and answers false, so a change of language is announced only if the language really differs.
 */
import { deTranslation } from '@/catalogues/de';
import { enTranslation } from '@/catalogues/en';
import { esTranslation } from '@/catalogues/es';
import { frTranslation } from '@/catalogues/fr';
import { idTranslation } from '@/catalogues/id';
import { itTranslation } from '@/catalogues/it';
import { jaTranslation } from '@/catalogues/ja';
import { koTranslation } from '@/catalogues/ko';
import { nlTranslation } from '@/catalogues/nl';
import { ptBRTranslation } from '@/catalogues/pt-BR';
import { ruTranslation } from '@/catalogues/ru';
import { thTranslation } from '@/catalogues/th';
import { trTranslation } from '@/catalogues/tr';
import { viTranslation } from '@/catalogues/vi';
import { zhCNTranslation } from '@/catalogues/zh-CN';
import { newerEnTranslation, ownTexts, seldomMissing } from './english-for-all';
import type { Language } from './languages';
import type { TranslationCatalogue } from './text-keys';

/**
 * Each language is optional because the browser's variant starts with none and adds them as they
 * arrive; readers must cope with an absent one.
 */
export type Catalogues = { [Code in Language]?: TranslationCatalogue };

/** A phone has them all at hand. */
export const catalogues: Catalogues = {
  en: enTranslation,
  'zh-CN': zhCNTranslation,
  ja: jaTranslation,
  ko: koTranslation,
  fr: frTranslation,
  de: deTranslation,
  es: esTranslation,
  it: itTranslation,
  'pt-BR': ptBRTranslation,
  ru: ruTranslation,
  id: idTranslation,
  th: thTranslation,
  vi: viTranslation,
  tr: trTranslation,
  nl: nlTranslation,
};

/** The English of what a language's own catalogue lacks. */
export const englishForAll: Record<string, string> = {
  ...newerEnTranslation,
  ...seldomMissing,
  ...ownTexts,
};

/** True when texts have come that were not there before. */
export const loadCatalogue = async (_language: Language) => false;
