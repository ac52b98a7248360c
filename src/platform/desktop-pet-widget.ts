import { callNative, nativeModule } from './native-module';

/** The widget on the phone's home screen. */
export const desktopPetWidget = {
  isAvailable: () => typeof nativeModule('DesktopPetWidget')?.addWidget === 'function',
  /** Pins or updates it; fails when the launcher cannot. */
  async addWidget(payload: Record<string, unknown>): Promise<void> {
    await callNative('DesktopPetWidget', 'addWidget', payload);
  },
};
