import { greetAfterAbsence } from './greeting';

const day = 86_400_000;
const now = 1_800_000_000_000;
const greeting = { show: true, id: 42, text: '回来啦' };

test.each([
  ['the first start', null, greeting, { asked: false, greeted: false, stored: String(now) }],
  ['a time that is none', 'soon', greeting, { asked: false, greeted: false, stored: String(now) }],
  ['six days', 6, greeting, { asked: false, greeted: false, stored: String(now) }],
  ['eight days', 8, greeting, { asked: true, greeted: true, stored: undefined }],
  ['nothing due', 8, { show: false }, { asked: true, greeted: false, stored: String(now) }],
  ['no text', 8, { ...greeting, text: '' }, { asked: true, greeted: false, stored: String(now) }],
] as const)('after %s', async (_, away, answer, expected) => {
  const seen = { asked: false, greeted: false, stored: undefined as string | undefined };
  await greetAfterAbsence({
    now: () => now,
    lastOpenAt: async () => (typeof away === 'number' ? String(now - away * day) : away),
    storeLastOpenAt: async (text) => {
      seen.stored = text;
    },
    check: async () => {
      seen.asked = true;
      return answer;
    },
    open: () => {
      seen.greeted = true;
    },
  });
  expect(seen).toEqual(expected);
});
