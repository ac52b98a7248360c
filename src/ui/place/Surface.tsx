/*
 * Draws a solid block with an arched top and pins such a block to the bottom of its parent as a
 * hill. Hill gives its light to Lit, and the block's colour follows the light Lit hands back, not
 * the prop itself. Touches pass through the hill.
 */
import { memo } from 'react';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Lit } from './Lit';
import { type Light, lights } from './lights';
import { bentEdge, HILL_CURVE } from './shapes';
import type { TimeName } from './times';

interface SurfaceProps {
  width: number;
  height: number;
  curve: number;
  colour: string;
}

/** A flat surface whose upper edge bends: the table, the hill, a sheet. */
export const Surface = memo(function Surface({ width, height, curve, colour }: SurfaceProps) {
  // Only the arch is SVG: with a curve of 20 it is 21 high, its middle touching 0 and its sides at
  // 20. The plain view starts at 20, and that one shared row keeps a gap from showing.
  return (
    <View style={{ width, height }} aria-hidden>
      <Svg width={width} height={curve + 1}>
        <Path d={bentEdge(width, curve + 1, curve)} fill={colour} />
      </Svg>
      <View style={{ flex: 1, marginTop: -1, backgroundColor: colour }} />
    </View>
  );
});

interface HillProps {
  width: number;
  height: number;
  light?: Light;
  fades?: TimeName;
}

/** Stands behind whatever is fixed at the bottom; lists scroll behind it. */
export function Hill({ width, height, light = 'morning', fades }: HillProps) {
  return (
    <View
      style={{ position: 'absolute', left: 0, bottom: 0, width, height, pointerEvents: 'none' }}
    >
      <Lit light={light} fades={fades}>
        {(own) => (
          <Surface width={width} height={height} curve={HILL_CURVE} colour={lights[own].hill} />
        )}
      </Lit>
    </View>
  );
}
