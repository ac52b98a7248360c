import Svg, { Path } from 'react-native-svg';
import { type IconName, iconPaths, solidIcons } from './icon-paths';
import { UI_COLORS } from './tokens';

export type { IconName };

interface Props {
  name: IconName;
  size?: number;
  color?: string;
  /** Filled, as the icon of a chosen tab. */
  solid?: boolean;
}

/** Decoration: the control around it has the label. */
export function Icon({
  name,
  size = 24,
  color = UI_COLORS.textPrimary,
  solid = solidIcons.has(name),
}: Props) {
  return (
    <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
      <Path
        d={iconPaths[name]}
        fill={solid ? color : 'none'}
        stroke={color}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
