/*
 * Draws one thread and one seed with its label, from the numbers that the projection gives. The
 * outer Animated.View only moves and fades, and is updated with each new view of the sphere. What
 * lies within is split into memoized parts that get rounded numbers or unchanging props, so most
 * updates stop there. While the sphere turns by itself, transitions carry the movement between two
 * aims; under a finger they take no time.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useT } from '@/core/texts/use-texts';
import { Pressable, Text } from '@/ui';
import type { Seen } from './projection';
import type { Star } from './stars';
import { GLIDE_MS } from './use-sphere';

const DOT = 16; // its size before it is scaled
/**
 * The width a thread is laid out with; scaleX does the rest, so a thread of 190 points gets 1.9.
 * It turns and stretches about its left end, which stays in the heart.
 */
const THREAD = 100;

/**
 * Linear, because each aim follows on the last one: with easing the sphere would slow down and
 * speed up again between them. Opacity isn't listed and so changes at once.
 */
const glides = {
  transitionProperty: 'transform',
  transitionDuration: GLIDE_MS,
  transitionTimingFunction: 'linear',
} as const;
/**
 * A duration of 0 puts the star under the finger without lagging behind.
 */
const stays = { transitionProperty: 'transform', transitionDuration: 0 } as const;

interface Drawn {
  seen: Seen;
  gliding: boolean;
}

/** From the middle to its seed: one line, turned and stretched. */
export const Thread = ({ seen: { thread, depth }, gliding }: Drawn) => (
  <Animated.View
    style={[
      styles.thread,
      gliding ? glides : stays,
      {
        opacity: 0.25 + 0.6 * depth,
        transform: [{ rotate: `${thread.angle}deg` }, { scaleX: thread.length / THREAD }],
      },
    ]}
  />
);

interface StarViewProps extends Drawn {
  star: Star;
  chosen: boolean;
  labelOnLeft: boolean;
  onChoose: (star: Star) => void;
}

/**
 * A chosen star ignores its depth: it is fully opaque with a full label, and its dot grows by
 * 1.28, so it can be read even at the back. The others get stepped values: dots of 11.3 and 11.6
 * both become 11.5, and Inside has nothing to do.
 */
export function StarView({ star, seen, gliding, chosen, labelOnLeft, onChoose }: StarViewProps) {
  return (
    <Animated.View
      style={[
        styles.star,
        gliding ? glides : stays,
        {
          opacity: chosen ? 1 : seen.opacity,
          transform: [{ translateX: seen.x }, { translateY: seen.y }],
        },
      ]}
    >
      <Inside
        star={star}
        chosen={chosen}
        size={inSteps(chosen ? seen.dot * 1.28 : seen.dot, 0.5)}
        labelSize={chosen ? 1 : inSteps((9 + 2 * seen.depth) / 11, 0.03)}
        labelOpacity={chosen ? 1 : inSteps(seen.labelOpacity, 0.1)}
        labelOnLeft={labelOnLeft}
      />
      <Touch star={star} chosen={chosen} onChoose={onChoose} />
    </Animated.View>
  );
}

/** Only moving costs nothing: what changes its size is painted anew, so it does so in steps. */
const inSteps = (value: number, step: number) => Math.round(value / step) * step;

interface InsideProps extends Pick<StarViewProps, 'star' | 'chosen' | 'labelOnLeft'> {
  size: number;
  labelSize: number;
  labelOpacity: number;
}

/**
 * The memo works because star is the same object from the list each time and the rest are plain
 * values. A prop made anew on each render, such as an inline style, would undo it.
 */
const Inside = memo(function Inside({
  star,
  chosen,
  size,
  labelSize,
  labelOpacity,
  labelOnLeft,
}: InsideProps) {
  // Dot and label are scaled rather than laid out anew: a size of 12 is the 16-point dot at 0.75.
  // Seed and Label don't get these numbers, so they aren't rendered again for a new size.
  return (
    <>
      <View style={[styles.dot, { transform: [{ scale: size / DOT }] }]}>
        <Seed star={star} chosen={chosen} />
      </View>
      <View
        style={[
          styles.label,
          labelOnLeft && styles.onLeft,
          { opacity: labelOpacity, transform: [{ scale: labelSize }] },
        ]}
      >
        <Label star={star} chosen={chosen} />
      </View>
    </>
  );
});

// What follows is drawn once, however the sphere turns.

const Seed = memo(function Seed({ star, chosen }: { star: Star; chosen: boolean }) {
  return (
    <>
      <View style={[styles.glow, { backgroundColor: star.glowColor }]} />
      <View style={[styles.seed, { backgroundColor: star.color }, chosen && styles.chosenSeed]} />
    </>
  );
});

const Label = memo(function Label({ star, chosen }: { star: Star; chosen: boolean }) {
  const t = useT();
  const title = t(star.title);
  // A title estimated at 140 points, or 25 narrow letters, is set at 0.8 of 11, which is 8.8. From
  // 160 points on the size stays at 7.7, and lines={1} cuts what is still too long.
  const fontSize = 11 * Math.min(1, Math.max(0.7, LABEL / widthOf(title)));
  return (
    <View style={chosen && styles.plate}>
      <Text
        lines={1}
        aria-hidden
        style={[styles.words, { fontSize }, chosen && styles.chosenWords]}
      >
        {title}
      </Text>
    </View>
  );
});

/**
 * Somewhat less than the label's maxWidth of 118, since the width is only estimated.
 */
const LABEL = 112;

/** Roughly: to measure 46 of them would take longer than the screen does to open. */
const widthOf = (title: string) => title.replace(/[\u3000-\ud7ff]/g, 'ww').length * 5.6;

/**
 * The visible words are hidden from screen readers, and this button carries the title instead, so
 * it is read out once. onChoose has to stay the same function between renders, as a state setter
 * does, or all the stars' buttons would be rendered with each turn.
 */
const Touch = memo(function Touch({
  star,
  chosen,
  onChoose,
}: Pick<StarViewProps, 'star' | 'chosen' | 'onChoose'>) {
  const t = useT();
  return (
    <Pressable
      label={t(star.title)}
      aria-selected={chosen}
      onPress={() => onChoose(star)}
      style={styles.touch}
    />
  );
});

/** A browser keeps it as a picture of its own, which it moves without painting. */
const layer = { willChange: 'transform, opacity' } as object;

/**
 * The dot sits at top 11 and grows from its upper left corner; seenFrom relies on this when it
 * ends the thread at x + dot / 2 and y + 11 + dot / 2. On the left, right: 122 in a box 116 wide
 * ends the label 6 points before the seed.
 */
const styles = StyleSheet.create({
  thread: {
    position: 'absolute',
    left: 0,
    top: -0.75,
    width: THREAD,
    height: 1.5,
    backgroundColor: '#FDFEF9',
    transformOrigin: '0% 50%',
    pointerEvents: 'none',
    ...layer,
  },
  star: { position: 'absolute', left: 0, top: 0, width: 116, height: 34, ...layer },
  dot: {
    position: 'absolute',
    left: 0,
    top: 11,
    width: DOT,
    height: DOT,
    transformOrigin: '0% 0%',
  },
  seed: { flex: 1, borderRadius: DOT },
  chosenSeed: { borderWidth: 2, borderColor: 'rgba(255, 255, 255, 0.95)' },
  glow: {
    position: 'absolute',
    left: -5,
    top: -4,
    width: DOT + 10,
    height: DOT + 10,
    borderRadius: DOT,
    opacity: 0.45,
  },
  label: { position: 'absolute', left: 16, top: 5, maxWidth: 118, transformOrigin: '0% 50%' },
  onLeft: { left: 'auto', right: 122, transformOrigin: '100% 50%' },
  words: { lineHeight: 15, color: '#484A44' },
  plate: {
    marginHorizontal: -6,
    paddingHorizontal: 6,
    borderRadius: 10,
    backgroundColor: 'rgba(255, 255, 250, 0.86)',
  },
  chosenWords: { color: '#666A5F', fontWeight: '700' },
  touch: { position: 'absolute', left: -6, top: 0, width: 110, height: 34 },
});
