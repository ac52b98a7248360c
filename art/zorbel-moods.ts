/** What tells one mood from another. The sprout speaks first, then posture, then the face. */
export interface Sprout {
  /** Degrees, clockwise: where the stem starts to, how much it turns, and how much more at its end. */
  lean: number;
  bend?: number;
  hook?: number;
  /** Degrees: the leaf against the end of the stem, and its own curl. */
  leafTurn?: number;
  leafCurl?: number;
  leafLength?: number;
  leafWidth?: number;
  /** 0 to 1: how far the second leaf is open. Only gladness opens it. */
  second?: number;
  stem?: number;
  top?: 'bud' | 'blossom' | 'sun';
}

export type Eyes =
  | 'none'
  | 'arc'
  | 'squeeze'
  | 'closed'
  | {
      size?: number;
      /** 0 to 1: how far a flat, heavy lid hangs down. */
      lid?: number;
    };

export type Mouth =
  'none' | 'neutral' | 'smile' | 'grin' | 'open' | 'frown' | 'sigh' | 'wobble' | 'zigzag' | 'yawn';

export interface Mood {
  sprout: Sprout;
  eyes: Eyes;
  /** Only worry has brows: how high, and how steeply they rise to the middle. */
  brows?: [height: number, slant: number];
  mouth: Mouth;
  blush: number;
  /** The light inside him. */
  glow?: Glow;
  /** + slumped, - stretched. */
  squash?: number;
  tilt?: number;
  /** Height above the ground. */
  lift?: number;
  look?: [x: number, y: number];
  arms?: Arms;
  extra?: Extra;
  /** The disc behind a badge. */
  plate?: string;
}

export type Glow = 'base' | 'warm' | 'dim' | 'cold';
export type Extra = 'rain' | 'sweat' | 'drift' | 'ping' | 'confetti' | 'fireworks';
export type Prop = 'book' | 'edge' | 'blanket' | 'flag';

/** A hand, seen from the middle of his feet; `front` lies on the body instead of growing from its side. */
export interface Hand {
  out: number;
  up: number;
  bend?: number;
}
export interface Arms {
  /** `right` alone leaves the left arm at rest, which means that there is none. */
  hands: 'both' | 'right';
  at: Hand;
  front?: true;
}

const upright: Sprout = { lean: 0 };
const armsUp: Arms = { hands: 'both', at: { out: 112, up: 96, bend: -40 } };

export const moods = {
  gloomy: {
    sprout: {
      lean: 50,
      bend: 60,
      hook: 60,
      leafTurn: 40,
      leafCurl: 10,
      leafLength: 1.1,
      leafWidth: 1.1,
    },
    squash: 0.16,
    tilt: -3,
    eyes: { lid: 0.42 },
    mouth: 'frown',
    look: [-0.5, 0.4],
    glow: 'dim',
    blush: 0.1,
  },
  rainySad: {
    sprout: {
      lean: -50,
      bend: 60,
      hook: 60,
      leafTurn: 20,
      leafCurl: 40,
      leafLength: 1.2,
      leafWidth: 1.15,
    },
    squash: 0.06,
    eyes: { size: 1.1 },
    brows: [5, 0.5],
    mouth: 'wobble',
    blush: 0.4,
    extra: 'rain',
  },
  frozen: {
    sprout: { ...upright, leafLength: 0.85, leafWidth: 0.5 },
    squash: -0.04,
    eyes: { size: 0.75 },
    brows: [6, 0.35],
    mouth: 'zigzag',
    arms: { hands: 'both', at: { out: 16, up: 24 }, front: true },
    glow: 'cold',
    blush: 0.35,
  },
  wistful: {
    sprout: { lean: 22, bend: 30, leafCurl: -30, leafLength: 0.95, leafWidth: 0.9 },
    tilt: 3,
    eyes: {},
    brows: [6, 0.2],
    mouth: 'sigh',
    look: [0.8, -0.9],
    blush: 0.35,
    extra: 'drift',
  },
  tired: {
    sprout: { lean: -16, bend: -60, hook: -60, leafTurn: -30, leafCurl: -10, stem: 66 },
    squash: 0.1,
    tilt: 5,
    eyes: 'closed',
    mouth: 'yawn',
    look: [0.1, 0.1],
    blush: 0.3,
  },
  neutral: {
    sprout: { lean: 4, bend: 18, leafTurn: 40, leafCurl: 46 },
    eyes: {},
    mouth: 'neutral',
    blush: 0.4,
  },
  softSmile: {
    sprout: { lean: 0, bend: 10, leafTurn: 48, leafCurl: -60, second: 0.45 },
    tilt: 4,
    eyes: {},
    mouth: 'smile',
    blush: 0.7,
  },
  sunnyHappy: {
    sprout: {
      lean: 0,
      bend: 2,
      leafTurn: 88,
      leafCurl: -56,
      second: 1,
      leafLength: 0.9,
      leafWidth: 0.9,
      top: 'sun',
    },
    squash: 0.02,
    eyes: 'arc',
    mouth: 'grin',
    look: [0, -0.2],
    glow: 'warm',
    blush: 0.85,
  },
  shyHappy: {
    sprout: {
      lean: -48,
      bend: 246,
      hook: 81,
      leafCurl: 170,
      leafLength: 0.55,
      leafWidth: 0.4,
      stem: 120,
    },
    squash: 0.04,
    tilt: 6,
    eyes: {},
    brows: [6, 0.3],
    mouth: 'smile',
    look: [-0.7, 0],
    arms: { hands: 'both', at: { out: 9, up: 22 }, front: true },
    blush: 1,
  },
  excited: {
    sprout: { ...upright, leafLength: 0.88 },
    squash: -0.03,
    lift: 10,
    eyes: { size: 1.3 },
    mouth: 'open',
    look: [0, -0.3],
    arms: armsUp,
    glow: 'warm',
    blush: 0.7,
    extra: 'ping',
  },
  confettiHappy: {
    sprout: {
      lean: -6,
      bend: 30,
      hook: -20,
      leafTurn: 60,
      leafCurl: -50,
      second: 1,
      leafLength: 0.9,
      leafWidth: 0.9,
    },
    squash: -0.04,
    tilt: -8,
    lift: 14,
    eyes: 'squeeze',
    mouth: 'open',
    look: [0, -0.2],
    arms: armsUp,
    glow: 'warm',
    blush: 0.9,
    extra: 'confetti',
  },
  fireworks: {
    sprout: {
      lean: 0,
      bend: 4,
      leafTurn: 84,
      leafCurl: -60,
      second: 1,
      leafLength: 0.95,
      leafWidth: 0.95,
      top: 'blossom',
    },
    squash: -0.04,
    lift: 6,
    eyes: 'arc',
    mouth: 'open',
    look: [0, -0.2],
    arms: { hands: 'both', at: { out: 114, up: 66, bend: -30 } },
    glow: 'warm',
    blush: 0.9,
    extra: 'fireworks',
  },
} satisfies Record<string, Mood>;

/** Five qualities of a finished session, head only: the better it went, the more has grown. */
export const badges = {
  through: {
    plate: '#F0F0E9',
    sprout: {
      lean: -14,
      bend: -20,
      leafTurn: -40,
      leafCurl: -60,
      leafLength: 0.7,
      leafWidth: 0.75,
    },
    tilt: 4,
    eyes: 'closed',
    mouth: 'smile',
    blush: 0.5,
    extra: 'sweat',
  },
  steady: {
    plate: '#EFF4D9',
    sprout: { lean: 3, bend: 12, leafTurn: 46, leafCurl: -40, leafLength: 0.95 },
    eyes: {},
    mouth: 'smile',
    blush: 0.55,
  },
  good: {
    plate: '#E2ECB4',
    sprout: {
      lean: 0,
      bend: 6,
      leafTurn: 56,
      leafCurl: -50,
      second: 1,
      leafLength: 0.95,
      leafWidth: 0.95,
    },
    eyes: { size: 1.05 },
    mouth: 'grin',
    blush: 0.65,
  },
  great: {
    plate: '#FCE6C2',
    sprout: {
      lean: 0,
      bend: 4,
      leafTurn: 60,
      leafCurl: -50,
      second: 1,
      leafLength: 0.95,
      leafWidth: 0.95,
      top: 'bud',
    },
    eyes: 'arc',
    mouth: 'grin',
    blush: 0.8,
    glow: 'warm',
  },
  brilliant: {
    plate: '#F8CD8C',
    sprout: {
      lean: 0,
      bend: 4,
      leafTurn: 76,
      leafCurl: -60,
      second: 1,
      leafLength: 0.95,
      leafWidth: 0.95,
      top: 'blossom',
    },
    eyes: { size: 1.25 },
    mouth: 'open',
    blush: 0.85,
    glow: 'warm',
  },
} satisfies Record<string, Mood>;

/** What he does. A gesture overrides what it needs of the mood. */
export type Gesture = Partial<Mood> & {
  prop?: Prop;
  /** He makes room for what stands beside him. */
  aside?: number;
};

export const gestures = {
  wave: { arms: { hands: 'right', at: { out: 114, up: 100, bend: -40 } } },
  read: {
    arms: { hands: 'both', at: { out: 60, up: 14 }, front: true },
    sprout: { lean: 14, bend: 60, hook: 20, leafTurn: -10, leafCurl: 20 },
    look: [0.15, -0.5],
    tilt: 0,
    aside: -46,
    prop: 'book',
  },
  peek: {
    arms: { hands: 'both', at: { out: 91, up: 36 }, front: true },
    sprout: { lean: -4, bend: 8, leafTurn: 74, leafCurl: 20, leafLength: 0.95, leafWidth: 0.95 },
    look: [0.5, 0],
    tilt: 3,
    lift: -3,
    mouth: 'none',
    prop: 'edge',
  },
  sleep: {
    sprout: { lean: -16, bend: -60, hook: -60, leafTurn: -24, leafCurl: -10, stem: 66 },
    squash: 0.12,
    tilt: 4,
    eyes: 'closed',
    mouth: 'neutral',
    look: [0, -1.6],
    prop: 'blanket',
  },
  hold: {
    arms: { hands: 'right', at: { out: 108, up: 74, bend: -40 } },
    sprout: { lean: -4, leafWidth: 0.9 },
    tilt: -3,
    eyes: 'arc',
    aside: -30,
    prop: 'flag',
  },
} satisfies Record<string, Gesture>;
