/*
 * Runs a server process, writes one name into its data in several ways, deletes the account and
 * searches the data folder for that name. disk joins the names and contents of the files, read as
 * latin1, where each byte becomes one character, so binary files can be searched like text.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { SignInAnswer } from '@/core/api/accounts';
import { serverProcess } from './testing/process';

/** All that lies in the data folder, the log of the database included. */
const disk = (folder: string) =>
  readdirSync(folder, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => entry.name + readFileSync(join(entry.parentPath, entry.name), 'latin1'))
    .join();

const PICTURE = Buffer.from('R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7', 'base64');

test('a deleted account leaves nothing behind, and no device signed in', async () => {
  const server = await serverProcess();
  try {
    const signIn = (account: string) =>
      server.asks<SignInAnswer>('/test/sign-in', { account, locale: 'en' });
    // Two sessions of one account: the deletion is asked for by the first and has to end both.
    const [here, there] = [await signIn('zephyrine'), await signIn('zephyrine')];
    const asks = <Data>(path: string, body: object) =>
      server.asks<Data>(path, body, here.accessToken);

    await asks('/user/updateSelfProfile', {
      nickname: 'Zephyrine',
      userSetting: 'Zephyrine sings',
    });
    await asks('/zorbel/target/create', { target: 'Zephyrine writes her thesis' });
    const { data } = await asks<{ data: { id: number }[] }>('/zorbel/soul/list', {});
    const soulId = data[0]!.id;
    const plan = { type: 2, soulId, date: '2026-03-01', repeatingPattern: 1, time: '20:30:00' };
    await asks('/zorbel/plan/rule/create', { ...plan, remindSubject: 'Zephyrine’s day' });
    const form = new FormData();
    // With the name behind the picture's bytes, the content of a stored file can give it away, not
    // just what the file is called.
    form.append('file', new Blob([PICTURE, 'zephyrine']), 'zephyrine.gif');
    await asks('/upload/uploadImage', form);
    // Without this the search after the deletion would prove nothing: it would also pass if the
    // name had never reached the disk.
    expect(disk(server.dataDir)).toMatch(/zephyrine/i);

    await server.asks('/user/logout', { token: here.accessToken, uid: here.id });
    expect(disk(server.dataDir)).not.toMatch(/zephyrine/i);
    for (const { accessToken } of [here, there]) {
      expect((await server.tries('/user/getInfoByToken', {}, accessToken)).code).toBe(20002);
    }
  } finally {
    await server.stops();
  }
});
