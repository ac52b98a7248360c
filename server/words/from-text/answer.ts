/*
 * Finds the passage of a text that fits a question best and hands it back word for word.
 * `answerFrom` takes the telling words from the question, cuts the blocks into passages and weighs
 * each word by how rare it is among them. The passages are then ranked by the weight they hold
 * plus some smaller bonuses. A definition of exactly what was asked goes before the ranking, which
 * then still supplies `around`.
 */
import { type Block, labelled, listed } from './block';
import { factsIn, ownedName } from './facts';
import { isChinese, sentencesOf, sizeOf, wordsOf } from './language';
import { isTask } from './sentence';
import { rowInWords } from './tables';

export interface Answer {
  found: 'said' | 'near' | 'nothing';
  /** In the text's own words. */
  quote: string;
  /** What else has to do with the question, in the text's order. */
  around: string[];
}

interface Passage {
  quote: string;
  /** With the titles above it, which often hold half of the question. */
  inPlace: string;
  /**
   * The index of the block, so sentences of one block share it; `withNext` depends on that.
   */
  at: number;
  isList?: boolean;
  /** Says all by itself. */
  isWhole?: boolean;
}

/**
 * This very object goes out when a question has no telling words, so callers must not change its
 * `around` in place.
 */
const nothing: Answer = { found: 'nothing', quote: '', around: [] };
const AROUND = 16;
/**
 * This and `NEAR` are shares of the question's weight, from 0 to 1.
 */
const SAID = 0.7;
const NEAR = 0.45;

/** The passage that answers a question, as far as one does. */
export function answerFrom(blocks: Block[], question: string): Answer {
  const asked = askedFor(question);
  // Goes on only with at least one word, as the shares below are divided by the weight of all
  // words.
  if (asked.length === 0) return nothing;
  const definition = bothDefinitions(blocks, question) ?? definitionFor(blocks, question);
  const passages = passagesIn(blocks);
  const chinese = isChinese(question);
  const looked = passages.map(({ quote, inPlace }) => [
    finder(quote, chinese),
    finder(inPlace, chinese),
  ]);
  // With 10 passages, a word found in none weighs ln(1 + 10 / 0.5) ≈ 3.04, one found in five ln(1
  // + 10 / 5.5) ≈ 1.04. The 0.5 also prevents a division by zero.
  const weights = asked.map((word) => {
    const times = looked.filter(([, inPlace]) => inPlace!(word)).length;
    return Math.log(1 + passages.length / (times + 0.5)); // rare words tell more
  });
  const whole = weights.reduce((sum, weight) => sum + weight, 0);
  // Words that the text lacks still count in `whole` and pull the share down: holding just the
  // common one of the two words above gives 1.04 / 4.08 ≈ 0.25, which is below `NEAR`.
  const share = (holds: (word: string) => boolean) =>
    asked.reduce((sum, word, i) => sum + (holds(word) ? weights[i]! : 0), 0) / whole;

  const phrasesIn = phraseFinder(question);
  const ranked = passages.map((passage, at) => {
    // `own` counts the words in the passage itself, `covered` also those in the titles above it.
    const [own, covered] = looked[at]!.map(share) as [number, number];
    // The label in front of the first colon must hold all the words of the question.
    const named = passage.isList && asked.every(finder(passage.quote.split(/[:：]/)[0]!, chinese));
    // The worth decides the order and nothing else. Whether the best passage counts as an answer
    // is judged by `covered` and `own`, so no bonus can lift it over those limits.
    const worth =
      covered +
      0.35 * own +
      0.15 * phrasesIn(passage.quote) +
      fitOf(passage.quote, question, asked[0]!) +
      (named ? 0.2 : 0);
    return { worth, covered, own, at };
  });
  ranked.sort((a, b) => b.worth - a.worth);
  // The best are cut off first and then put back in order. Here `at` counts passages, not blocks.
  // `slice` makes a copy, so `ranked` still has the best one in front.
  const around = ranked
    .slice(0, AROUND)
    .filter(({ covered }) => covered > 0)
    .sort((a, b) => a.at - b.at)
    .map(({ at }) => passages[at]!.quote);
  if (definition) return { found: 'said', quote: definition, around };
  const [best] = ranked;
  if (!best || best.covered < NEAR) return { ...nothing, around };
  // A passage that owes its words mostly to its titles is merely near: `covered` 0.9 with `own`
  // 0.3 is not enough.
  const isSaid = best.covered >= SAID && best.own >= 0.5;
  return { found: isSaid ? 'said' : 'near', quote: withNext(passages, best.at), around };
}

/** A short sentence is often explained by the one behind it. */
function withNext(passages: Passage[], at: number) {
  const { quote, at: block, isWhole } = passages[at]!;
  const next = passages[at + 1];
  // For the last passage `next` is undefined, which fails the comparison of blocks too. In
  // Chinese, 14 words are about 24 signs.
  if (isWhole || next?.at !== block || next.isWhole || sizeOf(quote) >= 14) return quote;
  return quote + (isChinese(quote) ? '' : ' ') + next.quote;
}

/** What kind of thing the question wants, and whether this looks like one. */
const kinds: [question: RegExp, answer: RegExp, fits: number, fails: number][] = [
  [
    /\bwhen\b|what year|哪年|哪一年|什么时候|什麼時候|何时|时间/i,
    /\d{3,4}|世纪|century|年/,
    0.15,
    -0.1,
  ],
  [
    /how (?:many|much|long|old)|多少|几|多久|多大/i,
    /\d|[一二三四五六七八九十百千万两]/,
    0.12,
    -0.1,
  ],
  [
    /\bwhy\b|为什么|為什麼|原因/i,
    /because|due to|since|cause|reason|in order|is why|因为|由于|因此|所以|原因|为了|導致|导致/i,
    0.12,
    0,
  ],
];
const WHAT_IS =
  /^(?:what (?:is|are|does)|who (?:is|was)|define)|什么是|什麼是|是什么|是什麼|是指|意思/i;
/**
 * Looks at the beginning of a passage, where a term is followed by its explanation or by a colon.
 */
const EXPLAINS = /^.{2,40}(?:是指|是一|is (?:the|an?) |includes|means)|^.{2,30}[:：】]/;

function fitOf(quote: string, question: string, subject: string) {
  // Several kinds can apply to one question, and their values add up. For 哪一年 a quote with 1825年
  // gains 0.15, and one without a year or century loses 0.1.
  const fit = kinds.reduce(
    (sum, [wanted, looks, fits, fails]) =>
      sum + (wanted.test(question) ? (looks.test(quote) ? fits : fails) : 0),
    0,
  );
  const start = quote.toLowerCase().replace(/^(?:an? |the )/, '');
  // The subject has to begin within the first three signs, after any article. "tide" arrives here
  // as the stem "tid", so it is sought in the first five signs of the passage.
  const isAbout = WHAT_IS.test(question) && start.slice(0, subject.length + 2).includes(subject);
  return (
    fit +
    (isAbout ? (EXPLAINS.test(quote) ? 0.3 : 0.12) : 0) -
    (/[?？]$/.test(quote) ? 0.3 : 0) -
    (sizeOf(quote) > 60 ? 0.1 : 0)
  );
}

/**
 * Sentences, table rows, lists and attributes all become passages. An item with others below it is
 * not quoted by itself; its members come in through `lists` where `factsIn` made a list of them.
 */
function passagesIn(blocks: Block[]): Passage[] {
  const { children, lists, attributes } = factsIn(blocks);
  const passages = blocks.flatMap(({ kind, text, table, path }, at): Passage[] => {
    if (kind === 'heading' || kind === 'code' || children.has(at)) return [];
    const place = path.slice(-3).join(' ');
    const quotes = table ? table.rows.map((row) => rowInWords(table, row)) : sentencesOf(text);
    const title = path.at(-1)?.replace(/[:：]$/, '');
    // An item of fewer than 12 words gets its title in front: "heavy rain" under "Causes" becomes
    // "Causes: heavy rain".
    return quotes.map((quote) => ({
      quote: kind === 'item' && title && sizeOf(quote) < 12 ? labelled(title, quote) : quote,
      inPlace: `${place} ${quote}`,
      at,
      isWhole: table !== undefined,
    }));
  });
  for (const { name, members, at } of lists) {
    if (sizeOf(members.join(' ')) >= 140) continue;
    const quote = labelled(name, listed(members));
    // `isWhole` keeps `withNext` from adding the passage behind it.
    passages.push({ quote, inPlace: quote, at, isList: true, isWhole: true });
  }
  for (const { of, label, value, at } of attributes) {
    const quote = labelled(ownedName(of, label), value);
    passages.push({ quote, inPlace: quote, at, isList: true, isWhole: true });
  }
  // Drops tasks, passages of fewer than three words and those that break off after a colon or an
  // equals sign.
  return passages.filter(
    ({ quote }) => !isTask(quote) && sizeOf(quote) >= 3 && !/[=:：]\s*$/.test(quote),
  );
}

const ASKING =
  /^(?:what|who|when|where|why|how|which|is|are|was|were|does|do|did|can|tell|explain|describe|means?|meaning|material|text|according|say|about|happen|use|many|much|long|call|name)$/i;
/**
 * The longer forms must stand before the shorter ones they begin with. From 第一次工业革命什么时候开始 the
 * whole ending goes at once; with 什么 first, 开始 would stay behind as if it were part of the
 * subject.
 */
const ASKING_CHINESE =
  /请问|(?:什么时候|何时|哪一年)(?:开始|发生)|做了什么|有什么用|有什麼用|有什么|有什麼|可以|要|是什么|什么是|什麼是|是什麼|什么|什麼|为什么|為什麼|怎么|怎麼|如何|哪一年|哪年|哪里|哪些|多少|多久|谁|誰|时候|時候|有哪|意思|材料|吗|呢|的|了|是|在|和|与/g;

/** What a question is about: English words, Chinese pairs of signs. */
function askedFor(question: string): string[] {
  if (!isChinese(question)) return [...new Set(wordsOf(withoutAsking(question)))];
  const runs = question.replace(ASKING_CHINESE, ' ').match(/[\u3400-\u9fff]+|[a-z0-9]+/gi) ?? [];
  const pairs = runs.flatMap((run) => {
    // A single sign has no pair and stands for itself; a Latin word or number stays in one piece.
    if (run.length === 1 || /^[a-z0-9]/i.test(run)) return [run.toLowerCase()];
    // Neighbouring pairs need no word boundaries: 蒸汽机 gives 蒸汽 and 汽机.
    return Array.from({ length: run.length - 1 }, (_, i) => run.slice(i, i + 2));
  });
  return [...new Set(pairs)];
}

const withoutAsking = (question: string) =>
  (question.match(/[\p{L}\p{N}’'-]+/gu) ?? []).filter((word) => !ASKING.test(word)).join(' ');

/** How much of a question stands in a text word by word, common words too. */
function phraseFinder(question: string) {
  const words = question.toLowerCase().match(/[a-z0-9’'-]+/g) ?? [];
  const pairs = words.slice(1).map((word, i) => `${words[i]} ${word}`);
  return (text: string) => {
    const plain = text.toLowerCase();
    // A Chinese question without Latin words has no pairs, and `Math.max` turns that into 0
    // instead of NaN.
    return pairs.filter((pair) => plain.includes(pair)).length / Math.max(1, pairs.length);
  };
}

/** Tells whether a word stands there, "flooding" for "floods" too. */
function finder(text: string, chinese: boolean): (word: string) => boolean {
  if (chinese) {
    const signs = text.toLowerCase();
    return (word) => signs.includes(word);
  }
  const words = new Set(wordsOf(text));
  const long = [...words].filter((word) => word.length >= 5);
  // Both sides are stems already; the common beginning catches what stemming leaves apart, such as
  // "electric" and "electricity". Below five letters it would match too much.
  return (word) =>
    words.has(word) ||
    (word.length >= 5 && long.some((each) => each.startsWith(word) || word.startsWith(each)));
}

const COMPARES = /difference|differ\b|versus|\bvs\b|区别|不同|差别|比较/i;

/** Who mixes two things up is helped by both. */
function bothDefinitions(blocks: Block[], question: string) {
  if (!COMPARES.test(question)) return;
  const asked = question.toLowerCase();
  const named = factsIn(blocks).definitions.filter(({ term }) =>
    asked.includes(term.toLowerCase()),
  );
  // Exactly two terms must occur in the question. A term inside another counts as well, so "tide"
  // next to "neap tide" makes one more.
  return named.length === 2
    ? listed(named.map(({ term, meaning }) => labelled(term, meaning)))
    : undefined;
}

/** "What is a delta?" is answered where the text explains exactly that. */
function definitionFor(blocks: Block[], question: string) {
  if (!/^(?:what|who|define)|什么是|什麼是|是什么|是什麼|意思|是指/i.test(question)) return;
  const chinese = isChinese(question);
  // Question and term go through the same reduction, so that they can be compared as equal: "What
  // is a neap tide?" and "Neap tide" both become "neap tid".
  const nameOf = (text: string) => (chinese ? text : wordsOf(withoutAsking(text)).join(' '));
  const wanted = chinese
    ? question.replace(
        /[？?。\s]|请问|什么是|什麼是|是什么意思|是什么|是什麼意思|是什麼|是指什么/g,
        '',
      )
    : nameOf(question);
  const found = factsIn(blocks).definitions.find(({ term }) => nameOf(term) === wanted);
  // An empty `wanted` could equal a term that has no telling words either, so it must not count.
  return found && wanted ? labelled(found.term, found.meaning) : undefined;
}
