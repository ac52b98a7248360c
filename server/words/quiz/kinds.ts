import { type Block, listed, sizeOf } from '../from-text';
import { bareTitle, labelled } from '../from-text/block';
import { ownedName } from '../from-text/facts';
import { isTask } from '../from-text/sentence';
import { saysNothing } from '../from-text/summary';
import { bare, type Idea, likeness } from './idea';
import { groupsOf, type Matter } from './matter';

const FEWEST_OF_A_KIND = 3;

/** What the text says of each thing of a kind: its founder, its time, its causes. */
export function ideasFromKinds(matter: Matter): Idea[] {
  return [
    ...ideasFromAttributes(matter),
    ...ideasFromLists(matter),
    ...ideasFromSteps(matter),
    ...ideasFromSlides(matter),
  ];
}

function ideasFromAttributes({ facts, chinese }: Matter): Idea[] {
  const kinds = groupsOf(facts.attributes, ({ label }) => label);
  return [...kinds].flatMap(([label, all]) =>
    all.length < FEWEST_OF_A_KIND
      ? []
      : all
          .filter(({ of, value }) => sizeOf(value) <= 12 && !/[?？]/.test(value) && of !== label)
          .map(({ of, value, at }) => ({
            form: 'attribute' as const,
            fact: `attribute ${of} ${label}`,
            question: chinese
              ? `按材料，“${of}”的${label}是：`
              : `${ownedName(of, label.toLowerCase())}: which is right?`,
            right: value,
            pool: all.filter((other) => other.of !== of).map((other) => other.value),
            explanation: labelled(ownedName(of, label), value),
            at,
            worth: 0.9,
          })),
  );
}

/** Whose cause it is: the member of a list that is like none of the other lists'. */
function ideasFromLists({ facts, chinese }: Matter): Idea[] {
  const owned = facts.lists.filter(
    ({ of, label }) => facts.labels.has(label) && of && of !== label,
  );
  return [...groupsOf(owned, ({ label }) => label)].flatMap(([label, lists]) => {
    const owners = [...new Set(lists.map(({ of }) => of))];
    if (owners.length < FEWEST_OF_A_KIND) return [];
    return lists.flatMap((list) => {
      const elsewhere = facts.lists
        .filter((other) => other !== list)
        .flatMap((other) => other.members);
      const own = list.members.find(
        (member) =>
          sizeOf(member) >= 4 &&
          sizeOf(member) <= 16 &&
          !/[:：?？]/.test(member) &&
          elsewhere.every((other) => likeness(member, other) < 0.25),
      );
      if (!own) return [];
      return {
        form: 'whose' as const,
        fact: `list ${list.name}`,
        question: chinese
          ? `按材料，“${own}”是哪一个的${label}？`
          : `According to the material, “${own}” stands under “${label}” for which of these?`,
        right: list.of,
        pool: owners.filter((owner) => !bare(own).includes(bare(owner))),
        alike: 0.6,
        explanation: labelled(list.name, listed(list.members)),
        at: list.at,
        worth: 0.95,
      };
    });
  });
}

const FEWEST_SLIDES = 4;
const MOST_SENTENCES = 2;

/**
 * Of which thing a few words are said that stand under its name, and under no other. Whatever has
 * whole sentences has better things to ask.
 */
function ideasFromSlides({ blocks, facts, chinese, sentences }: Matter): Idea[] {
  if (sentences.length > MOST_SENTENCES) return [];
  const cover = bareTitle(blocks[0]?.text ?? '');
  const items = blocks.flatMap(({ kind, level, text, path }, at) => {
    const title = bareTitle(path.at(-1) ?? '');
    const isSaid = kind === 'item' && level === 1 && !facts.children.has(at);
    const isThing = title && title !== cover && sizeOf(title) <= 5 && !saysNothing(title);
    return isSaid && isThing && !facts.labels.has(title)
      ? [{ title, text: text.replace(/[。.;；]$/, ''), at }]
      : [];
  });
  const titles = [...new Set(items.map(({ title }) => title))];
  if (titles.length < FEWEST_SLIDES) return [];
  return items
    .filter(
      ({ title, text }) =>
        sizeOf(text) >= 2.5 &&
        sizeOf(text) <= 16 &&
        !/[:：?？]/.test(text) &&
        titles.every((other) => !bare(text).includes(bare(other))) &&
        items.every((other) => other.title === title || likeness(other.text, text) < 0.7),
    )
    .map(({ title, text, at }) => ({
      form: 'whose' as const,
      fact: `slide ${title} ${text}`,
      question: chinese
        ? `按材料，“${text}”说的是哪一个？`
        : `According to the material, which of these is “${text}” said of?`,
      right: title,
      pool: titles,
      alike: 0.6,
      explanation: labelled(title, text),
      at,
      worth: 0.7,
    }));
}

const STEPS =
  /步骤|操作|做法|流程|过程|\b(?:steps?|instructions?|method|procedure|how to|directions)\b/i;

/** What comes next. */
function ideasFromSteps({ blocks, chinese }: Matter): Idea[] {
  const steps = blocks
    .map((block, at) => ({ ...block, at }))
    .filter((block) => isStep(block) && STEPS.test(block.path.join(' ')));
  return [...groupsOf(steps, ({ path }) => path.join('>')).values()]
    .filter((way) => way.length >= 5)
    .flatMap((way) =>
      way.slice(1).flatMap((next, i) => {
        const step = way[i]!;
        if (sizeOf(next.text) > 20 || sizeOf(step.text) > 20) return [];
        const told = step.text.replace(/[。.]$/, '');
        return {
          form: 'step' as const,
          fact: `step ${step.text}`,
          question: chinese
            ? `按步骤，“${told}”之后紧接着做什么？`
            : `Which step comes right after “${told}”?`,
          right: next.text,
          pool: way.filter((_, other) => other !== i && other !== i + 1).map(({ text }) => text),
          explanation: `${step.text} → ${next.text}`,
          at: step.at,
          worth: 0.75,
        };
      }),
    );
}

const isStep = ({ kind, numbered, text }: Block) =>
  kind === 'item' && numbered === true && (!isTask(text) || /[。.]$/.test(text));
