/*
 * Checks how a companion's record is sorted into copy, official or own, and which identity and
 * pictures follow from it. `start` prepares the core before it requires both modules, and every
 * test takes its functions from there.
 */
import type { SomeAgent } from './companion-kinds';
import { startCore } from './test-core';

type Kinds = typeof import('./companion-kinds');
type Media = typeof import('./companion-media');

function start(build?: Parameters<typeof startCore>[0]) {
  startCore(build);
  return { ...(require('./companion-kinds') as Kinds), ...(require('./companion-media') as Media) };
}

// A name counts only as a whole, after trimming: " Petit Zorbel " equals the French entry of the
// name table, though the default name passed in is English, while "小Zorbel二号" equals none.
test.each<[string, SomeAgent, 'copy' | 'official' | 'own']>([
  ['a copy under a new name', { templateKey: 'default_companion', nickname: 'Moss' }, 'copy'],
  ['a stored copy', { template_key: ' default_companion ', nickname: 'Moss' }, 'copy'],
  ['a copy named in another language', { nickname: ' Petit Zorbel ' }, 'copy'],
  ['a namesake with more to its name', { nickname: '小Zorbel二号' }, 'own'],
  ['an official character', { templateKey: ' official_1 ', nickname: 'Ada' }, 'official'],
  ['a companion of the user', { templateKey: null, nickname: 'Ada' }, 'own'],
  ['a record that says nothing', {}, 'own'],
])('%s', (_, agent, kind) => {
  const { isSelfCreatedAgent, isSystemCopiedAgent } = start();
  // An official character is neither of the two, so its row expects `[false, false]`.
  expect([
    isSystemCopiedAgent(agent, 'Little Zorbel'),
    isSelfCreatedAgent(agent, 'Little Zorbel'),
  ]).toEqual([kind === 'copy', kind === 'own']);
});

test('an identity is the id, else the model id, and an empty id is none', () => {
  const { resolveSoulKey } = start();
  // `??` passes over null and undefined only: id 0 stays "0", and an empty id hides the model id
  // 7.
  const keys = [{ id: 0 }, { modelId: 7 }, { id: '' as never, modelId: 7 }, null].map(
    resolveSoulKey,
  );
  expect(keys).toEqual(['0', '7', '', '']);
});

test('pictures come from the web, from our server or from the app', () => {
  const { LOCAL_AVATAR, resolveAgentAvatarUri, resolveRemoteVideoUri } = start();
  const own = 'http://localhost:8787';
  // Whatever doesn't begin with http(s) or `//` becomes a path below our server, even a `file:`
  // address.
  for (const [avatar, uri] of [
    ['/img/a.png', `${own}/img/a.png`],
    ['//cdn.example/a.png', 'https://cdn.example/a.png'],
    ['HTTPS://cdn.example/a.png', 'HTTPS://cdn.example/a.png'],
    ['file:///etc/passwd', `${own}/file:///etc/passwd`],
    [LOCAL_AVATAR, LOCAL_AVATAR],
    [' ', null],
  ] as const) {
    expect(resolveAgentAvatarUri({ avatar, nickname: 'Ada' })).toBe(uri);
  }
  // Without an avatar, containing "小Zorbel" is enough for the local picture, a looser test than
  // the one for copies.
  expect(resolveAgentAvatarUri({ nickname: '小Zorbel二号' })).toBe(LOCAL_AVATAR);
  expect(['__local_zorbel_avatar_video__', '', null].map(resolveRemoteVideoUri)).toEqual([
    '',
    '',
    '',
  ]);
});

test('the app has his pictures for guests and copies', () => {
  const { isDefaultRoleMedia } = start();
  // The token matters only when there is no record.
  expect(isDefaultRoleMedia(null, '', null)).toBe(true);
  expect(isDefaultRoleMedia(null, '', 'token')).toBe(false);
  expect(isDefaultRoleMedia({ nickname: 'Ada', avatar: '/a.png' }, '', null)).toBe(false);
});
