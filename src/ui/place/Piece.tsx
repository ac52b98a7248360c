import type { ReactNode } from 'react';
import Svg from 'react-native-svg';

export interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** A drawing no bigger than it must be, whose shapes keep the coordinates of the whole place. */
export function Piece({ x, y, width, height, children }: Box & { children: ReactNode }) {
  return (
    <Svg
      width={width}
      height={height}
      viewBox={`${x} ${y} ${width} ${height}`}
      style={{ position: 'absolute', left: x, top: y }}
    >
      {children}
    </Svg>
  );
}
