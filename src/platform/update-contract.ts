/** What the app asks of the service that replaces its own code over the air. */
export interface UpdateService {
  getConfiguration(): Promise<UpdateConfiguration>;
  /** Newer code that runs, or waits for the next start. Null for the build's own, and for none. */
  getPackage(state: 'running' | 'pending'): Promise<UpdatePackage | null>;
  /** Code that never says so is taken back at the next start. */
  markRunningWell(): Promise<void>;
  checkForUpdate(deploymentKey: string): Promise<AvailableUpdate | null>;
  /** Forgets what was downloaded and what failed. */
  clearUpdates(): Promise<void>;
  /** Starts the app anew at once if an installed update waits for that. */
  restartIfPending(): Promise<void>;
}

/** What is unknown is empty. */
export interface UpdateConfiguration {
  /** Where updates come from. */
  serverUrl: string;
  /** The deployment that this build follows. */
  deploymentKey: string;
  appVersion: string;
}

export interface UpdatePackage {
  label: string;
  appVersion: string;
  packageHash: string;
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
