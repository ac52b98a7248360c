import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { cubicBezier, useReducedMotion } from 'react-native-reanimated';
import { useWindowSize } from '@/ui';
import { buildSuccessConfettiPieces, type SuccessConfettiPiece } from './confetti';

const ALL_LANDED_MS = 2900;

/** Falls once over the whole screen, and not at all for people whom movement disturbs. */
export function Confetti({ after = 0, onLanded }: { after?: number; onLanded: () => void }) {
  const { width } = useWindowSize();
  const [pieces] = useState(() => buildSuccessConfettiPieces(width));
  const [landed, setLanded] = useState(false);
  const land = useEffectEvent(() => {
    setLanded(true);
    onLanded();
  });
  useEffect(() => {
    const timer = setTimeout(() => land(), ALL_LANDED_MS + after);
    return () => clearTimeout(timer);
  }, [after]);

  if (useReducedMotion()) return null;
  return (
    <View style={styles.sky} aria-hidden testID="confetti">
      {!landed &&
        pieces.map((piece) => (
          <Animated.View key={piece.key} style={[styles.piece, flightOf(piece, after)]} />
        ))}
    </View>
  );
}

/** How far on its way a piece is (0 to 1), how big it is there, and how much of it is seen. */
const stops = [
  { way: 0, scale: 0.84, opacity: 0 },
  { way: 0.12, scale: 0.947, opacity: 1 },
  { way: 0.18, scale: 1, opacity: 1 },
  { way: 0.72, scale: 0.947, opacity: 1 },
  { way: 1, scale: 0.92, opacity: 0 },
];

/** Pieces slow down as they fall: after the time t they have gone 1 - (1 - t)². */
const timeAt = (way: number) => 1 - Math.sqrt(1 - way);

/** The stretch of that curve between two stops, as a curve of its own. */
const slowingFrom = stops.map(({ way }, i) => {
  const end = stops[i + 1]?.way ?? 1;
  const first = timeAt(way);
  const speed = (2 * (1 - first) * (timeAt(end) - first)) / (end - way || 1);
  return cubicBezier(1 / 3, speed / 3, 2 / 3, (speed + 1) / 3);
});

function flightOf(piece: SuccessConfettiPiece, after: number) {
  const { startX, startY, endX, endY, rotate, delay, duration, color } = piece;
  const frames = stops.map(({ way, scale, opacity }, i) => [
    `${100 * timeAt(way)}%`,
    {
      opacity,
      transform: [
        { translateX: startX + way * (endX - startX) },
        { translateY: startY + way * (endY - startY) },
        { rotate: `${way * rotate}deg` },
        { scale },
      ],
      animationTimingFunction: slowingFrom[i],
    },
  ]);
  return {
    width: piece.width,
    height: piece.height,
    borderRadius: piece.borderRadius,
    backgroundColor: color,
    animationName: Object.fromEntries(frames),
    animationDelay: delay + after,
    animationDuration: duration,
    animationFillMode: 'both',
  } as const;
}

const styles = StyleSheet.create({
  sky: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  piece: { position: 'absolute', top: 0, left: 0 },
});
