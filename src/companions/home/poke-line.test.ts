/*
 * Follows a companion's lines from fetching to playing, with a fake server, player and account.
 * One reply is held ready for each companion, a tap plays it, and playing it fetches the following
 * one. The tests look at what a tap answers, how many requests go out and which sound is played.
 */
import { loadAgentPage, shownCompanion } from './companion-list';
import { pokeCompanion, prepareFirstLine } from './poke-line';
import { testHome } from './test-home';

jest.useFakeTimers();
/**
 * Advancing by nothing still lets pending promises run, so requests and playing come to their end.
 */
const settle = () => jest.advanceTimersByTimeAsync(0);

async function atHome() {
  const home = testHome();
  await loadAgentPage(home);
  // Read anew on each call, because a new line replaces the companion's object in the state.
  const shown = () => shownCompanion(home.state.getState())!;
  return { home, shown };
}

test('the first line is fetched ahead, and each one that is heard brings the next', async () => {
  const { home, shown } = await atHome();
  prepareFirstLine(home, shown());
  await settle();
  expect(shown()).toMatchObject({ text: 'Line 1', audioStreamPath: null });

  expect(pokeCompanion(home)).toBe('emoji');
  // The first tap sets speaking at once, before the sound is awaited, so the second gets no new
  // line.
  expect(pokeCompanion(home)).toBe('sticker');
  await settle();
  expect(home.player.play.mock.calls).toEqual([[{ base64: 'sound 1' }]]);
  expect(home.server.poke).toHaveBeenCalledTimes(2);

  // The poke code resets this only when playing fails, so the test ends the line by hand.
  home.state.setState({ speaking: false });
  // Sound 2 is already held when this fetch fails, so it stays and the next tap plays it again.
  home.server.poke.mockRejectedValueOnce(new Error('offline'));
  pokeCompanion(home);
  await settle();
  home.state.setState({ speaking: false });
  pokeCompanion(home);
  expect(home.player.play.mock.calls.slice(1)).toEqual([
    [{ base64: 'sound 2' }],
    [{ base64: 'sound 2' }],
  ]);
  expect(home.track).toHaveBeenCalledWith('home_poke_audio_prefetch_result', {
    ...{ soulId: '1', trigger: 'after_play' },
    ...{ success: false, hasAudio: false, errorCode: 0 },
  });
});

test('without a line a tap asks for one, once', async () => {
  const { home } = await atHome();
  // The second tap joins the request that is still under way instead of sending another.
  expect([pokeCompanion(home), pokeCompanion(home)]).toEqual(['sticker', 'sticker']);
  await settle();
  expect(home.server.poke.mock.calls).toEqual([
    [{ userId: '10001', soulId: 1, interactionType: 100, streamAudio: false }],
  ]);
});

test('a companion without a voice is asked once in each visit of the tab', async () => {
  const { home, shown } = await atHome();
  // Without audio the companion still looks unprepared, so only the note of who was asked ahead
  // stops further requests.
  home.server.poke.mockResolvedValue({ id: 5, text: 'Hm', focusDialogueVisible: true });
  for (let i = 0; i < 3; i++) {
    prepareFirstLine(home, shown());
    await settle();
  }
  expect(home.server.poke).toHaveBeenCalledTimes(1);
});

test('a voice that cannot be heard leaves nobody speaking', async () => {
  const { home, shown } = await atHome();
  prepareFirstLine(home, shown());
  await settle();
  home.player.play.mockRejectedValueOnce(new Error('no sound'));
  pokeCompanion(home);
  await settle();
  expect(home.state.getState().speaking).toBe(false);
});

test('a guest is led to the sign-in', async () => {
  const { home } = await atHome();
  // The companion stays in view, which shows that the missing token alone decides.
  home.signIn(null);
  expect(pokeCompanion(home)).toBeNull();
  expect(home.navigate).toHaveBeenCalledWith('Auth');
  expect(home.server.poke).not.toHaveBeenCalled();
});
