import type { GestureResponderEvent } from 'react-native';

/** Where in the app's window somebody has tapped. */
export const tapPoint = ({ nativeEvent }: GestureResponderEvent) => ({
  x: nativeEvent.pageX,
  y: nativeEvent.pageY,
});
