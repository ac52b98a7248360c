/*
 * Gathers what could be underlined in a text, from sentences, dates, lists, attributes,
 * definitions, items, tables and short items under a title. `candidatesIn` builds on the facts of
 * `factsIn` and keeps in `taken` which blocks have already given a labelled point, so the order of
 * its steps decides which form a block gets. Weak points and those under examples or questions
 * fall out at the end, and the rest is sorted by block. A mere word list takes a shorter way and
 * gives its definitions alone.
 */
import { type Block, bareTitle, labelled, listed } from './block';
import { factsIn, labelIn, ownedName } from './facts';
import { isChinese, sentencesOf, sizeOf } from './language';
import { isDated } from './marks';
import { sentencesIn, standsAlone, withoutJoint } from './sentence';
import { pointsOfTable } from './tables';

export interface Candidate {
  text: string;
  /** The block that it comes from. */
  at: number;
  path: string[];
  /**
   * True for whatever is built here from a block or a group of items; sentences bring their own
   * value from `sentencesIn`.
   */
  isFirst: boolean;
  isLabelled?: boolean;
}

/**
 * Two English forms, then three Chinese ones; one match is enough.
 */
const DEFINES = [
  /^(?:An? |The )?(?:[\w’'()-]+ ){1,6}(?:is|are) (?:considered|called|defined|known|the (?!most|key|same|case|only|first)\w+ (?:of|that|who|which|to|in|by)|an? (?!lot|good|bad|great|little|bit)[\w-]+(?: [\w-]+){0,2} (?:of|that|who|which|in|to|for|by)|[\w-]+ that |any )/,
  /^(?:An? |The )?(?:[\w’'()-]+ ){1,5}(?:refers? to|means|includes?|consists? of) /,
  /^[^，,。]{2,16}(?:是指|指的是|是一[种種门門个個项項类類座]|是在研究|是研究|即(?!使|便|将)|又称|又稱|称为|稱為|叫做|由.{2,20}(?:组成|組成|构成|構成))/,
  /^[^，,。]{2,14}（.{2,16}）是/,
  /^[^，,。]{2,12}是[^，。]{2,24}的[^，。]{1,6}(?<!之一)[，。]/,
];
export const defines = (sentence: string) => {
  // An aside in round brackets would break the forms: "A delta (from Greek, a letter) is the land
  // that" has a comma before the verb. Full-width brackets stay, because one Chinese form looks
  // for them.
  const bare = sentence.replace(/ ?\([^)]*\)/g, '');
  return DEFINES.some((form) => form.test(bare));
};

/**
 * One such sign anywhere in the text of a point drops it, whereas `ASIDE` is tested on each title
 * above it.
 */
const WEAK =
  /\banother\b|analogy|more complex|useful concept|another important|criticism|\bmany (?:people|things)\b|some people|much more than|很難|很难|in recent years|for instance|for example|例如|比如|举.*例|有人|很多人|可能有|或許|或许|好主意|^["“(（]|[:：] ?["“]/i;
const ASIDE = /[?？]$|^FAQ|示例|举例|^Examples?|memory tricks|mnemonic/i;

/** Everything in the text that could be underlined. */
export function candidatesIn(blocks: Block[]): Candidate[] {
  const facts = factsIn(blocks);
  const from = (at: number, text: string): Candidate => ({
    text,
    at,
    path: blocks[at]!.path,
    isFirst: true,
    isLabelled: true,
  });
  const defined = facts.definitions.map(({ term, meaning, at }) =>
    from(at, labelled(term, meaning)),
  );
  // This returns before the filters for `WEAK` and `ASIDE`, so neither touches a word list.
  if (facts.isWordList) return defined.filter(({ text }) => sizeOf(text) <= 40);

  // Lists come first, then attributes, definitions and items. A line such as "Causes: rain, wind"
  // can be both a list and an attribute, and without this set it would turn up twice.
  const taken = new Set<number>();
  const take = (at: number, text: string) => {
    taken.add(at);
    return from(at, text);
  };
  const lists = facts.lists.flatMap(({ name, members, value, at }) => {
    // A list on one line keeps its own wording; one made of items below has to pass `listPoint`.
    const told = value ?? listPoint(members);
    return told ? [take(at, labelled(name, told))] : [];
  });
  const attributes = facts.attributes
    .filter(({ at, value }) => !taken.has(at) && sizeOf(value) >= 5)
    .map(({ of, label, value, at }) => take(at, labelled(ownedName(of, label), shortened(value))));
  // `labelIn` keeps out the definitions that were found inside sentences; `sentencePoints` looks
  // at sentences by its own rules.
  const definitions = facts.definitions
    .filter(
      ({ at, meaning }) => labelIn(blocks[at]!.text) && !taken.has(at) && sizeOf(meaning) >= 4,
    )
    .filter(({ meaning }) => !/[?？]/.test(meaning))
    .map(({ term, meaning, at }) => take(at, labelled(term, shortened(meaning))));
  const items = blocks.flatMap(({ kind, text }, at) => {
    const isOwn = kind === 'item' && !taken.has(at) && !facts.children.has(at) && !labelIn(text);
    const point = isOwn && sizeOf(text) >= 9 && withoutJoint(shortened(text));
    // The upper limit still matters after `shortened`, which keeps a long first sentence whole.
    return point && standsAlone(point) && sizeOf(point) <= 40 ? [from(at, point)] : [];
  });
  const tables = blocks.flatMap(({ table }, at) =>
    table ? pointsOfTable(table).map((text) => from(at, text)) : [],
  );
  // `taken` is not asked here, so a dated line may also appear in another form.
  const dates = blocks.flatMap(({ kind, text }, at) =>
    kind !== 'heading' && isDated(text) && sizeOf(text) <= 20 ? [from(at, text)] : [],
  );
  const points = [
    ...sentencePoints(blocks),
    ...dates,
    ...lists,
    ...attributes,
    ...definitions,
    ...items,
    ...tables,
    ...pointsUnderTitles(blocks, facts),
  ];
  // Slides of two words each have nothing longer to say.
  const all = points.length > 0 ? points : pointsUnderTitles(blocks, facts, FEW);
  // Sorting is stable: candidates from the same block keep the order in which `points` lists them,
  // sentences first.
  return all
    .filter(({ text, path }) => !WEAK.test(text) && !path.some((title) => ASIDE.test(title)))
    .sort((a, b) => a.at - b.at);
}

const sentencePoints = (blocks: Block[]): Candidate[] =>
  sentencesIn(blocks)
    .filter(({ inItem, text }) => {
      const size = sizeOf(text);
      if (inItem || size < 7 || size > 42 || /\(\)|（）/.test(text)) return false;
      const isWhole = /[.!。！;；”"）)]$/.test(text);
      // A sentence that opens a list with a colon passes only if it defines something and has at
      // least 10 words; its colon then becomes a full stop.
      const opensList = /[:：]$/.test(text) && size >= 10 && defines(text);
      return (isWhole || opensList) && standsAlone(text);
    })
    .map(({ text, ...rest }) => ({
      ...rest,
      text: text.replace(/[:：;；]$/, isChinese(text) ? '。' : '.'),
    }));

/** As many whole sentences as a point has room for. */
function shortened(text: string) {
  if (sizeOf(text) <= 32) return text;
  let short = '';
  for (const sentence of sentencesOf(text)) {
    const longer = short + (short && !isChinese(sentence) ? ' ' : '') + sentence;
    // The first sentence is taken at any length, so the result is not empty just because it is
    // long. Sentences of 20, 10 and 8 words give the first two, since 38 is over 32.
    if (short && sizeOf(longer) > 32) break;
    short = longer;
  }
  return short;
}

function fitting(members: string[], most: number) {
  const told: string[] = [];
  for (const member of members) {
    // Stops at the first member that does not fit instead of trying the later ones, so the result
    // is an unbroken beginning of the list.
    if (sizeOf([...told, member].join(' ')) > most) break;
    told.push(member);
  }
  return told;
}

/** Most of a list, or nothing of it. */
function listPoint(members: string[]) {
  const labels = members.filter((member) => /[:：]/.test(member));
  // Such a list is a table of its own, and each of its members a point.
  if (labels.length > members.length / 2 && members.some((member) => sizeOf(member) > 12)) return;
  const told = fitting(members, 34);
  // Of five members at least three have to fit into the 34 words.
  const isMost = told.length >= 2 && told.length >= members.length * 0.6;
  return isMost && sizeOf(told.join('')) >= 4 ? listed(told) : undefined;
}

const ENOUGH = { items: 2, words: 7 };
const FEW = { items: 1, words: 2 };

/** Short items right under a title say together what it is. */
function pointsUnderTitles(
  blocks: Block[],
  facts: ReturnType<typeof factsIn>,
  least = ENOUGH,
): Candidate[] {
  // Items of the first level have nothing but headings in their path, so the groups are the items
  // that stand directly under the same headings, even with a paragraph between them.
  const groups = new Map<string, number[]>();
  blocks.forEach(({ kind, level, path }, at) => {
    if (kind !== 'item' || level !== 1) return;
    const place = path.join('>');
    const group = groups.get(place) ?? [];
    group.push(at);
    groups.set(place, group);
  });
  return [...groups.values()].flatMap((items) => {
    const { path } = blocks[items[0]!]!;
    const title = bareTitle(path.at(-1) ?? '');
    // A label such as "Causes" is skipped, as it would not tell what the items belong to.
    if (!title || facts.labels.has(title) || /[?？]/.test(title) || sizeOf(title) > 9) return [];
    const short = items
      .filter((at) => !facts.children.has(at))
      .map((at) => blocks[at]!.text.replace(/[。.;；]$/, ''))
      .filter((text) => sizeOf(text) <= 10 && !/[:：]$|^["“(（]|[?？]/.test(text));
    const told = fitting(short, 30);
    // Measured against all items of the group, so long ones and those with items below them count
    // against it.
    const isMost = told.length >= least.items && told.length >= items.length * 0.6;
    // Compared by identity, so `FEW` itself must be passed, not an equal object. With it "Rain"
    // and "Wind" count as two words; otherwise they are joined without a blank and count as one.
    if (!isMost || sizeOf(told.join(least === FEW ? ' ' : '')) < least.words) return [];
    return [{ text: labelled(title, listed(told)), at: items[0]!, path, isFirst: true }];
  });
}
