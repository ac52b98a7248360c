import type { AsyncJob } from '@/core/api/jobs';
import type {
  ClonePreview,
  VoiceRecord,
  VoiceResourceRecord,
  VoiceSlotRecord,
} from '@/core/api/voices';
import type { Page } from '@/core/api/wire';
import { now, setClock } from './clock';
import { person } from './testing/person';

type Person = Awaited<ReturnType<typeof person>>;
const clonesOf = async (who: Person) =>
  (await who.asks<VoiceRecord[]>('/zorbel/soul/listVoice', { language: 'ja' })).filter(
    ({ userId }) => userId > 0,
  );
const draft = (who: Person) =>
  who.asks<ClonePreview>('/zorbel/soul/cloneVoicePreview', { name: 'Mo', inputLanguage: 'cn' });

test('everybody hears the voices of a language, and their own', async () => {
  const who = await person();
  const voices = await who.asks<VoiceRecord[]>('/zorbel/soul/listVoice', { language: 'ja-JP' });
  expect(new Set(voices.map(({ outputLanguage }) => outputLanguage))).toEqual(new Set(['ja']));
  expect(voices[0]!.audio).toBeTruthy();
});

test('a draft is heard before it is kept; the voice that had its place lives on', async () => {
  const who = await person();
  const [first, second, third] = [await draft(who), await draft(who), await draft(who)];
  expect(await clonesOf(who)).toEqual([]);
  for (const { draftId } of [first, second]) {
    await who.asks('/zorbel/soul/confirmCloneVoicePreview', { draftId, slot: '-1000' });
  }
  await who.asks('/zorbel/soul/discardCloneVoicePreview', { draftId: third.draftId });
  expect((await clonesOf(who)).map(({ id, slotId }) => [id, slotId])).toEqual([
    [first.draftId, undefined],
    [second.draftId, '-1000'],
  ]);
  const [builtIn] = await who.asks<VoiceSlotRecord[]>('/zorbel/voice_slot/list');
  expect(builtIn).toMatchObject({ id: '-1000', voiceId: second.draftId });
});

test('one request makes one voice, however often it is sent', async () => {
  const who = await person();
  const [, slot] = await who.asks<VoiceSlotRecord[]>('/zorbel/voice_slot/list');
  const body = { name: 'Mo', requestKey: 'voice-1', slot: slot!.id };
  const start = () => who.asks<AsyncJob>('/zorbel/soul/v2/cloneVoice', body);
  const [{ jobId }, again] = [await start(), await start()];
  expect(again.jobId).toBe(jobId);
  const done = await who.asks<AsyncJob>(`/zorbel/jobs/v2/${jobId}/wait`, undefined, 'GET');
  expect(done).toMatchObject({ status: 'succeeded', result: { name: 'Mo' } });
  expect(await clonesOf(who)).toHaveLength(1);
});

test('three resets a month, and none of a public voice', async () => {
  const who = await person();
  const reset = (id: number) => who.tries('/zorbel/soul/deleteVoice', { id });
  const ids: number[] = [];
  for (let i = 0; i < 4; i++) {
    const { draftId } = await draft(who);
    await who.asks('/zorbel/soul/confirmCloneVoicePreview', { draftId, slot: '-1000' });
    ids.push(draftId);
  }
  for (const id of [ids[0]!, ids[0]!, ids[1]!, ids[2]!]) expect((await reset(id)).code).toBe(200);
  expect((await reset(ids[3]!)).msg).toContain('Voice reset monthly limit reached');
  expect((await reset(1)).code).toBe(404);
  expect((await who.tries('/zorbel/soul/updateVoice', { id: 1, name: 'Mine' })).code).toBe(404);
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

  expect((await other.tries('/zorbel/voice_resource/create', rain)).code).toBe(400);
  await who.asks('/zorbel/voice_resource/create', rain);
  await who.asks('/zorbel/voice_resource/create', rain);
  const { data, total } = await sounds(who);
  expect([total, data[0]]).toMatchObject([1, { name: 'Rain', audioOssUrl }]);
  await who.asks('/zorbel/voice_resource/delete', { id: data[0]!.id });
  expect((await sounds(who)).total).toBe(0);
});
