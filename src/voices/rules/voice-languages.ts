import { getCurrentLanguage } from '@/core/texts';
import type { VoiceRecord } from './voice-records';

/** How people and servers write the four languages that voices come in. */
const WRITTEN: [code: string, names: string[], prefix: string][] = [
  ['cn', ['cn', 'zh', 'chinese', '中文', '汉语', '中'], 'zh-'],
  ['ja', ['ja', 'jp', 'jpn', 'japanese', '日语', '日文'], 'ja-'],
  ['ko', ['ko', 'kr', 'kor', 'korean', '韩语', '韩文'], 'ko-'],
  ['en', ['en', 'english', '英语', '英文', '英'], 'en-'],
];
const GAP = /[,\s/]+/;

export function normalizeVoiceLanguage(value?: unknown) {
  const text = String(value ?? '')
    .trim()
    .toLowerCase()
    .replace('_', '-');
  const known = WRITTEN.find(
    ([, names, prefix]) => names.includes(text) || text.startsWith(prefix),
  );
  return known?.[0] ?? (text.split(GAP)[0] || text);
}

/** Of a list, or of a text that names several. */
export function normalizeVoiceLanguageList(value?: unknown) {
  const pieces = Array.isArray(value) ? value : String(value ?? '').split(GAP);
  return [...new Set(pieces.map(normalizeVoiceLanguage).filter(Boolean))];
}

/** Public voices come in four pools; English serves all who have none of their own. */
export function resolvePublicVoicePoolLanguage(language?: string | null) {
  const code = normalizeVoiceLanguage(language) || normalizeVoiceLanguage(getCurrentLanguage());
  return ['cn', 'ja', 'ko'].includes(code) ? code : 'en';
}

/** The one that a new companion starts with. */
export const resolveDefaultAgentLanguage = () =>
  resolvePublicVoicePoolLanguage(getCurrentLanguage());

type Speaking = Pick<VoiceRecord, 'outputLanguage' | 'inputLanguage' | 'supportLanguage'>;

const firstLanguage = ({ outputLanguage, inputLanguage, supportLanguage }: Speaking) =>
  [outputLanguage, inputLanguage, supportLanguage].map(normalizeVoiceLanguage).find(Boolean);

export function isVoiceVisibleForLanguage(voice: VoiceRecord, language?: string | null) {
  const own = firstLanguage(voice);
  return voice.userId > 0 || !own || own === resolvePublicVoicePoolLanguage(language);
}

const otherwise = ({ provider }: VoiceRecord, fallback?: string | null) =>
  provider === 'minimax' ? normalizeVoiceLanguage(fallback) || 'en' : 'cn';

export const resolveVoiceLanguage = (voice: VoiceRecord, fallback?: string | null) =>
  firstLanguage(voice) ?? otherwise(voice, fallback);

/** All that a companion with this voice can speak. */
export function resolveVoiceSelectableLanguages(voice: VoiceRecord, fallback?: string | null) {
  const { supportedLanguages, outputLanguage, inputLanguage, supportLanguage } = voice;
  const named = [supportedLanguages, outputLanguage, inputLanguage, supportLanguage];
  const languages = [...new Set(named.flatMap(normalizeVoiceLanguageList))];
  return languages.length ? languages : [otherwise(voice, fallback)];
}

/** Clones of one's own speak whatever they are given. */
export const speaksOnlyChinese = (voice: VoiceRecord) =>
  voice.userId <= 0 && resolveVoiceSelectableLanguages(voice).join() === 'cn';
