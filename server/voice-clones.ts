import { randomUUID } from 'node:crypto';
import { z } from 'zod';
import type { ClonePreview } from '@/core/api/voices';
import { now } from './clock';
import { type Caller, post } from './http';
import { id, optionalId, text } from './input';
import { asyncJob, jobKind } from './jobs';
import { insert, own, run, transaction } from './store';
import { CLONE_SLOT, keepVoice, sampleOf, type Voice } from './voices';

/** The material may come along, for callers that can't wait for a job. */
const WITH_MATERIAL = 140 * 1024 * 1024;

const preview = z.object({
  name: text(200).transform((name) => name || 'voice'),
  resourceId: optionalId,
  inputLanguage: z.string().max(40).catch(''),
});
const slot = z.coerce.string();
const requestKey = text(200).min(1);
type Clone = z.output<typeof preview> & { slot?: string };

export const voiceClones = [
  post(
    '/zorbel/soul/cloneVoicePreview',
    preview,
    (who, input) => makeVoice(who, fromOwn(who, input)),
    WITH_MATERIAL,
  ),
  post(
    '/zorbel/soul/cloneVoice',
    preview.extend({ slot }),
    (who, input) => void makeVoice(who, fromOwn(who, input)),
    WITH_MATERIAL,
  ),
  post('/zorbel/soul/v2/cloneVoicePreview', preview.extend({ requestKey }), startClone),
  post('/zorbel/soul/v2/cloneVoice', preview.extend({ requestKey, slot }), startClone),
  post('/zorbel/soul/confirmCloneVoicePreview', z.object({ draftId: id, slot }), (who, input) => {
    own('voice', who.id, input.draftId);
    keepVoice(who, input.draftId, input.slot || CLONE_SLOT);
  }),
  post('/zorbel/soul/discardCloneVoicePreview', z.object({ draftId: id }), (who, { draftId }) => {
    run('delete from voice where id = ? and user_id = ? and not kept', draftId, who.id);
  }),
];

/** A new speaker, whose babble nobody else has; without a slot it stays a draft. */
function makeVoice(who: { id: number }, input: Clone): ClonePreview & { voiceId: number } {
  const speakerid = `minimax:clone-${randomUUID()}`;
  const draftId = insert('voice', {
    user_id: who.id,
    name: input.name,
    speakerid,
    input_language: input.inputLanguage,
    created_at: now(),
  });
  if (input.slot) keepVoice(who, draftId, input.slot);
  const voice = own<Voice>('voice', who.id, draftId);
  return { draftId, voiceId: draftId, audio: sampleOf(voice), text: voice.name, name: voice.name };
}

function startClone(who: Caller, { requestKey, ...clone }: Clone & { requestKey: string }) {
  return asyncJob(cloneJob(who.id, requestKey, fromOwn(who, clone)));
}

/** Material and slot are the caller's. */
function fromOwn(who: Caller, clone: Clone) {
  if (clone.resourceId) own('upload', who.id, clone.resourceId);
  if (clone.slot && clone.slot !== CLONE_SLOT) own('voice_slot', who.id, clone.slot);
  return clone;
}

const cloneJob = jobKind('clone', async (clone: Clone, { userId }) =>
  transaction(() => makeVoice({ id: userId }, clone)),
);
