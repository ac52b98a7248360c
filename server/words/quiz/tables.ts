/*
 * Turns tables into questions about single cells or about the highest and lowest value of a
 * column. Each table is set upright, then a column of names is chosen, and without one nothing is
 * asked. Every other titled column goes one of two ways: numbers in one unit are compared by
 * leaders, while years and words are asked cell by cell, with the rest of the column as wrong
 * options.
 */
import { sizeOf, type Table } from '../from-text';
import { labelled } from '../from-text/block';
import { upright } from '../from-text/tables';
import { bare, type Idea } from './idea';
import type { Matter } from './matter';

/**
 * The index is taken before tables are picked out, so at counts all blocks and not just tables.
 */
export const ideasFromTables = ({ blocks, chinese }: Matter): Idea[] =>
  blocks.flatMap(({ table }, at) => (table ? ideasFrom(upright(table), at, chinese) : []));

/**
 * Takes 1850, 前221年 and 1914–1918, but not 25, which has too few digits.
 */
const isYear = (value: string) => /^(?:前|公元前)?\d{3,4}(?:年|[–-]\d{3,4})?$/.test(value.trim());
/**
 * “1,200 km” gives 1200 and “约5米” gives 5. A value that doesn't start with a number gives NaN,
 * which later marks the column as not comparable.
 */
const numberIn = (value: string) =>
  Number(/^[-~约]?(\d+(?:\.\d+)?)/.exec(value.replace(/,/g, ''))?.[1] ?? Number.NaN);
/**
 * What is left must be the same in every row: “1,200 km” and “90 km” both leave “km”, while “90 m”
 * would stop the comparison.
 */
const unitOf = (value: string) => value.replace(/[\d.,\s~-]/g, '');

function ideasFrom({ head, rows }: Table, at: number, chinese: boolean): Idea[] {
  // With fewer than three rows there can't be two wrong options beside the right one.
  if (rows.length < 3) return [];
  const key = columnOfNames(head, rows);
  if (key < 0) return [];
  const names = rows.map((row) => row[key]!);
  return head.flatMap((title, column) => {
    if (column === key || !title.trim()) return [];
    const values = rows.map((row) => row[column] ?? '');
    const areYears = values.every(isYear);
    const numbers = values.map(numberIn);
    const canBeCompared =
      !areYears && numbers.every(Number.isFinite) && new Set(values.map(unitOf)).size === 1;
    if (canBeCompared) {
      // Three comparable rows give no question at all; they don't fall through to the cell
      // questions.
      return rows.length < 4 ? [] : leaders({ title, names, values, numbers, at, chinese });
    }
    // Three different values are needed in the column, since repeated ones add no further option.
    return values.flatMap((value, row): Idea[] =>
      isWorthAsking(value, title, areYears) && new Set(values).size >= 3
        ? [
            {
              form: 'cell',
              fact: `cell ${names[row]} ${title}`,
              question: chinese
                ? `表中“${names[row]}”对应的“${title}”是：`
                : `In the table, which “${title}” goes with “${names[row]}”?`,
              right: value,
              pool: values,
              explanation: `${names[row]}${chinese ? '——' : ' – '}${labelled(title, value)}`,
              at,
              worth: areYears ? 0.75 : 0.85,
            },
          ]
        : [],
    );
  });
}

/** The first one in which each row has a short name of its own. */
function columnOfNames(head: string[], rows: string[][]) {
  const naming = head
    .map((_, column) => column)
    .filter((column) => {
      const names = rows.map((row) => row[column] ?? '');
      const areShort = names.every((name) => bare(name) && sizeOf(name) <= 8);
      return areShort && new Set(names).size === rows.length;
    });
  // A column with a digit in every row, such as years, names rows poorly. It is taken only if no
  // other column qualifies; -1 means that none does.
  const inWords = naming.find((column) => !rows.every((row) => /\d/.test(row[column]!)));
  return inWords ?? naming[0] ?? -1;
}

const SAYS_LITTLE = /^(?:no|yes|none|-|–|是|否|everywhere|multiple.*|various.*|all|多.*|各.*)$/i;
const ASIDE = /^(?:details?|notes?|examples?|how to use|备注|说明|要点|例子)$/i;

/** Nobody has to know long numbers by heart. */
const isWorthAsking = (value: string, title: string, areYears: boolean) =>
  bare(value) !== '' &&
  sizeOf(value) <= 18 &&
  !/[?？]/.test(value) &&
  !ASIDE.test(title) &&
  !SAYS_LITTLE.test(value) &&
  (areYears || (value.match(/\d/g) ?? []).length <= 3);

/**
 * names, values and numbers run in step: the same index is the same row in all three.
 */
interface Column {
  title: string;
  names: string[];
  values: string[];
  numbers: number[];
  at: number;
  chinese: boolean;
}

function leaders({ title, names, values, numbers, at, chinese }: Column): Idea[] {
  const ends = [
    { value: Math.max(...numbers), english: 'highest', sign: '最大', worth: 1 },
    { value: Math.min(...numbers), english: 'lowest', sign: '最小', worth: 0.85 },
  ];
  return ends.flatMap(({ value, english, sign, worth }): Idea[] => {
    const row = numbers.indexOf(value);
    // A tie has no single answer. For 5, 9, 9 the highest is found at 1 and again at 2, so only
    // the lowest is asked for.
    if (numbers.lastIndexOf(value) !== row) return [];
    return [
      {
        form: 'most',
        fact: `${english} ${title}`,
        question: chinese
          ? `表中哪一个的“${title}”${sign}？`
          : `In the table, which one has the ${english} “${title}”?`,
        right: names[row]!,
        pool: names,
        explanation: `${names[row]}${chinese ? '——' : ' – '}${labelled(title, values[row]!)}`,
        at,
        worth,
      },
    ];
  });
}
