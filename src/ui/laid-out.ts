import type { LayoutChangeEvent } from 'react-native';

/**
 * For `onLayout`: tells how high a view is. A browser also reports covered screens, as if all on
 * them were 0 high, and they would have to settle again when they come back to the front.
 */
export const laidOut =
  (tell: (height: number) => void) =>
  ({ nativeEvent }: LayoutChangeEvent) => {
    const { height } = nativeEvent.layout;
    if (height > 0) tell(height);
  };
