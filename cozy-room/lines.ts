import { cutText } from '@/core/cut-text';

/** How a line is chosen and filled in. */
export type Facts = Record<string, string | number | undefined>;

/** Numbers that are counted in English, and in what. */
const COUNTED: Record<string, string> = { days: 'day', today: 'minute', minutes: 'minute' };

/** Empty when something in the line is not known, or is nothing: then it isn't said. */
export function fill(line: string, facts: Facts, language: 'zh' | 'en') {
  let isKnown = true;
  const said = line.replaceAll(/\{(\w+)\}/g, (_, name) => {
    const fact = facts[name];
    if (!fact) isKnown = false;
    const unit = COUNTED[name];
    if (!unit || language === 'zh') return inShort(String(fact));
    return fact === 1 ? `one ${unit}` : `${fact} ${unit}s`;
  });
  return isKnown ? said.slice(0, 1).toUpperCase() + said.slice(1) : '';
}

const LONGEST = 36; // signs, or the card would leave the window

const inShort = (name: string) =>
  name.length > LONGEST ? `${cutText(name, LONGEST).replace(/\s+\S*$/, '')}…` : name;

/** Every line of a list comes once before one comes again, and never two the same in a row. */
export function createBags(random = Math.random) {
  const bags = new Map<string, { left: string[]; last: string }>();
  return (about: string, lines: readonly string[]) => {
    const bag = bags.get(about) ?? { left: [], last: '' };
    bags.set(about, bag);
    let fitting = bag.left.filter((line) => lines.includes(line));
    if (fitting.length === 0) {
      fitting = lines.filter((line) => line !== bag.last || lines.length < 2);
      bag.left = fitting;
    }
    bag.last = fitting[Math.floor(random() * fitting.length)] ?? '';
    bag.left = bag.left.filter((line) => line !== bag.last);
    return bag.last;
  };
}
