import type { Circumstance } from './situation';

/** How long one breath is, in characters; a Chinese one counts as two. */
export const LINE = 150;

/**
 * What a companion may say, sorted by what has to be true: under 'night tired' stand lines for
 * somebody tired at night, under '' those that always fit. A word in braces is filled in, and a
 * line whose words are not known is left out.
 */
export type Lines = Partial<
  Record<'' | Circumstance | `${Circumstance} ${Circumstance}`, string[]>
>;

export interface Occasion {
  /** What is happening, told to a language model; without it only the lines below are used. */
  scene?: string;
  /** How long a model may speak, where it isn't one breath, and where it is cut. */
  length?: string;
  limit?: number;
  /** What the companion does stands firm, so our own words answer with it whatever was said. */
  decided?: boolean;
  chinese: Lines;
  english: Lines;
}
