const DESIGN_WIDTH = 393;

/** Everything on the tab grows with the window. */
export function tabSizes(width: number) {
  const s = width > 0 ? width / DESIGN_WIDTH : 1;
  const scaled = (points: number) => Math.round(points * s);
  return { ...fixed(scaled), width: width > 0 ? width : DESIGN_WIDTH, card: topCard(scaled) };
}

export type TabSizes = ReturnType<typeof tabSizes>;

type Scale = (points: number) => number;

const fixed = (R: Scale) => ({
  side: R(15),
  header: R(46),
  headerButton: Math.max(44, R(44)),
  headerGap: Math.max(8, R(8)),
  background: R(196),
  /** Where the content begins, from the top of the screen. */
  content: R(90),
  bottom: R(24),
  follow: { top: R(10), width: R(217), height: R(31), gap: R(11), icon: R(61), iconHeight: R(27) },
  entries: { top: R(38), gap: R(8), height: R(96), radius: R(20), icon: R(54), iconTop: R(8) },
  entryLabel: R(69),
  cards: { top: R(38), next: R(16), radius: R(20), inset: R(15) },
  /** A day of the year's map. */
  day: Math.max(9, R(10)),
  portrait: { size: R(56), radius: R(11), gap: R(8) },
});

/** Distances from the card's top edge. The friends stand on the yellow block and reach above it. */
function topCard(R: Scale) {
  const height = R(143);
  const friends = { width: R(147), height: R(71) };
  const endorphin = { top: R(9) + R(10) - 2, height: R(38) };
  const middle = R(9) + R(10) + (R(38) + friends.height - R(20)) / 2 - R(15);
  const yellow = Math.min(height - 1, Math.max(0, Math.round(middle)));
  const green = Math.round(yellow - friends.height / 3 - R(10));
  const greenHeight = Math.max(0, Math.round(yellow + (height - yellow) / 2) - green) * 2.25;
  const line = Math.round(yellow + (height - yellow) / 2 - R(10));
  return {
    top: R(50),
    height,
    friends: { ...friends, top: yellow - friends.height },
    yellow: { top: yellow },
    green: {
      top: green,
      right: Math.round(friends.width / 2) + R(5) - R(20),
      height: Math.min(greenHeight, Math.max(0, height - green - R(20))),
    },
    endorphin: { ...endorphin, left: R(15), right: R(159), icon: R(23), gap: R(5) },
    nickname: { top: line - R(29) + R(3), left: R(15) },
    invite: { top: line + R(25), left: R(15) },
  };
}

/** So many cards side by side, and the icon in each. */
export function entrySizes({ width, side, entries }: TabSizes, count: number) {
  const card = Math.max(0, Math.floor((width - 2 * side - entries.gap * (count - 1)) / count));
  const icon = Math.max(0, Math.min(entries.icon, card - entries.radius));
  return { card, icon };
}
