import type { FocusNativeTimerPayload } from '../focus-mode-manager';
import type { PhoneWorld } from './world';

type Payload = Partial<FocusNativeTimerPayload>;

/** A server that has not answered by then counts as out of reach. */
const ANSWER_MS = 8000;

/** How the phone itself creates and finishes a task while the app is away. */
export function createTaskServer({ platform, request, deviceId }: PhoneWorld) {
  async function post(payload: Payload, path: string, body: object) {
    const answer = request(`${payload.apiBaseUrl}${path}`, {
      method: 'POST',
      headers: {
        'content-type': 'application/json',
        token: payload.token ?? '',
        'x-device-id': deviceId(),
        'x-client-platform': platform,
      },
      body: JSON.stringify(body),
    }).then((reply) => (reply.ok ? reply.json() : null));
    const { code, data } = ((await inTime(answer)) ?? {}) as { code?: number; data?: unknown };
    return code === 200 ? ((data ?? {}) as { id?: number | string }) : null;
  }

  return {
    /** Id of the new task, or nothing when the server did not take it. */
    async create(payload: Payload, startedAtMs: number) {
      if (!payload.apiBaseUrl || !payload.soulId) return null;
      const task = await post(payload, '/zorbel/task/create', {
        soulId: payload.soulId,
        target: payload.target,
        targetId: payload.targetId || undefined,
        planLogId: payload.planLogId || undefined,
        sound: payload.sound,
        duration: payload.durationMinutes,
        mode: payload.focusMode,
        timerMode: payload.timerMode === 'up' ? '2' : '1',
        platform,
        startedAtMs,
      });
      return task?.id ? String(task.id) : null;
    },

    /** True when the server knows of the success now. */
    async finish(payload: Payload, id: string, actualDurationSecond: number) {
      if (!payload.apiBaseUrl) return false;
      const end = { id, result: 0, actualDurationSecond, lastChat: '0' };
      return Boolean(await post(payload, '/zorbel/task/update', end));
    },
  };
}

const inTime = <T>(answer: Promise<T>) =>
  new Promise<T | null>((resolve) => {
    const timer = setTimeout(resolve, ANSWER_MS, null);
    answer
      .catch(() => null)
      .then((value) => {
        clearTimeout(timer);
        resolve(value);
      });
  });
