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
const LABELLED = /^[A-Z\u3400-\u9fff][^.。,，:：]{1,40}[:：]\s?\S/;
/**
 * "Lava: rock that …" begins something new, however full the line before it was; but not in the
 * middle of a sentence.
 */
const beginsAnew = (next: string, paragraph: string) =>
  LABELLED.test(next) && (LABELLED.test(paragraph) || /[.。!?！？:：;；]$/.test(paragraph));

const emsOf = (text: string) =>
  (text.length + (text.match(/[\u3000-\u9fff\uff00-\uffef]/g)?.length ?? 0)) / 2;
/** In ems, so that Chinese and English lines can be compared. */
const widthOf = ({ text, width }: Line) => width ?? emsOf(text);

/** Tells where a line only ended because the next word had no room in it. */
function breaksOf(lines: Line[]) {
  const widths = lines
    .filter(({ text, large, cells }) => text.length > 8 && !large && !cells)
    .map(widthOf)
    .sort((a, b) => a - b);
  const full = widths[Math.floor(widths.length * 0.9)] ?? 0;
  // Notes that nobody cut into lines have one for each thought.
  const wasMeasured = lines.some(({ width }) => width !== undefined);
  const isCut =
    wasMeasured || widths.filter((width) => width > full - 8).length > widths.length / 2;
  return (line: Line, next: string, isItem: boolean) => {
    if (!isCut || line.large || line.cells || full < (isItem ? 10 : NARROW)) return false;
    const word = /^[\u3000-\u9fff\uff00-\uffef]/.test(next) ? 2 : emsOf(next.split(' ')[0]!) + 0.5;
    const left = full - widthOf(line) - (isItem ? 3 : 1);
    return left < (STOPS.test(line.text) ? Math.min(word, full * 0.1) : word);
  };
}
const NARROW = 18;

function wholeParagraphs(lines: Line[]): Line[] {
  const isCutOff = breaksOf(lines);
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
  /** As it was printed, and the paragraph that it became a part of. */
  let before: { line: Line; paragraph: Line } | undefined;
  for (const line of lines) {
    const next = line.text.trim();
    if (!next) {
      whole.push(line);
      continue;
    }
    const isApart = before?.paragraph !== whole.at(-1);
    const isSameTitle = line.large !== undefined && line.large === before?.line.large && !isApart;
    const mayGoOn = !line.large && !line.cells && !BULLET.test(next);
    const isRest =
      before &&
      mayGoOn &&
      !beginsAnew(next, before.paragraph.text) &&
      // A sentence goes on behind the end of its page, but nothing else does.
      (!isApart || /^[a-z]/.test(next)) &&
      isCutOff(before.line, next, BULLET.test(before.paragraph.text));
    let paragraph = before?.paragraph;
    if (paragraph && (isSameTitle || isRest)) {
      while (!whole.at(-1)!.text) whole.pop();
      paragraph.text = goOn(paragraph.text, next);
    } else {
      paragraph = { ...line };
      whole.push(paragraph);
    }
    before = { line, paragraph };
  }
  return whole;
}
