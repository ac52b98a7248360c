import { retryPendingTaskFinalize, schedulePendingTaskFinalizeRetry } from './completion';
import type { FocusEngine } from './engine';
import { freePhoneOfEndedSession } from './release-phone';
import { wasBrokenOff } from './snapshot';

/** What is left of a session in which the app died: its report, and a phone locked for it. */
export async function clearEarlierSession(engine: FocusEngine) {
  try {
    if (!(await retryPendingTaskFinalize(engine))) return schedulePendingTaskFinalizeRetry(engine);
    if (!(await wasBrokenOff(engine))) return;
    const task = await engine.server.getCurrentRunningTask();
    if (!task?.id || task.isCurrentDeviceOwner === false) await freePhoneOfEndedSession(engine);
  } catch {
    // The next return to the app tries again.
  }
}
