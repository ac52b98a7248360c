/*
 * Shapes what the form and its voice hold for three readers: the server, the app's other screens
 * and the tracking. A save builds the body with saveBody first and then hands it to savedRecord
 * with the server's reply, so both speak of the same values.
 */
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
  // '30' becomes 30 and '0' stays 0, as only an empty text counts as left out; that gives 18 for a
  // new companion and '' for an edit.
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

/** What other screens are told: what was saved, also by servers that answer with nothing. */
export function savedRecord(
  agent: RouteAgent,
  reply: Partial<AgentRecord> | null | undefined,
  sent: AgentSaveBody,
  voice: CharacterVoice,
): AgentRecord {
  const ageOf = (age: AgentSaveBody['age']) => (age === '' ? null : age);
  // Later spreads win: the reply over the old agent, what was sent over both. A null reply adds
  // nothing, so the id must then come from agent.
  const saved = {
    ...agent,
    ...reply,
    ...sent,
    age: ageOf(sent.age),
    userAge: ageOf(sent.userAge),
    soundName: voice.soundName,
    useDefaultVoice: voice.voiceUserId <= 0,
    voiceId: voice.selectedVoiceId
      ? Number(voice.selectedVoiceId)
      : (reply?.voiceId ?? agent.voiceId ?? null),
  };
  return saved as AgentRecord;
}

/**
 * Tells whether a picture, video or voice was chosen, not which one.
 */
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
