/*
 * Checks the phone's audio player against a mocked expo-audio: which audio mode it asks for, and
 * how it ends a sound that a silenced phone never plays. Fake timers drive the waiting.
 */
import { createAudioPlayer as createPlayer, setAudioModeAsync } from 'expo-audio';
import { Platform } from 'react-native';
import { createAudioPlayer } from './audio-player';

jest.useFakeTimers();

const voice = { url: 'https://example.com/voice.mp3' };
const modes = jest.fn();

/** The phone's player; a silenced Android phone loads a sound and then does nothing. */
const phonePlayer = (silenced = false) => {
  const hear = jest.fn();
  const player = {
    playing: false,
    isLoaded: true,
    isBuffering: false,
    // Keeps the player's status callback in hear, so that play below can report a start through
    // it.
    addListener: (_: string, tell: (status: object) => void) => {
      hear.mockImplementation(tell);
      return { remove() {} };
    },
    setActiveForLockScreen() {},
    remove() {},
    play() {
      if (silenced) return;
      player.playing = true;
      hear({ playing: true });
    },
  };
  return player;
};

beforeEach(() => {
  jest.mocked(createPlayer).mockImplementation(() => phonePlayer() as never);
  jest.mocked(setAudioModeAsync).mockImplementation(async (mode) => modes(mode));
});

test('on an iPhone a word never asks for what the system refuses', async () => {
  jest.replaceProperty(Platform, 'OS', 'ios');
  const [word, scene] = [createAudioPlayer(), createAudioPlayer({ loop: true })];
  await word.play(voice);
  expect(modes).toHaveBeenLastCalledWith({
    playsInSilentMode: false,
    shouldPlayInBackground: false,
    interruptionMode: 'mixWithOthers',
  });
  // The scene is never stopped, so it still counts as endless when the word plays again; that is
  // why the word's second request has both flags true.
  await scene.play(voice);
  await word.play(voice);
  expect(modes).toHaveBeenLastCalledWith({
    playsInSilentMode: true,
    shouldPlayInBackground: true,
    interruptionMode: 'mixWithOthers',
  });
});

test('on a silenced phone nobody waits for a sound', async () => {
  jest.mocked(createPlayer).mockImplementation(() => phonePlayer(true) as never);
  const word = createAudioPlayer();
  const ended = jest.fn();
  word.onEnd(ended);
  const heard = word.play(voice);
  // The player looks every 500 ms: the look at 500 notes that the sound is loaded, the one at 1000
  // finds it still not playing and ends it, so 1100 covers both.
  await jest.advanceTimersByTimeAsync(1100);
  await heard;
  expect(ended).toHaveBeenCalledWith('finished');
});
