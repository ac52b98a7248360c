import { useWindowDimensions } from 'react-native';

export interface WindowSize {
  width: number;
  height: number;
}

/** The room that the app has. */
export const useWindowSize = (): WindowSize => useWindowDimensions();
