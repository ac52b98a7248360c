import { memo, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { Ellipse, Path } from 'react-native-svg';
import { Piece } from './Piece';
import { moves } from './times';

interface Props {
  x: number;
  /** The top of the shade, and the middle of the pool of light. */
  y: number;
  floor: number;
  /** It hangs there and burns; else it is above the ceiling. */
  on: boolean;
}

const POOL = 128;

/** It comes down when a session starts: cord, shade, one flat cone of light. */
export const Lamp = memo(function Lamp({ on, ...place }: Props) {
  // Above the ceiling it doesn't follow the window, or it would be seen on its way.
  const [hung, hang] = useState(place);
  const { x, y, floor } = hung;
  if (on && (x !== place.x || y !== place.y || floor !== place.floor)) hang(place);
  const cone = `M${x - 24} ${y + 26}L${x - POOL} ${floor}A${POOL} 17 0 0 0 ${x + POOL} ${floor}L${x + 24} ${y + 26}Z`;
  const shade = `M${x - 30} ${y + 26}C${x - 28} ${y + 8} ${x - 16} ${y} ${x} ${y}S${x + 28} ${y + 8} ${x + 30} ${y + 26}Z`;
  return (
    <>
      <Animated.View style={[moves(on ? 'lampOn' : 'lampOff', 'opacity'), on ? lit : dark]}>
        <Piece x={x - POOL} y={y + 26} width={2 * POOL} height={floor - y - 26 + 18}>
          <Path d={cone} fill="#FFE9BF" opacity={0.15} />
          <Ellipse cx={x} cy={floor} rx={POOL} ry={17} fill="#FFE9BF" opacity={0.13} />
        </Piece>
      </Animated.View>
      <Animated.View
        style={[
          moves(on ? 'lampDown' : 'lampUp'),
          { transform: [{ translateY: on ? 0 : -y - CORD }] },
        ]}
      >
        {/* The cord goes on above, for the lamp swings a little below its place. */}
        <Piece x={x - 32} y={-CORD} width={64} height={y + 34 + CORD}>
          <Path d={`M${x} ${-CORD}V${y}`} stroke="#FDFEF9" strokeWidth={2} opacity={0.5} />
          <Ellipse cx={x} cy={y + 26} rx={14} ry={6} fill="#FFF4DC" />
          <Path d={shade} fill="#F1A64E" />
        </Piece>
      </Animated.View>
    </>
  );
});

const CORD = 60;

const { lit, dark } = StyleSheet.create({ lit: { opacity: 1 }, dark: { opacity: 0 } });
