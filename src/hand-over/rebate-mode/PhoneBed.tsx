/*
 * Draws a phone that lies in a bed, sits up in it or drops out of the picture, depending on the
 * mode. A hook turns the mode into a pose, putting a short pose in the air between when the phone
 * comes from the hand or returns to it. The pose picks the target transform and its timing, and
 * CSS transitions do the moving. The faces on the screen and the blanket follow the same pose,
 * with delays that keep them in step with the phone.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { cubicBezier } from 'react-native-reanimated';
import Svg, { Ellipse, Path, Rect } from 'react-native-svg';
import { curves, Text, UI_COLORS, UI_TINTS } from '@/ui';
import type { ModeState } from './rebate-mode';

/**
 * Slow at first and faster towards the end, as things drop.
 */
const fall = cubicBezier(0.5, 0, 0.85, 0.55);

/** Where the phone is, and how it comes there. */
const poses = {
  asleep: { x: -10, y: 5, turn: -92, scale: 0.92, ms: 340, curve: curves.both },
  awake: { x: 12, y: -32, turn: -7, scale: 1, ms: 420, curve: curves.soft },
  coming: { x: 4, y: -58, turn: -10, scale: 1, ms: 460, curve: curves.out },
  leaping: { x: -2, y: -96, turn: -14, scale: 1, ms: 260, curve: curves.out },
  /** In the person's hand, below the edge of the screen. */
  yours: { x: -88, y: 900, turn: 8, scale: 1.7, ms: 400, curve: fall },
};
type Pose = keyof typeof poses;

/**
 * Where the phone stays once no passage through the air is left.
 */
const restingPose = { idle: 'yours', locked: 'asleep', unlock: 'awake' } as const;

const COMING_MS = 300; // it turns before it stops, or it would hang in the air
/**
 * Also shorter than its move: after 180 of the leap's 260 ms the drop takes over.
 */
const LEAPING_MS = 180;

/** On its way to bed and out of it the phone passes through the air. */
function usePose(mode: ModeState): Pose {
  // The mode last seen and the pose in the air, if any. It starts with none, so the first drawing
  // shows the resting pose without a flight.
  const [way, setWay] = useState<{ mode: ModeState; by: Pose | null }>({ mode, by: null });
  // Setting state while rendering makes React render again before anything is shown, so the new
  // resting pose doesn't flash up ahead of the flight. Storing the new mode ends the repetition.
  if (way.mode !== mode) {
    // From idle to locked the phone is 'coming' for 300 ms, then 'asleep'. Between locked and
    // unlock it stays in bed and changes pose directly.
    const isHome = mode === 'idle' ? 'leaping' : way.mode === 'idle' ? 'coming' : null;
    setWay({ mode, by: isHome });
  }
  const { by } = way;
  useEffect(() => {
    if (!by) return;
    const land = () => setWay((now) => ({ ...now, by: null }));
    const timer = setTimeout(land, by === 'coming' ? COMING_MS : LEAPING_MS);
    // If the mode turns round in mid-flight, the old timer goes and can't cut the new flight
    // short.
    return () => clearTimeout(timer);
  }, [by]);
  return by ?? restingPose[mode];
}

const WIDTH = 190;
const HEIGHT = 96;

interface PhoneBedProps {
  mode: ModeState;
  /** Where its left upper corner stands, and how large it is drawn. */
  at: { x: number; y: number; scale: number };
  /** What an unlock has left. */
  time?: string;
}

/** The phone sleeps under a blanket of its own, wakes up to be used, and hops back into the hand. */
export function PhoneBed({ mode, at, time }: PhoneBedProps) {
  const pose = usePose(mode);
  // Duration and curve belong to the pose being entered, not to the one left.
  const { x, y, turn, scale, ms, curve } = poses[pose];
  // The blanket covers the phone in both of these poses; in the others it bunches up to about a
  // third of its width.
  const isTucked = pose === 'asleep' || pose === 'awake';
  // Only appearing waits for the delay; a face that has to go starts fading at once.
  const shown = (is: boolean, delay = 0) => ({
    opacity: is ? 1 : 0,
    transitionProperty: 'opacity' as const,
    transitionDuration: 120,
    transitionDelay: is ? delay : 0,
  });
  return (
    <View
      aria-hidden
      style={[styles.bed, { left: at.x, top: at.y, transform: [{ scale: at.scale }] }]}
    >
      <Frame />
      <Animated.View
        style={[
          styles.phone,
          {
            transform: [{ translateX: x }, { translateY: y }, { rotate: `${turn}deg` }, { scale }],
            transitionProperty: 'transform',
            transitionDuration: ms,
            transitionTimingFunction: curve,
          },
        ]}
      >
        <View style={[styles.screen, { backgroundColor: '#40524C' }]} />
        <Animated.View style={[styles.screen, styles.lit, shown(pose === 'awake', SITS_UP_MS)]}>
          <Face path="M12 4v5M28 4v5M16 13q4 4 8 0" colour={UI_COLORS.textPrimary} />
          <Text kind="caption" bold centred style={styles.time}>
            {time}
          </Text>
        </Animated.View>
        <Animated.View style={[styles.shut, shown(pose === 'asleep')]}>
          <Face path="M8 5q4 4 8 0M24 5q4 4 8 0M16 13h8" colour="#B9CFCF" />
        </Animated.View>
      </Animated.View>
      <Animated.View
        style={[
          styles.blanket,
          {
            transform: [
              { scaleX: isTucked ? 1 : 0.34 },
              { rotate: pose === 'leaping' ? '9deg' : '0deg' },
            ],
            transitionProperty: 'transform',
            transitionDuration: isTucked ? 340 : 140,
            transitionDelay: isTucked ? 180 : 0, // it comes when the phone lies
            transitionTimingFunction: curves.soft,
          },
        ]}
      >
        <Svg width={WIDTH} height={HEIGHT}>
          <Path
            d="M84 26Q140 12 180 30Q190 60 182 86H78Q92 60 84 26Z"
            fill={UI_COLORS.accentWarm}
          />
          <Path d="M84 29Q92 58 79 84" {...pen} strokeWidth={10} stroke="#F8CD8C" />
        </Svg>
      </Animated.View>
    </View>
  );
}

/**
 * Counted from the start of the 420 ms move into 'awake', so the lit face appears when the phone
 * is past half of that time.
 */
const SITS_UP_MS = 240; // nobody wakes with the light on

/**
 * Without fill 'none' the open strokes would be filled in black, the SVG default.
 */
const pen = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/**
 * Its 40 units of width match the phone's 50 less 5 on either side.
 */
const Face = ({ path, colour }: { path: string; colour: string }) => (
  <Svg width={40} height={20}>
    <Path d={path} {...pen} strokeWidth={2.6} stroke={colour} />
  </Svg>
);

/**
 * Drawn first, so the phone and the blanket lie above it. It has the size of the blanket's
 * drawing, so the coordinates of both agree.
 */
const Frame = () => (
  <Svg width={WIDTH} height={HEIGHT} style={StyleSheet.absoluteFill}>
    <Ellipse cx={95} cy={89} rx={92} ry={7} fill={UI_COLORS.textPrimary} opacity={0.07} />
    <Rect x={4} y={18} width={12} height={70} rx={6} fill="#AD8154" />
    <Rect x={174} y={40} width={12} height={48} rx={6} fill="#AD8154" />
    <Rect x={10} y={56} width={170} height={22} rx={9} fill="#EADCC4" />
    <Rect x={8} y={72} width={174} height={11} rx={5} fill="#C79A6B" />
    <Ellipse cx={42} cy={53} rx={27} ry={13} fill={UI_COLORS.page} />
    <Path d="M24 59q18 8 36 0" {...pen} strokeWidth={2} stroke="#EADCC4" />
  </Svg>
);

/**
 * The bed scales from its left upper corner, which keeps that corner at the given place. The
 * sleeping face is turned by 94 degrees against the phone's -92, so it ends up nearly level. The
 * blanket's origin near the right edge makes it gather at the foot of the bed.
 */
const styles = StyleSheet.create({
  bed: {
    position: 'absolute',
    width: WIDTH,
    height: HEIGHT,
    transformOrigin: '0 0',
    pointerEvents: 'none',
  },
  phone: {
    position: 'absolute',
    left: 71,
    top: -4,
    width: 50,
    height: 100,
    borderRadius: 11,
    backgroundColor: '#2B3A36',
  },
  screen: { position: 'absolute', top: 5, left: 5, right: 5, bottom: 5, borderRadius: 7 },
  lit: { backgroundColor: UI_TINTS.lampPaper, alignItems: 'center', paddingTop: 12 },
  time: { fontVariant: ['tabular-nums'], color: UI_COLORS.textPrimary },
  shut: { position: 'absolute', top: 16, left: 5, transform: [{ rotate: '94deg' }] },
  blanket: { position: 'absolute', top: 0, left: 0, transformOrigin: '184px 60px' },
});
