import { View } from 'react-native';
import type { HitArea as HitAreaOfPhone } from './HitArea';

/** In a browser `hitSlop` does nothing, but whatever lies in a control may reach out of it. */
export const HitArea: typeof HitAreaOfPhone = ({ slop }) => {
  if (!slop) return null;
  const sides =
    typeof slop === 'number' ? { top: slop, bottom: slop, left: slop, right: slop } : slop;
  const { top = 0, bottom = 0, left = 0, right = 0 } = sides;
  return (
    <View
      aria-hidden
      style={{ position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right }}
    />
  );
};
