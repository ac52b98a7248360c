import { getCurrentLanguage, type Translate } from '@/core/texts';

/** Some catalogues have nothing but the number, which says little on a button: there it's a name. */
export function monthName(t: Translate, month: number) {
  const text = t('{{var0}}月', { var0: month }).trim();
  if (text !== String(month)) return text;
  const language = getCurrentLanguage();
  const format = new Intl.DateTimeFormat(language, { month: 'long' });
  const name = format.format(new Date(2000, month - 1));
  return name.charAt(0).toLocaleUpperCase(language) + name.slice(1); // it stands alone
}
