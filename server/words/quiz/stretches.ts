import type { Block } from '../from-text';
import { wordsIn } from '../from-text/block';
import type { Chance } from './chance';

const PARTS = 5;

/**
 * A text as it is, or of a book some pages from each part: every time others, so that in time all
 * of it is asked for.
 */
export function stretchesOf(blocks: Block[], mostSigns: number, chance: Chance): Block[] {
  const ends: number[] = [];
  let signs = 0;
  for (const block of blocks) {
    signs += wordsIn(block).length;
    ends.push(signs);
  }
  if (signs <= mostSigns) return blocks;
  const part = signs / PARTS;
  const length = mostSigns / PARTS;
  const starts = Array.from({ length: PARTS }, (_, i) => i * part + chance() * (part - length));
  return blocks.filter((_, i) =>
    starts.some((start) => ends[i]! > start && ends[i]! <= start + length),
  );
}
