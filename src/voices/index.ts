export { VoiceSelectSheet } from './panel/VoiceSelectSheet';
export {
  isHiddenLanguage,
  localizeLanguages,
  normalizeLanguageCandidate,
  outputLanguagesOf,
  pickMatchedLanguageUid,
  resolveVoiceOutputLanguages,
} from './rules/output-languages';
export {
  normalizeVoiceLanguage,
  normalizeVoiceLanguageList,
  resolveDefaultAgentLanguage,
  resolvePublicVoicePoolLanguage,
  resolveVoiceLanguage,
  resolveVoiceSelectableLanguages,
} from './rules/voice-languages';
export type { VoiceRecord } from './rules/voice-records';
