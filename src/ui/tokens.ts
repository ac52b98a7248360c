import type { TextStyle } from 'react-native';

/** What all screens agree on; sizes are in points. */

export const UI_COLORS = {
  page: '#FDFEF9',
  surface: '#FFFFFF',
  surfaceMuted: '#F0F0E9',
  textPrimary: '#0A0000',
  textSecondary: '#575656',
  /** For arrows only; words need more contrast. */
  textTertiary: '#8F8F8A',
  line: '#F0F0E9',
  lineStrong: '#E6E8EB',
  accent: '#BAD242',
  /** Its ground, and its words: by itself it is too pale for them. */
  accentPale: '#E2ECB4',
  accentDark: '#5F7410',
  accentWarm: '#F1A64E',
  leaf: '#84AC33',
  leafLight: '#9BC03C',
  danger: '#E05252',
  overlay: 'rgba(0, 0, 0, 0.35)',
} as const;

/** Light and gifts, and what lies under the lamp. */
export const UI_TINTS = {
  gift: '#FBEBD3',
  lampPaper: '#F6EFDB',
  lampPaperRead: '#5C6657',
  lampRunning: '#4D5F39',
  /** Only seen in the dark. */
  lampQuiet: 'rgba(253, 254, 249, 0.14)',
} as const;

const bold = '700' as const;
const regular = '400' as const;

export const UI_TYPO = {
  /** The running time; its digits are equally wide, so that nothing moves but them. */
  time: { fontSize: 38, lineHeight: 44, fontWeight: bold, fontVariant: ['tabular-nums'] },
  display: { fontSize: 24, lineHeight: 32, fontWeight: bold },
  sectionTitle: { fontSize: 17, lineHeight: 23, fontWeight: bold },
  title: { fontSize: 16, lineHeight: 22, fontWeight: bold },
  button: { fontSize: 15, lineHeight: 20, fontWeight: bold },
  body: { fontSize: 14, lineHeight: 20, fontWeight: regular },
  caption: { fontSize: 12, lineHeight: 16, fontWeight: regular },
} satisfies Record<string, TextStyle>;

export const UI_RADIUS = { sm: 12, md: 16, lg: 20, xl: 24, pill: 999 } as const;

export const UI_SPACE = { xxs: 4, xs: 8, sm: 12, md: 16, lg: 20, xl: 24, xxl: 32 } as const;

const shadow = (shadowOpacity: number, shadowRadius: number, y: number, elevation: number) => ({
  shadowColor: '#000000',
  shadowOpacity,
  shadowRadius,
  shadowOffset: { width: 0, height: y },
  elevation,
});

export const UI_SHADOW = {
  sm: shadow(0.06, 8, 3, 2),
  md: shadow(0.08, 10, 4, 3),
  lg: shadow(0.12, 16, 8, 6),
} as const;

export const UI_BUTTON = { height: 56, radius: 24, horizontalPadding: 16 } as const;

const slop = 8;

export const UI_INTERACTION = {
  pressedOpacity: 0.88,
  iconHitSlop: { top: slop, bottom: slop, left: slop, right: slop },
} as const;
