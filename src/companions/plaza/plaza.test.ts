/*
 * Checks the plaza's functions against a store of their own and a server, player and dialog made
 * of mocks, without any screen. A test calls a function, often without waiting for it, changes
 * something in between, and then reads the state and the recorded calls. That is how it covers
 * answers that come late, double taps and a plaza that closes too early.
 */
import type { AgentRecord } from '@/core/api/companions';
import type { OfficialRoleRecord } from '@/core/api/official-roles';
import { agent } from '../home/test-home';
import {
  askToInvite,
  closePersona,
  createPlazaState,
  loadRoles,
  officialRoleLanguageLabel,
  openPersona,
  type Plaza,
  playPreview,
} from './plaza';

/**
 * askToInvite returns nothing to wait for. A tick asked for inside a promise job runs after the
 * waiting promise jobs, and by then the mocked invitation is through.
 */
const settle = () => new Promise(process.nextTick);

const role = (name: string, more: Partial<OfficialRoleRecord> = {}): OfficialRoleRecord => ({
  templateKey: `official_${name}`,
  nickname: name,
  avatar: `/files/characters/${name}.webp`,
  relation: '',
  tagline: '',
  previewAudioUrl: `//voices.example/${name}`,
  invited: false,
  invitedSoulId: null,
  ...more,
});
const [pip, burr] = [role('pip'), role('burr')];

/**
 * Here ask agrees at once, so askToInvite leads straight to the invitation. The detail mock cuts
 * the nine letters of "official_" from the key and adds an age, which tells its answer from the
 * role in the list.
 */
function testPlaza() {
  const plaza = {
    state: createPlazaState(),
    server: {
      officialRoleList: jest.fn(async () => [pip, burr]),
      officialRoleDetail: jest.fn(async (key: string) => role(key.slice(9), { age: 5 })),
      inviteOfficialRole: jest.fn(
        async (): Promise<{ soul: AgentRecord; alreadyInvited?: boolean }> => ({ soul: agent(7) }),
      ),
    },
    player: { play: jest.fn(async () => {}), stop: jest.fn() },
    say: jest.fn(),
    ask: jest.fn((_title: string, _message: string, _yes: string, onYes: () => void) => onYes()),
    created: jest.fn(),
    closed: false as boolean,
  } satisfies Plaza;
  return { plaza, now: () => plaza.state.getState() };
}

test('a failed load hides the list, and the next one brings it back', async () => {
  const { plaza, now } = testPlaza();
  await loadRoles(plaza);
  plaza.server.officialRoleList.mockRejectedValueOnce(new Error('offline'));
  await loadRoles(plaza);
  expect(now()).toMatchObject({ failed: true, loading: false, roles: [pip, burr] });
  const again = loadRoles(plaza, true);
  // Read before the wait: loadRoles sets its flags before it asks the server, and a pull raises
  // refreshing instead of loading.
  expect(now()).toMatchObject({ failed: false, loading: false, refreshing: true });
  await again;
  expect(now().refreshing).toBe(false);
});

test('a story that comes after its sheet was closed opens none', async () => {
  const { plaza, now } = testPlaza();
  const first = openPersona(plaza, pip);
  const second = openPersona(plaza, burr);
  // The answer for pip arrives while burr is open; openPersona compares the keys and drops it.
  await first;
  expect(now().persona).toMatchObject({ nickname: 'burr' });
  closePersona(plaza);
  await second;
  expect(now()).toMatchObject({ persona: null, personaLoading: false });
});

test('one voice is heard at a time, and a second tap stops it', async () => {
  const { plaza, now } = testPlaza();
  const starting = playPreview(plaza, pip);
  // Does nothing, because pip is still starting; the only call to play is therefore pip's.
  playPreview(plaza, burr);
  await starting;
  expect(plaza.player.play.mock.calls).toEqual([[{ url: 'https://voices.example/pip' }]]);
  await playPreview(plaza, burr);
  expect(now().playing).toBe(burr.templateKey);
  await playPreview(plaza, burr);
  expect([now().playing, plaza.player.play.mock.calls.length]).toEqual([null, 2]);

  await playPreview(plaza, { ...pip, previewAudioUrl: '' });
  expect(plaza.say).toHaveBeenCalledTimes(1);
});

test('who leaves while a voice begins hears nothing of it', async () => {
  const { plaza, now } = testPlaza();
  const starting = playPreview(plaza, pip);
  plaza.closed = true;
  // playPreview has already stopped the player once before starting. Cleared here, the count of 1
  // below is the stop that follows when play resolves on a closed plaza.
  plaza.player.stop.mockClear();
  await starting;
  expect([now().playing, plaza.player.stop.mock.calls.length]).toEqual([null, 1]);
});

test('an invitation is sent once, and everybody hears of the new companion', async () => {
  const { plaza, now } = testPlaza();
  await loadRoles(plaza);
  askToInvite(plaza, pip);
  // The first invitation has set inviting before its first wait, so this one returns without a
  // call.
  askToInvite(plaza, pip);
  await settle();
  expect(plaza.server.inviteOfficialRole.mock.calls).toEqual([['official_pip']]);
  expect(plaza.created).toHaveBeenCalledWith(agent(7));
  expect(now()).toMatchObject({ inviting: null, leaving: pip });
  expect(now().roles.map(({ invited }) => invited)).toEqual([true, false]);

  plaza.server.inviteOfficialRole.mockResolvedValueOnce({ soul: agent(8), alreadyInvited: true });
  askToInvite(plaza, burr);
  await settle();
  // Both companions are announced, but only burr gets a message: pip was shown by leaving instead.
  expect([plaza.created.mock.calls.length, plaza.say.mock.calls.length]).toEqual([2, 1]);
});

test.each([
  ['de_DE', '德语'],
  ['de-AT', '德语'],
  ['RU', '俄语'],
  ['en', '英语'],
  ['', '汉语'],
])('the language %s', (code, key) => {
  jest.spyOn(require('@/core/texts'), 't').mockImplementation((text) => text);
  expect(officialRoleLanguageLabel(code)).toBe(key);
});
