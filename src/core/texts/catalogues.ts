import { zhCNTranslation } from '@/catalogues/zh-CN';
import { enTranslation, ownTexts } from './en';
import type { Language } from './languages';
import type { TranslationCatalogue } from './text-keys';

export type Catalogues = { [Code in Language]?: TranslationCatalogue };

/** A phone has them all at hand. */
export const catalogues: Catalogues = { en: enTranslation, 'zh-CN': zhCNTranslation };

/** The English of texts that no catalogue holds. */
export const ownEnglish: Partial<typeof ownTexts> = { ...ownTexts };

/** True when texts have come that were not there before. */
export const loadCatalogue = async (_language: Language) => false;
