/*
 * Tests the characters of the house through the same requests that the app sends. The first test
 * follows one from the list through two invitations to its own page, the second lets an invited
 * one speak in two languages. Both start with a fresh `pair()`, so no invitation is there at the
 * beginning.
 */
import type { AgentRecord } from '@/core/api/companions';
import type { PokeReply } from '@/core/api/dialogue';
import type { OfficialRoleRecord } from '@/core/api/official-roles';
import type { Page } from '@/core/api/wire';
import { app } from './app';
import { pair } from './testing/companion';
import { officials } from './words/characters';

type Invite = { soul: AgentRecord; alreadyInvited: boolean };

const KEY = 'official_pip';
const LIST = '/zorbel/soul/official/list';
const invites = (who: Awaited<ReturnType<typeof pair>>) =>
  who.asks<Invite>(`/zorbel/soul/official/${KEY}/invite`, {});

test('six characters can be seen, heard and invited, each of them once', async () => {
  const who = await pair();
  const roles = await who.asks<OfficialRoleRecord[]>(LIST, undefined, 'GET');
  expect(roles.map(({ invited }) => invited)).toEqual(Array(6).fill(false));
  const files = roles.flatMap(({ avatar, previewAudioUrl }) => [avatar, previewAudioUrl]);
  // The addresses come from the reply itself, so a listed picture or voice that the server can't
  // deliver fails here. The size rules out an empty or tiny file.
  for (const address of files) {
    const file = await app.request(address);
    expect([file.status, (await file.arrayBuffer()).byteLength > 5000]).toEqual([200, true]);
  }

  const first = await invites(who);
  const second = await invites(who);
  expect([first.alreadyInvited, second.alreadyInvited]).toEqual([false, true]);
  // The second invitation must hand back the first soul, not a copy of it.
  expect(second.soul.id).toBe(first.soul.id);
  const now = await who.asks<OfficialRoleRecord>(`/zorbel/soul/official/${KEY}`, undefined, 'GET');
  expect(now).toMatchObject({ invited: true, invitedSoulId: first.soul.id, nickname: '噗噗' });
});

test('whoever was invited talks in its own way, and in the language of the app', async () => {
  const who = await pair();
  const { soul } = await invites(who);
  const { chinese, english } = officials.get(KEY)!.lines.homePoke;
  const pokes = (language: string) =>
    who.asks<PokeReply>('/zorbel/poke', { soulId: soul.id, language, interactionType: 100 });
  // The reply may be any one of the character's lines, but only from the list in the language
  // asked for.
  expect(chinese).toContain((await pokes('zh-CN')).text);
  expect(english).toContain((await pokes('en')).text);

  const asked = { language: 'en' };
  // The soul was invited before English was asked for, and its untouched introduction must still
  // come back in English.
  const { data } = await who.asks<Page<AgentRecord>>('/zorbel/soul/list', asked);
  expect(data[0]).toMatchObject({ nickname: 'Pip', relation: 'Cheer squad', soundName: 'Pip' });
});
