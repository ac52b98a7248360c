import Svg, { Path } from 'react-native-svg';
import type * as phone from './Drops';
import { RAIN_COLOUR, type RainDrop } from './rainfall';

/** One picture for a browser; on a phone such a large one would take more memory than the views. */
export const Drops: typeof phone.Drops = ({ drops, width, height }) => [
  <Svg key="drops" width={width} height={2 * height} viewBox={`0 0 ${width} ${2 * height}`}>
    {[0, height].flatMap((below) =>
      drops.map((drop) => (
        <Path
          key={`${below} ${drop.left} ${drop.top}`}
          d={line(drop, below)}
          stroke={RAIN_COLOUR}
          strokeWidth={drop.width}
          strokeLinecap="round"
          opacity={drop.opacity}
        />
      )),
    )}
  </Svg>,
];

function line({ left, top, length, drift, angle }: RainDrop, below: number) {
  const lean = (angle * Math.PI) / 180;
  const [x, y] = [-Math.sin(lean) * length, Math.cos(lean) * length];
  return `M${(left + drift).toFixed(1)} ${top + below}l${x.toFixed(1)} ${y.toFixed(1)}`;
}
