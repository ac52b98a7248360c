/**
 * The default companion keeps the name it got in its owner's first language, so it is recognised
 * by any of them: each catalogue's text for "小Zorbel".
 */
export const DEFAULT_COMPANION_NAMES: Readonly<Record<string, string>> = {
  en: 'Little Zorbel',
  zh: '小Zorbel',
  ja: 'ミニゾーベル',
  ko: '작은 조르벨',
  fr: 'Petit Zorbel',
  de: 'Kleiner Zorbel',
  es: 'Zorbel Mini',
  it: 'Piccolo Zorbel',
  pt: 'Zorbelinho',
  ru: 'Маленький Зорбел',
  id: 'Zorbel Kecil',
  th: 'มินิซอร์เบล',
  vi: 'Zorbel nhỏ',
  tr: 'Küçük Zorbel',
  nl: 'Kleine Zorbel',
};
