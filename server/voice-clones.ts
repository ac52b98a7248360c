/*
 * Turns an uploaded recording into a voice of the caller's, either while they wait or as a job.
 * Both ways run `fromOwn`, `speakerOf` and `makeVoice` in that order: ownership first, then the
 * slow listening, and the writing last, so that nothing is awaited inside the transaction. Without
 * a slot the voice stays a draft until it is confirmed or discarded.
 */
import { z } from 'zod';
import type { ClonePreview } from '@/core/api/voices';
import { now } from './clock';
import { fileOf } from './files';
import { type Caller, post, postInSteps } from './http';
import { id, optionalId, text } from './input';
import { asyncJob, jobKind } from './jobs';
import { hearSpeaker } from './recordings';
import type { Speaker } from './recordings/speaker';
import { refuse } from './refusal';
import { insert, own, run, transaction } from './store';
import { clonedSpeaker } from './tuning';
import { CLONE_SLOT, keepVoice, sampleOf } from './voices';

/** Callers that can't wait for a job send the material along; the stored one is enough. */
const WITH_MATERIAL = 140 * 1024 * 1024;

/**
 * An empty name becomes 'voice', and a language that is missing or too long becomes '' instead of
 * failing the call.
 */
const preview = z.object({
  name: text(200).transform((name) => name || 'voice'),
  resourceId: optionalId,
  inputLanguage: z.string().max(40).catch(''),
});
/**
 * A slot sent as the number 7 becomes '7'.
 */
const slot = z.coerce.string();
const requestKey = text(200).min(1);
type Clone = z.output<typeof preview> & { slot?: string };

export const voiceClones = [
  postInSteps('/zorbel/soul/cloneVoicePreview', preview, cloneAtOnce, WITH_MATERIAL),
  postInSteps(
    '/zorbel/soul/cloneVoice',
    preview.extend({ slot }),
    async (who, input) => void (await cloneAtOnce(who, input)),
    WITH_MATERIAL,
  ),
  post('/zorbel/soul/v2/cloneVoicePreview', preview.extend({ requestKey }), startClone),
  post('/zorbel/soul/v2/cloneVoice', preview.extend({ requestKey, slot }), startClone),
  post('/zorbel/soul/confirmCloneVoicePreview', z.object({ draftId: id, slot }), (who, input) => {
    own('voice', who.id, input.draftId);
    keepVoice(who, input.draftId, input.slot || CLONE_SLOT);
  }),
  post('/zorbel/soul/discardCloneVoicePreview', z.object({ draftId: id }), (who, { draftId }) => {
    // A kept voice or somebody else's matches no row, so nothing is deleted and the caller isn't
    // told.
    run('delete from voice where id = ? and user_id = ? and not kept', draftId, who.id);
  }),
];

async function cloneAtOnce(who: { id: number }, clone: Clone) {
  const speaker = await speakerOf(who, fromOwn(who, clone));
  return makeVoice(who, clone, speaker);
}

/**
 * Ownership is checked here, before the job exists, so a missing recording is refused in this
 * call. The key travels beside the clone, not in it.
 */
function startClone(who: Caller, { requestKey, ...clone }: Clone & { requestKey: string }) {
  return asyncJob(cloneJob(who.id, requestKey, fromOwn(who, clone)));
}

/**
 * Answers the writing as a function still to be run, once the listening is done.
 */
const cloneJob = jobKind('clone', async (clone: Clone, { userId }) => {
  const who = { id: userId };
  const speaker = await speakerOf(who, clone);
  return () => makeVoice(who, clone, speaker);
});

/** Material and slot are the caller's. */
function fromOwn(who: { id: number }, clone: Clone) {
  // Comes before the lookup, which needs an id. `CLONE_SLOT` is accepted without a row in
  // `voice_slot`.
  if (!clone.resourceId) refuse(400, '请先选择一段录音', 'Choose a recording first');
  own('upload', who.id, clone.resourceId);
  if (clone.slot && clone.slot !== CLONE_SLOT) own('voice_slot', who.id, clone.slot);
  return clone;
}

async function speakerOf(who: { id: number }, { resourceId }: Clone) {
  const { path } = own<{ path: string }>('upload', who.id, resourceId ?? 0);
  return (
    (await hearSpeaker(fileOf(path))) ??
    refuse(
      415,
      '这段素材里听不到声音，请换一段再试',
      'There’s nothing to hear in this file. Please try another one.',
    )
  );
}

/** A babble with the pitch and pace of the recording; without a slot it stays a draft. */
const makeVoice = transaction(
  (who: { id: number }, input: Clone, speaker: Speaker): ClonePreview & { voiceId: number } => {
    // Pitch 120.4 and 3.96 syllables a second put `clone-120hz-40-` into the name, from which
    // `tuningOf` later reads both numbers back.
    const speakerid = clonedSpeaker(speaker);
    const draftId = insert('voice', {
      user_id: who.id,
      name: input.name,
      speakerid,
      input_language: input.inputLanguage,
      created_at: now(),
    });
    if (input.slot) keepVoice(who, draftId, input.slot);
    const sample = sampleOf({ speakerid }, input.inputLanguage);
    return { draftId, voiceId: draftId, name: input.name, ...sample };
  },
);
