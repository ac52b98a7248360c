/*
 * Markup that a page would not show goes first, then the remaining lines are walked once. Each
 * branch recognises one construct, hands it to the outline and moves `i` to the last line it used
 * up, because the loop itself adds one. `isNew` tells the next round whether a block may begin
 * there; if not, a plain line is joined to the paragraph or item before it.
 */
import { outline } from './block';
import { isChinese } from './language';
import { BULLET, isLeadIn, isNumber, isRule } from './marks';
import { joined, withPlainSigns } from './signs';

/** What only a page could show. */
const withoutMarkup = (text: string) =>
  text
    .replace(/^---\n[\s\S]*?\n---\n/, '')
    .replace(/<!--[\s\S]*?-->|<(style|script)\b[\s\S]*?<\/\1>/g, '')
    .replace(/!\[[^\]]*\]\([^)]*\)/g, '')
    .replace(/\[([^\]]*)\]\([^)]*\)/g, '$1')
    .replace(/<br\s*\/?>/g, ' ')
    .replace(/<\/?[a-zA-Z][^>\n]*>/g, '')
    .replace(/^:::.*$/gm, '');

/**
 * Single marks count only at the edges of words, so "snake_case_name" keeps its underscores.
 */
const withoutStress = (text: string) =>
  text
    .replace(/(\*\*|__|`)(.+?)\1/g, '$2')
    .replace(/(^|[^\w*])[*_]([^*_]+)[*_](?=[^\w*]|$)/g, '$1$2')
    .replace(/\*\*/g, '')
    .replace(/\\([^\w\s])/g, '$1')
    .replace(/\s+/g, ' ')
    .trim();

/**
 * The outer bars go before the split, or each row would gain empty cells. "| a \| b | c |" gives
 * "a | b" and "c".
 */
const cellsOf = (line: string) =>
  line
    .trim()
    .replace(/^\||\|$/g, '')
    .split(/(?<!\\)\|/)
    .map(withoutStress);

export const looksLikeMarkdown = (text: string) => /^#{1,4} \S/m.test(text);

export function blocksOfMarkdown(source: string) {
  const lines = withoutMarkup(withPlainSigns(source)).split('\n');
  const text = outline();
  const { blocks } = text;
  let isNew = true;

  for (let i = 0; i < lines.length; i++) {
    const line = lines[i]!;
    const isFirst = isNew;
    isNew = !line.trim();
    if (isNew || isRule(line)) continue;

    if (/^\s*(?:```|~~~)/.test(line)) {
      // A closing fence has nothing behind it. Without one, all the rest of the source is code.
      const end = lines.findIndex((each, at) => at > i && /^\s*(?:```|~~~)\s*$/.test(each));
      const code = lines.slice(i + 1, end < 0 ? undefined : end).join('\n');
      if (code.trim()) text.code(code);
      i = end < 0 ? lines.length : end;
      isNew = true;
      continue;
    }
    const [, marks, title] = /^(#{1,6})\s+(.*?)\s*#*$/.exec(line) ?? [];
    if (marks) {
      text.heading(marks.length, withoutStress(title!));
      isNew = true;
      continue;
    }
    // A bar alone proves nothing; the row of dashes beneath makes it a table. That row is skipped
    // by starting at `i + 2`.
    if (line.includes('|') && /^\s*\|?\s*:?-{2,}/.test(lines[i + 1] ?? '')) {
      const rows: string[][] = [];
      let end = i + 2;
      for (; lines[end]?.includes('|'); end++) rows.push(cellsOf(lines[end]!));
      text.table({ head: cellsOf(line), rows });
      i = end - 1;
      isNew = true;
      continue;
    }
    const [bullet, indent = ''] = BULLET.exec(line) ?? [];
    const words = withoutStress(bullet ? line.slice(bullet.length) : line.replace(/^\s*>\s?/, ''));
    if (!words) continue;
    if (bullet) {
      text.item(indent.length, words, isNumber(bullet));
      continue;
    }
    const isIndented = /^\s{2}/.test(line);
    const last = blocks.at(-1);
    if (!isFirst && (last?.kind === 'paragraph' || last?.kind === 'item')) {
      last.text = joined(last.text, words);
      continue;
    }
    if (!isIndented) text.endItems();
    const isShort = isChinese(words) ? words.length <= 16 : words.split(' ').length <= 7;
    const hangs =
      isLeadIn(words, isShort) && lines.slice(i + 1, i + 3).some((next) => BULLET.test(next));
    // Level -1 lies below any indent, so bullets at indent 0 come under their lead-in. Two lines
    // are looked at because a blank one may lie between.
    if (hangs) text.item(-1, words);
    else text.paragraph(words);
  }
  return blocks;
}
