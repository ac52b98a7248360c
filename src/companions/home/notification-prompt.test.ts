/*
 * Plays visits to the home tab against a fake clock and checks when the notification prompt
 * appears, what it says and what the answers lead to. Most cases first need one visit that only
 * stores a line, then a later one that may show it. The prompt's record lives in AsyncStorage, so
 * it carries over between visits and is emptied before each test.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { loadAgentPage } from './companion-list';
import {
  acceptNotifications,
  declineNotifications,
  maybeAskForNotifications,
  normalizeNotificationBenefitText,
} from './notification-prompt';
import { agent, testHome } from './test-home';

const HOUR = 3_600_000;
jest.useFakeTimers({ now: Date.parse('2026-03-02T12:00:00Z') });
beforeEach(() => AsyncStorage.clear());

/** Somebody with a plan for today, and a phone that may not notify. */
async function withPlans() {
  const home = testHome();
  await loadAgentPage(home);
  home.state.setState({ plansLoaded: true, plans: [{ title: 'Read', time: '8:05' }] });
  return {
    ...home,
    /** Comes to the tab after that time; answers what they are asked. */
    async comesBackAfter(hours: number) {
      await jest.advanceTimersByTimeAsync(hours * HOUR);
      // Marks the start of a new visit; lines cached before this moment may be shown, later ones
      // may not.
      home.state.setState({ inFrontSince: Date.now() });
      // Puts a second between arrival and question, so a line fetched in this visit is clearly
      // newer than the visit.
      await jest.advanceTimersByTimeAsync(1000);
      await maybeAskForNotifications(home, '小Zorbel');
      // The line is fetched without being awaited by the caller; this gives it time to be stored
      // before the next visit.
      await jest.advanceTimersByTimeAsync(1000);
      return home.state.getState().prompt?.text ?? null;
    },
  };
}

test('the line is fetched in one visit and said in the next, three times at most', async () => {
  const home = await withPlans();
  expect(await home.comesBackAfter(0)).toBeNull();
  expect(home.server.poke.mock.calls).toMatchObject([
    [{ soulId: 2, interactionType: 831, hideToast: 1, timeout: 8 }],
  ]);
  expect(await home.comesBackAfter(1)).toBe('Line 1');
  const asked: boolean[] = [];
  // Counted from the first showing: 1 hour is within a day, 31 hours is within the two days of the
  // shared limit, 51 hours is allowed, and so is another 49. The last visit fails on the count of
  // three, as the line is only about 150 hours old.
  for (const hours of [1, 30, 20, 49, 49]) {
    home.state.setState({ prompt: null });
    asked.push((await home.comesBackAfter(hours)) !== null);
  }
  // Also not within two days of the last question, whoever asked it.
  expect(asked).toEqual([false, false, true, true, false]);
});

test('a no is respected for a week', async () => {
  const home = await withPlans();
  await home.comesBackAfter(0);
  await home.comesBackAfter(1);
  await declineNotifications(home);
  // Six days fall within the refusal. Another 25 hours make 169, just past the 168 of a week, but
  // that visit can only fetch a new line, and the one after it asks.
  expect(await home.comesBackAfter(6 * 24)).toBeNull();
  await home.comesBackAfter(25); // the line has become too old as well
  expect(await home.comesBackAfter(1)).not.toBeNull();
});

test.each([
  [
    'may notify already',
    (home: Awaited<ReturnType<typeof withPlans>>) =>
      home.push.getPushAuthorizationStatus.mockResolvedValue(2),
  ],
  [
    'has left the tab meanwhile',
    (home: Awaited<ReturnType<typeof withPlans>>) =>
      home.homeland.refreshHomelandAction.mockImplementation(async () => {
        // Happens after the first check has passed, so only the repeated check just before showing
        // can catch it.
        home.state.setState({ inFront: false });
        return { ownAgents: [], lastFocusedOwnAgent: agent(2) };
      }),
  ],
  [
    'focused with somebody else',
    (home: Awaited<ReturnType<typeof withPlans>>) =>
      home.homeland.refreshHomelandAction.mockResolvedValue({
        ownAgents: [],
        lastFocusedOwnAgent: agent(3),
      }),
  ],
])('nobody is asked who %s', async (_, change) => {
  const home = await withPlans();
  await home.comesBackAfter(0);
  // The change comes after a line was stored; without it the next visit would have asked.
  change(home);
  expect(await home.comesBackAfter(1)).toBeNull();
});

test.each([
  ['undecided, and allows it', 0, true, 0, 0],
  ['undecided, and refuses', 0, false, 1, 1],
  ['refused before', 1, true, 1, 1],
])('a yes of who is %s', async (_, authorizationStatus, allows, statusAfter, opensSettings) => {
  const home = await withPlans();
  home.push.requestPushAuthorization.mockResolvedValue(allows);
  // Stands for the status read after the system's question; who had refused before goes to the
  // settings without that question.
  home.push.getPushAuthorizationStatus.mockResolvedValue(statusAfter);
  home.state.setState({ prompt: { agent: agent(2), text: 'Hi', authorizationStatus } });
  await acceptNotifications(home);
  expect(home.state.getState().prompt).toBeNull();
  expect(home.push.openAppNotificationSettings).toHaveBeenCalledTimes(opensSettings);
});

// The seedling takes two UTF-16 units, so a cut at 90 would split the first one; the whole
// character goes instead.
test.each([
  [' “Hi,   there” ', 'Hi, there'],
  ['x'.repeat(100), `${'x'.repeat(90)}...`],
  [`${'x'.repeat(89)}🌱🌱`, `${'x'.repeat(89)}...`],
  ['"\'', ''],
  [null, ''],
])('%s becomes %s', (text, line) => expect(normalizeNotificationBenefitText(text)).toBe(line));
