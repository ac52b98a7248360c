import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { UI_COLORS, UI_TINTS } from './tokens';

/** Where the light of a ground is going; its surfaces go along, softly. */
export type Dusk = 'day' | 'dawn' | 'lamp';

/** The colours of words and lines; they follow the ground on which they stand. */
export interface Ink {
  ground: 'table' | 'sheet' | 'lamp';
  text: string;
  secondText: string;
  /** Words about deleting and loss; the colour for areas would be too pale. */
  danger: string;
  line: string;
  /** Behind quiet things such as plain chips. */
  quiet: string;
  /** Only in a room whose light changes while somebody looks. */
  dusk?: Dusk;
}

const table: Ink = {
  ground: 'table',
  text: UI_COLORS.textPrimary,
  secondText: UI_COLORS.textSecondary,
  danger: '#C43C3C',
  line: UI_COLORS.line,
  quiet: UI_COLORS.surfaceMuted,
};

const inks: Record<Ink['ground'], Ink> = {
  table,
  sheet: { ...table, ground: 'sheet', quiet: 'rgba(10, 0, 0, 0.055)' },
  lamp: {
    ground: 'lamp',
    text: UI_COLORS.page,
    secondText: 'rgba(253, 254, 249, 0.78)',
    danger: '#F39A9A',
    line: 'rgba(253, 254, 249, 0.2)',
    quiet: UI_TINTS.lampQuiet,
  },
};

const InkContext = createContext(table);

export const useInk = () => useContext(InkContext);

interface GroundProps {
  is: Ink['ground'];
  dusk?: Dusk;
  children: ReactNode;
}

/**
 * Everything inside takes the colours of its ground: the table by day, a sheet of paper wherever it
 * lies, or the dark room under the lamp.
 */
export function Ground({ is, dusk, children }: GroundProps) {
  const ink = useMemo(() => (dusk ? { ...inks[is], dusk } : inks[is]), [is, dusk]);
  return <InkContext value={ink}>{children}</InkContext>;
}
