import type { GestureResponderEvent } from 'react-native';
import type { Direction } from './visit';

interface Move {
  dx: number;
  dy: number;
  ms: number;
}

const isSideways = ({ dx, dy }: Move) => Math.abs(dx) > 1.2 * Math.abs(dy);

/** To the left leads on, to the right back; anything else is no swipe. */
export function swipeOf(move: Move): Direction | null {
  if (Math.abs(move.dx) <= 40 || move.ms >= 600 || !isSideways(move)) return null;
  return move.dx > 0 ? -1 : 1;
}

const BEGINS_AT = 10;

/** What is under the finger can still be tapped; once it moves sideways, it is a swipe. */
export function swipes(onSwipe: (direction: Direction) => void) {
  let from = { x: 0, y: 0, at: 0 };
  const moveTo = ({ nativeEvent }: GestureResponderEvent): Move => ({
    dx: nativeEvent.pageX - from.x,
    dy: nativeEvent.pageY - from.y,
    ms: Date.now() - from.at,
  });
  return {
    onStartShouldSetResponderCapture({ nativeEvent }: GestureResponderEvent) {
      from = { x: nativeEvent.pageX, y: nativeEvent.pageY, at: Date.now() };
      return false;
    },
    onMoveShouldSetResponderCapture(event: GestureResponderEvent) {
      const move = moveTo(event);
      return Math.abs(move.dx) > BEGINS_AT && isSideways(move);
    },
    onResponderTerminationRequest: () => false,
    onResponderRelease(event: GestureResponderEvent) {
      const direction = swipeOf(moveTo(event));
      if (direction) onSwipe(direction);
    },
  };
}
