/*
 * Holds the rules of a rest in place: how much is earned, what counts as used, and how clock,
 * phone and server follow its start and end. Time is faked: `passes` moves the clock and fires the
 * timers, while setSystemTime moves the clock alone, as when a phone sleeps. Debug mode grants 60
 * seconds at once, which spares the tests the first 20 minutes.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { t } from '@/core/texts';
import { HARD_CORE } from '@/rules/focus-mode';
import { REST_EARNED } from '@/rules/rest';
import { requestGiveUp } from './end-question';
import { availableRestSeconds, toggleRest } from './rest';
import { idleSession } from './session';
import { runningStage, testEngine } from './test-engine';
import { requestCompanionVoice } from './voice-channel';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());
const passes = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);

// 1199 seconds are one short of the first 20 minutes. 2400 seconds earn twice 300, and the 100
// already used leave 500.
test.each([
  ['nothing before 20 minutes', 1199, 0, false, 0],
  ['five minutes after 20', 1200, 0, false, 300],
  ['what was used is gone', 2400, 100, false, 500],
  ['a minute at once in debug mode', 0, 0, true, 60],
])('%s', (_, elapsedSeconds, restedSeconds, debugEnabled, expected) => {
  const stage = runningStage({ restedSeconds });
  const session = { ...idleSession, stage, elapsedSeconds, debugEnabled };
  expect(availableRestSeconds(session)).toBe(expected);
});

test('what the app says about rests is the rule', () => {
  const { everyMinutes, minutes } = REST_EARNED;
  // Takes the numbers out of the sentence that toggleRest shows, so a changed rule fails here
  // until the words are changed with it. As sets, their order does not matter.
  const told = t('每专注20分钟，可积累5分钟休息时间').match(/\d+/g);
  expect(new Set(told)).toEqual(new Set([`${everyMinutes}`, `${minutes}`]));
});

test('a rest ended early: the clock goes on from where it stood, and what is left can be taken', async () => {
  const engine = await testEngine().running({ debugEnabled: true, focusMode: 1 });
  const { session, server, device } = engine;
  await passes(30);
  const { elapsedSeconds: before } = session.getState();

  toggleRest(engine);
  await passes(20);
  expect(session.getState()).toMatchObject({ stage: { is: 'resting' }, elapsedSeconds: before });
  expect(device.state().restriction.mode).toBe(0);

  toggleRest(engine);
  await passes(1);
  expect(session.getState().stage.is).toBe('running');
  // What was used is rounded up to whole seconds, so the clock may differ by one.
  expect(Math.abs(session.getState().elapsedSeconds - before)).toBeLessThanOrEqual(1);
  expect(availableRestSeconds(session.getState())).toBe(40);
  expect(device.state().restriction.mode).toBe(1);
  // Of 60 seconds granted 20 were used; the end reports 20 - 60 = -40, the part not taken.
  expect(server.updateTaskRestState.mock.calls).toEqual([
    [{ id: 7, action: 'start', seconds: 60 }],
    [{ id: 7, action: 'end', seconds: -40 }],
  ]);
});

test('a rest that ran out while the phone slept counts no longer than it was granted', async () => {
  const engine = await testEngine().running({ debugEnabled: true, durationMinutes: 30 });
  const { session, screen } = engine;
  await passes(60);
  const { elapsedSeconds: before } = session.getState();
  toggleRest(engine);
  // Ten minutes go by without a single tick; the next one finds the rest long over.
  jest.setSystemTime(Date.now() + 10 * 60_000);
  await passes(1);
  expect(session.getState()).toMatchObject({
    stage: { is: 'running', task: { restedSeconds: 60 } },
  });
  // Only the granted minute counts as rest. The other nine of the ten minutes away count as focus.
  expect(session.getState().elapsedSeconds).toBeGreaterThanOrEqual(before + 9 * 60);
  expect(screen.toast).toHaveBeenCalledWith(t('休息结束，已恢复专注限制'));
});

test('a plan that ran out behind a rest ends the session, instead of standing at zero', async () => {
  const engine = await testEngine().running({ debugEnabled: true, durationMinutes: 5 });
  toggleRest(engine);
  // Nine of these ten minutes count as focus, more than the plan of five, so the end of the rest
  // must lead on to the end of the session.
  jest.setSystemTime(Date.now() + 10 * 60_000);
  await passes(3);
  expect(engine.screen.navigate).toHaveBeenCalledWith(
    'FocusResult',
    expect.objectContaining({ success: true }),
  );
});

test('the server hears of an end after its start, however slow it is', async () => {
  const engine = await testEngine().running({ debugEnabled: true });
  const told: string[] = [];
  engine.server.updateTaskRestState = jest.fn(async ({ action }) => {
    // The start is answered after five seconds, but the rest is ended after one. The stage must be
    // running again long before that answer, and the end must still be told second.
    if (action === 'start') await new Promise((resolve) => setTimeout(resolve, 5000));
    told.push(action);
    return null;
  });
  toggleRest(engine);
  await passes(1);
  toggleRest(engine);
  await passes(1);
  expect(engine.session.getState().stage.is).toBe('running');
  await passes(5);
  expect(told).toEqual(['start', 'end']);
});

test('no rest in hard-core mode, nor before it is earned', async () => {
  const engine = await testEngine().running({ focusMode: HARD_CORE, debugEnabled: true });
  toggleRest(engine);
  // The first refusal was for the mode. Now the mode allows a rest, but nothing is earned without
  // debug mode, which makes the second toast.
  engine.session.setState({ focusMode: 0, debugEnabled: false });
  toggleRest(engine);
  expect(engine.session.getState().stage.is).toBe('running');
  expect(engine.screen.toast).toHaveBeenCalledTimes(2);
  expect(engine.server.updateTaskRestState).not.toHaveBeenCalled();
});

test('a wish to give up that waited for its words does not end a rest', async () => {
  const engine = await testEngine().running({ debugEnabled: true });
  requestCompanionVoice(engine, { audio: 'Stay?', type: 401 });
  void requestGiveUp(engine);
  toggleRest(engine);
  // 45 seconds stay within the granted minute, so the rest cannot have run out by itself, and any
  // other stage would mean that the wish had ended it.
  await passes(45);
  expect(engine.session.getState()).toMatchObject({
    stage: { is: 'resting' },
    endQuestion: null,
  });
});
