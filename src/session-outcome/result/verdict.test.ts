/*
 * Checks how a session's message and gift become the words and the gift shown at its end, down to
 * the fallback for each.
 */
import { changeLanguage } from '@/core/texts';
import { verdictOf } from './verdict';

// The expected strings are Chinese, and the label looked for in the message is a translated text
// too, so the language must be set before any case runs.
beforeAll(() => changeLanguage('zh-CN'));

const praise = '你做得很好，继续保持。';

test.each([
  ['words alone', { message: ' 做到了！ ' }, '做到了！', '小红花'],
  [
    'a gift in the words',
    { message: '做到了！\r\n 礼物： 一片叶子\n歇歇吧' },
    '做到了！\n歇歇吧',
    '一片叶子',
  ],
  ['a gift named apart counts first', { message: '礼物:叶子', gift: ' 贝壳 ' }, praise, '贝壳'],
  [
    'a present that is only spoken of',
    { message: '这是给你的礼物：继续加油' },
    '这是给你的礼物：继续加油',
    '小红花',
  ],
  [
    'a notification is no praise',
    { message: '专注已结束，但提醒文案生成失败。请打开Velmora查看结果。' },
    praise,
    '小红花',
  ],
  ['nothing at all', {}, praise, '小红花'],
])('%s', (_, params, words, gift) => {
  expect(verdictOf({ success: true, ...params })).toEqual({ words, gift });
});

test('a failure hears nothing but kindness', () => {
  expect(verdictOf({ success: false, message: '' }).words).toBe('这次也很棒，下次会更好。');
});
