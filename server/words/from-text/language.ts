/** Words and sentences of Chinese and English texts. */

const HAN = /[\u3400-\u9fff]/g;

/** A quarter of the signs will do: Chinese texts are full of foreign names. */
export const isChinese = (text: string) =>
  (text.match(HAN)?.length ?? 0) > 0.25 * text.replace(/\s/g, '').length;

/** In words, whatever the language. */
export const sizeOf = (text: string) =>
  isChinese(text) ? text.length / 1.7 : text.split(/\s+/).length;

const segmenter = (granularity: 'sentence' | 'word') => ({
  chinese: new Intl.Segmenter('zh', { granularity }),
  english: new Intl.Segmenter('en', { granularity }),
});
const bySentence = segmenter('sentence');
const byWord = segmenter('word');
const languageOf = (text: string) => (isChinese(text) ? 'chinese' : 'english');

/** Their full stop ends no sentence. */
const SHORTENED =
  /(?:\b(?:e\.g|i\.e|etc|vs|cf|Dr|Mr|Mrs|Ms|Prof|St|No|Fig|ch|pt|ca|approx|U\.S|U\.K|Jr|al|Vol|[A-Z])\.)\s*$/;
const GOES_ON = /^\s*[a-z”’"』」）)]/;

export function sentencesOf(text: string): string[] {
  const sentences: string[] = [];
  let opened = '';
  for (const { segment: found } of bySentence[languageOf(text)].segment(text)) {
    // What opens a quotation belongs to it, not to the sentence before.
    const [, told = '', opens = ''] = /^([\s\S]*?)([“‘「『（《]*)\s*$/.exec(found)!;
    const segment = opened + (opens ? told : found);
    opened = opens;
    const last = sentences.at(-1);
    if (last && (SHORTENED.test(last) || GOES_ON.test(segment) || /\.\.\.?\s*$/.test(last))) {
      sentences[sentences.length - 1] = last + segment;
    } else sentences.push(segment);
  }
  if (opened) sentences.push(opened);
  return sentences.map((sentence) => sentence.trim()).filter(Boolean);
}

/** What every text is full of. */
const COMMON = new Set(
  `a an the and or but if of in on at to for from by with as is are was were be been being it its this
  that these those they them their he she his her we our you your i not no do does did have has had can
  could will would should may might must than then so such also more most other into over under about
  between through during what which who when where why how there here all any each one two some many
  much very only just own same both out up down
  的 了 是 在 和 与 及 或 等 也 都 就 而 为 以 于 由 对 将 被 把 从 到 有 没有 不 这 那 其 它 他 她 们 我 你 我们 你们
  他们 一个 一种 之 中 上 下 内 外 后 前 时 可以 能 会 要 使 让 所 并 且 但 如 因 此 個 與 為 對 將 會 這 們 我們 很
  地 得 着 過 过 来 去 个 年 月 日 什么 怎么 哪 谁 吗 呢 多少 几 如何 为什么 什麼 哪些 哪个`.split(
    /\s+/,
  ),
);

/** The words that carry a text, in a form that "river" and "rivers" share. */
export function wordsOf(text: string): string[] {
  const words: string[] = [];
  for (const { segment, isWordLike } of byWord[languageOf(text)].segment(text)) {
    if (!isWordLike) continue;
    const word = segment.toLowerCase().replace(/[’']s$/, '');
    if (!COMMON.has(word)) words.push(stemOf(word));
  }
  return words;
}

const stemOf = (word: string) =>
  /^[a-z]{4,}$/.test(word)
    ? word
        .replace(/ies$/, 'y')
        .replace(/sses$/, 'ss')
        .replace(/([^su])s$/, '$1')
        .replace(/(?:ing|ed)$/, '')
        .replace(/e$/, '')
    : word;

/** Where words end in a Chinese text, which has no blanks; its begin counts too. */
export const wordEndsIn = (text: string) =>
  new Set([...byWord.chinese.segment(text)].map(({ index }) => index)).add(text.length);

/** How much of the shorter one stands in the other, from 0 to 1. */
export function overlapOf(one: Iterable<string>, other: Iterable<string>) {
  const [left, right] = [new Set(one), new Set(other)];
  const shared = [...left].filter((word) => right.has(word)).length;
  return shared / Math.max(1, Math.min(left.size, right.size));
}

export const countOf = (words: Iterable<string>) => {
  const counts = new Map<string, number>();
  for (const word of words) counts.set(word, (counts.get(word) ?? 0) + 1);
  return counts;
};
