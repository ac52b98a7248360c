/*
 * Checks the homeland's state and actions without any screen, with mocked data and navigation and
 * the AsyncStorage that the tests clear before each case. Every home built here has its own
 * account and state, but all share that storage, which is how one case plays two starts of the
 * app. The cases cover what is remembered, what survives a failed refresh, and where the buttons
 * lead.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import type { AgentRecord } from '@/core/api';
import { formatDate } from '@/core/dates';
import { STORAGE_KEYS } from '@/core/storage';
import { tokenKeyOf } from './day-cache';
import {
  begin,
  createHomelandState,
  refreshAction,
  refreshDay,
  refreshMetric,
  remember,
  toggleSound,
  visitStudyRoom,
} from './homeland';

const ada = { id: 2, nickname: 'Ada' } as AgentRecord;

/**
 * Builds a home whose sources all succeed; a case makes one call fail or answer otherwise with the
 * Once mocks, after which the defaults are back. The casts widen the types so that null can be
 * given later.
 */
function testHomeland() {
  const account = { token: 'abc' as string | null, userId: '10001' as string | null };
  const action = { ownAgents: [ada], lastFocusedOwnAgent: null as AgentRecord | null };
  const data = {
    getCachedHomelandAction: jest.fn((): typeof action | null => null),
    getCachedHomelandFocusStatus: jest.fn(() => null),
    loadCachedHomelandMetrics: jest.fn(async () => '1,234' as string | null),
    refreshHomelandAction: jest.fn(async () => action),
    refreshHomelandFocusStatus: jest.fn(async () => ({ focusedToday: true, streakDays: 5 })),
    refreshHomelandMetrics: jest.fn(async () => '1,235' as string | null),
  };
  const state = createHomelandState(null);
  const signIn = (token: string | null) => Object.assign(account, { token });
  // The account is handed out as a copy, so one read before signIn keeps its old token and can be
  // compared with a later one.
  return { state, account: () => ({ ...account }), data, navigate: jest.fn(() => true), signIn };
}

beforeEach(() => AsyncStorage.clear());

test('the phone remembers sound, places and figure, and what an older version knew of today', async () => {
  const entries = { [tokenKeyOf('abc')]: { focusedToday: true } };
  // Pins the key for a known token: entries already stored on phones are found by it, so the hash
  // must not change.
  expect(Object.keys(entries)).toEqual(['t_1a47e90b']);
  const day = formatDate(new Date());
  await AsyncStorage.setItem(STORAGE_KEYS.landingFocusCacheV2, JSON.stringify({ day, entries }));
  await AsyncStorage.setItem(STORAGE_KEYS.landingMusicEnabled, '0');
  // The fraction is dropped: 12.9 is read as 12.
  await AsyncStorage.setItem(STORAGE_KEYS.landingPoetrySeed, '12.9');

  const home = testHomeland();
  // Before anything is read there is a dash for the figure, rain, and a sound choice still open.
  expect(home.state.getState()).toMatchObject({ metric: '—', focusedToday: false, soundOn: null });
  await remember(home);
  const known = { metric: '1,234', focusedToday: true, soundOn: false, seed: 12 };
  expect(home.state.getState()).toMatchObject(known);
  // Sound was read as off from '0', so one toggle turns it on and stores '1'.
  toggleSound(home);
  expect(await AsyncStorage.getItem(STORAGE_KEYS.landingMusicEnabled)).toBe('1');

  // The entry is for the right token, but its day is over, so reading must clear the whole cache.
  const yesterday = JSON.stringify({ day: '2020-01-01', entries });
  await AsyncStorage.setItem(STORAGE_KEYS.landingFocusCacheV2, yesterday);
  await remember(testHomeland());
  expect(await AsyncStorage.getItem(STORAGE_KEYS.landingFocusCacheV2)).toBeNull();
});

// The first home draws a seed and stores it, the second finds it there. With nothing stored, sound
// starts as on.
test('places are drawn once', async () => {
  const [one, other] = [testHomeland(), testHomeland()];
  await remember(one);
  await remember(other);
  expect(other.state.getState().seed).toBe(one.state.getState().seed);
  expect(one.state.getState()).toMatchObject({ soundOn: true });
});

test('failures keep weather and figure; signed out it rains', async () => {
  const home = testHomeland();
  // One good round first, so that there is something for the failing round to keep.
  await Promise.all([refreshDay(home), refreshMetric(home)]);
  home.data.refreshHomelandFocusStatus.mockRejectedValueOnce(new Error('no network'));
  home.data.refreshHomelandMetrics.mockRejectedValueOnce(new Error('no network'));
  await Promise.all([refreshDay(home), refreshMetric(home)]);
  expect(home.state.getState()).toMatchObject({
    focusedToday: true,
    streakDays: 5,
    metric: '1,235',
  });

  // This request is still under way when the account signs out. Its answer, 5 days with focus,
  // belongs to the old session and must not overwrite the reset made by the second call.
  const late = refreshDay(home);
  home.signIn(null);
  refreshDay(home);
  await late;
  expect(home.state.getState()).toMatchObject({ focusedToday: false, streakDays: 0 });
});

test('the button is there once it is known whom it begins with', async () => {
  const home = testHomeland();
  // Nothing is loaded yet, so pressing has no effect at all, not even a visit to the sign-in.
  begin(home);
  expect(home.navigate).not.toHaveBeenCalled();
  await refreshAction(home, 'Little Zorbel');
  begin(home);
  visitStudyRoom(home);
  // Nobody was focused with last, so both ways take the first own agent.
  expect(home.navigate.mock.calls).toEqual([
    ['FocusLoading', { agent: ada, launchNonce: expect.any(Number) }],
    ['StudyRoom', { agent: ada }],
  ]);

  // With no agents the button leads to making one; signed out it leads to Auth, whatever was
  // loaded before. The slice skips the two calls checked above.
  home.data.refreshHomelandAction.mockResolvedValueOnce({
    ownAgents: [],
    lastFocusedOwnAgent: null,
  });
  await refreshAction(home, 'Little Zorbel');
  begin(home);
  home.signIn(null);
  begin(home);
  expect(home.navigate.mock.calls.slice(2)).toEqual([['AgentEdit', {}], ['Auth']]);

  home.data.refreshHomelandAction.mockRejectedValueOnce(new Error('no network'));
  await refreshAction(home, 'Little Zorbel');
  expect(home.state.getState().actionReady).toBe(false);
});
