import type { GestureResponderEvent } from 'react-native';

const TAKEN_AT = 8;
const COUNTS_FROM = 10;
const AFTERMATH_MS = 90;

interface Shift {
  dx: number;
  dy: number;
}

const isBeyond = ({ dx, dy }: Shift, limit: number) => Math.abs(dx) > limit || Math.abs(dy) > limit;

/** A tap on the button stays a tap until the finger moves. */
export function createDrag() {
  let from = { x: 0, y: 0 };
  let shift: Shift = { dx: 0, dy: 0 };
  let dragged = false;
  let endedAt = 0;
  const shiftTo = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): Shift => ({
    dx: pageX - from.x,
    dy: pageY - from.y,
  });
  return {
    /** The finger that let go of the button has not tapped it. */
    hasJustEnded: () => Date.now() - endedAt < AFTERMATH_MS,
    responder(onMove: (shift: Shift) => void, onEnd: (shift: Shift) => void) {
      const end = () => {
        if (dragged) endedAt = Date.now();
        onEnd(shift);
      };
      return {
        onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
          from = { x: nativeEvent.pageX, y: nativeEvent.pageY };
          shift = { dx: 0, dy: 0 };
          dragged = false;
          return false;
        },
        onMoveShouldSetResponderCapture: (event: GestureResponderEvent) =>
          isBeyond(shiftTo(event), TAKEN_AT),
        onResponderMove(event: GestureResponderEvent) {
          shift = shiftTo(event);
          dragged ||= isBeyond(shift, COUNTS_FROM);
          onMove(shift);
        },
        onResponderRelease: end,
        // The system took the finger away, and tells no place; the button stays where it was last.
        onResponderTerminate: end,
      };
    },
  };
}
