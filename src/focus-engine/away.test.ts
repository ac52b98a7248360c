/*
 * Plays leaving the app and coming back on a test engine with a faked clock. The tests set the app
 * state through handleStateChange and let time pass, then read what the companion said, what the
 * phone shows and where the screen went. They cover sessions that run on, run out, are restored or
 * are ended by another device, and the words that must not get lost or come twice on the way.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { ZORBEL_HEAD_BASE64 } from '@/assets/home/zorbel-head';
import { LOCAL_AVATAR } from '@/core/companion-kinds';
import { t } from '@/core/texts';
import { pause } from '@/core/waiting';
import { handleStateChange } from './away';
import { endFocusSession } from './end';
import { prepareFocusSession } from './preparation';
import { restoreRunningSession } from './restore';
import { idle } from './stage';
import { runningTask, type TestEngine, testEngine } from './test-engine';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());
/**
 * Moves the clock and fires the timers, with turns for waiting promises in between.
 * jest.setSystemTime moves the clock alone, like a phone that sleeps through its timers.
 */
const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const texts = ({ session }: TestEngine) => session.getState().messages.map(({ text }) => text);

test('who leaves in the middle hears a word, who has hardly begun hears none', async () => {
  const engine = await testEngine().running();
  // One second is below the two from which leaving is worth a word.
  engine.session.setState({ elapsedSeconds: 1 });
  handleStateChange(engine, 'background');
  await passes(1);
  expect(texts(engine)).not.toContain('Line 402');
  handleStateChange(engine, 'active');
  // Three more seconds carry the session over that limit.
  await passes(3);
  handleStateChange(engine, 'background');
  await passes(1);
  expect(texts(engine)).toContain('Line 402');
});

test('the overlay follows the session over other apps, and never stands over the app', async () => {
  const engine = await testEngine().visited({ durationMinutes: 25 });
  prepareFocusSession(engine);
  await passes(1);
  handleStateChange(engine, 'background');
  await passes(1);
  expect(engine.device.state().overlay?.message).toBe(t('准备中，倒计时结束自动开始专注'));
  // Long enough for the preparation to run out and the session to start while the app is still
  // away.
  await passes(10);
  expect(engine.device.state().overlay).toMatchObject({ title: 'Ada', mode: 'down' });
  expect(engine.device.state().overlay?.message).toMatch(/^Line/);
  handleStateChange(engine, 'active');
  await passes(1);
  expect(engine.device.state().overlay).toBeNull();
  // The text of the preparation stood on the overlay but is no line of the companion, so the
  // return must not add it to the messages.
  expect(texts(engine)).not.toContain(t('准备中，倒计时结束自动开始专注'));
});

test('a phone that slept past the end tells of the success when somebody is back', async () => {
  const engine = await testEngine({ platform: 'ios' }).running({ durationMinutes: 5 });
  handleStateChange(engine, 'background');
  // Forty minutes pass for a session of five without a single timer firing, so the return itself
  // has to notice the end.
  jest.setSystemTime(Date.now() + 40 * 60_000);
  handleStateChange(engine, 'active');
  await passes(1);
  expect(engine.screen.navigate).toHaveBeenCalledWith(
    'FocusResult',
    expect.objectContaining({ success: true }),
  );
  expect(engine.device.state().liveActivity).toBeNull();
});

test('the praise is his last word, though the phone fell asleep while he said goodbye', async () => {
  const engine = await testEngine().running({ durationMinutes: 5 });
  await passes(3);
  handleStateChange(engine, 'background');
  // Ten milliseconds let the goodbye begin but not finish: it is still being typed when the phone
  // falls asleep.
  await passes(0.01);
  expect(engine.session.getState().typing?.text).toBe('Line 402');
  jest.setSystemTime(Date.now() + 40 * 60_000);
  handleStateChange(engine, 'active');
  await passes(2);
  expect(texts(engine).at(-1)).toBe('Line 500');
  // A line left here would be said as soon as there is a task again, after the praise or in the
  // next session.
  expect(engine.session.getState().stashedOverlayLine).toBe('');
});

test('for the end of a count-down that nobody watches the phone has the praise', async () => {
  const engine = testEngine();
  // Set before the session starts, so that a line fetched early is this one too.
  engine.server.poke.mockResolvedValue({
    id: 1,
    text: 'Well done!',
    audioStreamPath: 'https://elsewhere.example/voice',
    focusDialogueVisible: false,
  });
  await engine.running();
  handleStateChange(engine, 'background');
  await passes(1);
  // The phone's own timer has to carry the words and the sound, as the app may not be awake at the
  // end.
  const { resultMessage, resultAudio } = engine.device.state().timers.running!;
  expect(resultMessage).toBe('Well done!');
  // The session's token is for our own server alone.
  expect(resultAudio).toEqual({ url: 'https://elsewhere.example/voice', token: '' });
});

test('a restored session has its words back, and its own time', async () => {
  const before = await testEngine().running({ focusMode: 1 });
  await passes(60);
  // The second engine must find the words and log ids that the first one left behind.
  const engine = before.reopened();
  engine.server.getCurrentRunningTask.mockResolvedValue(runningTask());
  await engine.visited({ target: '', focusMode: 1 });
  const task = {
    id: 7,
    target: 'Read',
    targetId: null,
    durationMinutes: 30,
    timerMode: 'down' as const,
  };
  await restoreRunningSession(engine, { ...task, startedAt: Date.now() - 10 * 60_000 });
  await passes(1);
  expect(engine.session.getState().stage.is).toBe('running');
  // Ten minutes since the given start are 600 seconds, and the second that passed above makes 601.
  // The minute that the first engine ran does not count.
  expect(engine.session.getState().elapsedSeconds).toBe(601);
  expect(texts(engine)).toEqual(['Line 202']);
  expect(engine.session.getState().logIds).toEqual(before.session.getState().logIds);
  expect(engine.device.state()).toMatchObject({ restriction: { mode: 1 } });
});

test('a restored session that ends before its lines are read leaves the next one its end', async () => {
  const engine = await testEngine().visited();
  // Taken out first, because the slow reader below calls the original one.
  const { getJson } = engine.storage;
  engine.storage = { ...engine.storage, getJson: (key) => pause(2000).then(() => getJson(key)) };
  const task = { id: 9, target: 'Read', targetId: null, durationMinutes: 30 };
  void restoreRunningSession(engine, { ...task, timerMode: 'down', startedAt: Date.now() });
  // Neither call is awaited: the end has to arrive while the restoring still waits two seconds for
  // its lines.
  void endFocusSession(engine, false);
  await passes(10);
  // The late read must not bring the ended session back.
  expect(engine.session.getState()).toMatchObject({ stage: idle });
});

test('the overlay is gone at once, however long the phone takes to tell what happened', async () => {
  const engine = await testEngine().running();
  handleStateChange(engine, 'background');
  await passes(1);
  expect(engine.device.state().overlay).not.toBeNull();
  // The phone takes eight seconds to answer, while the overlay must be gone after a tenth of one.
  engine.phone.consumePendingRunningForegroundTimerEvent = () => pause(8000).then(() => null);
  handleStateChange(engine, 'active');
  await passes(0.1);
  expect(engine.device.state().overlay).toBeNull();
});

test('a session that another device has ended is over here too, and as the server has it', async () => {
  const engine = await testEngine().running({ focusMode: 1, favor: 3 });
  handleStateChange(engine, 'background');
  // An answer without a task means that the session is over; a failed request would not.
  engine.server.getCurrentRunningTask.mockResolvedValue(null);
  // The favor of 3 loses 1 and becomes 2, and the result page must show these numbers from the
  // server.
  engine.server.updateTask.mockResolvedValue({
    favorChange: -1,
    endorphinChange: 0,
    totalFavor: 2,
    lastChat: '',
    result: 1,
  });
  await passes(60);
  handleStateChange(engine, 'active');
  await passes(3);
  // The restriction has to be lifted as well, or the phone would stay locked for a session that is
  // over.
  expect(engine.device.state().restriction.mode).toBe(0);
  expect(engine.screen.navigate).toHaveBeenCalledWith(
    'FocusResult',
    expect.objectContaining({ success: false, favorChange: -1, totalFavor: 2 }),
  );
});

test('with the voice switched off nobody speaks: not the phone, and not the result', async () => {
  const engine = testEngine();
  const line = { id: 1, text: 'Well done!', audioStreamPath: '/voice', focusDialogueVisible: true };
  engine.server.poke.mockResolvedValue(line);
  await engine.running();
  // Switched off only after the start, so a line that was fetched with its sound must lose it when
  // it is used.
  engine.session.setState({ soundOn: false });
  handleStateChange(engine, 'background');
  await passes(1);
  expect(engine.device.state().timers.running?.resultAudio?.url).toBe('');
  handleStateChange(engine, 'active');
  void endFocusSession(engine, false);
  await passes(1);
  // The words stay; both fields for the sound are empty.
  expect(engine.screen.navigate).toHaveBeenCalledWith(
    'FocusResult',
    expect.objectContaining({ message: 'Well done!', audio: '', audioStreamPath: '' }),
  );
});

test('over other apps and on the lock screen the app’s own companion has a face, or none', async () => {
  const agent = { id: 5, nickname: '小Zorbel', avatar: LOCAL_AVATAR };
  for (const platform of ['android', 'ios'] as const) {
    const engine = await testEngine({ platform }).running({ agent, focusMode: 1 });
    const { shield, liveActivity } = engine.device.state();
    expect(shield.avatar).toBe(ZORBEL_HEAD_BASE64);
    // Holds for an empty picture as well as for a platform that shows no live activity.
    expect(liveActivity?.avatar ?? '').toBe('');
    // The first engine leaves before the loop makes the one for the next platform.
    engine.leaves();
  }
});
