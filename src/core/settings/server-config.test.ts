/*
 * Checks how the server's list of names and values becomes the typed configuration, and how
 * language lists are read. No platform is needed, so the functions are imported directly.
 */
import { t } from '../texts';
import { parseConfigData, parseLanguageItems } from './server-config';

/**
 * The cast lets values through that the entry type may not allow, such as the number 15.
 */
const read = (...entries: [string, unknown][]) =>
  parseConfigData(entries.map(([name, value]) => ({ name, value }) as never));

test('what the server does not say is null or an empty list', () => {
  const { languages, voiceMinimaxLanguages, ...rest } = parseConfigData([
    null,
    { name: ' ' } as never,
  ]);
  expect([languages, voiceMinimaxLanguages]).toEqual([[], []]);
  expect(new Set(Object.values(rest))).toEqual(new Set([null]));
  // Two numbers, five flags and ten texts; a new field of these kinds changes the sum.
  expect(Object.keys(rest)).toHaveLength(17);
});

// The order of a field's names decides, not that of the entries: '0' wins although it comes
// second. For one name given twice, the later entry wins.
test('each field is found under its first name that is there, in any case', () => {
  expect(
    read(['ShowActivityCenter', 'TRUE'], ['showActivityCenters', '0']).showActivityCentres,
  ).toBe(false);
  expect(read(['APP.UPDATE.TITLE', 'first'], ['app_update_title', 'second']).appUpdateTitle).toBe(
    'first',
  );
  expect(read(['appUpdateTitle', 'old'], [' appUpdateTitle ', ' new ']).appUpdateTitle).toBe('new');
});

// An empty value is null for numbers and flags but stays an empty text for texts.
test.each([
  ['encouragementIntervalMinute', '1.5', 1.5],
  ['encouragementIntervalMinute', 15, 15],
  ['encouragementIntervalMinute', 'abc', null],
  ['encouragementIntervalMinute', '', null],
  ['phoneOneClickLoginEnabled', 'yes', false],
  ['phoneOneClickLoginEnabled', '1', true],
  ['phoneOneClickLoginEnabled', '', null],
  ['appsFlyerDevKey', '', ''],
] as const)('%s %j reads as %j', (name, value, expected) => {
  expect(read([name, value])[name]).toBe(expected);
});

test.each([
  [
    '["zh-CN","pt_BR","jp",""]',
    [
      ['cn', 'CN'],
      ['pt', 'PT'],
      ['ja', 'JA'],
    ],
  ],
  [
    '[{"en":"英文","ko":" 韩文 "},7,null]',
    [
      ['en', t('英语')],
      ['ko', '韩文'],
    ],
  ],
  ['{"en":"英文"}', []],
  ['[broken', []],
])('the languages %s', (text, expected) => {
  expect(parseLanguageItems(text).map(({ uid, name }) => [uid, name])).toEqual(expected);
});
