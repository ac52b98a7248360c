import type { listen } from '../recordings/listen';
import type { answerFrom, Block, matterOf } from '../words/from-text';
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
    const text: TextReader = require('../words/from-text');
    return ({ blocks, question }: { blocks: Block[]; question: string }) =>
      text.answerFrom(text.matterOf(blocks), question);
  },
};

interface TextReader {
  answerFrom: typeof answerFrom;
  matterOf: typeof matterOf;
}

export type Works = { [Name in keyof typeof works]: ReturnType<(typeof works)[Name]> };
