import type * as phone from './catalogues';
import type { Language } from './languages';
import type { TranslationCatalogue } from './text-keys';

const download: { [Code in Language]?: () => Promise<TranslationCatalogue> } = {
  async en() {
    const { enTranslation, ownTexts } = await import('./en');
    Object.assign(ownEnglish, ownTexts);
    return enTranslation;
  },
  'zh-CN': async () => (await import('@/catalogues/zh-CN')).zhCNTranslation,
};

/** A browser downloads a language with the first need of it. */
export const catalogues: phone.Catalogues = {};
export const ownEnglish: typeof phone.ownEnglish = {};

/** The language and its fallback; Chinese has none, since the keys are Chinese texts. */
export async function loadCatalogue(language: Language) {
  const needed: Language[] = language === 'zh-CN' ? [language] : [language, 'en'];
  const missing = needed.filter((code) => !catalogues[code]);
  await Promise.all(
    missing.map(async (code) => {
      catalogues[code] = await download[code]?.();
    }),
  );
  return missing.length > 0;
}
