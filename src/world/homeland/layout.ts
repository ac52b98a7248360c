interface Stage {
  width: number;
  height: number;
  /** What the system's bars take. */
  top: number;
  bottom: number;
}

export const TOOL = { width: 50, height: 61 };
export const TOOL_GAP = 3;
const TOOLS = 4 * TOOL.height + 3 * TOOL_GAP;

/** Where everything stands. In a short window the tools move up, so that they stay off the land. */
export function homelandLayout({ width, height, top, bottom }: Stage) {
  const band = top + 56;
  const room = Math.max(1, height - band);
  const land = Math.round((width * 181) / 360);
  const action = { bottom: Math.max(bottom + 18, 28), height: 56 };
  const streak = band + 44 + 96;
  const aboveLand = height - land + 16 - TOOLS;
  // A narrow window has less room at the sides, where the verses would float.
  const verses = width - TOOL.width - 8;
  const spread = Math.max(0.3, Math.min(1, (width - 330) / 60));
  const caption = Math.min(0.86 * width, 520) * 0.7;
  return {
    back: top + 14,
    metric: band + 44,
    streak,
    tools: Math.max(streak + 34, Math.min(band + 240, aboveLand)),
    land,
    middle: {
      top: band + 220 - Math.round(0.1 * room),
      height: Math.max(160, room - 220 - land - 10),
    },
    /** Verses keep clear of the tools. */
    poem: { width: verses, spread, card: Math.max(1, Math.min(520, verses - 56 * spread)) },
    caption: { width: caption, height: caption * 0.4865 },
    action,
  };
}

export type HomelandLayout = ReturnType<typeof homelandLayout>;
