import { t } from '.';

/** "2026-03-05" is 2026/03/05, and 05.03.2026 where people write the day first. A time behind it stays. */
export const shortDay = (text: string) =>
  text.replace(/(\d{4})-(\d\d)-(\d\d)/, (_, year, month, day) => {
    const told = t('{{var0}}年{{var1}}月{{var2}}日', { var0: year, var1: month, var2: day });
    return /^\d\d\D\d\d\D\d{4}$/.test(told) ? told : `${year}/${month}/${day}`;
  });
