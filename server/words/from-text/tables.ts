/*
 * Puts a table into sentences. It is first turned so that each row is one thing, then each column
 * is searched for its highest and lowest value. Only if no column yields such a comparison are the
 * rows themselves told.
 */
import { labelled, listed, type Table } from './block';
import { isChinese, sizeOf } from './language';

/**
 * The empty first choice is meant to match: a blank corner counts too.
 */
const CORNER =
  /^(?:|aspect|feature|factor|category|criteria|characteristic|topic|比较|对比|项目|方面|类别)$/i;

/** A table that lies on its side has its things as columns. */
export function upright(table: Table): Table {
  if (!CORNER.test(table.head[0]?.trim() ?? '')) return table;
  const rows = [table.head, ...table.rows];
  // Head "", "Oak", "Fir" over a row "Height", "30", "20" becomes head "", "Height" with the rows
  // "Oak", "30" and "Fir", "20". Missing cells become empty text.
  const [head, ...turned] = table.head.map((_, column) => rows.map((row) => row[column] ?? ''));
  return { head: head!, rows: turned };
}

/** "Oak: height 30 m; age 800 years" */
export const rowInWords = ({ head }: Table, row: string[]) =>
  labelled(
    /^[\d.,]+$/.test(row[0] ?? '') ? `${head[0]} ${row[0]}` : (row[0] ?? ''),
    listed(
      row
        .slice(1)
        .map((value, i) => (head.length > 2 ? `${head[i + 1]} ${value}` : value).trim())
        .filter(Boolean),
    ),
  );

const MOST_LEADERS = 3;

/** Who leads and who comes last; where nothing can be compared, what goes with what. */
export function pointsOfTable(given: Table): string[] {
  const table = upright(given);
  if (table.rows.length < 3) return [];
  const leaders = table.head
    .slice(1)
    .map((_, i) => leadersIn(table, i + 1))
    .filter((point) => point !== undefined);
  if (leaders.length > 0) return leaders.slice(0, MOST_LEADERS);
  return table.rows
    .filter(([name]) => name)
    .map((row) => rowInWords(table, row))
    .filter((row) => sizeOf(row) >= 6 && sizeOf(row) <= 34 && !/[?？]/.test(row));
}

/**
 * "1,200 m" gives 1200; a range such as "10-20" gives NaN, which rules out its whole column.
 */
const numberIn = (value = '') => {
  const [number] = /^-?\d+(?:\.\d+)?(?!\d*[–-]\d)/.exec(value.replace(/,/g, '')) ?? [];
  return number === undefined ? Number.NaN : Number(number);
};

function leadersIn({ head, rows }: Table, column: number) {
  const values = rows.map((row) => row[column] ?? '');
  const numbers = values.map(numberIn);
  // What is left without the digits is the unit. "30 m" and "20 cm" leave two, and such values
  // cannot be compared.
  const units = new Set(values.map((value) => value.replace(/[\d.,\s-]/g, '')));
  const areYears = numbers.every((number) => number > 999 && number < 2100);
  if (!numbers.every(Number.isFinite) || areYears || units.size > 1) return;
  const isSum = (row: number) => /^(?:total|sum|average|合计|总计|平均)/i.test(rows[row]![0] ?? '');
  // Holds row numbers, not values, so that names can be looked up after sorting. Totals and
  // averages would otherwise lead.
  const compared = numbers.map((_, row) => row).filter((row) => !isSum(row));
  const byValue = compared.sort((a, b) => numbers[b]! - numbers[a]!);
  const [most, second] = byValue;
  const [beforeLast, last] = byValue.slice(-2);
  // Two that share a place lead nobody.
  if (byValue.length < 3 || numbers[most!] === numbers[second!]) return;
  if (numbers[last!] === numbers[beforeLast!]) return;
  const told = (row: number) => [rows[row]![0], values[row]] as const;
  const [[top, highest], [end, lowest]] = [told(most!), told(last!)];
  const name = head[column]!;
  return isChinese(name + top)
    ? `${name}：最大是${top}（${highest}），最小是${end}（${lowest}）`
    : `${name}: highest for ${top} (${highest}), lowest for ${end} (${lowest})`;
}
