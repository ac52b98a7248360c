/*
 * Plays the life of a cloned voice through the server's routes: draft, confirmation into a slot,
 * background job, reset, and the sounds that can be uploaded beside it. The helpers make a draft
 * from a recording and list a person's own clones. The order of calls matters, since a draft shows
 * up in the list only after it was confirmed.
 */
import type { AsyncJob } from '@/core/api/jobs';
import type {
  ClonePreview,
  VoiceRecord,
  VoiceResourceRecord,
  VoiceSlotRecord,
} from '@/core/api/voices';
import type { Page } from '@/core/api/wire';
import { now, setClock } from './clock';
import { one } from './store';
import { person } from './testing/person';
import { bringMaterial, recording } from './testing/recording';
import { tuningOf } from './tuning';

type Person = Awaited<ReturnType<typeof person>>;
/**
 * Public voices are listed with userId 0, so a positive one leaves just the clones.
 */
const clonesOf = async (who: Person) =>
  (await who.asks<VoiceRecord[]>('/zorbel/soul/listVoice', { language: 'ja' })).filter(
    ({ userId }) => userId > 0,
  );
/**
 * A preview is made from material that is already on the server, so that is brought first. The
 * voice stays a draft until confirmCloneVoicePreview keeps it.
 */
const draft = async (who: Person, file?: Uint8Array) =>
  who.asks<ClonePreview>('/zorbel/soul/cloneVoicePreview', {
    name: 'Mo',
    inputLanguage: 'cn',
    resourceId: await bringMaterial(who, file),
  });
/**
 * The tests know a preview by its draftId, but tunings are looked up by speaker, so this reads the
 * row itself.
 */
const speakerIn = ({ draftId }: ClonePreview) =>
  one<{ speakerid: string }>('select speakerid from voice where id = ?', draftId)!.speakerid;

test('everybody hears the voices of a language, and their own', async () => {
  const who = await person();
  // The region doesn't count: poolOf makes ja of ja-JP. A new person has no clones, which carry no
  // outputLanguage and would add undefined to the set below.
  const voices = await who.asks<VoiceRecord[]>('/zorbel/soul/listVoice', { language: 'ja-JP' });
  expect(new Set(voices.map(({ outputLanguage }) => outputLanguage))).toEqual(new Set(['ja']));
  expect(voices[0]!.audio).toBeTruthy();
});

test('a draft is heard before it is kept; the voice that had its place lives on', async () => {
  const who = await person();
  // Made one after another, because the list is ordered by id and is compared in that order below.
  const [first, second, third] = [await draft(who), await draft(who), await draft(who)];
  expect(await clonesOf(who)).toEqual([]);
  // Both go into the same slot. Keeping the second sets the first one's slot_id to null, and the
  // list leaves that out as undefined.
  for (const { draftId } of [first, second]) {
    await who.asks('/zorbel/soul/confirmCloneVoicePreview', { draftId, slot: '-1000' });
  }
  await who.asks('/zorbel/soul/discardCloneVoicePreview', { draftId: third.draftId });
  expect((await clonesOf(who)).map(({ id, slotId }) => [id, slotId])).toEqual([
    [first.draftId, undefined],
    [second.draftId, '-1000'],
  ]);
  // The slot that everybody has is put in front of the stored rows.
  const [builtIn] = await who.asks<VoiceSlotRecord[]>('/zorbel/voice_slot/list');
  expect(builtIn).toMatchObject({ id: '-1000', voiceId: second.draftId });
});

test('one request makes one voice, however often it is sent', async () => {
  const who = await person();
  // Skips the slot that everybody has and takes the first that is a row of its own.
  const [, slot] = await who.asks<VoiceSlotRecord[]>('/zorbel/voice_slot/list');
  const resourceId = await bringMaterial(who);
  const body = { name: 'Mo', resourceId, requestKey: 'voice-1', slot: slot!.id };
  const start = () => who.asks<AsyncJob>('/zorbel/soul/v2/cloneVoice', body);
  // Both calls send the same requestKey, so the second must be answered with the job of the first.
  const [{ jobId }, again] = [await start(), await start()];
  expect(again.jobId).toBe(jobId);
  // The voice is made in the job, so the list is worth reading only after it has ended.
  const done = await who.asks<AsyncJob>(`/zorbel/jobs/v2/${jobId}/wait`, undefined, 'GET');
  expect(done).toMatchObject({ status: 'succeeded', result: { name: 'Mo' } });
  expect(await clonesOf(who)).toHaveLength(1);
});

test('a clone speaks as high and as fast as the recording', async () => {
  const who = await person();
  const deep = await draft(who, recording({ pitch: 100, syllablesPerSecond: 3 }));
  const high = await draft(who, recording({ pitch: 240, syllablesPerSecond: 6 }));
  const [low, up] = [tuningOf(speakerIn(deep))!, tuningOf(speakerIn(high))!];
  // The pitches differ by 240 / 100 = 2.4. Asking for 1.7 leaves room for a root that doesn't
  // follow the recording exactly.
  expect(up.root / low.root).toBeGreaterThan(1.7);
  // Six syllables a second last about 0.17 s each, three about 0.33 s, so the faster speaker has
  // the smaller number.
  expect(up.syllableSeconds).toBeLessThan(low.syllableSeconds);
  expect(high.audio).not.toBe(deep.audio);
});

// Each file is a function, so it is built only when its own test runs.
test.each([
  ['silence', () => recording({ pitch: 100, syllablesPerSecond: 3, loudness: 0 })],
  ['a sound that is none', () => Buffer.from('ID3 rain')],
  ['a film without sound', () => Buffer.from('\0\0\0\x10ftypisom\0\0\0\0\0\0\0\x08moov')],
])('%s is refused in words, and the slot stays free', async (_, file) => {
  const who = await person();
  const [, slot] = await who.asks<VoiceSlotRecord[]>('/zorbel/voice_slot/list');
  const { jobId } = await who.asks<AsyncJob>('/zorbel/soul/v2/cloneVoice', {
    name: 'Mo',
    resourceId: await bringMaterial(who, file()),
    requestKey: 'voice-1',
    slot: slot!.id,
  });
  // The request itself is accepted and gives a job; that the material is no good shows only in how
  // the job ends.
  const done = await who.asks<AsyncJob>(`/zorbel/jobs/v2/${jobId}/wait`, undefined, 'GET');
  expect(done).toMatchObject({ status: 'failed', errorMessage: expect.stringContaining('听不到') });
  // Slots are filled from kept voices alone, so with none kept no slot can look taken.
  expect(await clonesOf(who)).toEqual([]);
});

test('an empty slot does not look taken because a voice is called like it once was', async () => {
  const who = await person();
  const [, slot] = await who.asks<VoiceSlotRecord[]>('/zorbel/voice_slot/list');
  const { draftId } = await draft(who);
  await who.asks('/zorbel/soul/confirmCloneVoicePreview', { draftId, slot: slot!.id });
  // Gives the slot the same name as the voice, the one case in which an empty slot could be
  // mistaken for a full one.
  await who.asks('/zorbel/voice_slot/update', { id: slot!.id, name: 'Mo' });
  const second = async () => (await who.asks<VoiceSlotRecord[]>('/zorbel/voice_slot/list'))[1];
  expect(await second()).toMatchObject({ name: 'Mo', voiceId: draftId });
  await who.asks('/zorbel/soul/deleteVoice', { id: draftId });
  // The reset clears the voice's slot_id but leaves the slot's row alone; the list blanks the name
  // as long as no voice is in it.
  expect(await second()).toMatchObject({ name: '', voiceId: '' });
});

test('three resets a month, and none of a public voice', async () => {
  const who = await person();
  const reset = (id: number) => who.tries('/zorbel/soul/deleteVoice', { id });
  const ids: number[] = [];
  // One more than the monthly limit of three. Each confirmation pushes the voice before it out of
  // the slot, but that one stays kept and can still be reset.
  for (let i = 0; i < 4; i++) {
    const { draftId } = await draft(who);
    await who.asks('/zorbel/soul/confirmCloneVoicePreview', { draftId, slot: '-1000' });
    ids.push(draftId);
  }
  // The first id is sent twice on purpose: a voice that is already deleted returns early and isn't
  // counted again, so these four calls use up three resets.
  for (const id of [ids[0]!, ids[0]!, ids[1]!, ids[2]!]) expect((await reset(id)).code).toBe(200);
  expect((await reset(ids[3]!)).msg).toContain('Voice reset monthly limit reached');
  // The limit is used up by now, and still the answer is 404 and not 403, because ownership is
  // checked before the count.
  expect((await reset(1)).code).toBe(404);
  expect((await who.tries('/zorbel/soul/updateVoice', { id: 1, name: 'Mine' })).code).toBe(404);
  // No month has 32 days, so this lands in a later one, where the count starts from zero.
  setClock(now() + 32 * 86_400_000);
  expect((await reset(ids[3]!)).code).toBe(200);
});

test('only an own upload becomes a sound to focus by', async () => {
  const [who, other] = [await person(), await person()];
  const form = new FormData();
  form.append('file', new Blob(['ID3 rain']), 'rain.mp3');
  const audioOssUrl = await who.asks<string>('/upload/uploadAudio', form);
  const rain = { name: 'Rain', audioOssUrl, type: 1 };
  const sounds = (whose: Person) =>
    whose.asks<Page<VoiceResourceRecord>>('/zorbel/voice_resource/list', { type: 1 });

  // The path exists but belongs to somebody else, so create finds no row to name.
  expect((await other.tries('/zorbel/voice_resource/create', rain)).code).toBe(400);
  await who.asks('/zorbel/voice_resource/create', rain);
  // The second call names the same row once more, which is why the total below is still 1.
  await who.asks('/zorbel/voice_resource/create', rain);
  const { data, total } = await sounds(who);
  expect([total, data[0]]).toMatchObject([1, { name: 'Rain', audioOssUrl }]);
  await who.asks('/zorbel/voice_resource/delete', { id: data[0]!.id });
  expect((await sounds(who)).total).toBe(0);
});
