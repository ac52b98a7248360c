/**
 * What a text teaches, found without a language model: its structure first (`factsIn`), and from
 * there what to underline, what answers a question and what can be asked.
 */
export { type Answer, answerFrom } from './answer';
export { type Block, labelled, listed, outline, readable, type Table } from './block';
export { type Definition, type Facts, factsIn } from './facts';
export { isChinese, overlapOf, sentencesOf, sizeOf, wordsOf } from './language';
export { blocksOfMarkdown, looksLikeMarkdown } from './markdown';
export { matterOf } from './matter';
export type { Line } from './pages';
export { blocksOfPages, blocksOfText } from './plain';
export { keyPointsOf, type Point, pointsIn } from './points';
export { type Sentence, sentencesIn } from './sentence';
export { withoutGaps } from './signs';
export { summaryOf } from './summary';
export { entryIn } from './vocabulary';
