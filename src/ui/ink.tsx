import { createContext, type ReactNode, useContext } from 'react';
import { UI_COLORS } from './tokens';

/** The colours of words and lines; they follow the ground on which they stand. */
export interface Ink {
  lamp: boolean;
  text: string;
  secondText: string;
  line: string;
  /** Ground of quiet things such as plain chips. */
  quiet: string;
}

const dayInk: Ink = {
  lamp: false,
  text: UI_COLORS.textPrimary,
  secondText: UI_COLORS.textSecondary,
  line: UI_COLORS.line,
  quiet: UI_COLORS.surfaceMuted,
};

const lampInk: Ink = {
  lamp: true,
  text: UI_COLORS.page,
  secondText: 'rgba(253, 254, 249, 0.78)',
  line: 'rgba(253, 254, 249, 0.2)',
  quiet: 'rgba(253, 254, 249, 0.14)',
};

const InkContext = createContext(dayInk);

export const useInk = () => useContext(InkContext);

/** Everything inside turns to light words on a dark room: the focus screen. */
export const LampLight = ({ children }: { children: ReactNode }) => (
  <InkContext value={lampInk}>{children}</InkContext>
);

/** A light surface, also in a dark room: sheets, dialogs, paper. */
export const DayLight = ({ children }: { children: ReactNode }) => (
  <InkContext value={dayInk}>{children}</InkContext>
);
