import { memo } from 'react';
import Animated from 'react-native-reanimated';
import { Ellipse, Path } from 'react-native-svg';
import { useArrival } from './motion';
import { Piece } from './Piece';

interface Props {
  x: number;
  /** The top of the shade, and the middle of the pool of light. */
  y: number;
  floor: number;
}

const POOL = 128;

/** It comes down when a session starts: cord, shade, one flat cone of light. */
export const Lamp = memo(function Lamp({ x, y, floor }: Props) {
  const down = useArrival({ transform: [{ translateY: -y - 40 }] }, 420);
  const on = useArrival({ opacity: 0 }, 300, { delay: 300 });
  const cone = `M${x - 24} ${y + 26}L${x - POOL} ${floor}A${POOL} 17 0 0 0 ${x + POOL} ${floor}L${x + 24} ${y + 26}Z`;
  const shade = `M${x - 30} ${y + 26}C${x - 28} ${y + 8} ${x - 16} ${y} ${x} ${y}S${x + 28} ${y + 8} ${x + 30} ${y + 26}Z`;
  return (
    <>
      <Animated.View style={on}>
        <Piece x={x - POOL} y={y + 26} width={2 * POOL} height={floor - y - 26 + 18}>
          <Path d={cone} fill="#FFE9BF" opacity={0.15} />
          <Ellipse cx={x} cy={floor} rx={POOL} ry={17} fill="#FFE9BF" opacity={0.13} />
        </Piece>
      </Animated.View>
      <Animated.View style={down}>
        <Piece x={x - 32} y={0} width={64} height={y + 34}>
          <Path d={`M${x} 0V${y}`} stroke="#FDFEF9" strokeWidth={2} opacity={0.5} />
          <Ellipse cx={x} cy={y + 26} rx={14} ry={6} fill="#FFF4DC" />
          <Path d={shade} fill="#F1A64E" />
        </Piece>
      </Animated.View>
    </>
  );
});
