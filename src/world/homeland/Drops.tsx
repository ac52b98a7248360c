import { View } from 'react-native';
import { RAIN_COLOUR, type RainDrop } from './rainfall';

export interface DropsProps {
  drops: RainDrop[];
  width: number;
  height: number;
}

/** Twice the window's height, so that the end of the fall looks like its beginning. */
export const Drops = ({ drops, height }: DropsProps) =>
  [0, height].flatMap((below) =>
    drops.map(({ left, top, length, width, opacity, drift, angle }) => (
      <View
        key={`${below} ${left} ${top}`}
        style={{
          position: 'absolute',
          left: left + drift,
          top: top + below,
          width,
          height: length,
          opacity,
          borderRadius: width,
          backgroundColor: RAIN_COLOUR,
          transform: [{ rotate: `${angle}deg` }],
        }}
      />
    )),
  );
