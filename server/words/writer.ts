import type { Lines } from './lines';
import type { Situation } from './situation';

/** Says one of these lines: one that is true now, if possible one that nobody heard for a day. */
export function write(lines: Lines, situation: Situation): string {
  const fitting = Object.entries(lines).flatMap(([when, texts]) => {
    const needs = when.split(' ').filter(Boolean);
    if (!needs.every((one) => situation.circumstances.has(one))) return [];
    // The more a line was written for just this moment, the sooner it is said.
    const weight = 1 + 3 * needs.filter((one) => !ALWAYS.includes(one)).length;
    return texts.filter((text) => knows(text, situation)).map((text) => ({ text, weight }));
  });
  const ages = fitting.map(({ text }) => lastSaid(text, situation));
  const oldest = Math.max(...ages);
  const fresh = fitting.filter((_, i) => ages[i] === oldest);
  const chosen = oneOf(fresh.flatMap(({ text, weight }) => Array<string>(weight).fill(text)));
  return chosen ? filled(chosen, situation) : '';
}

/** Some lines for this moment that show a model how this companion talks; its very own first. */
export function examples(lines: Lines, situation: Situation, count = 4): string[] {
  const isOwn = ([when]: [string, unknown]) =>
    when.split(' ').some((one) => situation.manners.includes(one));
  const found: string[] = [];
  for (const choice of [Object.fromEntries(Object.entries(lines).filter(isOwn)), lines]) {
    while (found.length < count) {
      const said = [...found.map((text) => ({ text, heard: true })), ...situation.said];
      const line = write(choice, { ...situation, said });
      if (!line || found.includes(line)) break;
      found.push(line);
    }
  }
  return found;
}

/** These are true all day long, so they say nothing about a moment. */
const ALWAYS = ['zorbel', 'desk', 'running', 'idle'];

export const oneOf = <Item>(items: readonly Item[]) =>
  items[Math.floor(Math.random() * items.length)] as Item;

const BRACES = /\{(\w+)\}/g;

const knows = (text: string, { words }: Situation) =>
  [...text.matchAll(BRACES)].every(([, name]) => words[name!]);

/** A number stands apart from the Chinese word before it. */
const filled = (text: string, { words }: Situation) =>
  text.replace(BRACES, (_, name: string, at: number) => {
    const word = words[name] ?? '';
    return /^\d/.test(word) && /[\p{Script=Han}}]/u.test(text.charAt(at - 1)) ? ` ${word}` : word;
  });

/** How many lines ago; one that was fetched ahead and perhaps never heard counts as older. */
function lastSaid(text: string, { said }: Situation) {
  const pattern = patternOf(text);
  const heard = said.findIndex((line) => line.heard && pattern.test(line.text));
  if (heard >= 0) return heard;
  const fetched = said.findIndex((line) => pattern.test(line.text));
  return fetched >= 0 ? said.length + fetched : Number.MAX_SAFE_INTEGER;
}

const patterns = new Map<string, RegExp>();

/** Finds a line again whatever its braces stood for. */
function patternOf(text: string) {
  let pattern = patterns.get(text);
  if (!pattern) {
    const plain = text.replace(/[.*+?^$()|[\]\\]/g, '\\$&').replace(BRACES, '.+');
    pattern = new RegExp(`^${plain}$`);
    patterns.set(text, pattern);
  }
  return pattern;
}
