/*
 * Tests the pet's logic without a screen, with mocks for the server, the widget and the alerts.
 * Each test builds its own pet through testPet() and then calls the functions in the order the
 * screen would: meetUser first, to load the list and select somebody, then show, greet, select or
 * invite. Only AsyncStorage is shared between pets, which is what lets one test imitate a restart.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import type { AgentRecord, PokeReply } from '@/core/api';
import type { Page } from '@/core/api/wire';
import {
  createDeskPet,
  greet,
  invite,
  loadAgents,
  meetUser,
  select,
  selectedAgent,
  show,
} from './desk-pet';
import { companionPayload, resolveAgentAvatarSource } from './payload';

const agent = (id: number, more: Partial<AgentRecord> = {}) =>
  ({ id, modelId: id, nickname: `Companion ${id}`, avatar: '', ...more }) as AgentRecord;

/**
 * Builds a pet around mocks that succeed by default; a test overrides single answers with the Once
 * variants.
 */
function testPet() {
  const account = { token: 'secret' as string | null, userId: '10001' as string | null };
  const given = {
    // Every call copies the record that signIn changes, so a test can switch the user between a
    // request and its answer.
    account: () => ({ ...account }),
    server: {
      soulList: jest.fn(
        async (): Promise<Page<AgentRecord>> => ({
          data: [agent(1), agent(2)],
          pageSize: 2000,
          total: 2,
        }),
      ),
      poke: jest.fn(async () => ({ id: 1, text: ' Morning! ' }) as PokeReply),
    },
    widget: { isAvailable: jest.fn(() => true), addWidget: jest.fn(async () => {}) },
    alert: jest.fn(),
  };
  const pet = createDeskPet(given);
  // A spread copy is enough, since the store and the asked set are shared by reference and the
  // tested functions take the pet as an argument.
  return { ...pet, ...given, signIn: (token: string) => Object.assign(account, { token }) };
}

test('who is on the home screen stays there when the app begins anew', async () => {
  const before = testPet();
  await meetUser(before);
  await show(before, agent(2));
  // A second pet has a new store, so 2 can only come from the key that show() wrote; without it
  // the first companion, 1, would be selected.
  const pet = testPet();
  await meetUser(pet);
  expect(selectedAgent(pet.state.getState())?.id).toBe(2);
  // The stored key would otherwise select companion 2 in the next test, which expects 1.
  await AsyncStorage.clear();
});

test('the chosen companion is asked once for its line, and says it on the widget', async () => {
  const pet = testPet();
  await meetUser(pet);
  const first = selectedAgent(pet.state.getState())!;
  expect(first.id).toBe(1);
  expect(companionPayload(first, pet.account())).toMatchObject({ message: 'Poke', desc: '' });

  // The first call adds the id to asked before it waits for the server, so the second returns
  // without a poke.
  await Promise.all([greet(pet, first), greet(pet, first)]);
  // Selected anew, because greet() puts a changed copy into the list and leaves the first object
  // without text.
  const greeted = selectedAgent(pet.state.getState())!;
  expect(companionPayload(greeted, pet.account())).toMatchObject({
    roleOverride: '1',
    id: 1,
    message: 'Morning!',
    ai: { id: 1, name: 'Companion 1' },
    apptoken: 'secret',
  });
  expect(pet.server.poke).toHaveBeenCalledTimes(1);

  pet.server.poke.mockRejectedValueOnce(new Error('busy'));
  select(pet, agent(2));
  // A failed poke counts as asked too: one call for companion 1 and one for companion 2 make 2,
  // and the second turn of this loop adds none.
  for (const _ of [1, 2]) await greet(pet, selectedAgent(pet.state.getState())!);
  expect(pet.server.poke).toHaveBeenCalledTimes(2);
});

test('the companions of the user before are gone, also when they come late', async () => {
  const pet = testPet();
  // The list is requested before this call returns, so the rejection set up below falls to
  // meetUser's request. The late answer belongs to the old token and is dropped, which leaves one
  // alert, from the failed reload.
  const late = loadAgents(pet);
  pet.signIn('other');
  pet.server.soulList.mockRejectedValueOnce(new Error('no network'));
  await Promise.all([late, meetUser(pet)]);
  expect(pet.state.getState()).toMatchObject({ agents: [], selectedKey: null });
  expect(pet.alert).toHaveBeenCalledTimes(1);
});

// Each row gives a name, what addWidget rejects with, and the title expected. The launcher error
// is recognised by its message and leads to the instructions for adding by hand.
test.each([
  ['it works', undefined, 'Added'],
  [
    'a launcher without widgets',
    new Error('requestPinAppWidget is not supported'),
    'Add Desktop Pet',
  ],
  ['another failure', new Error(' No room '), 'Failed to add'],
  ['a failure without a word', {}, 'Failed to add'],
])('an invitation ends with what to do: %s', async (_, failure, title) => {
  const pet = testPet();
  await invite(pet);
  expect(pet.alert).toHaveBeenCalledWith('Please choose a character first');
  await meetUser(pet);
  if (failure) pet.widget.addWidget.mockRejectedValueOnce(failure);
  await invite(pet);
  expect(pet.state.getState().info?.title).toBe(title);
});

test('an emptied description stays empty, and a picture comes from the server or the app', () => {
  const session = { token: null, userId: null };
  // The brief is present though empty, so it wins over the intro; only a missing brief lets 'Old'
  // through.
  const described = { brief: '', intro: 'Old' };
  expect(companionPayload(agent(1, described), session).desc).toBe('');
  expect(companionPayload(agent(1, { intro: 'Old' }), session).desc).toBe('Old');
  expect(resolveAgentAvatarSource(agent(1))).toBeNull();
  expect(resolveAgentAvatarSource(agent(1, { avatar: ' files/a.png ' }))).toMatch(
    /\/files\/a\.png$/,
  );
  expect(resolveAgentAvatarSource(agent(1, { avatar: '__local_zorbel_avatar__' }))).toBeTruthy();
});
