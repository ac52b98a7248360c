import type { listen } from '../recordings/listen';
import type { Block } from '../words/from-text';
import type { quizFrom } from '../words/quiz';
import type { readMaterial } from './read-material';

/**
 * What is done in a thread of its own, see `inThread`. Each is loaded when it is first asked for: who
 * brings a recording doesn't wait for the reader of books. Nothing here may import the store: there is
 * one server to a database.
 */
export const works = {
  read: (): typeof readMaterial => require('./read-material').readMaterial,
  listen: (): typeof listen => require('../recordings/listen').listen,
  answer() {
    const text: typeof import('../words/from-text') = require('../words/from-text');
    return ({ blocks, question }: { blocks: Block[]; question: string }) =>
      text.answerFrom(text.matterOf(blocks), question);
  },
  quiz: (): typeof quizFrom => require('../words/quiz').quizFrom,
};

export type Works = { [Name in keyof typeof works]: ReturnType<(typeof works)[Name]> };
