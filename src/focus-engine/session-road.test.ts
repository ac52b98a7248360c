import AsyncStorage from '@react-native-async-storage/async-storage';
import { STORAGE_KEYS } from '@/core/storage';
import { handleMainButtonPress } from './controls';
import { answerEndQuestion } from './end-question';
import { shownSeconds } from './stage';
import { type TestEngine, testEngine } from './test-engine';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());

const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const phase = ({ session }: TestEngine) => session.getState().stage.is;

test('a session from the first tap to its result', async () => {
  const engine = await testEngine().visited({ target: 'Read', durationMinutes: 25 });
  const { session, server, screen } = engine;

  handleMainButtonPress(engine);
  await passes(4);
  expect(phase(engine)).toBe('preparing');
  expect(session.getState().stage).toMatchObject({ countdown: 1 });

  await passes(2);
  expect(phase(engine)).toBe('running');
  expect(server.createTask).toHaveBeenCalledWith(
    expect.objectContaining({ soulId: 5, target: 'Read', duration: 25, timerMode: '1', mode: 0 }),
  );
  expect(session.getState().messages).toMatchObject([{ text: 'Line 202' }]);

  await passes(10 * 60);
  expect(shownSeconds(session.getState())).toBe(15 * 60 - 1);

  await passes(15 * 60);
  expect(phase(engine)).toBe('idle');
  expect(server.updateTask.mock.calls).toEqual([
    [
      {
        id: 7,
        result: 0,
        actualDurationSecond: 25 * 60,
        lastChat: 'Line 500',
        gift: 'Little Red Flower',
        chatLog: expect.stringMatching(/^\d+,\d+$/), // the first line and the last
      },
    ],
  ]);
  expect(screen.navigate.mock.calls).toEqual([
    ['FocusResult', expect.objectContaining({ taskId: 7, success: true, message: 'Line 500' })],
  ]);
  expect(await engine.storage.getString(STORAGE_KEYS.currentTask)).toBeNull();
});

test('giving up asks first, and the companion has a word to say', async () => {
  const engine = await testEngine().running();
  const { session, server } = engine;
  await passes(60);

  handleMainButtonPress(engine);
  await passes(1);
  expect(session.getState()).toMatchObject({
    endQuestion: { kind: 'giveup', step: 'asked', words: 'Line 401' },
  });
  answerEndQuestion(engine);
  await passes(1);
  expect(phase(engine)).toBe('idle');
  expect(server.updateTask).toHaveBeenLastCalledWith(
    expect.objectContaining({ id: 7, result: 1, actualDurationSecond: 62, lastChat: 'Line 510' }),
  );
});
