/*
 * Draws the dandelion: a still ground with the stem, and above it threads, heart and seeds placed
 * around one point. useSphere supplies the projected stars and the pan handlers, and each change
 * of its state draws threads and seeds again. Ground and Heart are memoized and stay out of that.
 * Taps go from StarView to onChoose, while drags are taken by the outer view.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { Hill, UI_COLORS, Zorbel } from '@/ui';
import { StarView, Thread } from './StarView';
import { type Star, stars } from './stars';
import { useSphere } from './use-sphere';

interface SkyProps {
  width: number;
  height: number;
  chosen: Star;
  onChoose: (star: Star) => void;
}

/**
 * Sky and Ground both count from this point, so the stem starts at the heart; change it for both
 * or they come apart.
 */
const ABOVE_THE_MIDDLE = 72;
const LABEL = 110; // points; further right it stands on the left of its seed, or it would be cut

/** Threads and seeds turn; stem and hill stand still, and he looks up. */
export function Sky({ width, height, chosen, onChoose }: SkyProps) {
  // seen is in the order of stars, which is why an index is enough to pair them below.
  const { seen, gliding, panHandlers } = useSphere();
  // The view placed here has no size: it is the origin from which threads and seeds are moved by
  // their x and y. Its children are painted in order, so the heart covers the threads' ends and
  // the seeds lie above both.
  const heart = { left: width / 2, top: height / 2 - ABOVE_THE_MIDDLE };
  // For a sky 362 wide, labels change sides at x > 71; from 460 on the limit stays at 120.
  const farRight = Math.min(120, width / 2 - LABEL);
  return (
    <View {...panHandlers} style={[styles.sky, { width, height }]}>
      <Ground width={width} height={height} />
      <View style={[styles.heart, heart]}>
        {stars.map(({ id }, i) => (
          <Thread key={id} seen={seen[i]!} gliding={gliding} />
        ))}
        <Heart />
        {stars.map((star, i) => (
          <StarView
            key={star.id}
            star={star}
            seen={seen[i]!}
            gliding={gliding}
            labelOnLeft={seen[i]!.x > farRight}
            chosen={star.id === chosen.id}
            onChoose={onChoose}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * Its props are two numbers, so it is drawn again only when the size of the sky changes, not with
 * each turn.
 */
const Ground = memo(function Ground({ width, height }: { width: number; height: number }) {
  const [x, y] = [width / 2, height / 2 - ABOVE_THE_MIDDLE];
  return (
    <>
      <Svg aria-hidden width={width} height={height} style={StyleSheet.absoluteFill}>
        <Path
          d={`M${x} ${y}C${x - 6} ${y + 120} ${x + 16} ${height - 130} ${x + 4} ${height - 40}`}
          stroke={UI_COLORS.leaf}
          strokeWidth={6}
          fill="none"
        />
        <Path
          d={`M${x + 7} ${height - 90}q12 -26 42 -20q-10 28 -42 20z`}
          fill={UI_COLORS.leafLight}
        />
      </Svg>
      <Hill width={width} height={64} />
      <Zorbel size={92} at={{ x: 76, y: height - 42 }} />
    </>
  );
});

/**
 * Without props or state it needs drawing once. Its 30 points are shifted by -15 both ways to
 * centre it on the origin.
 */
const Heart = memo(function Heart() {
  return (
    <Svg aria-hidden width={30} height={30} style={styles.middle}>
      <Circle cx={15} cy={15} r={15} fill={UI_COLORS.leaf} />
      <Circle cx={15} cy={15} r={10} fill={UI_COLORS.leafLight} />
    </Svg>
  );
});

const styles = StyleSheet.create({
  sky: {
    overflow: 'hidden',
    borderRadius: 24,
    backgroundColor: '#C9DEDA',
    // A browser would scroll the page below the finger, or mark the labels.
    ...({ touchAction: 'none', userSelect: 'none', cursor: 'grab' } as object),
  },
  heart: { position: 'absolute', width: 0, height: 0 },
  middle: { position: 'absolute', left: -15, top: -15 },
});
