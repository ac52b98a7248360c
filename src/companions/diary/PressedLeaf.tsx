import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { G, Path } from 'react-native-svg';
import { leafLightHalf, leafOutline } from '@/ui/place/shapes';

interface Props {
  size: number;
  shade: string;
  light: string;
  style?: StyleProp<ViewStyle>;
}

/** Signs every letter. */
export const PressedLeaf = ({ size, shade, light, style }: Props) => (
  <Svg width={size} height={size * 0.85} viewBox="0 0 34 29" style={style} aria-hidden>
    <G transform="translate(4 25) rotate(-36)">
      <Path d={leafOutline} fill={shade} />
      <Path d={leafLightHalf} fill={light} />
    </G>
  </Svg>
);
