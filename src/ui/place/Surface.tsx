import { memo } from 'react';
import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { Dawning } from './Dawning';
import { type Light, lights } from './lights';
import { bentEdge, HILL_CURVE } from './shapes';

interface SurfaceProps {
  width: number;
  height: number;
  curve: number;
  colour: string;
}

/** A flat surface whose upper edge bends: the table, the hill, a sheet. */
export const Surface = memo(function Surface({ width, height, curve, colour }: SurfaceProps) {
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
}

/** Stands behind whatever is fixed at the bottom; lists scroll behind it. */
export function Hill({ width, height, light = 'morning' }: HillProps) {
  return (
    <View
      style={{ position: 'absolute', left: 0, bottom: 0, width, height, pointerEvents: 'none' }}
    >
      <Dawning light={light}>
        {(own) => (
          <Surface width={width} height={height} curve={HILL_CURVE} colour={lights[own].hill} />
        )}
      </Dawning>
    </View>
  );
}
