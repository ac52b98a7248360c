/**
 * The default companion keeps the name it got in its owner's first language, so it is recognised
 * by any of them: each catalogue's text for "小Zorbel".
 */
export const DEFAULT_COMPANION_NAMES: readonly string[] = [
  'Little Zorbel',
  '小Zorbel',
  'ミニゾーベル',
  '작은 조르벨',
  'Petit Zorbel',
  'Kleiner Zorbel',
  'Zorbel Mini',
  'Piccolo Zorbel',
  'Zorbelinho',
  'Маленький Зорбел',
  'Zorbel Kecil',
  'มินิซอร์เบล',
  'Zorbel nhỏ',
  'Küçük Zorbel',
  'Kleine Zorbel',
];
