/*
 * Gives voices a key and a name to show, and drops those without a speaker.
 */
import type { VoiceRecord } from '@/core/api/voices';
import { ownText } from '@/core/texts';

/**
 * An id of 0 still counts and gives '0'; only a missing one falls back to speakerid.
 */
export const voiceKey = ({ id, speakerid }: Pick<VoiceRecord, 'id' | 'speakerid'>) =>
  String(id ?? speakerid ?? '');

export const voiceName = ({ name, speakerid }: VoiceRecord) =>
  name || speakerid || ownText('未命名声音');

/** Without a speaker nobody can be heard. */
export const usableVoices = (voices: VoiceRecord[] | null) =>
  (voices ?? []).filter(({ speakerid }) => String(speakerid ?? '').trim());
