import type { RouteAgent } from '@/core/routes';
import type { ServerConfig } from '@/core/settings/server-config';
import {
  normalizeVoiceLanguage,
  outputLanguagesOf,
  resolveDefaultAgentLanguage,
  resolveVoiceLanguage,
  resolveVoiceSelectableLanguages,
  type VoiceRecord,
} from '@/voices';

/** The voice as the form holds it, and the language that was last wished for. */
export interface CharacterVoice {
  /** The speaker's id; empty without a voice. */
  sound: string;
  soundName: string;
  selectedVoiceId: string;
  /** Above 0 for a clone of one's own. */
  voiceUserId: number;
  /** Of a voice that was chosen here. */
  selectedVoiceLanguages: string[];
  language: string;
  /** What the companion spoke when the editor opened; a new one speaks as the app does. */
  languageBefore: string;
  isNew: boolean;
}

export function voiceOf(agent: RouteAgent, isNew: boolean): CharacterVoice {
  const sound = agent.sound ?? '';
  const language = agent.language ?? (isNew ? resolveDefaultAgentLanguage() : '');
  return {
    sound,
    soundName: agent.soundName || sound,
    selectedVoiceId: Number(agent.voiceId) === 0 ? '' : String(agent.voiceId ?? ''),
    voiceUserId: sound && !agent.useDefaultVoice ? 1 : 0,
    selectedVoiceLanguages: [],
    language,
    languageBefore: isNew ? resolveDefaultAgentLanguage() : language,
    isNew,
  };
}

/** Another voice; one that everybody may use brings its language along. */
export function withVoice(
  voice: CharacterVoice,
  chosen: VoiceRecord,
  language: string,
): CharacterVoice {
  const languages = resolveVoiceSelectableLanguages(chosen, language);
  const isOwn = chosen.userId > 0;
  return {
    ...voice,
    sound: chosen.speakerid,
    soundName: chosen.name || chosen.speakerid,
    selectedVoiceId: chosen.id,
    voiceUserId: chosen.userId,
    selectedVoiceLanguages: languages,
    language: isOwn
      ? language || resolveVoiceLanguage(chosen, language)
      : (languages[0] ?? language),
  };
}

/**
 * What the companion speaks: the wish, held to what the voice can. It is worked out anew whenever
 * somebody asks, so a configuration that comes late finds the wish as it was.
 */
export function speechOf(voice: CharacterVoice, config: ServerConfig | null) {
  const { isNew, languageBefore, language: wish } = voice;
  const sound = voice.sound.trim().toLowerCase();
  const isOwn = voice.voiceUserId > 0;
  const isSecondProvider = sound.startsWith('minimax:');
  // Zorbel and the characters of the house speak every language of the app by themselves.
  const isOfTheHouse = !isNew && (!sound || /^(official_|default_companion$)/.test(sound));

  const byProvider = isSecondProvider && config?.voiceNewPipelineEnabled === true;
  const options = outputLanguagesOf(byProvider ? 'minimax' : 'byte', config);
  const offers = (language: string) => options.some(({ uid }) => uid === language);

  const known = voice.selectedVoiceLanguages.filter(offers);
  function selectableWith(language: string) {
    if (known.length) return known;
    const code = normalizeVoiceLanguage(language);
    return [offers(code) ? code : 'cn'];
  }

  const keeps = isNew || (isOfTheHouse && offers(languageBefore));
  const usual = keeps ? languageBefore : 'cn';

  function settled() {
    const isKnownLater = isOwn || isSecondProvider || isOfTheHouse;
    if (!config && wish && isKnownLater) return wish;
    if (isOwn) return offers(wish) ? wish : offers('cn') ? 'cn' : (options[0]?.uid ?? 'cn');
    const mayBeUsual = known.length ? known.includes(usual) : offers(usual) || usual === 'cn';
    const language = !byProvider && mayBeUsual ? usual : wish;
    const selectable = selectableWith(language);
    return !language || selectable.includes(language)
      ? language
      : (selectable.find(offers) ?? 'cn');
  }

  const language = settled();
  return {
    language,
    options,
    /** Of the options; absent when the voice speaks them all. */
    selectable: isOwn ? undefined : selectableWith(language),
    saved: language || usual,
  };
}
