import { officials } from '../characters';
import { answers } from './answers';
import { besides } from './besides';
import { burr } from './burr';
import { cairn } from './cairn';
import { dawdle } from './dawdle';
import { nook } from './nook';
import { pip } from './pip';
import { theDay } from './the-day';
import { vesper } from './vesper';
import { zorbel } from './zorbel';

/** The one thing that the day was about. */
export type MainThing =
  | 'first'
  | 'sessions'
  | 'back'
  | 'long'
  | 'short'
  | 'session'
  | 'elsewhere'
  | 'gaveUp'
  | 'talk'
  | 'plan'
  | 'nothing'
  | 'nothingYet'
  | 'own';

/** What else may be true of it. */
export type OneMoreThing =
  | 'talk'
  | 'plan'
  | 'plans'
  | 'tomorrow'
  | 'gift'
  | 'streak'
  | 'night'
  | 'morning'
  | 'weekend'
  | 'replySession';

/** What a letter of theirs gets for an answer. */
export type Answer =
  | 'reply'
  | 'replyPlain'
  | 'replySad'
  | 'replyTired'
  | 'replyAnxious'
  | 'replyGlad'
  | 'replyFond'
  | 'replyStuck'
  | 'replyQuestion'
  | 'danger';

export type About =
  | MainThing
  | OneMoreThing
  | Answer
  | 'start'
  | 'end'
  | 'endNight'
  | 'turn'
  | 'nothingWeekend'
  | 'startReply'
  | 'endReply'
  | 'replyMore'
  | 'replyNothing';

/**
 * What a letter is put together from. A piece whose words in braces aren't known is left out; what
 * stands behind " | " is its punch line, which goes first when space is short.
 */
export type Pieces = Partial<Record<About, string[]>>;

export type InBothLanguages = Record<'chinese' | 'english', Pieces>;

/** How one character writes; `lacks` are the things of everyone's pieces that it doesn't have. */
export type Hand = Record<'chinese' | 'english', { lacks: string[]; pieces: Pieces }>;

/** Characters of the house have a hello and a goodbye of their own. */
function official(key: string, hand: Hand): Hand {
  const { letterStart, letterEnd } = officials.get(key)!.lines;
  const signed = (language: 'chinese' | 'english') => {
    const { lacks, pieces } = hand[language];
    const ends = { start: letterStart[language], end: letterEnd[language] };
    return { lacks, pieces: { ...pieces, ...ends } };
  };
  return { chinese: signed('chinese'), english: signed('english') };
}

/** By the key of the template that a companion was made from. */
export const hands: Record<string, Hand | undefined> = {
  default_companion: zorbel,
  official_burr: official('official_burr', burr),
  official_cairn: official('official_cairn', cairn),
  official_dawdle: official('official_dawdle', dawdle),
  official_nook: official('official_nook', nook),
  official_pip: official('official_pip', pip),
  official_vesper: official('official_vesper', vesper),
};

const shared = (language: 'chinese' | 'english'): Pieces => ({
  ...theDay[language],
  ...besides[language],
  ...answers[language],
});

/** Whoever a companion is, it may say these. */
export const everyones: InBothLanguages = {
  chinese: shared('chinese'),
  english: shared('english'),
};
