/** What the screen has, and what must be seen of it at once: the time and the buttons. */
interface Room {
  height: number;
  /** What the system's bar takes at the top. */
  top: number;
  /** How much larger than drawn the letters are. */
  letters: number;
  /** How high the task's card and the hill with its buttons really are. */
  task: number;
  hill: number;
}

/** What stands how far below the table's edge, and how large he is against the wall behind him. */
const HALF = { feet: 42, cards: 69, companion: 0.78 };
const LOW = { feet: 30, cards: 44, companion: 0.75 };
/** No room for a window: the time comes first, and his words below it. */
const FLAT = { feet: 0, cards: 24, companion: 0 };

const LOWEST_HALF = 220;
/** Under a lower wall he would be a dot, and his window a porthole. */
const LOWEST = 100;
const BACK_BUTTON = 58;
/** Between the task's card and the hill. */
const AIR = 4;

export const isSmall = (height: number) => height <= 700;
export const isCompact = (height: number) => height <= 820;

/** Where things stand while the two of you sit at the table. His card gives way first, then he and his window. */
export function seatOf({ height, top, letters, task, hill }: Room) {
  const gap = isCompact(height) ? 8 : 16;
  const left = height - hill - AIR - task - gap;
  const wanted = Math.round(height * 0.345);

  const roomy = isCompact(height) ? 144 : 152;
  const twoLines = Math.round(44 + 62 * letters);
  const wished = isSmall(height) ? twoLines : left - wanted - HALF.cards;
  const messageHeight = Math.max(twoLines, Math.min(roomy, wished));
  const free = left - messageHeight;

  const at = (horizon: number, look: typeof HALF) => ({
    /** The middle of the table's edge. */
    horizon,
    /** Where he stands. */
    feet: horizon + look.feet,
    /** His size; 0 when there is no room for him. */
    companion: Math.round(horizon * look.companion),
    /** On the table lies what is read. */
    cards: horizon + look.cards,
    messageHeight,
    gap,
  });
  const half = Math.min(wanted, free - HALF.cards);
  if (!isSmall(height) && half >= LOWEST_HALF) return at(half, HALF);
  if (free - LOW.cards >= LOWEST) return at(free - LOW.cards, LOW);
  return at(top + BACK_BUTTON - FLAT.cards, FLAT);
}

/** In a low room the window would make way for words at its side; here it stays in the middle. */
export function seatWindow(width: number, horizon: number) {
  const radius = horizon * 0.41;
  return horizon >= LOWEST && horizon < LOWEST_HALF
    ? { x: width / 2, y: horizon - radius * 0.85, radius }
    : undefined;
}
