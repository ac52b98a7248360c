import { enTranslation } from '@/catalogues/en';
import { zhCNTranslation } from '@/catalogues/zh-CN';
import type { Language } from './languages';
import type { TranslationCatalogue } from './text-keys';

export type Catalogues = { [Code in Language]?: TranslationCatalogue };

/** A phone has them all at hand. */
export const catalogues: Catalogues = { en: enTranslation, 'zh-CN': zhCNTranslation };

/** True when texts have come that were not there before. */
export const loadCatalogue = async (_language: Language) => false;
