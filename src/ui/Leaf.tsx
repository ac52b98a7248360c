import { G, Path } from 'react-native-svg';
import { leafLightHalf, leafOutline } from './place/shapes';
import { UI_COLORS } from './tokens';

interface LeafProps {
  /** From its stem, at 0 0, it is 31 long. */
  transform?: string;
  shade?: string;
  /** The half that the sun shines on. */
  light?: string;
}

/** The one leaf that grows everywhere; a part of any drawing. */
export const Leaf = ({
  transform,
  shade = UI_COLORS.leaf,
  light = UI_COLORS.leafLight,
}: LeafProps) => (
  <G transform={transform}>
    <Path d={leafOutline} fill={shade} />
    <Path d={leafLightHalf} fill={light} />
  </G>
);
