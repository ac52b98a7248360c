/*
 * Asks which statement belongs to one of two or three things that the material describes under the
 * same labels. Attributes and lists from the running text form one set of traits, and each table
 * forms another. Within a set, ideasFrom keeps the labels that tell the things apart, and what is
 * said of the others becomes the wrong options.
 */
import { sizeOf } from '../from-text';
import { labelled } from '../from-text/block';
import { ownedName } from '../from-text/facts';
import { upright } from '../from-text/tables';
import { type Idea, likeness } from './idea';
import { groupsOf, type Matter } from './matter';

interface Trait {
  of: string;
  label: string;
  value: string;
  at: number;
}

/**
 * Counts labels, not traits. With two things and three labels, a question about one has three
 * wrong options from the other.
 */
const FEWEST = 3;

/** Two or three things side by side: which of all that is said belongs to this one? */
export function ideasFromTraits({ blocks, facts, chinese }: Matter): Idea[] {
  // A list joins in only if it has an owner and its label is among the known ones; its members
  // then become a single value.
  const listed = facts.lists
    .filter(({ of, label }) => of && facts.labels.has(label))
    .map(({ of, label, members, at }) => ({
      of,
      label,
      value: members.join(chinese ? '、' : ', '),
      at,
    }));
  const inText = [...facts.attributes, ...listed];
  const inTables = blocks.map(({ table }, at) => {
    if (!table) return [];
    const { head, rows } = upright(table);
    // The first cell names the row and is taken off, so value i belongs to heading i + 1.
    return rows.flatMap(([of = '', ...values]) =>
      values.map((value, i) => ({ of, label: head[i + 1] ?? '', value, at })),
    );
  });
  // Sets are handled one by one, so equal headings in two tables are not thrown together.
  return [inText, ...inTables].flatMap((traits) => ideasFrom(traits, chinese));
}

function ideasFrom(traits: Trait[], chinese: boolean): Idea[] {
  // A label counts if two or three different things have it, each once. A second value for the
  // same thing rules the label out, as does one value that is empty, too long or a question.
  const shared = [...groupsOf(traits, ({ label }) => label).values()].filter(
    (same) =>
      new Set(same.map(({ of }) => of)).size === same.length &&
      same.length >= 2 &&
      same.length <= 3 &&
      same.every(
        ({ label, value }) => label && value && sizeOf(value) <= 16 && !/[?？]/.test(value),
      ),
  );
  /** Where two are much alike in something, it tells neither from the other. */
  const telling = shared.filter((same) =>
    same.every((one) =>
      same.every((other) => one === other || likeness(one.value, other.value) < 0.5),
    ),
  );
  if (telling.length < FEWEST) return [];
  const all = telling.flat();
  const words = ({ label, value }: Trait) => labelled(label, value);
  // One idea for each trait. The pool leaves out everything said of the same thing, since that
  // would be right too.
  return all.map((trait) => ({
    form: 'trait' as const,
    fact: `trait ${trait.of} ${trait.label}`,
    question: chinese
      ? `按材料，下面哪一项说的是“${trait.of}”？`
      : `According to the material, which of these is said of “${trait.of}”?`,
    right: words(trait),
    pool: all.filter(({ of }) => of !== trait.of).map(words),
    fewest: 2,
    alike: 0.6,
    others: Object.fromEntries(
      all.map((other) => [words(other), labelled(ownedName(other.of, other.label), other.value)]),
    ),
    explanation: labelled(ownedName(trait.of, trait.label), trait.value),
    at: trait.at,
    worth: 0.9,
  }));
}
