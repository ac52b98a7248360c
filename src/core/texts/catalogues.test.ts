/*
 * Holds the catalogues of all supported languages against the keys of the English one. For each
 * language the texts are fetched through the real translator and checked by shared rules, then
 * against texts fixed word for word, and last for exactly the expected gaps. A new text or
 * language therefore has to satisfy this before the suite passes.
 */
import { enTranslation } from '@/catalogues/en';
import { DEFAULT_COMPANION_NAMES } from '../default-companion-names';
import { getFixedT, SUPPORTED_LANGUAGES } from '.';
import { catalogues } from './catalogues';
import { newerEnTranslation } from './english-for-all';
import fixedTexts from './fixed-texts.json';

type Row = { code: string; key: string; text: string };

const allKeys = Object.keys(enTranslation);
/**
 * This key is a name and not the text itself, so its line breaks follow a pattern of their own and
 * its emoji are not compared.
 */
const guide = 'DEFAULT_ZORBEL_DETAIL_DESC';

/** What a catalogue lacks beside the newer texts. */
const absent: { [code: string]: string[] } = {
  en: [],
  'zh-CN': [],
  ja: ['角色信息', '下次一定', '累计 {{time}}'],
  tr: ['暂无数据~'],
};

const placeholders = (text: string) => text.match(/\{\{\w+\}\}/g) ?? [];
const emoji = (text: string) => text.match(/\p{Extended_Pictographic}\uFE0F?/gu) ?? [];

/** Texts that are set right beside another one and bring the space between them. */
const joined = ({ code, key }: Row) =>
  ['个小计划', '任务日期：'].includes(key) ||
  (code === 'id' && ['我已阅读并同意', '《用户协议》', '和', '《隐私条款》'].includes(key));

/**
 * Each rule answers true for a good row; the test lists the rows that break it.
 */
const rules: [string, (row: Row) => boolean][] = [
  [
    'keeps the placeholders, each once',
    ({ code, key, text }) => {
      // Spanish and Japanese must also keep the order of the key. Elsewhere '{{a}} {{b}}' may
      // become '{{b}} {{a}}', since both sides are sorted.
      const inOrder = (names: string[]) => (['es', 'ja'].includes(code) ? names : names.sort());
      return inOrder(placeholders(key)).join() === inOrder(placeholders(text)).join();
    },
  ],
  [
    'breaks lines where its key does',
    ({ key, text }) =>
      key === guide
        ? /^【.+】(\n+#.+#\n.+){3}$/.test(text)
        : text.split('\n').length === key.split('\n').length &&
          text.endsWith('\n') === key.endsWith('\n'),
  ],
  [
    'says something, without spaces around it',
    (row) => row.text !== '' && (joined(row) || row.text.replace(/\n$/, '') === row.text.trim()),
  ],
  [
    'is translated',
    ({ code, text }) => ['zh-CN', 'ja'].includes(code) || !/\p{Script=Han}/u.test(text),
  ],
  ['keeps the emoji', ({ key, text }) => key === guide || emoji(key).join() === emoji(text).join()],
];

describe.each(SUPPORTED_LANGUAGES)('every text in %s', (code) => {
  const t = getFixedT(code) as (key: string, values: object) => string;
  // The Chinese catalogue holds only what differs from its keys, so there all keys are tested.
  const held = code === 'zh-CN' ? allKeys : Object.keys(catalogues[code] ?? {});
  // Answers any name with its own placeholder, so filling '{{time}}' gives '{{time}}' again and
  // the rules can still see it.
  const braces = new Proxy({}, { get: (_, name) => `{{${String(name)}}}` });
  const rows = held.map((key) => ({ code, key, text: t(key, braces) }));

  test.each(rules)('%s', (_, holds) => {
    expect(rows.filter((row) => !holds(row))).toEqual([]);
  });

  test('stands as it was told', () => {
    const told: Record<string, string> = fixedTexts[code];
    const found = Object.keys(told).map((key) => [key, t(key, braces)]);
    expect(Object.fromEntries(found)).toEqual(told);
  });

  test('is there', () => {
    const newer = ['en', 'zh-CN'].includes(code) ? [] : Object.keys(newerEnTranslation);
    const lacking = new Set([...newer, ...(absent[code] ?? [])]);
    // Equal in both directions: a text that gets translated must also leave the list of absent
    // ones.
    expect([...held].sort()).toEqual(allKeys.filter((key) => !lacking.has(key)).sort());
  });
});

test('the default companion is known by its name in every language', () => {
  // The count reveals a name left over for a language that is not supported, which the loop would
  // not notice.
  expect(Object.keys(DEFAULT_COMPANION_NAMES)).toHaveLength(SUPPORTED_LANGUAGES.length);
  for (const code of SUPPORTED_LANGUAGES) {
    // The names go by the first two letters, so 'pt-BR' is looked up as 'pt'.
    expect(DEFAULT_COMPANION_NAMES[code.slice(0, 2)]).toBe(getFixedT(code)('小Zorbel'));
  }
});
