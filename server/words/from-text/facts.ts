/*
 * Reads the structure of a text and turns it into lists, attributes and definitions. `factsIn`
 * first finds which items lie below which, then which names serve as labels, because its main pass
 * needs both to decide what a line is. A last pass looks for definitions within the sentences of
 * lines that have no label. Everything refers to blocks by their index, so the result is valid
 * only together with the same array of blocks.
 */
import { type Block, bareTitle } from './block';
import { definitionIn } from './definition';
import { isChinese, sentencesOf, sizeOf } from './language';
import { isTask, withoutJoint } from './sentence';
import { entryIn } from './vocabulary';

/** "Flood · Causes: heavy rain": what the text says of each thing of a kind. */
interface Attribute {
  /**
   * The nearest title or item above that is no label itself; for lists it can be empty.
   */
  of: string;
  label: string;
  value: string;
  /** The block that says so. */
  at: number;
}
export interface Definition {
  term: string;
  meaning: string;
  at: number;
  /** Terms of one group stand side by side in the text. */
  group: string;
}
export interface List {
  of: string;
  label: string;
  /** The label with whatever it needs to be understood: "Flood · Causes". */
  name: string;
  members: string[];
  /** As the text has it, when that is one line. */
  value?: string;
  /**
   * The block with the label, not those of the members.
   */
  at: number;
  group: string;
}

export interface Facts {
  attributes: Attribute[];
  definitions: Definition[];
  lists: List[];
  /** What names a column rather than a thing: "Causes", which every flood has. */
  labels: Set<string>;
  /** Which blocks hang on this one. */
  children: Map<number, number[]>;
  isWordList: boolean;
}

/**
 * Four forms: a label in 【】, before a colon with a blank, before a full-width colon, or before a
 * dash with blanks around it. Something must follow, so a bare "Causes:" does not match.
 */
const LABELLED =
  /^(?:【([^】]{1,14})】\s*|([^：:。，,;；.!?()（）]{1,46}?)\s*[：:]\s+|([^：:。，,;；.!?]{1,16}?)\s*：\s*|([^：:。，,;；.!?]{2,40}?)\s+[–—-]\s+)(\S.*)$/;
/** "For example: …" labels nothing, and neither does half a sentence. */
const NO_LABEL =
  /^(?:\d+$|[A-Z]{2,5}$|对|在|从|如|例|若|(?:[Ff]or|[Ii]n|[Oo]n|[Ww]ith|[Ff]rom|[Tt]o|[Ii]f|[Ww]hen) )|^(?!What|How|Why|Who).* (?:is|are|was|were|has|have|can|will)(?: |$)|就是|例子$/;

export function labelIn(text: string) {
  const entry = entryIn(text);
  if (entry) return entry;
  const found = LABELLED.exec(text);
  if (!found) return;
  const [, bracketed, spaced, chinese, dashed, value] = found;
  // Remarks in brackets do not belong to the label and do not count towards its seven words.
  const label = (bracketed ?? spaced ?? chinese ?? dashed)!.replace(/\(.*?\)|（.*?）/g, '').trim();
  return label && !NO_LABEL.test(label) && sizeOf(label) <= 7
    ? { label, value: value!.trim() }
    : undefined;
}

/**
 * These are labels even if they occur once; other names must stand under two different titles.
 */
const USUAL_LABEL =
  /^(?:概述|意义|影响|原因|结果|时间|地点|背景|内容|特点|overview|causes?|effects?|results?|key (?:points|terms|concepts|facts)|examples?|notes?|introduction|summary|background|quick facts|notable features)$/i;
/**
 * Tests the end of a label, so 爆发原因 needs its owner as much as 原因 does.
 */
const NEEDS_OWNER = /(?:原因|意义|影响|作用|条件|特点|结果|内容|措施|教训)(?:（.*）)?$/;

/** Whatever stands under such a title explains a word, in however few signs. */
const GLOSSARY = /^(?:注释|注解|生词|字词|词语|名词解释|术语|glossary|vocabulary|key terms)/i;

export function factsIn(blocks: Block[]): Facts {
  // The order matters: `labelsIn` asks which blocks have children, and `ownerOf` and `nameOf`
  // below ask for the labels.
  const children = childrenOf(blocks);
  const labels = labelsIn(blocks, children);
  const attributes: Attribute[] = [];
  const definitions: Definition[] = [];
  const lists: List[] = [];

  /** The nearest thing above that is no label itself. */
  const ownerOf = ({ path }: Block) => {
    // Searches from the innermost title outwards and passes over labels and titles of more than
    // nine words.
    const owner = path.map(bareTitle).findLast((title) => !labels.has(title) && sizeOf(title) <= 9);
    return owner ? (labelIn(owner)?.label ?? owner) : '';
  };
  const nameOf = (label: string, owner: string) => {
    // A short label says too little alone: "Causes" under "Flood" is named "Flood – Causes". Short
    // means up to two English words or five Chinese signs.
    const needsOwner =
      labels.has(label) || NEEDS_OWNER.test(label) || sizeOf(label) <= (isChinese(label) ? 3 : 2);
    return owner && owner !== label && !label.includes(owner) && needsOwner
      ? ownedName(owner, label)
      : label;
  };

  blocks.forEach((block, at) => {
    if (!isRead(block) || isTask(block.text) || /\.\.\.|…|\$/.test(block.text)) return;
    const owner = ownerOf(block);
    const place = block.path.join('>');
    const found = labelIn(block.text);
    // An item with others below it is read as a list and nothing else, even if it has a value of
    // its own. Members that have children themselves are left out, and fewer than two remaining
    // make no list.
    if (children.has(at)) {
      const label = bareTitle(block.text);
      const members = children
        .get(at)!
        .filter((child) => !children.has(child))
        .map((child) => blocks[child]!.text.replace(/[。;；]$/, ''));
      if (members.length < 2 || sizeOf(label) > 9) return;
      const group = labels.has(label) ? label : place;
      lists.push({ of: owner, label, name: nameOf(label, owner), members, at, group });
    } else if (found) {
      const { label, value } = found;
      const isLabel = labels.has(label);
      const members = membersIn(value);
      const isEntry = entryIn(block.text) !== undefined || GLOSSARY.test(block.path.at(-1) ?? '');
      const isList =
        !isEntry &&
        members.length >= 2 &&
        members.every((member) => sizeOf(member) <= 4 && !/[。.!?？]/.test(member));
      // This does not end the work on the line: if the label is a known one, the same line becomes
      // an attribute as well.
      if (isList) {
        const group = isLabel ? label : place;
        lists.push({ of: owner, label, name: nameOf(label, owner), members, value, at, group });
      }
      if (isLabel) {
        // An attribute without a thing that it belongs to is dropped.
        if (!owner || owner === label) return;
        attributes.push({ of: owner, label, value: value.replace(/[。.;；]$/, ''), at });
      } else if (isEntry || (sizeOf(value) >= 3 && !isList)) {
        definitions.push({ term: label, meaning: value, at, group: place });
      }
    }
  });

  const known = new Set(definitions.map(({ term }) => term.toLowerCase()));
  // Must be settled before the next pass, which adds to `definitions`; terms explained in
  // sentences would otherwise count towards a word list.
  const isWordList = isListOfWords(blocks, definitions);
  blocks.forEach((block, at) => {
    if (!isRead(block) || labelIn(block.text)) return;
    for (const sentence of sentencesOf(block.text)) {
      const found = definitionIn(withoutJoint(sentence));
      // The first explanation of a term wins, and one with a label goes before any in a sentence.
      // Case makes no difference.
      if (!found || known.has(found.term.toLowerCase())) continue;
      known.add(found.term.toLowerCase());
      definitions.push({ ...found, at, group: IN_SENTENCES });
    }
  });
  return { attributes, definitions, lists, labels, children, isWordList };
}

/** The group of the terms that the text explains in passing. */
const IN_SENTENCES = 'sentences';

export const ownedName = (owner: string, label: string) =>
  `${owner}${isChinese(owner) ? '·' : ' – '}${label}`;

const isRead = ({ kind }: Block) => kind === 'item' || kind === 'paragraph';

function membersIn(value: string) {
  const members = value
    .replace(/[。.]$/, '')
    .split(/\s*[、;；]\s*|,\s+(?:and |or )?|，|\s+and\s+/)
    .map((member) => member.replace(/(?:等|etc\.?|\.\.\.|…)\s*$/, '').trim())
    .filter(Boolean);
  // This comma also parts the halves of a sentence.
  const isSentence = value.includes('，') && members.some((member) => sizeOf(member) > 2.5);
  // One part of five or more Chinese signs is enough to take the value for a sentence. As a single
  // member it can't pass for a list.
  return isSentence ? [value] : members;
}

function childrenOf(blocks: Block[]) {
  const children = new Map<number, number[]>();
  const above: number[] = [];
  blocks.forEach(({ kind, level }, at) => {
    if (kind === 'heading') above.length = 0;
    if (kind !== 'item') return;
    // `above` holds the last item of each depth. Cutting it here forgets the deeper ones: levels
    // 1, 2, 2, 1 at blocks 0 to 3 give block 0 the children 1 and 2, and block 3 starts afresh.
    above.length = level - 1;
    const parent = above[level - 2];
    // A level that was skipped leaves a gap in `above`, and the item then has no parent.
    if (parent !== undefined) {
      const siblings = children.get(parent) ?? [];
      siblings.push(at);
      children.set(parent, siblings);
    }
    above[level - 1] = at;
  });
  return children;
}

/** What stands under two things or more is a column of a table that nobody drew. */
function labelsIn(blocks: Block[], children: Map<number, number[]>) {
  const owners = new Map<string, Set<string>>();
  blocks.forEach((block, at) => {
    if (block.table || block.kind === 'code') return;
    const isTitle = block.kind === 'heading' || children.has(at) || /[:：]$/.test(block.text);
    const label =
      (block.kind !== 'heading' && labelIn(block.text)?.label) ||
      (isTitle && bareTitle(block.text));
    if (!label) return;
    // A set of titles, so a name that comes twice under the same title counts once. "Causes" under
    // "Flood" and "Drought" has two and becomes a label.
    owners.set(label, (owners.get(label) ?? new Set()).add(block.path.at(-1) ?? ''));
  });
  const labels = [...owners].filter(([label, of]) => of.size >= 2 || USUAL_LABEL.test(label));
  return new Set(labels.map(([label]) => label));
}

function isListOfWords(blocks: Block[], definitions: Definition[]) {
  const read = blocks.filter(isRead);
  const meaning = definitions.reduce((size, each) => size + sizeOf(each.meaning), 0);
  // Of 20 lines that are read, at least 13 need a label. Having eight definitions or more is
  // tested first, which also keeps the average below from dividing by zero.
  const most = 0.6 * read.length;
  return (
    definitions.length >= 8 &&
    read.filter(({ text }) => labelIn(text)).length > most &&
    (meaning / definitions.length >= 5 || read.filter(({ text }) => entryIn(text)).length > most) &&
    blocks.filter(({ kind }) => kind === 'heading').length <= 4
  );
}
