import {
  type Block,
  type Facts,
  factsIn,
  isChinese,
  keyPointsOf,
  type Sentence,
  sentencesIn,
  sizeOf,
} from '../from-text';
import { wordsIn } from '../from-text/block';
import { labelIn } from '../from-text/facts';
import { standsAlone } from '../from-text/sentence';

/** A text as somebody reads it who will ask about it. */
export interface Matter {
  blocks: Block[];
  facts: Facts;
  chinese: boolean;
  /** All of its words. */
  text: string;
  /** What can be asked about without its neighbours, and how much it matters from 0 to 1. */
  sentences: (Sentence & { worth: number })[];
}

export function matterFor(blocks: Block[]): Matter {
  const text = blocks.map(wordsIn).join('\n');
  const points = new Set(keyPointsOf(blocks).map((point) => point.text));
  const sentences = sentencesIn(blocks)
    .filter(isAskable)
    .map((sentence) => ({ ...sentence, worth: points.has(sentence.text) ? 1 : 0.5 }));
  return { blocks, facts: factsIn(blocks), chinese: isChinese(text), text, sentences };
}

const isAskable = ({ text, path, inItem }: Sentence) => {
  const size = sizeOf(text);
  return (
    size >= (inItem ? 9 : 7) &&
    size <= 40 &&
    standsAlone(text) &&
    !labelIn(text) &&
    !/[:：]$/.test(text) &&
    !path.some((title) => /[?？]$|^FAQ/.test(title))
  );
};

/** Things with something in common, by what that is. */
export function groupsOf<Item>(items: Item[], nameOf: (item: Item) => string) {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const name = nameOf(item);
    groups.set(name, [...(groups.get(name) ?? []), item]);
  }
  return groups;
}
