/*
 * Works out the box and the arrow size of a button from its style, without drawing anything.
 */
import type { ViewStyle } from 'react-native';
import { UI_COLORS } from './tokens';

export type BackButtonVariant = 'solid' | 'plain';

/** Round, 40 by 40, unless the style says otherwise; the arrow grows with the button. */
export function backButtonShape(style: ViewStyle, variant: BackButtonVariant) {
  // A width such as '50%' can't be halved here, so it counts as 40.
  const width = typeof style.width === 'number' ? style.width : 40;
  const height = typeof style.height === 'number' ? style.height : 40;
  const solid = variant === 'solid';
  // For 60 by 44 the radius and the arrow both become 22.
  return {
    box: {
      width,
      height,
      borderRadius: style.borderRadius ?? height / 2,
      backgroundColor:
        style.backgroundColor ?? (solid ? `${UI_COLORS.textPrimary}4D` : 'transparent'), // 30 %
    },
    arrow: Math.round(Math.max(18, Math.min(width, height) / 2)),
  };
}
