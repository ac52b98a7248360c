/*
 * Turns the bytes of a PDF into lines, page by page. Text items become pieces, cells of several
 * lines are joined, and pieces beside each other form lines. Titles, table rows and paragraph
 * breaks are marked only when all pages are in, because they are judged by the usual size and
 * distance in the whole file. If there is too little text for the number of pages, the lines of a
 * scan are taken instead, provided it finds some.
 */
import type { Line } from '../words/from-text';
import { isInTable, type Piece, withWholeCells } from './cells';
import { Unreadable } from './faults';
import { isScanned, linesOfScan } from './scan';

interface PrintedLine extends Piece {
  cells: string[];
}

export async function linesOfPdf(
  bytes: Uint8Array,
  folder: string,
  progress: (part: number) => void,
): Promise<Line[][]> {
  const { getDocumentProxy } = await import('unpdf');
  // The copy is a plain Uint8Array even if a Buffer came in, and the caller's bytes stay untouched
  // whatever the library does with it.
  const file = await getDocumentProxy(new Uint8Array(bytes)).catch((error: Error) => {
    throw new Unreadable(error.name === 'PasswordException' ? 'locked' : 'damaged');
  });
  const pages: PrintedLine[][] = [];
  let signs = 0;
  for (let number = 1; number <= file.numPages; number++) {
    const page = await file.getPage(number);
    const { items } = await page.getTextContent();
    const pieces = items.flatMap((item) => ('str' in item ? pieceOf(item) : []));
    const lines = linesOf(withWholeCells(pieces));
    pages.push(lines);
    signs += lines.reduce((sum, { text }) => sum + text.length, 0);
    page.cleanup();
    // Held back while the pages so far look scanned, as linesOfScan reports through the same
    // callback.
    if (!isScanned(signs / number)) progress(number / file.numPages);
  }
  if (isScanned(signs / file.numPages)) {
    const scan = await linesOfScan(file, folder, progress);
    if (scan.length > 0) return scan;
  }
  return structured(pages);
}

interface Item {
  str: string;
  width: number;
  transform: number[];
}

function pieceOf({ str, width, transform }: Item): Piece[] {
  // Size is the length of (c, d), so it holds for turned text too: [12, 0, 0, 12, 72, 700] gives
  // size 12, left 72, base 700.
  const [, , c = 0, d = 0, left = 0, base = 0] = transform;
  return str.trim() ? [{ text: str, size: Math.hypot(c, d), left, right: left + width, base }] : [];
}

/** Pieces beside each other are a line; where one is far from the next, they're cells. */
function linesOf(pieces: Piece[]): PrintedLine[] {
  const lines: PrintedLine[] = [];
  for (const piece of pieces) {
    const line = lines.at(-1);
    const gap = line && piece.left - line.right;
    const isBeside =
      line !== undefined &&
      Math.abs(piece.base - line.base) < 0.4 * Math.max(line.size, piece.size) &&
      gap! > -line.size;
    if (!isBeside) {
      lines.push({ ...piece, cells: [piece.text] });
      continue;
    }
    // At size 10 a gap above 10 begins a new cell, one above 1.5 gets a blank unless there is one
    // already, and less joins the pieces as they are.
    const isFar = gap! > line.size;
    const blank = gap! > 0.15 * line.size && !/\s$/.test(line.text) && !/^\s/.test(piece.text);
    const next = (blank ? ' ' : '') + piece.text;
    if (isFar) line.cells.push(piece.text);
    else line.cells[line.cells.length - 1] += next;
    line.text += next;
    line.right = piece.right;
    line.size = Math.max(line.size, piece.size);
  }
  return lines;
}

/** Titles are larger than the text, paragraphs stand farther apart than lines. */
function structured(pages: PrintedLine[][]): Line[][] {
  const all = pages.flat();
  // Weighted by signs, so many short labels don't outvote the text; sizes 10.9 and 11.1 both count
  // as 11.
  const body = mostOf(all.map(({ size, text }) => [Math.round(size * 2) / 2, text.length]));
  const pitch = mostOf(
    pages.flatMap((lines) =>
      lines.slice(1).map((line, i) => [Math.round(lines[i]!.base - line.base), 1] as const),
    ),
  );
  return pages.map((lines) => {
    const rows = lines.map((line) => line.cells);
    return lines.flatMap((line, i) => {
      const { text, size, left, right, cells } = line;
      const before = lines[i - 1];
      // The lines of a large title stand as much farther apart as they are larger.
      const room = 1.25 * Math.max(pitch, body) * Math.max(1, size / body);
      const isRow = isInTable(rows, i);
      const goesOn = isRow && isInTable(rows, i - 1); // however far apart its rows stand
      // With pitch 14 and body 11, more than 17.5 begins a paragraph; at size 22 it takes more
      // than 35.
      const isApart = before && before.base - line.base > room && !goesOn;
      const large =
        size >= 1.12 * body && text.length <= 90 ? Math.round((size / body) * 10) / 10 : 0;
      const printed: Line = {
        text: text.trim(),
        width: (right - left) / size,
        ...(large > 0 && { large }),
        ...(isRow && { cells: cells.map((cell) => cell.trim()) }),
      };
      return isApart ? [{ text: '' }, printed] : [printed];
    });
  });
}

/**
 * The first value wins a tie, and no values give 0.
 */
function mostOf(values: (readonly [value: number, times: number])[]) {
  const times = new Map<number, number>();
  for (const [value, more] of values) times.set(value, (times.get(value) ?? 0) + more);
  return [...times].reduce((most, each) => (each[1] > most[1] ? each : most), [0, 0])[0];
}
