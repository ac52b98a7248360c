/*
 * Answers for the update service in a browser by passing calls on to the simulated phone; only the
 * configuration comes from the page and the build.
 */
import { pageOrigin } from './page-origin';
import { build } from './simulated-phone/build';
import { simulatedPhone } from './simulated-phone/load';
import type { UpdateService } from './update-contract';

export type { AvailableUpdate, DownloadedUpdate, UpdateService } from './update-contract';

export const updateService: UpdateService = {
  getConfiguration: async () => ({
    serverUrl: pageOrigin(),
    deploymentKey: build.deployment,
    appVersion: build.version,
  }),
  // The phone is awaited within the call, so importing this module does not wait for it.
  getPackage: async (state) => (await simulatedPhone()).updates.getPackage(state),
  markRunningWell: async () => (await simulatedPhone()).updates.markRunningWell(),
  checkForUpdate: async (key) => (await simulatedPhone()).updates.checkForUpdate(key),
  clearUpdates: async () => (await simulatedPhone()).updates.clearUpdates(),
  restartIfPending: async () => (await simulatedPhone()).updates.restartIfPending(),
};
