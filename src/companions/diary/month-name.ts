import { getCurrentLanguage, type Translate } from '@/core/texts';

/** Some catalogues have nothing but the number, which says little on a button: there it's a name. */
export function monthName(t: Translate, month: number) {
  const text = t('{{var0}}月', { var0: month }).trim();
  if (text !== String(month)) return text;
  const format = new Intl.DateTimeFormat(getCurrentLanguage(), { month: 'long' });
  return format.format(new Date(2000, month - 1));
}
