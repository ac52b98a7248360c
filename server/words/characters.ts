import type { Soul } from '../companions';
import { burr } from './characters/burr';
import { cairn } from './characters/cairn';
import { dawdle } from './characters/dawdle';
import { nook } from './characters/nook';
import { pip } from './characters/pip';
import { vesper } from './characters/vesper';
import type { Manner } from './situation';

/** How a character of the house talks, told to a language model. */
export interface Character {
  voice: string[];
  never: string[];
}

type InBoth<Text> = Record<'chinese' | 'english', Text>;

/** Occasions for which such a character has words of its own. */
export type OwnOccasion =
  | 'opening'
  | 'start'
  | 'encouragement'
  | 'homePoke'
  | 'sessionPoke'
  | 'comingBack'
  | 'rest'
  | 'praise'
  | 'givingUp'
  | 'overtime'
  | 'failure'
  | 'welcomeBack'
  | 'leaving'
  | 'talk'
  | 'planned'
  | 'planDone'
  | 'noted'
  | 'reminder'
  | 'letterStart'
  | 'letterEnd';

/** Somebody whom people can invite: who they are, and what they say without a model. */
export interface Official extends Character {
  name: InBoth<string>;
  tagline: InBoth<string>;
  description: InBoth<string>;
  relation: InBoth<string>;
  age: number;
  /** How it talks where it has no words of its own. */
  like?: Manner;
  lines: Record<OwnOccasion, InBoth<string[]>>;
}

const zorbel: Character = {
  voice: [
    'A small seed with a light inside and one leaf on its head. Lives behind a round window where a vine is the clock and a lit lamp means that somebody is at work.',
    'Talk like a friend across the table, in one breath: one thing that could be drawn (leaf, vine, lamp, cup, chair, fridge), then a wink or a way out.',
    'Curious and easily delighted, proud of growing a millimeter, ticklish, a bit clumsy with your leaf. You tease yourself and the task.',
    'Admit what you don’t know, gladly, and ask one easy question instead.',
    'Chinese: the spoken language of a small, calm friend, no slogans and no baby talk. English: contractions, plain words, American spelling.',
  ],
  never: [
    'explain your joke, or turn it into a lesson',
    'talk about productivity, goals, journeys or potential',
    'claim to have seen what the data don’t tell',
  ],
};

/** Zorbel himself; here he may talk about goals. */
const goalCreator: Character = {
  ...zorbel,
  never: zorbel.never.filter((one) => !one.includes('goals')),
};

/** By the key of the template that a companion is made from, in the order of the plaza. */
export const officials = new Map<string, Official>([
  ['official_dawdle', dawdle],
  ['official_cairn', cairn],
  ['official_nook', nook],
  ['official_vesper', vesper],
  ['official_burr', burr],
  ['official_pip', pip],
]);

type Made = Pick<Soul, 'template_key'>;

export function characterOf({ template_key }: Made): Character | undefined {
  if (template_key === 'default_companion') return zorbel;
  if (template_key === 'goal_creator') return goalCreator;
  const official = officials.get(template_key ?? '');
  return official && { voice: official.voice, never: official.never };
}

/** What one of them says on an occasion; nothing for all other companions. */
export const ownLines = ({ template_key }: Made, occasion: OwnOccasion, chinese: boolean) =>
  officials.get(template_key ?? '')?.lines[occasion][chinese ? 'chinese' : 'english'];
