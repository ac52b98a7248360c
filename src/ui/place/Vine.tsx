/*
 * Draws a climbing plant around a window, and separately the pot it grows from. Both take their
 * positions and size from vinePieces for the same window, so they must be given the same box to
 * fit together. Growth is a change of style only: the leaf count and the blossom flag choose
 * between open and shut styles, and the transitions from moves carry each piece across.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import { Leaf } from '../Leaf';
import { UI_COLORS } from '../tokens';
import { Piece } from './Piece';
import { petals, type WindowBox } from './shapes';
import { moves } from './times';
import { vinePieces } from './vine-shapes';

interface Props {
  /**
   * Compared by reference in memo, so a parent that builds a new box on each render makes the
   * whole vine render again.
   */
  window: WindowBox;
  /** Open leaves, 0 to 12. */
  leaves: number;
  blossoms: boolean;
  /** The first leaf waits until the lamp hangs. */
  begins: boolean;
}

/** Every piece of it is there from the start; it only opens. */
export const Vine = memo(function Vine({ window, leaves, blossoms, begins }: Props) {
  const vine = vinePieces(window);
  // Applies to all stems and leaves, not just the first. The firstLeaf timing waits 980 ms, past
  // the end of lampOn at 520 + 220 = 740; leaf starts at once.
  const opens = begins ? 'firstLeaf' : 'leaf';
  return (
    <>
      {vine.stems.map(({ line, box }, i) => (
        <Animated.View key={line} style={[moves(opens, 'opacity'), i < leaves ? seen : unseen]}>
          <Piece {...box}>
            <Path
              d={line}
              fill="none"
              stroke={UI_COLORS.leaf}
              strokeWidth={4.8 * vine.size}
              strokeLinecap="round"
              strokeLinejoin="round"
            />
          </Piece>
        </Animated.View>
      ))}
      {vine.leaves.map((leaf, i) => (
        <Animated.View
          key={leaf.turn}
          style={[
            around(leaf, 36),
            moves(opens, ['transform', 'opacity']),
            i < leaves ? (i === leaves - 1 && leaves < 12 ? young : open) : shut,
          ]}
        >
          <Svg width={72} height={72} viewBox="-36 -36 72 72">
            <Leaf transform={`rotate(${leaf.turn}) scale(${leaf.scale})`} />
          </Svg>
        </Animated.View>
      ))}
      {vine.blossoms.map((blossom, i) => (
        <Animated.View
          key={blossom.x}
          style={[
            around(blossom, 20),
            blossoms
              ? moves('blossom', ['transform', 'opacity'], i * APART)
              : moves('leave', 'opacity'),
            blossoms ? open : shut,
          ]}
        >
          <Svg width={40} height={40} viewBox="-20 -20 40 40">
            <G transform={`scale(${blossom.scale})`}>
              {petals.map((petal) => (
                <Circle key={petal.x} cx={petal.x} cy={petal.y} r={petal.radius} fill="#FFF4DC" />
              ))}
              <Circle r={5} fill="#F1A64E" />
            </G>
          </Svg>
        </Animated.View>
      ))}
    </>
  );
});

/**
 * Milliseconds added per blossom to the 520 of its timing: the third starts at 520 + 2 * 90 = 700.
 * They vanish together, without this stagger.
 */
const APART = 90; // closer, they would be over before one looks up

/** It stands on the table, at the left foot of the window, and holds the first leaf from the start. */
export const Pot = memo(function Pot({ window }: { window: WindowBox }) {
  // The view box starts at 36, 400, so the offsets of 30 and 32 put the pot's point on 66, 432 of
  // the drawing, within the rim, at any size.
  const { pot, size } = vinePieces(window);
  return (
    <Svg
      width={60 * size}
      height={68 * size}
      viewBox="36 400 60 68"
      style={{ position: 'absolute', left: pot.x - 30 * size, top: pot.y - 32 * size }}
    >
      <Ellipse cx={66} cy={462} rx={20} ry={3} fill="#0A0000" opacity={0.06} />
      <Leaf transform="translate(66 430) rotate(-38) scale(0.5)" />
      <Leaf transform="translate(66 430) rotate(-142) scale(0.4)" light={UI_COLORS.leaf} />
      <Path d="M47 434H85L81 461Q66 466 51 461Z" fill="#D98E57" />
      <Rect x={43} y={428} width={46} height={9} rx={4.5} fill="#D98E57" />
      <Path d="M47 437H85" stroke="#0A0000" strokeWidth={2.5} opacity={0.12} />
    </Svg>
  );
});

/**
 * With 5 leaves, indices 0 to 3 are open, 4 is young and the rest are shut; at 12 the newest is
 * full size too. Open spells out scale 1 so that the transform has a value at both ends of the
 * transition.
 */
const { seen, unseen, open, young, shut } = StyleSheet.create({
  seen: { opacity: 1 },
  unseen: { opacity: 0 },
  open: { opacity: 1, transform: [{ scale: 1 }] },
  young: { opacity: 1, transform: [{ scale: 0.62 }] },
  shut: { opacity: 0, transform: [{ scale: 0.1 }] },
});

/**
 * Centres a square of twice `half` on the point, so `half` must match the Svg inside: 36 for a 72
 * wide leaf. As the view boxes begin at minus `half`, the drawing's origin lands on the point.
 */
const around = ({ x, y }: { x: number; y: number }, half: number) =>
  ({ position: 'absolute', left: x - half, top: y - half }) as const;
