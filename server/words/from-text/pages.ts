import { countOf, isChinese } from './language';
import { BULLET } from './marks';
import { joined, withPlainSigns } from './signs';

export interface Line {
  /** Empty where a page leaves more room than between two lines. */
  text: string;
  /** How much larger than the text it is printed; only titles are. */
  large?: number;
  /** In ems; as many as the signs take when nobody measured it. */
  width?: number;
  /** Those of a table. */
  cells?: string[];
}

/** What printed pages say: whole paragraphs, without what belongs to the paper. */
export function linesOfPages(pages: Line[][]): Line[] {
  const plain = pages.map((page) =>
    page.map((line) => ({ ...line, text: withPlainSigns(line.text).trimEnd() })),
  );
  return wholeParagraphs(withoutContents(withoutMargins(plain).flat()));
}

const PAGE_NUMBER =
  /^(?:-\s*)?(?:page|p\.|第)?\s*\d{1,4}\s*(?:页|頁)?(?:\s*(?:\/|of|共)\s*\d{1,4}\s*(?:页|頁)?)?(?:\s*-)?$/i;

/** What many pages begin or end with says something only once, as a title may. */
function withoutMargins(pages: Line[][]): Line[][] {
  const shape = ({ text }: Line) => text.trim().replace(/\d+/g, '#');
  const edgesOf = (page: Line[]) => {
    const written = page.filter(({ text }) => text);
    return new Set([...written.slice(0, 3), ...written.slice(-3)]);
  };
  const edges = pages.map(edgesOf);
  const times = countOf(edges.flatMap((lines) => [...new Set([...lines].map(shape))]));
  const seen = new Set<string>();
  const isMargin = (line: Line) => {
    if (PAGE_NUMBER.test(line.text.trim())) return true;
    if (times.get(shape(line))! < Math.max(2, pages.length * 0.15)) return false;
    const isKnown = seen.has(shape(line));
    seen.add(shape(line));
    return isKnown;
  };
  return pages.map((page, i) => [
    ...page.filter((line) => !edges[i]!.has(line) || !isMargin(line)),
    { text: '' },
  ]);
}

/** A run of short lines, half of which come again as titles. */
function withoutContents(lines: Line[]): Line[] {
  const times = countOf(lines.map(({ text }) => text));
  const comesAgain = ({ text }: Line) => {
    const title = text.replace(/[.… ]{3,}\d+$/, '');
    return (times.get(title) ?? 0) > (title === text ? 1 : 0);
  };
  const isShort = ({ text }: Line) =>
    text.length <= (isChinese(text) ? 24 : 60) && !/[。.!?！？,，]$/.test(text);

  const contents = new Set<Line>();
  let run: Line[] = [];
  for (const line of lines.slice(0, lines.length / 2)) {
    if (!line.text) continue;
    if (isShort(line)) {
      run.push(line);
      continue;
    }
    const isList = new Set(run.map(({ text }) => text)).size === run.length;
    if (run.length >= 5 && isList && run.filter(comesAgain).length >= run.length / 2) {
      for (const entry of run) contents.add(entry);
    }
    run = [];
  }
  return lines.filter((line) => !contents.has(line));
}

const HYPHENATED = /([A-Za-z]+)-$/;
const STOPS = /[.。!?！？]$/;
const NARROW = 22;

/** In ems, so that Chinese and English lines can be compared. */
const widthIn = ({ text, width }: Line) =>
  width ?? (text.length + (text.match(/[\u3000-\u9fff\uff00-\uffef]/g)?.length ?? 0)) / 2;

/** A line that fills its room goes on in the next one. */
function wholeParagraphs(lines: Line[]): Line[] {
  const widths = lines
    .filter(({ text, large, cells }) => text.length > 8 && !large && !cells)
    .map(widthIn)
    .sort((a, b) => a - b);
  const full = widths[Math.floor(widths.length * 0.85)] ?? NARROW;
  const fills = (line: Line, isItem: boolean) => {
    // A list of short lines has no margin, but an item may be longer than its line.
    if (line.large || line.cells || (full < NARROW && !isItem)) return false;
    return widthIn(line) >= full * (STOPS.test(line.text) ? 0.83 : 0.72);
  };
  const compounds = new Set(
    lines.flatMap(({ text }) => text.toLowerCase().match(/[a-z]+-[a-z]+/g) ?? []),
  );
  const goOn = (text: string, next: string) => {
    const [, half] = HYPHENATED.exec(text) ?? [];
    const [rest] = /^[a-z]+/.exec(next) ?? [];
    if (!half || !rest) return joined(text, next);
    return (compounds.has(`${half}-${rest}`.toLowerCase()) ? text : text.slice(0, -1)) + next;
  };

  const whole: Line[] = [];
  let isOpen = false;
  for (const line of lines) {
    const next = line.text.trim();
    if (!next) {
      whole.push(line);
      continue;
    }
    // A sentence goes on behind the end of its page, but not behind a title.
    const last = whole.findLast(({ text }) => text);
    const isBroken = last !== whole.at(-1);
    const isSame = line.large !== undefined && line.large === last?.large && !isBroken;
    const isRest =
      isOpen &&
      !line.large &&
      !line.cells &&
      !BULLET.test(next) &&
      (!isBroken || /^[a-z]/.test(next));
    if (last && (isSame || isRest)) {
      while (!whole.at(-1)!.text) whole.pop();
      last.text = goOn(last.text, next);
    } else whole.push({ ...line });
    isOpen = fills(line, BULLET.test(whole.at(-1)!.text));
  }
  return whole;
}
