/*
 * Builds a short summary from an opening line about the subject and up to three of the key points.
 * The opening names the terms of a word list or else the sections, and is left out when neither
 * tells enough. The points must have been made from the same `blocks`, since their `at` is used to
 * look blocks up.
 */
import { type Block, bareTitle, wordsIn } from './block';
import { factsIn } from './facts';
import { isChinese, sizeOf } from './language';
import { keyPointsOf, type Point } from './points';

/**
 * Most entries must be the whole title: "Results" is refused, "Results of the war" is not. A final
 * digit or question mark is enough by itself.
 */
const SAYS_NOTHING =
  /[?？]$|^(?:faq|notes?|overview|key concepts|key figures|introduction|applications?|motivation|connections.*|themes.*|major.*|cause and.*|comparison.*|quick facts|requirements|instructions|abstract|methods?|results?|discussion|conclusions?|注意|注释|译文|摘要|引言|结论|概述|前言|总结|總結|其他.*)$|\bpt\b|\d$/i;

/** A title that any text might have. */
export const saysNothing = (title: string) => SAYS_NOTHING.test(title);

/** What the text is about, and a sentence from its beginning, its middle and its end. */
export function summaryOf(blocks: Block[], points: Point[] = keyPointsOf(blocks)) {
  const chinese = isChinese(blocks.map(wordsIn).join('').slice(0, 20_000));
  const sentences = fromEachThird(blocks, points).map(({ text }) =>
    text.replace(/([^.。！!?])$/, chinese ? '$1。' : '$1.'),
  );
  return [subjectOf(blocks, chinese), ...sentences].filter(Boolean).join(chinese ? '' : ' ');
}

/**
 * Of 10 blocks, 0 to 3 are the first third, 4 to 6 the second and 7 to 9 the last. A third without
 * a fitting point adds nothing; if all are empty, the first points are taken, even long ones or
 * those of tables.
 */
function fromEachThird(blocks: Block[], points: Point[]) {
  const told = points.filter(({ text, at }) => sizeOf(text) <= 40 && !blocks[at]!.table);
  const best = [0, 1, 2].flatMap((third) => {
    const here = told.filter(({ at }) => Math.floor((3 * at) / blocks.length) === third);
    return here.sort((a, b) => b.score - a.score).slice(0, 1);
  });
  return best.length > 0 ? best : points.slice(0, 3);
}

function subjectOf(blocks: Block[], chinese: boolean) {
  const { isWordList, definitions, labels } = factsIn(blocks);
  if (isWordList) {
    const terms = definitions.slice(0, 4).map(({ term }) => term);
    return chinese
      ? `这份材料解释了${definitions.length}个词，例如${terms.join('、')}。`
      : `This material explains ${definitions.length} terms, among them ${terms.join(', ')}.`;
  }
  const sections = sectionsOf(blocks, labels, chinese);
  if (sections.length < 2) return '';
  return chinese
    ? `这份材料讲到：${sections.join('、')}。`
    : `This material covers ${sections.join(', ')}.`;
}

function sectionsOf(blocks: Block[], labels: Set<string>, chinese: boolean) {
  const headings = blocks.filter(({ kind }) => kind === 'heading');
  // Without headings this is Infinity, no level matches below, and the result is empty.
  const top = Math.min(...headings.map(({ level }) => level));
  const isOnly = headings.filter(({ level }) => level === top).length === 1;
  const [first, ...others] = headings;
  // Where all titles look alike, that of the whole is the one that comes back in another.
  const isWhole =
    first === blocks[0] && others.some(({ text }) => text.includes(first?.text ?? ''));
  // The title of the whole must not be listed among its own sections.
  const inside = isOnly ? headings.filter(({ level }) => level > top) : isWhole ? others : headings;
  for (const level of [top, top + 1, top + 2]) {
    const names = inside
      .filter((heading) => heading.level === level)
      .map(({ text }) => bareTitle(text));
    const sections = [...new Set(names)].filter((name) => !labels.has(name) && !saysNothing(name));
    // Too few or too many names at this level, so the next one down is tried.
    if (sections.length < 2 || sections.length > 8) continue;
    // Slides have a title each, and those are sentences rather than names.
    const size = blocks.reduce((sum, block) => sum + sizeOf(wordsIn(block)), 0);
    // 20 headings over a size of 1200 leave 60 for each, which is few enough for slides.
    const areSlides = size / headings.length < 70 && sections.some((name) => sizeOf(name) > 7);
    const isLong = sections.join('').length > (chinese ? 120 : 220);
    return areSlides || isLong ? [] : sections;
  }
  return [];
}
