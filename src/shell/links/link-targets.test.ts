/*
 * Pins down how incoming links are sorted and read, with tables of sample links that run through
 * the pure functions of link-targets. No setup or order is needed, since none of these functions
 * keeps state.
 */
import {
  getDeepLinkQueryParam,
  isPlanReminderDeepLink,
  isRecallPushDeepLink,
  recallDestination,
  resolveAppsFlyerLandingTarget,
  resolveLandingTargetFromValue,
} from './link-targets';

// After "plan" only "/", "?" or the end may follow, which is why "planner" fails. Case does not
// matter, but another scheme does.
test.each([
  ['zorbelrn://plan', true],
  ['zorbelrn://PLAN?x=1', true],
  ['ZORBELRN://plan/detail/9', true],
  ['zorbelrn://planner', false],
  ['https://plan', false],
  ['', false],
])('a plan reminder? %s', (link, expected) => {
  expect(isPlanReminderDeepLink(link)).toBe(expected);
});

// The marker is found in the query, while the destination comes from the path alone: "focus/today"
// leads to the plans whatever the marker says.
test.each([
  ['zorbelrn://agent/create?type=no_character_activation_recall', 'newCompanion'],
  ['zorbelrn://focus/today?push_type=focus_goal_recall', 'plan'],
  ['zorbelrn://home?type=CHARACTER_relationship_recall', 'home'],
])('a recall link leads somewhere: %s', (link, destination) => {
  expect(isRecallPushDeepLink(link)).toBe(true);
  expect(recallDestination(link)).toBe(destination);
});

// In the fifth row "other" is no landing key and "nowhere" is no place, so the third pair decides.
// The broken escape stays as it is and matches no place.
test.each([
  ['zorbelrn://mine', 'mine'],
  ['zorbelrn:///home#top', 'home'],
  ['zorbelrn://x?target=plan', 'plan'],
  ['zorbelrn://x?screen=%2Fprofile%2Fedit', 'mine'],
  ['zorbelrn://x?other=plan&route=nowhere&deep_link_value=login', 'auth'],
  ['?target=plan', 'plan'],
  ['zorbelrn://x?target=%E0%A4%A', null], // cannot be decoded
  ['zorbelrn://x?', null],
  ['', null],
])('a landing: %s', (link, target) => {
  expect(resolveLandingTargetFromValue(link)).toBe(target);
});

// "shop" names no place, and afDp is asked before link, so home wins over plan.
test('of an attribution link, the first detail that names a place decides', () => {
  expect(
    resolveAppsFlyerLandingTarget({ deepLinkValue: 'shop', afDp: 'zorbelrn://home', link: 'plan' }),
  ).toBe('home');
  expect(resolveAppsFlyerLandingTarget({ deepLinkValue: 'shop' })).toBeNull();
});

// The text is split at "=" before it is decoded: the second piece becomes " msg-A7 " and is then
// trimmed, and "rest" is dropped.
test('a value of a link is decoded and ends at a second "="', () => {
  const link = 'zorbelrn://a?type=&message_id=%20msg%2DA7%20=rest';
  expect(getDeepLinkQueryParam(link, 'message_id')).toBe('msg-A7');
  expect(getDeepLinkQueryParam(link, 'type')).toBe('');
  expect(getDeepLinkQueryParam('https://a?message_id=1', 'message_id')).toBe('');
});
