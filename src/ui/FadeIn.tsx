import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useArrival } from './place/motion';

interface FadeInProps {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Its content comes up softly, each time that it is built anew. */
export function FadeIn({ children, style }: FadeInProps) {
  const arrival = useArrival({ opacity: 0 }, 200);
  return <Animated.View style={[style, arrival]}>{children}</Animated.View>;
}
