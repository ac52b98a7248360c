/*
 * Draws a single tilted leaf in two given colours, hidden from screen readers.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import Svg from 'react-native-svg';
import { Leaf } from '@/ui';

interface Props {
  /**
   * The width; the height follows from it, so 40 gives 40 by 34.
   */
  size: number;
  shade: string;
  light: string;
  style?: StyleProp<ViewStyle>;
}

/** Signs every letter. */
export const PressedLeaf = ({ size, shade, light, style }: Props) => (
  <Svg width={size} height={size * 0.85} viewBox="0 0 34 29" style={style} aria-hidden>
    <Leaf transform="translate(4 25) rotate(-36)" shade={shade} light={light} />
  </Svg>
);
