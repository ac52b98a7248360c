/*
 * Checks which day is selected when the tab comes to the front after midnight.
 */
import { TODAY, testTab } from './test-tab';
import { comeToFront, noteToday, selectDay } from './visit';

beforeEach(() => void jest.useFakeTimers({ now: new Date(`${TODAY}T23:00:00`) }));
afterEach(() => void jest.useRealTimers());

test.each([
  ['today shows the new day', TODAY, '2026-03-06'],
  ['another day keeps it', '2026-03-09', '2026-03-09'],
])('a tab that was left on %s on the next morning', (_, left, found) => {
  const tab = testTab();
  comeToFront(tab);
  selectDay(tab, left);
  jest.setSystemTime(new Date('2026-03-06T08:00:00'));
  // This changes only `today`. visitedOn stays on the evening's day, which is how comeToFront
  // still knows that the tab was left on today.
  noteToday(tab); // the minutes go on behind another tab
  comeToFront(tab);
  expect(tab.state.getState()).toMatchObject({ today: '2026-03-06', selectedDate: found });
});
