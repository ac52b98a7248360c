import { ownAiKey } from '../ai-key';
import { settings } from '../settings';

/** Any service that speaks the common chat-completions protocol. */
export interface Service {
  url: string;
  model: string;
  key: string;
}

/** Who speaks for the companions of this user; without one our own writer does. */
export function serviceFor(userId: number): Service | undefined {
  const key = ownAiKey(userId);
  if (key) return { ...settings.aiKeyService, key };
  return settings.ai.url ? settings.ai : undefined;
}
