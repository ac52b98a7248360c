import { callNative, nativeModule, onNativeEvent } from './native-module';

/** How much a heavy page may ask of this device. What it answers is raw and still to be checked. */
export const cozyRoomPerformance = {
  isAvailable: () => typeof nativeModule('CozyRoomPerformance')?.getProfile === 'function',
  getProfile: (): Promise<unknown> => callNative('CozyRoomPerformance', 'getProfile'),
  onChange: (run: (profile: unknown) => void) =>
    onNativeEvent('CozyRoomPerformance', 'cozyRoomPerformanceChanged', run),
};
