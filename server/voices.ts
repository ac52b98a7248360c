import type { Soul } from './companions';
import { publicVoices } from './public-voices';
import { one } from './store';

/** What a companion's record tells of its voice follows from the speaker alone. */
export function voiceOf({ sound, user_id }: Pick<Soul, 'sound' | 'user_id'>) {
  if (!sound) return;
  const shared = publicVoices.find((voice) => voice.speakerid === sound);
  if (shared) return { ...shared, userId: 0 };
  const own = one<{ id: number; name: string }>(
    'select id, name from voice where speakerid = ? and user_id = ?',
    sound,
    user_id,
  );
  return own && { ...own, userId: user_id };
}
