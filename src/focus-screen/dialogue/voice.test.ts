/*
 * Tests how a reply's voice is made, awaited and played, under fake timers, so that the pauses
 * between requests pass only when a test advances the clock. The helper queues the server's first
 * answers, sends two messages to get two replies, and returns the talk with `listens`, which taps
 * one of them.
 */
import type { MessageAudio } from '@/core/api';
import type { MessageItem } from './list-items';
import { sendFocusDialogueMessage } from './sending';
import { shownItems } from './shown-items';
import { testTalk } from './test-talk';
import { playFocusDialogueMessageVoice } from './voice';

beforeEach(() => jest.useFakeTimers());

async function listening(...answers: MessageAudio[]) {
  const talk = await testTalk();
  for (const answer of answers) {
    talk.server.requestFocusDialogueMessageAudio.mockResolvedValueOnce(answer);
  }
  await sendFocusDialogueMessage(talk, 'Hello');
  await sendFocusDialogueMessage(talk, 'Still there?');
  // Read anew at each tap, so that an item carries the audio address that an earlier tap has
  // noted.
  const replies = () => shownItems(talk).filter((item) => 'isUser' in item && !item.isUser);
  return {
    ...talk,
    async listens(which = 0) {
      // Not awaited, as it may settle only after pauses that the test has yet to advance; 0 ms
      // lets through what needs no waiting.
      void playFocusDialogueMessageVoice(talk, replies()[which] as MessageItem);
      await jest.advanceTimersByTimeAsync(0);
    },
  };
}

const asked = 'requestFocusDialogueMessageAudio';

test('a voice is made once, and then played as often as one likes', async () => {
  const { listens, server, engine } = await listening({ status: 'generating' });
  await listens();
  expect(engine.player.play).not.toHaveBeenCalled();
  // The first pause is 700 ms, after which the second request brings the voice. The next tap plays
  // the known address, hence two requests and two plays.
  await jest.advanceTimersByTimeAsync(700);
  await listens();
  await jest.advanceTimersByTimeAsync(1000);
  expect(server[asked]).toHaveBeenCalledTimes(2);
  expect(engine.player.play.mock.calls).toEqual([
    [{ url: 'https://a.example/1.wav' }],
    [{ url: 'https://a.example/1.wav' }],
  ]);
});

test('one voice is made at a time, and nobody waits for ever', async () => {
  const slow = Array<MessageAudio>(5).fill({ status: 'generating' });
  const { listens, server, state } = await listening(...slow);
  await listens();
  // A second tap on the same reply is ignored without a word; only the other reply gets the
  // notice.
  await listens();
  expect(state.getState().notice).toBe('');
  await listens(1);
  expect(state.getState().notice).toMatch(/^Let Ada finish first/);

  state.setState({ notice: '' });
  // The pauses add up to 700 + 1000 + 1300 + 1600 = 4600 ms, with one request before them and one
  // after each: five.
  await jest.advanceTimersByTimeAsync(4600);
  expect(server[asked]).toHaveBeenCalledTimes(5);
  expect(state.getState()).toMatchObject({
    voicing: '',
    notice: expect.stringMatching(/^Let Ada/),
  });
});

test('a companion may refuse, and a failure is told', async () => {
  const { listens, state, engine } = await listening(
    { status: 'blocked', roleToneMessage: 'Work first.' },
    { status: 'failed', message: 'Hoarse' },
  );
  await listens();
  expect(state.getState().notice).toBe('Work first.');
  await listens();
  expect(engine.screen.ask).toHaveBeenCalledWith('Playback failed', 'Hoarse');
});
