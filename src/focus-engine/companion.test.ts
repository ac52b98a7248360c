/*
 * Plays the companion's side of a session against a fake server, player and clock: voices, pokes,
 * questions, and lines fetched ahead or too late. The tests act through the engine's own
 * functions, let fake time pass with `passes`, and then look at the messages, the session state
 * and the requests the server got. Many of them turn on the moment between two passes, so the
 * seconds are chosen and not arbitrary.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { ApiError } from '@/core/request';
import { pause } from '@/core/waiting';
import { addLine } from './conversation';
import { endFocusSession } from './end';
import { closeEndQuestion, requestGiveUp } from './end-question';
import { countVisibleFetch, sayFreshLine } from './lines';
import { handlePokeTap } from './poke';
import { say } from './say';
import { type TestEngine, testEngine } from './test-engine';
import { setScreenFocused } from './visit';
import { requestCompanionVoice } from './voice-channel';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());
const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const texts = ({ session }: TestEngine) => session.getState().messages.map(({ text }) => text);
let lineId = 1000;
/**
 * Counts requests to the server, not lines shown: a line fetched ahead counts before anybody sees
 * it.
 */
const asked = ({ server }: TestEngine, type: number) =>
  server.poke.mock.calls.filter(([{ interactionType }]) => interactionType === type).length;

/** A player that a test ends by hand. */
function withVoices(engine: TestEngine) {
  const heard: string[] = [];
  // Does nothing until the engine registers its own callback through `onEnd`; `ends()` then calls
  // the latest one registered.
  let end = (_: 'finished') => {};
  engine.player.play.mockImplementation(async (sound) => {
    if ('base64' in sound) heard.push(sound.base64);
  });
  engine.player.onEnd = (run) => {
    end = run;
    return () => {};
  };
  return { heard, ends: () => end('finished') };
}

test('one voice at a time: the newest of a scene waits, another scene cuts in', async () => {
  const engine = testEngine();
  const { heard, ends } = withVoices(engine);
  await engine.visited();
  const says = (audio: string, type: number) => requestCompanionVoice(engine, { audio, type });
  says('first', 301);
  says('second', 301);
  says('third', 301);
  ends();
  // Only one voice waits within a scene: 'third' took the place of 'second' while 'first' was
  // playing.
  expect(heard).toEqual(['first', 'third']);
  says('praise', 500);
  says('late', 301);
  // 'praise' is of another type and does not wait for 'third' to end, whereas 'late' has to wait
  // for 'praise'.
  await passes(0.7);
  expect(heard).toEqual(['first', 'third', 'praise']);
  ends();
  expect(heard.at(-1)).toBe('late');
  // Nothing tells of the end of 'late'. After 41 seconds it no longer blocks the next voice.
  await passes(41);
  says('after a player that never told of its end', 301);
  expect(heard.at(-1)).toMatch(/^after/);
});

test('whoever comes back to a question while it is still spoken is asked at once', async () => {
  const engine = testEngine();
  engine.server.poke.mockImplementation(async () => ({
    id: ++lineId,
    text: `Line ${lineId}`,
    audio: 'voice',
    focusDialogueVisible: true,
  }));
  await engine.running();
  void requestGiveUp(engine);
  await passes(1);
  const { endQuestion } = engine.session.getState();
  expect(endQuestion?.step).toBe('asked');
  closeEndQuestion(engine);
  void requestGiveUp(engine);
  // No time has passed since the second request, so the question must be there at once, and the
  // same one as before.
  expect(engine.session.getState().endQuestion).toEqual(endQuestion);

  // It belongs to this screen: another one in front has nothing to answer.
  setScreenFocused(engine, false);
  await passes(41);
  expect(engine.session.getState().endQuestion).toBeNull();
});

test('many quick pokes: one answer, and the next is fetched once', async () => {
  const engine = await testEngine().visited();
  expect([handlePokeTap(engine), handlePokeTap(engine), handlePokeTap(engine)]).toEqual([
    'emoji',
    'sticker',
    'sticker',
  ]);
  await passes(1);
  expect(texts(engine)).toEqual(['Line 201']);
  // Two requests for three taps: one for the line that was said and one for the poke to come.
  expect(asked(engine, 201)).toBe(2);
});

test('a companion who had no words yet has some for whoever comes back to the screen', async () => {
  const engine = testEngine();
  // Only the first request fails; the return to the screen has to ask again for a line to be
  // there.
  engine.server.poke.mockRejectedValueOnce(new ApiError(401, 'Token expired'));
  await engine.visited();
  setScreenFocused(engine, false);
  setScreenFocused(engine, true);
  await passes(1);
  expect(handlePokeTap(engine)).toBe('emoji');
});

test('a line that comes after its session is not said in the next', async () => {
  const engine = await testEngine().running();
  const slow = new Promise<never>((resolve) =>
    setTimeout(resolve, 20_000, {
      id: 999,
      text: 'About the last task',
      focusDialogueVisible: true,
    }),
  );
  // With the stored lines gone, the poke has to ask the server and gets the slow answer.
  engine.session.setState({ lines: {} });
  engine.server.poke.mockReturnValueOnce(slow);
  handlePokeTap(engine);
  void endFocusSession(engine, false);
  // Longer than the 20 seconds of the slow answer, so it does arrive, but after its session has
  // ended.
  await passes(30);
  expect(engine.session.getState().lines[301]).toBeUndefined();
});

test('every so many minutes a word, fetched two minutes before', async () => {
  const engine = testEngine();
  engine.account = () => ({ token: 'x', userId: '1', encouragementIntervalMinute: 15 });
  await engine.running({ durationMinutes: 40 });
  // With an interval of 15 minutes the fetch is due at 13: nothing at 12:00, one request by 13:10,
  // the line said by 15:10 and the second one by 30:10. A third would be due at 45, after the plan
  // of 40.
  await passes(12 * 60);
  expect(asked(engine, 300)).toBe(0);
  await passes(70);
  expect(asked(engine, 300)).toBe(1);
  expect(texts(engine)).not.toContain('Line 300');
  await passes(2 * 60);
  expect(texts(engine).filter((text) => text === 'Line 300')).toHaveLength(1);
  await passes(15 * 60);
  expect(texts(engine).filter((text) => text === 'Line 300')).toHaveLength(2);
  expect(asked(engine, 300)).toBe(2);
});

test('a line is typed out by itself, whatever is said meanwhile', async () => {
  const engine = await testEngine().visited();
  say(engine, { text: 'Hello' });
  // Two letters appear at a time, the first two at once: 'He', 'Hell', 'Hello'.
  expect(texts(engine)).toEqual(['He']);
  addLine(engine, { from: 'person', text: 'Meanwhile' });
  await passes(0.06);
  expect(texts(engine)).toEqual(['Hell', 'Meanwhile']);
  await passes(0.06);
  expect(texts(engine)).toEqual(['Hello', 'Meanwhile']);
});

test('a line that still waited for its turn when the session ended keeps nobody from a talk', async () => {
  const engine = await testEngine().running();
  // Raised by hand to look like a line still under way, which makes the next call wait for its
  // turn. The count must be back at 0 in the end, or the companion would seem busy for good.
  countVisibleFetch(engine, 1);
  void sayFreshLine(engine, 540, { waitIfPendingMs: 5000 });
  void endFocusSession(engine, false);
  await passes(10);
  expect(asked(engine, 540)).toBe(0);
  expect(engine.session.getState().visibleFetches).toBe(0);
});

test('nobody begins to speak in the second in which the plan is over', async () => {
  const engine = testEngine();
  engine.account = () => ({ token: 'x', userId: '1', encouragementIntervalMinute: 15 });
  await engine.running({ durationMinutes: 30 });
  await passes(31 * 60);
  // Words are due at 15 and at 30 minutes, but the plan ends at 30, so only the first is said.
  expect(texts(engine).filter((text) => text === 'Line 300')).toHaveLength(1);
});

test('the next line is fetched when the server knows of the last, or it would be the same', async () => {
  const engine = testEngine();
  const { poke, consumeFocusDialogueChatLog: consume } = engine.server;
  poke.mockResolvedValue({ id: 1, text: 'Hello', focusDialogueVisible: false });
  // The server takes two seconds to note the line as said. After one second there must be no
  // second request, after three there is one.
  consume.mockImplementation(() => pause(2000).then(() => null));
  await engine.visited();
  handlePokeTap(engine);
  await passes(1);
  expect(asked(engine, 201)).toBe(1);
  await passes(2);
  expect(asked(engine, 201)).toBe(2);
});
