/*
 * Asks for a term by its meaning and, if the meaning is short, for the meaning by its term. Each
 * definition is trimmed by meaningOf and dropped if it is unclear or gives its term away. The
 * wrong options come from other definitions, of the same group where that is large enough, and
 * lean towards those closest in meaning.
 */
import { type Definition, isChinese, labelled, sizeOf } from '../from-text';
import { bare, type Idea, likeness } from './idea';
import { groupsOf, type Matter } from './matter';

/** Two terms whose meanings share more than this might both be right. */
const SAME_MEANING = 0.45;
const NEAREST = 6;
const WRONG = 2;
/**
 * Checked for Chinese only, where a meaning can share signs with its term without containing it
 * whole.
 */
const BETRAYED = 0.2;

/** Which term is meant, and what a term means. */
export function ideasFromTerms({ facts, chinese }: Matter): Idea[] {
  const groups = groupsOf(facts.definitions, ({ group }) => group);
  return facts.definitions.flatMap((definition) => {
    const group = groups.get(definition.group)!;
    // A group must hold the term and at least two others; otherwise all definitions of the text
    // stand in. This is counted before unsuitable ones are filtered out.
    return ideasFrom(definition, group.length > WRONG ? group : facts.definitions, chinese);
  });
}

function ideasFrom(definition: Definition, group: Definition[], chinese: boolean) {
  const { term, at } = definition;
  const meaning = meaningOf(definition);
  const size = sizeOf(meaning);
  const isForeign = !isChinese(term) && isChinese(meaning); // two signs say all of such a word
  const isClear = (size >= 4 || isForeign) && size <= 45 && !/[?？]|^["“]/.test(meaning);
  const isBetrayed =
    bare(meaning).includes(bare(term)) || (chinese && likeness(term, meaning) >= BETRAYED);
  if (!isClear || isBetrayed) return [];

  // Likeness has to stay below the limit, yet the closest come first: of 0.5, 0.4 and 0.1, the
  // first is dropped and 0.4 leads.
  const others = group
    .filter(
      (other) =>
        other.term !== term &&
        !bare(meaning).includes(bare(other.term)) &&
        likeness(other.meaning, meaning) < SAME_MEANING,
    )
    .sort((a, b) => likeness(b.meaning, meaning) - likeness(a.meaning, meaning))
    .slice(0, NEAREST);
  // Both ideas carry the same fact, so whoever goes by facts counts them as one thing to know.
  const fact = { fact: `term ${term}`, explanation: labelled(term, meaning), at };
  const ideas: Idea[] = [
    {
      ...fact,
      form: 'term',
      question: chinese ? `“${meaning}”，说的是哪一个？` : `Which of these is meant: “${meaning}”?`,
      right: term,
      pool: others.map((other) => other.term),
      alike: 0.5,
      others: Object.fromEntries(
        others.map((other) => [other.term, labelled(other.term, meaningOf(other))]),
      ),
      worth: 1,
    },
  ];
  // A meaning of 25 to 45 can still be the question but is too long to be an option.
  if (size <= 24) {
    ideas.push({
      ...fact,
      form: 'meaning',
      question: chinese
        ? `材料里，“${term}”说的是什么？`
        : `What does the material say of “${term}”?`,
      right: meaning,
      pool: others
        .map((other) => meaningOf(other))
        .filter((other) => sizeOf(other) <= 28 && !/[?？]/.test(other)),
      others: Object.fromEntries(
        others.map((other) => [meaningOf(other), labelled(other.term, meaningOf(other))]),
      ),
      worth: 0.8,
    });
  }
  return ideas;
}

/** Without what it goes on to say about the term by its name. */
function meaningOf({ term, meaning }: Definition) {
  // The split keeps each mark with the clause behind it, so joining restores the text. For Delta,
  // “flat land, built by rivers; the Delta shifts” becomes “flat land, built by rivers”; with a
  // comma before “the Delta”, only “flat land” stays.
  const [first = '', ...more] = meaning.replace(/[。.;；]$/, '').split(/(?=[，,;；])/);
  const named = more.findIndex((clause) => bare(clause).includes(bare(term)));
  if (named < 0) return [first, ...more].join('');
  // What leads up to the name says nothing without it.
  return /[;；]/.test(more[named]!) ? [first, ...more.slice(0, named)].join('') : first;
}
