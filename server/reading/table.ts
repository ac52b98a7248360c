import { type Block, entryIn, outline, sizeOf } from '../words/from-text';

/** A table, or a list of words when it has one column for them and one for what they mean. */
export function blocksOfTable(csv: string): Block[] {
  const rows = rowsOf(csv).filter((row) => row.some(Boolean));
  const [head, ...rest] = rows;
  if (!head) return [];
  const text = outline();
  const columns = Math.max(...rows.slice(0, 1000).map((row) => row.length));
  if (columns === 2 && areEntries(rows)) {
    for (const row of rows) text.item(0, row.join(' '));
  } else if (columns === 1) {
    for (const [line] of rows) text.paragraph(line!);
  } else if (columns === 2 && explains(rest)) {
    text.heading(1, head.join(' · '));
    for (const [term = '', meaning = ''] of rest)
      text.item(0, meaning ? `${term}: ${meaning}` : term);
  } else text.table({ head, rows: rest });
  return text.blocks;
}

/** Words and what they mean in another language; often nobody wrote a title above them. */
const areEntries = (rows: string[][]) =>
  entryIn(rows[0]!.join(' ')) !== undefined &&
  rows.filter((row) => entryIn(row.join(' '))).length > 0.8 * rows.length;

function explains(rows: string[][]) {
  const size = rows.reduce((sum, [, meaning = '']) => sum + sizeOf(meaning), 0);
  return rows.length >= 3 && size / rows.length >= 3;
}

function rowsOf(csv: string) {
  const text = csv.replace(/^\ufeff/, '').replace(/\r\n?/g, '\n');
  const firstLine = text.slice(0, text.indexOf('\n') + 1 || undefined);
  const times = (sign: string) => firstLine.split(sign).length;
  const mark = [',', ';', '\t', '，'].reduce((most, sign) =>
    times(sign) > times(most) ? sign : most,
  );

  const rows: string[][] = [];
  let row: string[] = [];
  // A cell in quotes may hold anything, a doubled quote stands for one.
  const cell = new RegExp(
    `(?:"((?:[^"]|"")*)"[^${mark}\\n]*|([^${mark}\\n]*))(${mark}|\\n|$)`,
    'y',
  );
  while (cell.lastIndex < text.length) {
    const [, quoted, plain, end] = cell.exec(text)!;
    row.push((quoted?.replaceAll('""', '"') ?? plain!).replace(/\s+/g, ' ').trim());
    if (end === mark) continue;
    rows.push(row);
    row = [];
  }
  if (row.length > 0) rows.push(row);
  return rows;
}
