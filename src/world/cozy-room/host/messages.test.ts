/*
 * Runs texts as a page might send them through the parser, then checks the filter for analytics
 * properties by itself.
 */
import { normalizeBridgeAnalyticsProperties, parseBridgeMessage } from './messages';

// Only two bare words count as actions. In quotes "close" is valid JSON but no object, and an
// empty action gives way to type.
test.each([
  ['close', 'close', {}],
  [' switch_role\n', 'switch_role', {}],
  ['{"type":"switch_role"}', 'switch_role', {}],
  ['{"action":"","type":"close"}', 'close', {}],
  ['"close"', 'unknown', {}],
  ['null', 'unknown', {}],
  ['room_ready', 'unknown', {}],
  ['', 'unknown', {}],
  ['{"action":"eval"}', 'unknown', {}],
  [
    '{"action":"room_loading","progress":60,"label":" Tea "}',
    'room_loading',
    { progress: 60, label: 'Tea' },
  ],
  [
    '{"action":"room_loading","progress":"60","label":7}',
    'room_loading',
    { progress: undefined, label: undefined },
  ],
  ['{"action":"analytics","eventName":"app_open"}', 'analytics', { eventName: undefined }],
])('%s is %s', (text, action, fields) => {
  expect(parseBridgeMessage(text)).toMatchObject({ action, ...fields });
});

test('of what the page tells about itself only plain, short facts are kept', () => {
  const many = Object.fromEntries(Array.from({ length: 30 }, (_, i) => [`fact_${i}`, i]));
  expect(Object.keys(normalizeBridgeAnalyticsProperties(many))).toHaveLength(24);
  // The first three fail by their names: a capital, a leading digit, and 41 signs where 40 are
  // allowed. An object and a list are no plain values, while null is.
  const told = {
    Upper: 1,
    '1st': 1,
    [`a${'b'.repeat(40)}`]: 1,
    nested: {},
    list: [],
    none: null,
    long: 'x'.repeat(200),
  };
  expect(normalizeBridgeAnalyticsProperties(told)).toEqual({ none: null, long: 'x'.repeat(120) });
  expect(normalizeBridgeAnalyticsProperties(['a'])).toEqual({});
});
