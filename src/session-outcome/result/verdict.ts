import type { FocusResultParams } from '@/core/routes';
import { t } from '@/core/texts';
import { wordsOfEnd } from '@/focus-engine';

/** The companion's last word, and what it gives; older servers write the gift into the words. */
export function verdictOf({
  success,
  message,
  gift,
}: Pick<FocusResultParams, 'success' | 'message' | 'gift'>) {
  const said = wordsOfEnd(message);
  const line = giftLine();
  const named = line ? said.matchAll(line).next().value?.[1] : '';
  const words = line ? said.replace(line, '').trim() : said;
  return {
    words: words || (success ? t('你做得很好，继续保持。') : t('这次也很棒，下次会更好。')),
    gift: [gift, named, t('小红花')].map((text) => text?.trim()).find(Boolean),
  };
}

/** "礼物：小红花", with the line break before it. */
function giftLine() {
  const word = t('礼物')
    .replace(/[:：]\s*$/, '')
    .trim();
  return word && new RegExp(`(?:^|\\r?\\n)\\s*${escapeRegExp(word)}\\s*[:：]\\s*(.+)`, 'g');
}

const escapeRegExp = (text: string) => text.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');
