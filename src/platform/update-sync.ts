import { appState } from './app-state';
import { updateService } from './update-service';

const UPDATE_STATUS = {
  upToDate: 0,
  installed: 1,
  failedBefore: 2,
  checking: 5,
  downloading: 7,
} as const;

/**
 * Fetches the newest code without disturbing anybody: it is installed when the app comes back
 * after at least `minimumBackgroundMs` in the background, or at its next start.
 */
export async function syncUpdates(
  deploymentKey: string,
  {
    minimumBackgroundMs = 0,
    onStatus = (_status: number) => {},
    /** Somebody may be in the middle of something; then the update waits for another return. */
    mayRestart = () => true as boolean,
  } = {},
): Promise<void> {
  onStatus(UPDATE_STATUS.checking);
  const update = await updateService.checkForUpdate(deploymentKey);
  if (!update) return onStatus(UPDATE_STATUS.upToDate);
  if (update.failedInstall) return onStatus(UPDATE_STATUS.failedBefore);

  onStatus(UPDATE_STATUS.downloading);
  const downloaded = await update.download();
  await downloaded.install();
  restartOnReturn(minimumBackgroundMs, mayRestart);
  onStatus(UPDATE_STATUS.installed);
}

let stopWaiting = () => {};

function restartOnReturn(minimumBackgroundMs: number, mayRestart: () => boolean) {
  stopWaiting();
  const here = Number.POSITIVE_INFINITY;
  let leftAt = appState.current() === 'background' ? Date.now() : here;
  stopWaiting = appState.onChange((state) => {
    if (state === 'background') leftAt = Date.now();
    if (state !== 'active') return;
    const wasAway = Date.now() - leftAt >= minimumBackgroundMs;
    leftAt = here; // an iPhone's app comes back from a glance at the notifications too
    if (wasAway && mayRestart()) updateService.restartIfPending().catch(() => {});
  });
}
