/*
 * Every candidate gets a score from how often its words come in the text, where it stands and how
 * it is phrased. From those a greedy choice takes one at a time, and each choice lowers or removes
 * what is left. `at` must point into the same `blocks` throughout, as scoring, spreading and the
 * final order use it.
 */
import { type Block, wordsIn } from './block';
import { type Candidate, candidatesIn, defines } from './candidates';
import { countOf, overlapOf, sizeOf, wordsOf } from './language';

export interface Point extends Candidate {
  words: string[];
  score: number;
  /** The title of its section. */
  section: string;
}

const TELLS =
  /\b(?:is|are|means|refers? to|called|known as|defined as|consists? of|because|causes?|led to|results? in|the most|the key|main|important|essential|argued that|must|always|never)\b|是指|是一|称为|稱為|叫做|指的是|被认为|被認為|标志|标誌|意义|原因|导致|影响|最|关键|主要|必须|应该?|不能|由.+组成/i;

/** All candidates with what they are worth: the text comes back to what matters. */
export function pointsIn(blocks: Block[]): Point[] {
  const times = countOf(blocks.flatMap((block) => wordsOf(wordsIn(block))));
  const titles = blocks.filter(({ kind }) => kind === 'heading').map(({ text }) => text);
  const inTitles = new Set(titles.flatMap(wordsOf));
  const isTitle = new Set(titles);
  return candidatesIn(blocks).map((candidate) => {
    const { text, path, at, isFirst, isLabelled } = candidate;
    const words = wordsOf(text);
    const own = new Set(words);
    // A word that comes once adds nothing, as the logarithm of 1 is 0; one that comes four times
    // adds about 1.39.
    const weight = [...own].reduce((sum, word) => sum + Math.log(times.get(word) ?? 1), 0);
    const ofSection = wordsOf(path.at(-1) ?? '').some((word) => own.has(word));
    // With a weight of 6 from 9 different words the first term is 6 / 3 / 3, about 0.67. Counting
    // at least 6 words keeps very short points from winning by their shortness.
    const score =
      // By the word, or else the longest sentence would win.
      weight / Math.sqrt(Math.max(6, own.size)) / 3 +
      (ofSection ? 0.35 : [...own].some((word) => inTitles.has(word)) ? 0.15 : 0) +
      (isFirst ? 0.3 : 0) +
      (defines(text) ? 0.5 : TELLS.test(text) ? 0.2 : 0) +
      (blocks[at]!.table ? 0.45 : isLabelled ? 0.1 : 0) -
      (sizeOf(text) > 34 ? 0.2 : 0);
    return {
      ...candidate,
      words,
      score,
      section: path.findLast((title) => isTitle.has(title)) ?? '',
    };
  });
}

/** What somebody who knows the text would underline, in the text's order. */
export function keyPointsOf(blocks: Block[], points = pointsIn(blocks)): Point[] {
  const size = blocks.reduce((sum, block) => sum + sizeOf(wordsIn(block)), 0);
  // A size of 600 asks for 8 points; the limits are 5 and 12.
  const wanted = Math.max(5, Math.min(12, Math.round(size / 75)));
  const best = Math.max(0, ...points.map(({ score }) => score));
  // With 8 wanted from 4 sections the share is 2, so a third point from one section loses 0.15 of
  // the best score.
  const fairShare = wanted / Math.max(1, new Set(points.map(({ section }) => section)).size);
  const everywhere = commonest(points);
  const ownWords = ({ words }: Point) => words.filter((word) => !everywhere.has(word));

  const chosen: Point[] = [];
  // Weak points are never used to fill up, so fewer than `wanted` may come back.
  let left = points.filter(({ score }) => score >= best * 0.55);
  while (chosen.length < wanted && left.length > 0) {
    const inSection = countOf(chosen.map(({ section }) => section));
    const taken = new Set(chosen.map(({ at }) => at));
    const worth = ({ score, section, at }: Point) =>
      score -
      0.15 * best * Math.max(0, (inSection.get(section) ?? 0) + 1 - fairShare) -
      (taken.has(at) ? 0.2 * best : 0);
    const next = left.reduce((most, point) => (worth(point) > worth(most) ? point : most));
    chosen.push(next);
    // Whatever shares too much with the chosen point is gone for good. The commonest words are
    // left out of that comparison, or points on one subject would all look alike.
    left = left.filter(
      (point) => point !== next && overlapOf(ownWords(next), ownWords(point)) <= 0.5,
    );
  }
  return chosen.sort((a, b) => a.at - b.at);
}

function commonest(points: Point[]) {
  const times = countOf(points.flatMap(({ words }) => [...new Set(words)]));
  const byTimes = [...times].sort(([, a], [, b]) => b - a);
  return new Set(byTimes.slice(0, 5).map(([word]) => word));
}
