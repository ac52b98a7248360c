import type { PokeReply } from '@/core/api';
import type { FocusLoadingParams, MakeProgressParams } from '@/core/routes';

/** What the focus screen is opened with, so that it can show and say the line at once. */
export const withOpeningLine = (
  { agent, focusPlanLogId, focusPlanTargetId }: FocusLoadingParams,
  launchNonce: number,
  { id, text, audio, audioUrl, audioStreamPath }: PokeReply,
): MakeProgressParams => ({
  agent,
  launchNonce,
  firstMessage: text,
  firstAudio: audio ?? '',
  firstAudioUrl: audioUrl ?? '',
  firstAudioStreamPath: audioStreamPath ?? '',
  ...(id && { firstLogId: String(id) }),
  restoredMessages: [],
  focusPlanLogId: focusPlanLogId ?? null,
  focusPlanTargetId: focusPlanTargetId ?? null,
});
