/*
 * Finds a short name for the user's goal, ready to stand in the titles of plan steps. kindOf picks
 * the kind of goal, and thingOf tries that kind's patterns in order, drops small leading words and
 * passes the first name that fits to spelled, which sets capitals and turns "my" into "your". If
 * no pattern gives a name, a general goal is quoted in the user's words without its date, and the
 * kind's fixed fallback comes last.
 */
import { dateIn, HABIT } from './dates';
import { hears, type Kind, kinds, patternOf, reading, type Tongue } from './knowledge';

/** The first that fits; the last one fits all. */
export const kindOf = (goal: string, tongue: Tongue) =>
  kinds.find(({ heard }) => hears(heard, goal, tongue)) ?? kinds.at(-1)!;

const LONGEST = { chinese: 8, english: 26 };

/** What the steps call it: "half marathon", "毕业论文". */
export function thingOf(kind: Kind, told: string, tongue: Tongue) {
  const goal = told.replace(/一下/g, '');
  for (const one of kind.thing[tongue]) {
    const [pattern, name] = Array.isArray(one) ? one : [one];
    const match = patternOf(pattern).exec(goal);
    if (!match) continue;
    // A fixed name beats the pattern's first group, which beats the whole match.
    const found = name ?? match[1] ?? match[0];
    const thing =
      name ??
      (isGeneral(kind) && tongue === 'english' ? found.trim() : withoutArticle(found, tongue));
    // An empty or overlong name doesn't end the search; the next pattern gets its turn.
    if (thing && thing.length <= LONGEST[tongue]) return spelled(thing, kind, tongue);
  }
  return (isGeneral(kind) && quoted(goal, tongue)) || kind.thing.else[tongue];
}

export const isGeneral = ({ name }: Kind) => name === 'general';

/**
 * The whole run goes at once: "finish my first half marathon" leaves "half marathon". Each word
 * needs a space after it, so a bare "run" stays.
 */
const SHORT_WORDS =
  /^(?:(?:my|the|an?|this|that|for|pass|take|new|first|to|in|study|finish|write|do|run|sit|of|and|next) )+/i;

const withoutArticle = (text: string, tongue: Tongue) =>
  text.replace(tongue === 'english' ? SHORT_WORDS : /^(?:我的?|这次|个|把)/, '');

const ABBREVIATIONS = /^(ielts|toefl|gre|gmat|lsat|mcat|cpa|sql)$/i;
const PROPER_NAMES =
  /^(english|spanish|french|german|japanese|korean|chinese|mandarin|cantonese|italian|portuguese|russian|arabic|dutch|thai|vietnamese|turkish|hindi|swedish|greek|polish|python|javascript|java|typescript|rust|golang)$/i;

/** The companion says it back to them: "my" becomes "your". */
function spelled(thing: string, kind: Kind, tongue: Tongue) {
  // Abbreviations and proper names must be settled before the lowercasing below, which would
  // flatten them.
  if (ABBREVIATIONS.test(thing)) return thing.toUpperCase();
  if (PROPER_NAMES.test(thing)) return thing[0]!.toUpperCase() + thing.slice(1).toLowerCase();
  if (tongue === 'chinese' || /[“"]/.test(thing)) return thing;
  const keepsCapitals = isGeneral(kind) || kind.name === 'saving';
  const own = yours(keepsCapitals ? thing : thing.toLowerCase());
  return isGeneral(kind) ? own.replace(/^an? /i, 'the ') : own;
}

const yours = (text: string) => text.replace(/\b(my|our)\b/gi, 'your');

/** Their own words, as long as they are few. */
function quoted(goal: string, tongue: Tongue) {
  const words = withoutDate(ownSentence(goal, tongue).replace(HABIT, '').trim(), tongue);
  const fits = words && words.length <= (tongue === 'chinese' ? 10 : 30);
  return fits && `“${tongue === 'english' ? yours(words) : words}”`;
}

/** Who asks how to do something wants to do it. */
export const HOW_TO = {
  chinese: /^(?:请问)?(?:如何|怎么|怎样)(?:才能|能|可以)?(?![办说了样])(?=[^?？]{3})/,
  english: /^how (?:do i|can i|should i|to) (?=\w+ \w)/i,
};

/** "I want to learn to juggle. Soon!" is "learn to juggle". */
export const ownSentence = (goal: string, tongue: Tongue) =>
  goal
    .replace(patternOf(reading.lead[tongue]), '')
    .replace(HOW_TO[tongue], '')
    .split(/[，。,.!！?？\n]/)[0]!
    .trim();

function withoutDate(text: string, tongue: Tongue) {
  // Only the matched words in "said" are used, so the fixed day is a mere reference and the date
  // worked out from it is dropped.
  const date = dateIn(text, '2026-01-01', tongue);
  if (!date) return text;
  return text
    .replace(date.said, '')
    .replace(/\s+(in|by|before|until|on)\s*$/i, '')
    .replace(/^(之?前|以前|在|前)/, '')
    .trim();
}
