import type { AgentFields, AgentRecord } from '@/core/api/companions';
import type { RouteAgent } from '@/core/routes';
import type { AgentEditFormValues } from './form';
import type { CharacterVoice } from './speech';

export interface AvatarMedia {
  avatar: string;
  avatarVideo: string | null;
}

export type AgentSaveBody = AgentFields;

const USUAL_AGE = 18;

/** A new companion needs an age, whatever people left out; an edit may take it away. */
export function saveBody(
  values: AgentEditFormValues,
  { avatar, avatarVideo }: AvatarMedia,
  { sound, isNew }: CharacterVoice,
  language: string,
): AgentSaveBody {
  const age = (text: string) => (text ? Number(text) : isNew ? USUAL_AGE : '');
  return {
    nickname: values.nickname,
    gender: values.gender,
    avatar,
    avatarVideo,
    age: age(values.age),
    sound,
    language,
    intro: values.brief,
    brief: values.brief,
    relation: values.relation,
    userName: values.userName,
    userGender: values.userGender,
    userAge: age(values.userAge),
    userSetting: values.userSetting,
  };
}

/** What other screens are told. Some servers answer with a part of the record, or with nothing. */
export function savedRecord(
  agent: RouteAgent,
  reply: Partial<AgentRecord> | null | undefined,
  values: AgentEditFormValues,
  { avatar, avatarVideo }: AvatarMedia,
  voice: CharacterVoice,
  language: string,
): AgentRecord {
  const ageOf = (text: string) => (text ? Number(text) : null);
  const saved = {
    ...agent,
    ...reply,
    ...values,
    age: ageOf(values.age),
    userAge: ageOf(values.userAge),
    avatar,
    avatarVideo,
    language,
    sound: voice.sound,
    soundName: voice.soundName,
    useDefaultVoice: voice.voiceUserId <= 0,
    voiceId: voice.selectedVoiceId
      ? Number(voice.selectedVoiceId)
      : (reply?.voiceId ?? agent.voiceId ?? null),
  };
  return saved as AgentRecord;
}

export const buildAgentCreateTrackProperties = (
  language: string,
  { avatar, avatarVideo }: AvatarMedia,
  { voiceUserId, selectedVoiceId }: CharacterVoice,
) => ({
  source: 'agent_edit',
  language: language || 'unknown',
  hasAvatar: Boolean(avatar),
  hasAvatarVideo: Boolean(avatarVideo),
  voiceSource: voiceUserId > 0 ? 'user_voice' : 'default_voice',
  hasSelectedVoice: Boolean(selectedVoiceId),
});
