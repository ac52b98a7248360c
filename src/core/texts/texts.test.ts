/*
 * Pins down how texts are looked up, filled and switched, and how a locale becomes a supported
 * language. getFixedT binds a language, so its cases do not depend on the current one. The current
 * language is module state that outlives a test, so tests of t, ownText, colon and inList await
 * changeLanguage first. The last test has no expectations: the compiler does its checking.
 */
import {
  changeLanguage,
  colon,
  dataKey,
  getCurrentLanguage,
  getFixedT,
  getSystemLanguage,
  inList,
  onLanguageChanged,
  ownText,
  resolveSupportedLanguage,
  t,
} from '.';

const mockLocale = jest.fn();
// Jest lifts this call above the imports and accepts the outer variable because its name starts
// with "mock". The inner arrow reads it only when called, after the const is set.
jest.mock('@/platform/locale', () => ({ deviceLocale: () => mockLocale() }));

const english = getFixedT('en');
const chinese = getFixedT('zh-CN');

// The texts are made while the table is built, before the tests run, so the titles show finished
// texts.
test.each([
  [english('{{var0}}年{{var1}}月{{var2}}日', { var0: 2025, var1: '03', var2: '07' }), '2025-03-07'],
  [chinese('{{var0}}年{{var1}}月{{var2}}日', { var0: 2025, var1: 3, var2: 9 }), '2025年3月9日'],
  [english('{{month}}月{{day}}日', { month: 3, day: 7 }), '3/7'],
  [english('{{count}}分钟', { count: 1 }), '1 min'],
  [`4${english('个小计划')}`, '4 sub-plans'],
  [english('Ta'), 'Buddy'],
  [chinese('Ta'), 'Ta'],
  [chinese('印尼语'), '印度尼西亚语'],
  [chinese('热更新下载中 {{var0}}%', { var0: 40 }), '热更新下载中 40%'],
  [english('接口环境: {{var0}}\n', { var0: 'prod' }), 'API environment: prod\n'],
  [english(dataKey('constructor')), 'constructor'],
  // A language without the text.
  [getFixedT('es')('自习室'), 'Study Room'],
  [getFixedT('tr')('内啡肽说明'), 'Endorphin Guide'],
  [getFixedT('de')('☹️ 失败'), '☹️ Fehlschlag'],
])('%j', (text, expected) => {
  expect(text).toBe(expected);
});

test('what is put in stays as it is, and what is missing leaves nothing', () => {
  // As a replacement string, `$&` would turn into the matched placeholder. A value is also not
  // searched for placeholders again.
  const values = { var0: '{{var1}} $& <b>', var1: null };
  expect(english('{{var0}}，{{var1}}', values)).toBe('{{var1}} $& <b>, ');
});

test('a change of language reaches every later text and tells the listeners once', async () => {
  await changeLanguage('en');
  // Calling t inside the listener shows that the new language is already in force when listeners
  // run.
  const listener = jest.fn(() => t('开始'));
  const end = onLanguageChanged(listener);

  await changeLanguage('zh-CN');
  await changeLanguage('zh-CN');
  expect(listener.mock.results).toEqual([{ type: 'return', value: '开始' }]);

  end();
  await changeLanguage('en');
  expect(listener).toHaveBeenCalledTimes(1);
  expect(t('开始')).toBe('Start');
});

test('things in a row stand apart as their readers write', async () => {
  await changeLanguage('zh-CN');
  expect(`原因${colon()}${inList(['悬浮窗', '通知'])}`).toBe('原因：悬浮窗、通知');
  await changeLanguage('en');
  expect(`Reason${colon()}${inList(['Overlay', 'Alerts'])}`).toBe('Reason: Overlay, Alerts');
});

test('a text without a catalogue is Chinese for who reads Chinese, and English for all others', async () => {
  await changeLanguage('zh-CN');
  expect(ownText('戳了戳{{name}}', { name: 'Mia' })).toBe('戳了戳Mia');
  await changeLanguage('de');
  expect(ownText('戳了戳{{name}}', { name: 'Mia' })).toBe('Poked Mia');
});

test('of two quick choices the later one stays', async () => {
  await Promise.all([changeLanguage('zh-CN'), changeLanguage('en')]);
  expect(getCurrentLanguage()).toBe('en');
});

// zh-Hant-TW matches neither whole nor as "zh", so the first member starting with "zh-" wins. "in"
// fits no member and falls back to English.
test.each([
  ['en-GB', 'en'],
  ['zh_CN', 'zh-CN'],
  ['ZH-cn', 'zh-CN'],
  ['zh-Hant-TW', 'zh-CN'],
  ['pt-PT', 'pt-BR'],
  ['fr_CA', 'fr'],
  ['in-ID', 'en'],
  ['ar', 'en'],
  ['', 'en'],
  [null, 'en'],
])('the locale %s speaks %s', (locale, code) => {
  expect(resolveSupportedLanguage(locale)).toBe(code);
});

test('a device that tells no locale speaks the language of its dates', () => {
  const dates = jest.spyOn(Intl, 'DateTimeFormat');
  const speaking = (locale: string) =>
    dates.mockReturnValue({ resolvedOptions: () => ({ locale }) } as Intl.DateTimeFormat);

  mockLocale.mockReturnValue('ja-JP');
  expect(getSystemLanguage()).toBe('ja');

  speaking('ko-KR');
  // An empty locale counts as no answer, so the date format is asked next.
  mockLocale.mockReturnValue('');
  expect(getSystemLanguage()).toBe('ko');

  dates.mockImplementation(() => {
    throw new Error('no locale data');
  });
  mockLocale.mockImplementation(() => {
    throw new Error('no module');
  });
  expect(getSystemLanguage()).toBe('en');
  // The spy sits on the global Intl object and would outlast this test.
  dates.mockRestore();
});

test('a mistyped text does not compile', () => {
  // @ts-expect-error a full stop too many
  t('开始。');
  // @ts-expect-error no catalogue holds it, so it would show in Chinese
  t('昨天');
  // @ts-expect-error its value is missing
  t('好感度 {{var0}}');
  // @ts-expect-error a value that the text has no place for
  t('开始', { var0: 1 });
});
