/*
 * Lines that were already made whole are sorted into headings, tables, items and paragraphs of one
 * outline. The first test that fits wins: printed size, then cells, then a bullet, and only then a
 * guess from wording and blank neighbours. Plain notes take the same way as a single page without
 * sizes, so their titles rest on that guess alone.
 */
import { outline } from './block';
import { labelIn } from './facts';
import { isChinese } from './language';
import { BULLET, isDated, isLeadIn, isNumber, isRule } from './marks';
import { type Line, linesOfPages } from './pages';

const SENTENCE_END = /[.!?。！？；;：:…]["'”’)）」』]*$/;
const STOPS = /[.!?。！？]$/;
const NUMBERED_TITLE = /^(?:第.{1,3}[章节課课讲单元]|[一二三四五六七八九十]+、|\d+(?:\.\d+)+ )/;
const NO_TITLE = /[,，、]$|^(?:by |at |\[|※)/i;

/** The structure of printed pages, as their lines show it. */
export function blocksOfPages(pages: Line[][]) {
  const lines = linesOfPages(pages);
  // Largest first, so the place in this list gives the level: with sizes 6, 3 and 0, a line of
  // size 3 becomes level 2.
  const sizes = [...new Set(lines.map(({ large }) => large ?? 0))].sort((a, b) => b - a);
  const text = outline();
  // Also true before the first line and behind the last.
  const isBlank = (i: number) => !lines[i]?.text;
  /** Hangs a list on the line before it, until a blank line. */
  let hangs = false;

  for (let i = 0; i < lines.length; i++) {
    const line = { ...lines[i]!, text: lines[i]!.text.trimStart() };
    if (!line.text) {
      if (!hangs) text.endItems();
      continue;
    }
    if (isRule(line.text)) continue;
    if (line.large) {
      text.heading(Math.min(3, sizes.indexOf(line.large) + 1), line.text);
      hangs = false;
      continue;
    }
    if (line.cells) {
      const rows: string[][] = [];
      for (; lines[i]?.cells; i++) rows.push(lines[i]!.cells!);
      // The inner loop stopped one line behind the table, and the outer one will add one again.
      i -= 1;
      text.table({ head: rows[0]!, rows: rows.slice(1) });
      continue;
    }
    // Matched on the untrimmed line, since the blanks in front give the item its depth.
    const [bullet, indent = ''] = BULLET.exec(lines[i]!.text) ?? [];
    if (bullet) {
      text.item(indent.length, lines[i]!.text.slice(bullet.length), isNumber(bullet));
      continue;
    }
    const isName = i === 0 && isBlank(1) && isShort(line.text, 30, 12) && !STOPS.test(line.text);
    // One dated line may be a title, but two in a row are entries and stay paragraphs.
    const isInChronicle =
      isDated(line.text) && (isDated(lines[i - 1]?.text) || isDated(lines[i + 1]?.text));
    if (isName || (!isInChronicle && isTitle(line.text, isBlank(i - 1), isBlank(i + 1)))) {
      text.heading(isName ? 1 : NUMBERED_TITLE.test(line.text) ? 2 : 3, line.text);
      hangs = false;
      continue;
    }
    text.endItems();
    hangs =
      isLeadIn(line.text, isShort(line.text, 16, 7)) &&
      lines.slice(i + 1, i + 3).some((next) => BULLET.test(next.text));
    if (hangs) text.item(-1, line.text);
    else text.paragraph(line.text);
  }
  return text.blocks;
}

const isShort = (text: string, signs: number, words: number) =>
  isChinese(text) ? text.length <= signs : text.length <= 70 && text.split(' ').length <= words;

function isTitle(text: string, isAfterBlank: boolean, isBeforeBlank: boolean) {
  if (!isShort(text, 18, 9) || SENTENCE_END.test(text) || NO_TITLE.test(text)) return false;
  if (!/^[A-Z\u3400-\u9fff\d]/.test(text) || !/\p{L}/u.test(text)) return false;
  // A numbered title needs no blank line around it; others do.
  if (NUMBERED_TITLE.test(text)) return true;
  return !labelIn(text) && (isAfterBlank || (isChinese(text) && isBeforeBlank));
}

/** Somebody's notes; they may have been cut into lines of one width. */
export const blocksOfText = (text: string) =>
  blocksOfPages([text.split('\n').map((line) => ({ text: line }))]);
