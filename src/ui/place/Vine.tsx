import { memo, useState } from 'react';
import Animated from 'react-native-reanimated';
import Svg, { Circle, G, Path } from 'react-native-svg';
import { type Light, lights } from './lights';
import { useArrival } from './motion';
import { Piece } from './Piece';
import {
  LEAVES,
  type Leaf,
  leafLightHalf,
  leafOutline,
  petals,
  TABLE_CURVE,
  vineAround,
  type WindowBox,
} from './shapes';

interface Props {
  window: WindowBox;
  horizon: number;
  /** Open leaves, 0 to 12. */
  leaves: number;
  blossoms: boolean;
  light: Light;
}

/** Drawn anew only when a leaf opens. */
export const Vine = memo(function Vine({ window, horizon, leaves, blossoms, light }: Props) {
  const [leavesAtFirst] = useState(leaves);
  const vine = vineAround(window, horizon + TABLE_CURVE / 2, leaves); // from behind the table
  const { leafShade, leafLight } = lights[light];
  const reach = window.radius + 36;
  const newest = leaves === leavesAtFirst ? undefined : vine.leaves.at(-1);

  return (
    <>
      <Piece x={window.x - reach} y={window.y - reach} width={2 * reach} height={2 * reach}>
        <Path
          d={vine.stem}
          fill="none"
          stroke={leafShade}
          strokeWidth={vine.stemWidth}
          strokeLinecap="round"
        />
        {vine.leaves.map(
          (leaf, i) =>
            leaf !== newest && <LeafShape key={i} {...leaf} shade={leafShade} light={leafLight} />,
        )}
        {vine.tip && <LeafShape {...vine.tip} shade={leafLight} light={leafLight} />}
      </Piece>
      {newest && <OpeningLeaf key={leaves} leaf={newest} shade={leafShade} light={leafLight} />}
      {blossoms &&
        leaves >= LEAVES &&
        vine.blossoms.map((blossom, i) => <Blossom key={i} {...blossom} delay={600 + i * 60} />)}
    </>
  );
});

interface LeafColours {
  shade: string;
  light: string;
}

function LeafShape({ x, y, turn, scale, shade, light }: Leaf & LeafColours) {
  return (
    <G transform={`translate(${x} ${y}) rotate(${turn}) scale(${scale})`}>
      <Path d={leafOutline} fill={shade} />
      <Path d={leafLightHalf} fill={light} />
    </G>
  );
}

function OpeningLeaf({ leaf, ...colours }: { leaf: Leaf } & LeafColours) {
  const opening = useArrival({ opacity: 0, transform: [{ scale: 0.2 }] }, 400);
  return (
    <Animated.View style={[around(leaf, 32), opening]}>
      <Svg width={64} height={64} viewBox="-32 -32 64 64">
        <LeafShape {...leaf} x={0} y={0} {...colours} />
      </Svg>
    </Animated.View>
  );
}

function Blossom({ x, y, scale, delay }: { x: number; y: number; scale: number; delay: number }) {
  const opening = useArrival({ opacity: 0, transform: [{ scale: 0.2 }] }, 400, { delay });
  return (
    <Animated.View style={[around({ x, y }, 16), opening]}>
      <Svg width={32} height={32} viewBox="-16 -16 32 32">
        <G transform={`scale(${scale})`}>
          {petals.map((petal, i) => (
            <Circle key={i} cx={petal.x} cy={petal.y} r={petal.radius} fill="#FFF4DC" />
          ))}
          <Circle r={5} fill="#F1A64E" />
        </G>
      </Svg>
    </Animated.View>
  );
}

const around = ({ x, y }: { x: number; y: number }, half: number) =>
  ({ position: 'absolute', left: x - half, top: y - half }) as const;
