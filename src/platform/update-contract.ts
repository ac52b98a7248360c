/** What the app asks of the service that replaces its own code over the air. */
export interface UpdateService {
  /** The deployment that this build follows, and its version; what is unknown is empty. */
  getConfiguration(): Promise<{ deploymentKey: string; appVersion: string }>;
  /** Code that never says so is taken back at the next start. */
  markRunningWell(): Promise<void>;
  checkForUpdate(deploymentKey: string): Promise<AvailableUpdate | null>;
  /** Forgets what was downloaded and what failed. */
  clearUpdates(): Promise<void>;
  /** Starts the app anew at once if an installed update waits for that. */
  restartIfPending(): Promise<void>;
}

export interface AvailableUpdate {
  label: string;
  /** It was installed on this device before and did not run. */
  failedInstall: boolean;
  download(
    onProgress?: (progress: { receivedBytes: number; totalBytes: number }) => void,
  ): Promise<DownloadedUpdate>;
}

export interface DownloadedUpdate {
  label: string;
  packageHash: string;
  /** Takes effect when the app starts the next time. */
  install(): Promise<void>;
}
