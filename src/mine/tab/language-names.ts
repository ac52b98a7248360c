import { APP_LANGUAGE_SYSTEM, getSystemLanguage, type Translate } from '@/core/texts';

/** Never translated: everybody finds their own language. */
const NAMES: Record<string, string> = {
  en: 'English',
  'zh-CN': '简体中文',
  ja: '日本語',
  ko: '한국어',
  fr: 'Français',
  de: 'Deutsch',
  es: 'Español',
  it: 'Italiano',
  'pt-BR': 'Português (Brasil)',
  ru: 'Русский',
  id: 'Bahasa Indonesia',
  th: 'ไทย',
  vi: 'Tiếng Việt',
  tr: 'Türkçe',
  nl: 'Nederlands',
};

export const languageName = (code: string) => NAMES[code] ?? code;

/** What is spoken now, and whether the device decides over it. */
export const choiceName = (choice: string, t: Translate) =>
  choice === APP_LANGUAGE_SYSTEM
    ? t('跟随系统（{{var0}}）', { var0: languageName(getSystemLanguage()) })
    : languageName(choice);
