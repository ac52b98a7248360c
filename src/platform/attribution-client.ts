import type { AttributionStart, DeepLinkResult } from './native-contracts';
import { callNative, nativeModule, onNativeEvent } from './native-module';

export type { AttributionStart, DeepLinkResult };

/** The service that knows which link an installation came by. Its calls fail as it fails. */
export const attributionClient = {
  async start(options: AttributionStart): Promise<void> {
    if (!nativeModule('AttributionModule')?.start) throw new Error('Attribution is unavailable');
    await callNative('AttributionModule', 'start', options);
  },
  onDeepLink: (run: (result: DeepLinkResult) => void) =>
    onNativeEvent('AttributionModule', 'AttributionDeepLink', run),
  async setCustomerUserId(userId: string): Promise<void> {
    await callNative('AttributionModule', 'setCustomerUserId', userId);
  },
  /** The service's own id of this device; empty when it has none. */
  getDeviceUid: async () => (await callNative('AttributionModule', 'getDeviceUid')) ?? '',
  async logEvent(name: string, values: Record<string, unknown>): Promise<void> {
    await callNative('AttributionModule', 'logEvent', name, values);
  },
};
