/*
 * Checks that prewarming is claimed once, how its address is built, and how the page's answer is
 * read.
 */
import { claimCozyRoomPrewarm, cozyRoomPrewarmUrl, prewarmResult } from './prewarm';

test('rooms are fetched ahead once for each start of the app', () => {
  // The claim outlives the call, so an earlier one in this file would break the test.
  expect([claimCozyRoomPrewarm(), claimCozyRoomPrewarm()]).toEqual([true, false]);
});

test('only from a server that speaks https', () => {
  expect(cozyRoomPrewarmUrl(' https://api.test// ')).toBe(
    'https://api.test/assets/cozy-room-prewarm.html',
  );
  expect(() => cozyRoomPrewarmUrl('http://localhost')).toThrow();
});

// Another type gives undefined, not false; only a real true counts as success.
test.each([
  ['{"type":"cozy_room_prewarm","ok":true}', true],
  ['{"type":"cozy_room_prewarm","ok":"true"}', false],
  ['{"type":"other"}', undefined],
  ['null', false],
  ['done', false],
])('%s means %s', (text, result) => {
  expect(prewarmResult(text)).toBe(result);
});
