const BETWEEN_VOICES_MS = 4000;
const REMEMBERED = 120;

const heard = new Set<string>();
let lastVoiceAt = 0;

/**
 * False for an end whose verdict was spoken before, and for one that would fall into another's
 * words. A yes counts as spoken.
 */
export function maySpeak(taskId: unknown, success: boolean, now: number) {
  const end = `${taskId ?? ''}:${success ? 1 : 0}`;
  if (heard.has(end) || now - lastVoiceAt < BETWEEN_VOICES_MS) return false;
  heard.add(end);
  if (heard.size > REMEMBERED) heard.delete([...heard][0]!);
  lastVoiceAt = now;
  return true;
}
