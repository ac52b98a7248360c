/*
 * Shows a poem over the scene, one verse at a time, in front of a field of stars. `useRecital`
 * runs the timers of `recite` and turns their calls into state; the overlay draws as many lines as
 * have been said, at places derived from the seed. When a verse ends the index moves on, and the
 * changed text starts the next recital.
 */
import { memo, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PoetryFloatingLine } from './PoetryFloatingLine';
import { PoetryTwinkleStar } from './PoetryTwinkleStar';
import { buildPoetryPositions, buildPoetryStars } from './placing';
import { recite } from './verses';

interface PoetryProps {
  /** Verses of one to six lines. */
  chunks: string[][];
  maxCardWidth: number;
  /** How far to the sides the lines float, from 0 to 1. */
  spread: number;
  /** While the sun shines and somebody can see it. */
  active: boolean;
  seed: number;
}

/** A poem that says itself, verse by verse and without end. */
export function RomanticPoetryOverlay({ chunks, maxCardWidth, spread, active, seed }: PoetryProps) {
  const { index, lines, said, leaving } = useRecital(chunks, active);
  // The same seed gives the same places on each render. A seventh line has none and falls back to
  // top 24 + 10 * 6 = 84.
  const places = buildPoetryPositions(seed)[Math.min(6, lines.length) - 1];
  return (
    <View style={styles.overlay}>
      <Stars seed={seed} twinkle={active} />
      {lines.slice(0, said).map((line, k) => (
        <PoetryFloatingLine
          key={`${index} ${k} ${line}`}
          text={line}
          place={places?.[k] ?? { x: 0, top: 24 + 10 * k, rotate: 0 }}
          maxWidth={maxCardWidth}
          spread={spread}
          leads={lines.length === 1}
          leaving={leaving}
        />
      ))}
    </View>
  );
}

const silence = { verse: '', said: 0, leaving: false };

/** Rain breaks it off; it goes on with the same verse. */
function useRecital(chunks: string[][], active: boolean) {
  const [index, setIndex] = useState(0);
  const [shown, setShown] = useState(silence);
  // The remainder keeps the index valid when the list gets shorter; an empty list gives no lines,
  // and the effect then does nothing.
  const lines = chunks[index % chunks.length] ?? [];
  // Joined to a string, so that a new array with the same words doesn't restart the recital.
  const verse = lines.join('\n');
  const count = chunks.length;

  useEffect(() => {
    if (!active || !verse) return;
    const end = recite(verse.split('\n'), {
      onLine: (said) => setShown({ verse, said, leaving: false }),
      onLeaving: () => setShown((before) => ({ ...before, leaving: true })),
      onEnd: () => {
        setShown(silence);
        setIndex((now) => (now + 1) % count);
      },
    });
    return () => {
      end();
      setShown(silence);
    };
  }, [active, verse, count]);

  // After the text changes, one render still holds the old verse's count; comparing the verses
  // keeps it off the new lines.
  return { index, lines, ...(active && shown.verse === verse ? shown : silence) };
}

/**
 * Lines coming and going don't redraw the stars, since seed and twinkle stay the same.
 */
const Stars = memo(function Stars({ seed, twinkle }: { seed: number; twinkle: boolean }) {
  return buildPoetryStars(seed).map((star) => (
    <PoetryTwinkleStar key={star.id} star={star} twinkles={twinkle} />
  ));
});

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
