/*
 * Plays one scene over the screen: Zorbel comes in from the left, the guest leaps out of its
 * picture on to a hill, they nod, and both leave to the left. The constants in milliseconds drive
 * everything, since at turns them into keyframe percentages of the whole. Paths move the outer
 * views while steps moves the inner ones, so both must keep to the same moments. A timer, not the
 * animation, reports the end through onOver. With reduced motion the two just stand there while
 * the message can be read.
 */
import { useEffect, useEffectEvent } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Animated, { type CSSAnimationKeyframes, useReducedMotion } from 'react-native-reanimated';
import { useOwnText } from '@/core/texts/use-texts';
import { FadeIn, Hill, Text, useInsets, useLight, useWindowSize, Zorbel } from '@/ui';
import type { Figure } from '../house-figure';

interface WalkHomeProps {
  name: string;
  figure: Figure;
  /** The middle of the picture that it leaps out of, in this screen. */
  from: { x: number; y: number };
  /**
   * Called when the timer runs out, and not at all if the scene is unmounted earlier.
   */
  onOver: () => void;
}

const LEAP_MS = 460;
const GREETING_MS = 440;
const STRIDE_MS = 230;
const STRIDES = 6;
/**
 * 460 + 440 + 6 * 230 = 2280.
 */
const WHOLE_MS = LEAP_MS + GREETING_MS + STRIDES * STRIDE_MS;
const READING_MS = 2600;

const HILL = 150;
const SIZE = 96;

/** Zorbel comes to fetch the guest, they nod to each other, and walk home together. */
export function WalkHome({ name, figure, from, onOver }: WalkHomeProps) {
  const ownText = useOwnText();
  const light = useLight();
  const reduced = useReducedMotion();
  const { width, height } = useWindowSize();
  const { bottom } = useInsets();
  // The parent passes a new function at each render; as an effect event it is called in its latest
  // form without restarting the timer.
  const over = useEffectEvent(onOver);
  useEffect(() => {
    // The 400 leaves a short rest after the last frame: 2680 in all.
    const timer = setTimeout(() => over(), reduced ? READING_MS : WHOLE_MS + 400);
    return () => clearTimeout(timer);
  }, [reduced]);

  // The hill grows by the bottom inset, so the part above it stays 150 high.
  const hill = HILL + bottom;
  const ground = hill - 34;
  // In a width of 390 the middle is 195: the host stands from 99 to 195 and the guest begins at
  // 203, a gap of 8.
  const middle = width / 2;
  const host = middle - SIZE;
  const guest = middle + 8;
  // From where it stood in the list to its place on the hill, both by its upper left corner.
  const leap = { x: from.x - SIZE / 2 - guest, y: from.y - SIZE / 2 - (height - ground - SIZE) };
  // Both go the same distance and so stay side by side. For a width of 390 it is -387, which
  // brings the guest from 203 to -184, wholly out of sight.
  const away = -(middle + 2 * SIZE);

  // Path and hops each set the whole transform, so on a single view one would override the other.
  // Hence a view within a view.
  const walker = (x: number, path: CSSAnimationKeyframes, hops: CSSAnimationKeyframes) => ({
    place: [styles.walker, { left: x, bottom: ground }, !reduced && played(path)],
    hops: [styles.feet, !reduced && played(hops)],
  });
  // The host's start shifts it by -195 from 99 to -96, just beyond the left edge.
  const hostWalk = walker(host, hostPath(-host - SIZE, away), steps(true));
  const guestWalk = walker(guest, guestPath(leap, away), steps(false));
  return (
    <View style={styles.scene}>
      <FadeIn style={[styles.hill, { height: hill }]}>
        <Hill width={width} height={hill} light={light} />
        <Text bold centred aria-live="polite" style={{ marginBottom: bottom + 20 }}>
          {ownText('{{name}}已来到你的首页', { name })}
        </Text>
      </FadeIn>
      <Animated.View style={hostWalk.place} aria-hidden>
        <Animated.View style={hostWalk.hops}>
          <Zorbel mood="sunnyHappy" size={SIZE} still />
        </Animated.View>
      </Animated.View>
      <Animated.View style={guestWalk.place} aria-hidden>
        <Animated.View style={guestWalk.hops}>
          <Image source={{ uri: figure.glad }} style={styles.figure} />
        </Animated.View>
      </Animated.View>
    </View>
  );
}

/**
 * Filling both ways holds the last frame, or the two would jump back to the hill before the timer
 * ends the scene.
 */
const played = (animationName: CSSAnimationKeyframes) =>
  ({
    animationName,
    animationDuration: WHOLE_MS,
    animationTimingFunction: 'linear',
    animationFillMode: 'both',
  }) as const;

/**
 * 460 of 2280 becomes '20.18%'. Equal moments give equal keys, so a later frame replaces an
 * earlier one.
 */
const at = (milliseconds: number) => `${((milliseconds / WHOLE_MS) * 100).toFixed(2)}%`;
/**
 * Moving comes before scaling, so the distances are not scaled along.
 */
const moved = (translateX: number, translateY = 0, scale = 1) => ({
  transform: [{ translateX }, { translateY }, { scale }],
});

/**
 * The same place at two moments makes the host stand still for the greeting.
 */
const hostPath = (start: number, end: number): CSSAnimationKeyframes => ({
  '0%': moved(start),
  [at(LEAP_MS)]: moved(0),
  [at(LEAP_MS + GREETING_MS)]: moved(0),
  '100%': moved(end),
});

/** An arc: up first, then down on to the path. */
const guestPath = ({ x, y }: { x: number; y: number }, end: number): CSSAnimationKeyframes => ({
  '0%': moved(x, y, 1.5),
  [at(LEAP_MS * 0.3)]: moved(x * 0.66, y - 46, 1.4),
  [at(LEAP_MS * 0.65)]: moved(x * 0.3, y * 0.55 - 30, 1.2),
  [at(LEAP_MS)]: moved(0),
  [at(LEAP_MS + GREETING_MS)]: moved(0),
  '100%': moved(end),
});

const stands = { transform: [{ translateY: 0 }, { scaleY: 1 }] };
const up = { transform: [{ translateY: -12 }, { scaleY: 1.02 }] };
/**
 * The feet are the origin of the transform, so squashing lowers the head and leaves them on the
 * ground.
 */
const nods = { transform: [{ translateY: 0 }, { scaleY: 0.88 }] };

/** They never glide: each step is a small hop, and between coming and going they nod. */
function steps(comes: boolean): CSSAnimationKeyframes {
  const frames: Record<string, typeof stands> = { '0%': stands };
  // Writes only the top and the landing; the start is the landing of the hop before.
  const hop = (from: number, milliseconds: number) => {
    frames[at(from + milliseconds / 2)] = up;
    frames[at(from + milliseconds)] = stands;
  };
  // The host arrives in two hops of 230, with tops at 115 and 345. The guest is carried by its arc
  // and needs no hops.
  if (comes) [0, 1].forEach((step) => void hop((step * LEAP_MS) / 2, LEAP_MS / 2));
  else frames[at(LEAP_MS)] = stands;
  // Lowest at 636, upright again at 790, and still so at 900 when the walk begins.
  frames[at(LEAP_MS + GREETING_MS * 0.4)] = nods;
  frames[at(LEAP_MS + GREETING_MS * 0.75)] = stands;
  const start = LEAP_MS + GREETING_MS;
  frames[at(start)] = stands;
  // The sixth hop lands at 900 + 6 * 230 = 2280, exactly the end.
  for (let step = 0; step < STRIDES; step++) hop(start + step * STRIDE_MS, STRIDE_MS);
  return frames;
}

/**
 * Taps pass through the scene to the list. The margin of -11.5% and the origin at 88.5% both put
 * the feet at the same height in the picture, so they belong together.
 */
const styles = StyleSheet.create({
  scene: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none', zIndex: 2 },
  hill: { position: 'absolute', left: 0, right: 0, bottom: 0, justifyContent: 'flex-end' },
  walker: { position: 'absolute', width: SIZE, height: SIZE, marginBottom: -SIZE * 0.115 },
  feet: { transformOrigin: '50% 88.5%' },
  figure: { width: SIZE, height: SIZE },
});
