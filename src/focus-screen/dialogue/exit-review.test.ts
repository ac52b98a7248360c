/*
 * Plays the return of a handed-over phone, from the opening of the review to the release or the
 * refusal. A shared setup hands the phone over and opens the talk; each test then sends messages,
 * sets what the server answers and tries to take the phone back. The clock is faked, so timers run
 * only when a test advances it.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { getRebateModeEnabled, handPhoneOver } from '@/focus-engine';
import { takeBackPhone } from './exit-review';
import { handleFocusDialogueOpenRequest } from './open-requests';
import { sendFocusDialogueMessage } from './sending';
import { testTalk } from './test-talk';

beforeEach(() => jest.useFakeTimers({ now: Date.parse('2026-03-02T10:00:00Z') }));
afterEach(() => AsyncStorage.clear());
/**
 * Lets work that nobody awaits, such as a sync or a timeline load, come to rest before the next
 * check.
 */
const settles = () => jest.advanceTimersByTimeAsync(2000);

/** Somebody whose companion keeps the phone, and who wants it back. */
async function asking() {
  const talk = await testTalk();
  // Handed over before the session says so: a sync that finds no handover leaves the mode again.
  await handPhoneOver(talk.engine, 'friends');
  talk.engine.session.setState({ rebateModeEnabled: true, focusMode: 3, activeGroupId: 'friends' });
  await settles();
  handleFocusDialogueOpenRequest(talk, {
    soulId: 5,
    rebateModeExit: { modeState: 'locked', endorphinCost: 20 },
  });
  await settles();
  return talk;
}

test('the phone comes back by talk', async () => {
  const talk = await asking();
  expect(talk.engine.session.getState().roleMessage).toBe('It is asleep.');
  await sendFocusDialogueMessage(talk, 'Give it back');
  await settles();
  expect(talk.reads().slice(-2)).toEqual(['> Give it back', 'What for?']);
  // Without approval this returns before the server is asked.
  await takeBackPhone(talk);
  expect(talk.engine.server.abandonRebateMode).not.toHaveBeenCalled();

  talk.server.letsGo = true;
  await sendFocusDialogueMessage(talk, 'Mum');
  await settles();
  expect(talk.state.getState().review?.approved).toBe(true);
  expect(talk.server.sendRebateModeChatStream).toHaveBeenCalledTimes(2);

  // What is said now is no more about the phone.
  await sendFocusDialogueMessage(talk, 'Thanks');
  expect(talk.server.pokeFocusDialogueStream).toHaveBeenCalledTimes(1);

  await takeBackPhone(talk);
  await settles();
  expect(await getRebateModeEnabled()).toBe(false);
  expect(talk.engine.device.state().restriction.mode).toBe(0);
  expect(talk.engine.session.getState()).toMatchObject({ rebateModeEnabled: false, focusMode: 0 });
  // The review has ended, so the count stays at two: "Give it back" and "Mum".
  await sendFocusDialogueMessage(talk, 'Hello');
  expect(talk.server.sendRebateModeChatStream).toHaveBeenCalledTimes(2);
});

test('a refusal keeps the phone where it is, and says why', async () => {
  const talk = await asking();
  talk.server.letsGo = true;
  await sendFocusDialogueMessage(talk, 'I have to call my mother');
  const no = { allowed: false, free: false, endorphinCost: 0, message: { text: 'Not now.' } };
  // Refuses one call only.
  talk.engine.server.abandonRebateMode.mockResolvedValueOnce(no);
  await takeBackPhone(talk);
  expect(talk.engine.screen.ask).toHaveBeenCalledWith(expect.anything(), 'Not now.');
  expect(talk.engine.device.state().restriction.mode).toBe(3);
  // The approval outlives the refusal and takingBack is cleared, so another try can get through.
  expect(talk.state.getState()).toMatchObject({ takingBack: false, review: { approved: true } });
});
