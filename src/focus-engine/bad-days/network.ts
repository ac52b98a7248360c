import { ApiError } from '@/core/request';
import { pause } from '@/core/waiting';
import { call } from '../../../server/testing/person';
import type { Chance } from './chance';
import { whileTimeStands } from './time';

export type Weather = 'fair' | 'offline' | 'failing' | 'slow' | 'losing answers';
const WEATHERS: Weather[] = ['fair', 'offline', 'failing', 'slow', 'losing answers'];

/** The way between a device and the real server, which may be bad in every way there is. */
/** `tell` hears of every call that reaches the server. */
export function createNetwork(chance: Chance, token: string, tell: (what: string) => void) {
  const network = {
    weather: 'fair' as Weather,
    open: 0,
    changes() {
      network.weather = chance.happens(0.5) ? 'fair' : chance.oneOf(WEATHERS);
    },

    /** As the app's own requests answer and fail. */
    async request<T>(path: string, body: object | undefined, device: string, timeoutMs = 20_000) {
      network.open++;
      try {
        const { weather } = network;
        await pause(chance.below(weather === 'slow' ? 5000 : 120));
        if (weather === 'offline') throw new TypeError('Network request failed');
        if (weather === 'failing') throw new ApiError(503, 'HTTP 503');
        const method = body ? 'POST' : 'GET';
        const answer = await whileTimeStands(call<T>(path, { body, token, device, method }));
        tell(
          `  ${path} ${JSON.stringify(body ?? {})}: ${answer.code} ${JSON.stringify(answer.data)}`,
        );
        if (weather === 'losing answers' && chance.happens(0.5)) {
          await pause(timeoutMs);
          throw Object.assign(new Error('Aborted'), { name: 'AbortError' });
        }
        await pause(chance.below(weather === 'slow' ? 5000 : 60));
        if (answer.code !== 200) throw new ApiError(answer.code, answer.msg);
        return answer.data;
      } finally {
        network.open--;
      }
    },
  };
  return network;
}

export type Network = ReturnType<typeof createNetwork>;
