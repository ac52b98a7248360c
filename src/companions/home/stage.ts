interface Room {
  width: number;
  /** Without the tabs' bar. */
  height: number;
  /** What the system's bar takes at the top. */
  top: number;
  /** A small phone's things stand closer together, and fewer words are shown. */
  compact: boolean;
}

export const GARDEN = 44;
export const PORTRAIT = 52;
/** The green button on its hill. */
export const HILL = 94;

/** So many lines of his words are seen on a large window; a tap leads to the rest. */
export const WORD_LINES = 4;

const FEET = 40; // he stands a little before the table's edge
const FRAME = 9;

/** Where everything stands: the companion is as big as the words and the button below him allow. */
export function homeStage({ width, height, top, compact }: Room) {
  const gap = compact ? 6 : 12;
  const words = compact ? 72 : 68 + 20 * WORD_LINES;
  const belowHorizon = FEET + (compact ? 8 : 26);
  const above = top + 4 + GARDEN + gap + PORTRAIT + gap;

  const room = height - HILL - above - belowHorizon - words;
  const radius = Math.max(60, Math.min((width - 32) * 0.405, (room - FRAME) / 1.85));
  // The window's foot is hidden by the table.
  const window = 1.85 * radius + FRAME;
  const free = Math.max(0, room - window) * 0.4;
  const horizon = Math.round(above + free + window);

  return {
    start: top + 4 + free,
    gap,
    horizon,
    window: { x: width / 2, y: horizon - radius * 0.85, radius },
    companion: { size: radius * 2.04, at: { x: width / 2, y: horizon + FEET } },
    /** From the portraits down to the words. */
    space: window + gap + belowHorizon,
    side: width - 32,
    player: horizon + FEET + 8 - (width - 32),
  };
}
