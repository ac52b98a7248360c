import { joined } from '../words/from-text/signs';

/** A piece of a line, as the file has it. */
export interface Piece {
  text: string;
  size: number;
  left: number;
  right: number;
  /** Its distance from the page's foot. */
  base: number;
}

const LONGEST_CELL = 60; // signs
const FEWEST_ROWS = 3;

/** In narrow tables cells have several lines: each becomes one piece, and a row stands on one line. */
export function withWholeCells(pieces: Piece[]): Piece[] {
  const rows = rowsOf(cellsOf(pieces));
  const texts = rows.map((row) => row.map(textOf));
  return rows.flatMap((row, at) => {
    if (!isInTable(texts, at)) return row.flat();
    const base = Math.max(...row.flat().map((piece) => piece.base));
    return row.map((cell) => ({ ...cell[0]!, ...edgesOf(cell), text: textOf(cell), base }));
  });
}

/** Three rows with as many short cells each are a table. */
export function isInTable(rows: string[][], at: number) {
  const columns = rows[at]?.length ?? 0;
  const isSame = (i: number) =>
    rows[i]?.length === columns && rows[i]!.every((cell) => cell.length <= LONGEST_CELL);
  if (columns < 2 || !isSame(at)) return false;
  let [first, last] = [at, at];
  while (isSame(first - 1)) first -= 1;
  while (isSame(last + 1)) last += 1;
  return last - first + 1 >= FEWEST_ROWS;
}

const edgesOf = (cell: Piece[]) => ({
  left: Math.min(...cell.map(({ left }) => left)),
  right: Math.max(...cell.map(({ right }) => right)),
});

const textOf = (cell: Piece[]) =>
  cell
    .map(({ text }) => text.trim())
    .reduce((text, next) => (/-$/.test(text) ? text + next : joined(text, next)));

/** What stands right below or right beside the piece before it goes on with it. */
function cellsOf(pieces: Piece[]) {
  const cells: Piece[][] = [];
  for (const piece of pieces) {
    const cell = cells.at(-1);
    const before = cell?.at(-1);
    if (!cell || !before) {
      cells.push([piece]);
      continue;
    }
    const { left, right } = edgesOf(cell);
    const down = (before.base - piece.base) / piece.size;
    const along = (piece.left - before.right) / piece.size;
    const isBelow = down > 0.5 && down < 1.7 && piece.left < right && piece.right > left;
    const isBeside = Math.abs(down) < 0.4 && along > -1 && along < 1;
    if (isBelow || isBeside) cell.push(piece);
    else cells.push([piece]);
  }
  return cells;
}

/** Cells beside each other, each to the right of the one before. */
function rowsOf(cells: Piece[][]) {
  const rows: Piece[][][] = [];
  for (const cell of cells) {
    const before = rows.at(-1)?.at(-1);
    const room = 0.8 * cell[0]!.size;
    const isNext =
      before !== undefined &&
      edgesOf(cell).left > edgesOf(before).right &&
      cell[0]!.base > before.at(-1)!.base - room &&
      cell.at(-1)!.base < before[0]!.base + room;
    if (isNext) rows.at(-1)!.push(cell);
    else rows.push([cell]);
  }
  return rows;
}
