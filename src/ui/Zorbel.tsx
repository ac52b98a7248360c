import { useEffect, useState } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated, { css, useReducedMotion } from 'react-native-reanimated';
import { type ZorbelMood, zorbelStills } from '@/assets/zorbel';
import { over } from './over';
import { useScreenInFront } from './screen-in-front';

export type { ZorbelMood };

interface Props {
  mood?: ZorbelMood;
  /** The side of his square, in which he fills about two thirds. */
  size?: number;
  /** What he stands on: his feet are put there, in the middle of the picture. */
  at?: { x: number; y: number };
  /** He neither breathes nor blinks. */
  still?: boolean;
  /** Tells screen readers of him where he is more than company. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

const FEET = 0.885;
const TABLE_EDGE = 0.8; // where he holds on to it, peeking
const EYES = { top: 0.55, height: 0.3 };

/** The companion himself. A picture that breathes by a transform and blinks by an opacity. */
export function Zorbel({ mood = 'softSmile', size = 240, at, still, label, style }: Props) {
  const reducedMotion = useReducedMotion();
  const inFront = useScreenInFront(); // behind another screen he rests
  const alive = useSpells(!still && !reducedMotion && inFront, mood);
  const { blink } = zorbelStills[mood];
  // A new mood may have to be loaded first; until then the old one stays.
  const [seen, setSeen] = useState(mood);
  const ground = mood === 'peeking' ? TABLE_EDGE : FEET;
  const square = { width: size, height: size };

  return (
    <View
      accessible={!!label}
      aria-hidden={!label}
      aria-label={label}
      role={label ? 'img' : undefined}
      style={[
        square,
        at && { position: 'absolute', left: at.x - size / 2, top: at.y - size * ground },
        styles.untouched,
        style,
      ]}
    >
      <Animated.View
        style={[square, { transformOrigin: `50% ${ground * 100}%` }, alive && life.breathes]}
      >
        {(seen === mood ? [mood] : [seen, mood]).map((shown) => (
          <Image
            key={shown}
            source={zorbelStills[shown].still}
            onLoad={() => setSeen(shown)}
            style={[styles.picture, square]}
          />
        ))}
        {alive && blink && seen === mood && (
          <Animated.View
            style={[
              styles.closedEyes,
              { top: size * EYES.top, width: size, height: size * EYES.height },
              life.blinks,
            ]}
          >
            <Image source={blink} style={{ width: size, height: size * EYES.height }} />
          </Animated.View>
        )}
      </Animated.View>
    </View>
  );
}

const MOVING_MS = 12_000; // three breaths
const RESTING_MS = 18_000;

/** Each frame of a movement costs the phone some work, so he breathes for a while and then rests. */
export function useSpells(awake: boolean, mood: string) {
  const [resting, setResting] = useState(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another mood brings him to life again
  useEffect(() => {
    if (!awake) return;
    let timer: ReturnType<typeof setTimeout>;
    const go = (rests: boolean) => {
      setResting(rests);
      timer = setTimeout(() => go(!rests), rests ? RESTING_MS : MOVING_MS);
    };
    go(false);
    return () => clearTimeout(timer);
  }, [awake, mood]);
  return awake && !resting;
}

const styles = StyleSheet.create({
  untouched: { pointerEvents: 'none' },
  picture: { position: 'absolute' },
  closedEyes: { position: 'absolute', opacity: 0 },
});

const open = { opacity: 0 };
const closed = { opacity: 1 };

export const life = css.create({
  breathes: {
    animationName: over(15, {
      0: { transform: [{ scaleX: 1 }, { scaleY: 1 }] },
      50: { transform: [{ scaleX: 1.01 }, { scaleY: 0.98 }] },
    }),
    animationDuration: '60s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  },
  // Once, then twice in a row, as people do.
  blinks: {
    animationName: over(7, {
      ...{ 0: open, 30: open, 30.2: closed, 31.3: closed, 31.5: open },
      ...{ 74: open, 74.2: closed, 75.3: closed, 75.5: open },
      ...{ 78: open, 78.2: closed, 79.3: closed, 79.5: open },
    }),
    animationDuration: '63s',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  },
});
