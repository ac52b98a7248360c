/*
 * Wraps content in a view that springs into place, either as a card or as a sheet from below. Both
 * exported components only choose a spring, a distance and a scale, and `Entrance` does the rest.
 * The children stay mounted while it is inactive; they are just transparent, hidden from screen
 * readers and closed to touches.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { linear, useReducedMotion } from 'react-native-reanimated';
import { CARD_SPRING, SHEET_SPRING, springCurve } from './spring';

interface EntranceProps {
  /** Each change to true plays the entrance anew; until then nothing is to be seen. */
  active?: boolean;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Its content pops up like a card. */
export const SpringCardEntrance = ({ active = true, ...props }: EntranceProps) => (
  <Entrance {...props} active={active} spring={cardSpring} below={18} scale={0.86} />
);

/** Its content slides up from below, over the full width. */
export const BottomSheetEntrance = ({
  active = true,
  distance = 72,
  style,
  ...props
}: EntranceProps & { distance?: number }) => (
  <Entrance
    {...props}
    active={active}
    spring={sheetSpring}
    below={distance}
    scale={1}
    style={[{ width: '100%' }, style]}
  />
);

function Entrance({
  active,
  spring,
  below,
  scale,
  style,
  children,
}: EntranceProps & { spring: typeof cardSpring; below: number; scale: number }) {
  // With reduced motion the content fades in over 200 ms and doesn't move.
  const reduced = useReducedMotion();
  // The shift comes before the scale, so a card starts a full 18 below its place and not 18 times
  // 0.86.
  const from = reduced
    ? { opacity: 0 }
    : { opacity: 0, transform: [{ translateY: below }, { scale }] };
  const to = reduced
    ? { opacity: 1 }
    : { opacity: 1, transform: [{ translateY: 0 }, { scale: 1 }] };
  // An inactive view has no `animationName`, so setting it again starts the animation from the
  // beginning. These styles follow the caller's and win over its opacity and pointer events;
  // 'box-none' lets touches through beside the children.
  return (
    <Animated.View
      aria-hidden={!active}
      style={[
        style,
        { pointerEvents: active ? 'box-none' : 'none' },
        active ? { ...(reduced ? fade : spring), animationName: { from, to } } : { opacity: 0 },
      ]}
    >
      {children}
    </Animated.View>
  );
}

function springy(spring: Parameters<typeof springCurve>[0]) {
  const { points, milliseconds } = springCurve(spring);
  return { animationDuration: milliseconds, animationTimingFunction: linear(...points) };
}

/**
 * Each curve is worked out once, when the module loads, and shared by the entrances that use it.
 */
const cardSpring = springy(CARD_SPRING);
const sheetSpring = springy(SHEET_SPRING);
const fade = { animationDuration: 200 };
