import { z } from 'zod';
import type { VoiceRecord, VoiceSlotRecord } from '@/core/api/voices';
import { babble } from './babble';
import { dayOf, now, startOfDay } from './clock';
import type { Soul } from './companions';
import { defaultName } from './default-companion';
import { type Caller, post } from './http';
import { byId, id, text } from './input';
import { publicVoices } from './public-voices';
import { refuse } from './refusal';
import { all, one, own, run, update } from './store';
import { officials } from './words/characters';

export interface Voice {
  id: number;
  name: string;
  speakerid: string;
  input_language: string | null;
  slot_id: string | null;
  /** A draft is not kept yet: nobody lists it. */
  kept: 0 | 1;
  deleted_at: number | null;
}

/** The slot that everybody has; the others are rows. */
export const CLONE_SLOT = '-1000';
const RESETS_A_MONTH = 3;

const name = text(200).min(1);

export const voices = [
  post('/zorbel/soul/listVoice', z.object({ language: z.string().catch('') }), listVoices),
  post('/zorbel/soul/updateVoice', z.object({ id, name }), (who, { id, name }) => {
    own('voice', who.id, id);
    update('voice', id, { name });
  }),
  post('/zorbel/soul/deleteVoice', byId, resetVoice),
  post('/zorbel/voice_slot/list', z.object({}), slots),
  post('/zorbel/voice_slot/update', z.object({ id: z.coerce.string(), name }), (who, input) => {
    if (input.id === CLONE_SLOT) return;
    own('voice_slot', who.id, input.id);
    update('voice_slot', input.id, { name: input.name });
  }),
];

/** Zorbel has a voice that is his alone, until somebody gives him another one. */
export const soundOf = ({ sound, template_key }: Pick<Soul, 'sound' | 'template_key'>) =>
  sound || (template_key === ZORBEL ? ZORBEL : '');
const ZORBEL = 'default_companion';

/** What a companion's record tells of its voice follows from the speaker alone. */
export function voiceOf(soul: Pick<Soul, 'sound' | 'user_id' | 'language' | 'template_key'>) {
  const { user_id, language } = soul;
  const sound = soundOf(soul);
  if (!sound) return;
  if (sound === ZORBEL) {
    return { id: null, name: defaultName(language === 'cn' ? 'zh' : 'en'), userId: 0 };
  }
  const official = officials.get(sound);
  if (official) {
    // It is nobody else's, so no list has it.
    return { id: null, name: official.name[language === 'cn' ? 'chinese' : 'english'], userId: 0 };
  }
  const shared = publicVoices.find((voice) => voice.speakerid === sound);
  if (shared) return { ...shared, userId: 0 };
  const own = one<{ id: number; name: string }>(
    'select id, name from voice where speakerid = ? and user_id = ?',
    sound,
    user_id,
  );
  return own && { ...own, userId: user_id };
}

/** All say the same, so that people hear the voice and not the words. */
const GREETINGS = {
  cn: '你好呀！我在这儿，我们一起慢慢来。',
  en: 'Hello there! I’m right here. Shall we begin?',
  ja: 'こんにちは。ここにいるよ。はじめようか？',
  ko: '안녕! 나 여기 있어. 같이 시작할까?',
};

/** Each takes ten milliseconds, and a list has many. */
const samples = new Map<string, string>();
const SAMPLES_KEPT = 300;

export function sampleOf({ speakerid }: { speakerid: string }, language: string) {
  const text = GREETINGS[poolOf(language)];
  const key = `${speakerid} ${text}`;
  const audio = samples.get(key) ?? Buffer.from(babble(text, speakerid)).toString('base64');
  if (samples.size >= SAMPLES_KEPT) samples.clear();
  samples.set(key, audio);
  return { text, audio };
}

const keptVoices = (userId: number) =>
  all<Voice>(
    'select * from voice where user_id = ? and kept and deleted_at is null order by id',
    userId,
  );

function listVoices(who: Caller, { language }: { language: string }): VoiceRecord[] {
  const pool = poolOf(language || who.language);
  const canReset = resetsThisMonth(who) < RESETS_A_MONTH;
  const clones = keptVoices(who.id).map((voice) => ({
    id: voice.id,
    name: voice.name,
    speakerid: voice.speakerid,
    provider: 'minimax' as const,
    userId: who.id,
    audio: sampleOf(voice, voice.input_language || pool).audio,
    inputLanguage: voice.input_language ?? undefined,
    canReset,
    slotId: voice.slot_id ?? undefined,
  }));
  const shared = publicVoices
    .filter((voice) => voice.language === pool)
    .map(({ language, tuning: _, ...voice }, index) => ({
      ...voice,
      provider: 'minimax' as const,
      userId: 0,
      audio: sampleOf(voice, language).audio,
      outputLanguage: language,
      displayOrder: index,
    }));
  return [...clones, ...shared];
}

function poolOf(language: string): keyof typeof GREETINGS {
  const code = language.toLowerCase();
  if (/^(zh|cn)/.test(code)) return 'cn';
  if (/^(ja|jp)/.test(code)) return 'ja';
  return /^(ko|kr)/.test(code) ? 'ko' : 'en';
}

/** The voice goes, its slot is free for another. The app reads the reason in English. */
function resetVoice(who: Caller, { id }: { id: number }) {
  const voice = one<Voice>('select * from voice where id = ? and user_id = ?', id, who.id);
  if (voice?.deleted_at) return;
  own('voice', who.id, id);
  if (resetsThisMonth(who) >= RESETS_A_MONTH) {
    const reason = 'Voice reset monthly limit reached';
    refuse(403, reason, reason);
  }
  update('voice', id, { deleted_at: now(), slot_id: null });
}

function resetsThisMonth(who: Caller) {
  const first = `${dayOf(now(), who.zone).slice(0, 7)}-01`;
  return all(
    'select 1 from voice where user_id = ? and kept and deleted_at >= ?',
    who.id,
    startOfDay(first, who.zone),
  ).length;
}

function slots(who: Caller): VoiceSlotRecord[] {
  const voiceIn = new Map(keptVoices(who.id).map((voice) => [voice.slot_id, voice.id]));
  const rows = all<{ id: number; name: string }>(
    'select id, name from voice_slot where user_id = ? order by id',
    who.id,
  );
  return [{ id: CLONE_SLOT, name: '' } as const, ...rows].map(({ id, name }) => {
    const voiceId = voiceIn.get(String(id)) ?? '';
    // Of an empty slot the app would think that it holds the voice that is called like it.
    return { id, name: voiceId ? name : '', userId: who.id, voiceId };
  });
}

/** The voice that was there before lives on without a slot. */
export function keepVoice(who: { id: number }, voiceId: number, slot: string) {
  if (slot !== CLONE_SLOT) own('voice_slot', who.id, slot);
  run('update voice set slot_id = null where user_id = ? and slot_id = ?', who.id, slot);
  update('voice', voiceId, { kept: 1, slot_id: slot });
}
