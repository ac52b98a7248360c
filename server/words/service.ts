import { settings } from '../settings';

/** Any service that speaks the common chat-completions protocol. */
export interface Service {
  url: string;
  model: string;
  key: string;
}

/** Who speaks for the companions of this user; without one our own writer does. */
export const serviceFor = (_userId: number): Service | undefined =>
  settings.ai.url ? settings.ai : undefined;
