interface Stage {
  width: number;
  height: number;
  /** What the system's bars take. */
  top: number;
  bottom: number;
}

const BUTTON = { width: 50, height: 61, gap: 3 };
const TOOLS = 4 * BUTTON.height + 3 * BUTTON.gap;

/** Where everything stands; a short window moves the tools up, so that they stay off the button. */
export function homelandLayout({ width, height, top, bottom }: Stage) {
  const band = top + 56;
  const room = Math.max(1, height - band);
  const land = Math.round((width * 181) / 360);
  const action = { bottom: Math.max(bottom + 18, 28), height: 56 };
  const aboveAction = height - action.bottom - action.height;
  const caption = Math.min(0.86 * width, 520) * 0.7;
  return {
    back: top + 14,
    metric: band + 44,
    streak: band + 44 + 96,
    tools: Math.min(band + 240, aboveAction - TOOLS - 8),
    land,
    middle: {
      top: band + 220 - Math.round(0.1 * room),
      height: Math.max(160, room - 220 - land - 10),
    },
    /** Verses keep clear of the tools. */
    poem: { right: BUTTON.width + 8, card: Math.max(1, Math.min(520, width - BUTTON.width - 40)) },
    caption: { width: caption, height: caption * 0.4865 },
    action,
    button: BUTTON,
  };
}

export type HomelandLayout = ReturnType<typeof homelandLayout>;
