import { isChinese } from './language';
import { joined } from './signs';

export interface Table {
  head: string[];
  rows: string[][];
}

/** A piece of a text, and where it stands: the headings and items above it, the outermost first. */
export interface Block {
  kind: 'heading' | 'paragraph' | 'item' | 'table' | 'code';
  /** From 1: of a heading how small it is, of an item how deep it lies. */
  level: number;
  text: string;
  path: string[];
  /** An item with a number in front, such as a step. */
  numbered?: boolean;
  table?: Table;
}

/** Takes a text piece by piece and knows what each one stands under. */
export function outline() {
  const blocks: Block[] = [];
  const headings: { level: number; text: string }[] = [];
  const items: { indent: number; text: string }[] = [];
  const add = (block: Omit<Block, 'path'>) => {
    const path = [...headings, ...items].map(({ text }) => text);
    blocks.push({ ...block, path });
  };
  return {
    blocks,
    heading(level: number, text: string) {
      while (headings.length && headings.at(-1)!.level >= level) headings.pop();
      items.length = 0;
      const title = text.replace(/[:：]$/, '');
      add({ kind: 'heading', level, text: title });
      headings.push({ level, text: title });
    },
    /** Whatever lies deeper than the one before belongs to it. */
    item(indent: number, text: string, numbered = false) {
      while (items.length && items.at(-1)!.indent >= indent) items.pop();
      add({ kind: 'item', level: items.length + 1, text, ...(numbered && { numbered }) });
      items.push({ indent, text });
    },
    endItems: () => void items.splice(0),
    paragraph: (text: string) => add({ kind: 'paragraph', level: 0, text }),
    code: (text: string) => add({ kind: 'code', level: 0, text }),
    table: (table: Table) => add({ kind: 'table', level: 0, text: '', table }),
  };
}

/** All of it as somebody would read it. */
export const readable = (blocks: Block[]) =>
  blocks
    .map((block, i) => {
      const isList = block.kind === 'item' && blocks[i - 1]?.kind === 'item';
      return (i === 0 ? '' : isList ? '\n' : '\n\n') + readableBlock(block);
    })
    .join('');

function readableBlock({ kind, level, text, table }: Block) {
  if (table) return [table.head, ...table.rows].map((row) => row.join(' | ')).join('\n');
  return kind === 'item' ? `${'  '.repeat(level - 1)}• ${text}` : text;
}

export const wordsIn = ({ text, table }: Block) =>
  table ? [table.head, ...table.rows].flat().join(' ') : text;

/** "label: value" in the text's own signs; a value that has such a sign itself gets a dash. */
export function labelled(label: string, value: string) {
  const chinese = isChinese(label + value) || isChinese(value);
  if (/[?？]$/.test(label)) return joined(label, value);
  if (/[:：] ?\S/.test(value)) return `${label}${chinese ? '——' : ' – '}${value}`;
  return `${label}${chinese ? '：' : ': '}${value}`;
}

export const listed = (members: string[]) =>
  members.join(isChinese(members.join('')) ? '；' : '; ');

/** A title without its number or its colon: "2.1 Causes:" is called "Causes". */
export const bareTitle = (title: string) =>
  title
    .replace(/[:：]\s*$/, '')
    .replace(/^\d+(?:\.\d+)*\.?\s+/, '')
    .replace(/^第[一二三四五六七八九十\d]+[章节課课讲单元]\s*|^[一二三四五六七八九十]+、/, '')
    .trim();
