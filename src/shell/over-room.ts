import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';

export interface ScreenInStack {
  navigation: {
    getState(): { routes: { key: string; name: string; state?: { index?: number } }[] };
  };
  route: { key: string };
}

/** A phone takes away the screen below as soon as the next one is there. */
export const overRoom = (_screen: ScreenInStack): NativeStackNavigationOptions => ({});
