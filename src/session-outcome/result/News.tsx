import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useEntrance } from '@/ui';

interface NewsProps {
  /** From the top to the bottom, as one reads. */
  place: number;
  /** How much sooner or later than after a success, in ms. */
  later: number;
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Words come when he has landed, and the eyes come down from the window. */
export function News({ place, later, children, style }: NewsProps) {
  const comes = useEntrance('news', HIDDEN, later + place * APART_MS);
  return <Animated.View style={[style, comes]}>{children}</Animated.View>;
}

const HIDDEN = { opacity: 0, transform: [{ translateY: 18 }] };
const APART_MS = 70;
