/*
 * Plays a person who lists, creates, edits and deletes companions, and checks what the server
 * answers. Each test takes a person of its own, who starts with a single companion, so totals can
 * be counted from there. What one request stores is what the next one meets, so the order of calls
 * within a test matters.
 */
import type { AgentRecord } from '@/core/api/companions';
import { person } from './testing/person';

interface Souls {
  data: AgentRecord[];
  total: number;
}

test('everybody begins with the default companion, named in their language', async () => {
  const who = await person();
  const { data } = await who.asks<Souls>('/zorbel/soul/list', { pageIndex: 1, pageSize: 20 });
  expect(data).toMatchObject([
    { templateKey: 'default_companion', nickname: '小Zorbel', avatar: '__local_zorbel_avatar__' },
  ]);
  // An edit must send a voice, and shall not take away his own.
  expect(data[0]).toMatchObject({ sound: 'default_companion', soundName: '小Zorbel' });
});

// Asking for the list is what translates him: the stored row is rewritten when the language asked
// for gives him another name.
test('the default companion follows the language, until somebody has made him their own', async () => {
  const who = await person();
  const speaking = async (language: string) =>
    (await who.asks<Souls>('/zorbel/soul/list', { language })).data[0]!;
  const { id, intro } = await speaking('en');
  expect(intro).toMatch(/round window/);
  expect((await speaking('de')).nickname).toBe('Kleiner Zorbel');

  // Only the intro is touched, yet that counts as making him one's own, so the German name of the
  // last request stays in a Chinese list.
  await who.asks('/zorbel/soul/update', { id, brief: 'Likes rain' });
  expect(await speaking('zh-CN')).toMatchObject({
    nickname: 'Kleiner Zorbel',
    intro: 'Likes rain',
  });
});

test('a new companion stands first; what an edit leaves out stays, what it empties goes', async () => {
  const who = await person();
  const made = await who.asks<AgentRecord>('/zorbel/soul/create', {
    nickname: 'Mo',
    age: 18,
    avatarVideo: '/files/clip.mp4',
    brief: 'Calm',
    intro: 'Calm',
    sound: 'minimax:vine-cn',
  });
  expect(made).toMatchObject({ favor: 0, soundName: '小藤', useDefaultVoice: true, voiceId: 1 });
  expect(made.avatar).toMatch(/characters/); // nobody is without a face

  // The empty age becomes null before numbers are coerced; otherwise it would be stored as 0.
  // Nickname and brief are absent, so their columns aren't written.
  const edited = { id: made.id, age: '', avatarVideo: null, relation: 'friend' };
  expect(await who.asks('/zorbel/soul/update', edited)).toMatchObject({
    nickname: 'Mo',
    brief: 'Calm',
    age: null,
    avatarVideo: null,
    relation: 'friend',
  });
  // The total counts beyond the page: two companions, though a page of one shows only the newest.
  const { data, total } = await who.asks<Souls>('/zorbel/soul/list', { pageIndex: 1, pageSize: 1 });
  expect([total, data.map(({ id }) => id)]).toEqual([2, [made.id]]);

  await who.asks('/zorbel/soul/delete', { id: made.id });
  expect((await who.asks<Souls>('/zorbel/soul/list')).total).toBe(1);
  expect((await who.tries('/zorbel/soul/update', edited)).code).toBe(404);
});

test('plans outlive the companion that they were made with', async () => {
  const who = await person();
  const first = (await who.asks<Souls>('/zorbel/soul/list')).data[0]!;
  const made = await who.asks<AgentRecord>('/zorbel/soul/create', { nickname: 'Mo' });
  const plan = {
    type: 2,
    soulId: made.id,
    remindSubject: 'Tea',
    date: '2027-01-01',
    time: '08:00',
  };
  const { id } = await who.asks<{ id: number }>('/zorbel/plan/rule/create', {
    ...plan,
    repeatingPattern: 0,
  });
  // The order matters: the default companion inherits first, and once he is gone too, only the one
  // of the house with id 5000 is left.
  for (const [gone, heir] of [
    [made.id, first.id],
    [first.id, 5000],
  ]) {
    await who.asks('/zorbel/soul/delete', { id: gone });
    expect(await who.asks('/zorbel/plan/rule', { id })).toMatchObject({ soulId: heir });
  }
});

test('a companion whose answer was lost is made once, and is what was asked for last', async () => {
  const who = await person();
  const picture = new FormData();
  // Latin-1 keeps \x89 as the single byte that a PNG starts with; UTF-8 would make two of it.
  picture.append('file', new Blob([Buffer.from('\x89PNG\r\n\x1a\n face', 'latin1')]), 'mo.png');
  const avatar = await who.asks<string>('/upload/uploadImage', picture);
  const make = (asked: object) => who.asks<AgentRecord>('/zorbel/soul/create', asked);

  const first = await make({ nickname: 'Mo', avatar, brief: 'Calm', age: -0.5 });
  const again = await make({ nickname: 'Moss', avatar, brief: 'Calm', sound: 'minimax:vine-cn' });
  expect(again).toMatchObject({ id: first.id, age: -0.5, nickname: 'Moss', soundName: '小藤' });
  // This path is no upload of this person, so the same picture twice doesn't count as asking
  // again.
  const other = { nickname: 'Mo', avatar: '/files/characters/nook.webp' };
  expect((await make(other)).id).not.toBe((await make(other)).id);
});
