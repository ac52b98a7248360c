import { listen } from '../recordings/listen';
import { answerFrom, type Block, matterOf } from '../words/from-text';
import { quizFrom } from '../words/quiz';
import { readMaterial } from './read-material';

/**
 * What is done in a thread of its own, see `inThread`. Nothing here may import the store: there is
 * one server to a database.
 */
export const works = {
  read: readMaterial,
  listen,
  answer: ({ blocks, question }: { blocks: Block[]; question: string }) =>
    answerFrom(matterOf(blocks), question),
  quiz: quizFrom,
};

export type Works = typeof works;
