/*
 * Fits the app's update contract onto `expo-updates`, whose manifest id serves as both label and
 * hash. `download` fetches the code, its `install` notes the id in `pending`, and `getPackage` and
 * `restartIfPending` read that note. The note lives in this module only, so it is empty again
 * after a start.
 */
import * as Application from 'expo-application';
import Constants from 'expo-constants';
import * as Updates from 'expo-updates';
import type { AvailableUpdate, UpdatePackage, UpdateService } from './update-contract';

export type { AvailableUpdate, DownloadedUpdate, UpdateService } from './update-contract';

const appVersion = Application.nativeApplicationVersion ?? '';

const packageOf = (id: string) => ({ label: id, appVersion, packageHash: id });

let pending: UpdatePackage | null = null;

export const updateService: UpdateService = {
  async getConfiguration() {
    return {
      serverUrl: Constants.expoConfig?.updates?.url ?? '',
      deploymentKey: Updates.channel ?? '',
      appVersion,
    };
  },

  async getPackage(state) {
    if (state === 'pending') return pending;
    if (Updates.isEmbeddedLaunch || !Updates.updateId) return null;
    return packageOf(Updates.updateId);
  },

  // The library itself takes a start that has drawn its first view as a good one.
  async markRunningWell() {},

  async checkForUpdate(deploymentKey) {
    if (!Updates.isEnabled) return null;
    // Has to come before the check, so that the key goes out with that request.
    await Updates.setExtraParamAsync('deployment-key', deploymentKey);
    const check = await Updates.checkForUpdateAsync();
    if (check.isAvailable) {
      return { label: check.manifest.id, failedInstall: false, download };
    }
    // The library gives no manifest for an update that failed before, so the label stays empty.
    // Other reasons count as no update.
    return check.reason === Updates.UpdateCheckResultNotAvailableReason.UPDATE_PREVIOUSLY_FAILED
      ? { label: '', failedInstall: true, download }
      : null;
  },

  // It also keeps its own account of what failed, and nobody can clear that.
  async clearUpdates() {},

  async restartIfPending() {
    if (pending) await Updates.reloadAsync();
  },
};

/**
 * A share of 0.256 is told as 26 of 100, so these are not real bytes.
 */
const download: AvailableUpdate['download'] = async (onProgress) => {
  // The library tells a share of the whole, not its size.
  const listener = Updates.addUpdatesStateChangeListener(({ context }) =>
    onProgress?.({ receivedBytes: Math.round(context.downloadProgress * 100), totalBytes: 100 }),
  );
  try {
    const fetched = await Updates.fetchUpdateAsync();
    if (!fetched.isNew) throw new Error('The update is no longer there');
    const { id } = fetched.manifest;
    return {
      label: id,
      packageHash: id,
      // The fetch has already stored the code on the device; this only records that it waits.
      install: async () => {
        pending = packageOf(id);
      },
    };
  } finally {
    // Runs after a failed fetch too, so no listener is left behind.
    listener.remove();
  }
};
