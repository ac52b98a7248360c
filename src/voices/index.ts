export { VoiceSelectSheet } from './panel/VoiceSelectSheet';
export { outputLanguagesOf } from './rules/output-languages';
export {
  normalizeVoiceLanguage,
  resolveDefaultAgentLanguage,
  resolveVoiceLanguage,
  resolveVoiceSelectableLanguages,
} from './rules/voice-languages';
export type { VoiceRecord } from './rules/voice-records';
