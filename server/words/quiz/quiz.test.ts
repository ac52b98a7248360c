import { join } from 'node:path';
import { inThread } from '../../reading/in-thread';
import type { Form } from '../../reading/read-material';
import { blocksOfMarkdown, matterOf } from '../from-text';
import { wordsIn } from '../from-text/block';
import { ideasIn, quizFrom } from '.';
import { chanceFrom } from './chance';
import { bare, questionFrom } from './idea';

const fixture = (name: string) => join(__dirname, '../../reading/fixtures', name);

async function blocksOf(name: string) {
  const form = name.split('.').at(-1) as Form;
  const read = await inThread('read', { path: fixture(name), form, folder: process.env.DATA_DIR! });
  if ('fault' in read) throw new Error(read.fault);
  return read.blocks;
}

/** Whatever is asked is answered by a line of the text, and by no other option. */
test.each(['工业革命.md', 'geology.csv', '光合作用.pptx', 'tides.pdf', '地震.jpg'])(
  'each question about %s has its answer in the text, and one alone',
  async (name) => {
    const blocks = await blocksOf(name);
    const text = bare(blocks.map(wordsIn).join(''));
    for (const seed of [1, 2, 3]) {
      const { fresh } = quizFrom({ blocks, seed, count: 5, asked: [], missed: [] });
      expect(fresh).toHaveLength(5);
      for (const { form, options, answerIndex, explanation, others, question } of fresh) {
        const right = options[answerIndex]!;
        const told = right.split(/[：:]/).at(-1)!;
        expect([question, text.includes(bare(told))]).toEqual([question, true]);
        expect(bare(explanation)).toContain(bare(told));
        expect(new Set(options.map(bare)).size).toBe(options.length);
        const wrong = options.filter((option) => option !== right);
        if (form === 'agrees')
          expect(wrong.filter((each) => text.includes(bare(each)))).toEqual([]);
        expect(wrong.every((each) => others?.[each] !== explanation)).toBe(true);
      }
      expect(new Set(fresh.map(({ fact }) => fact)).size).toBe(5);
    }
  },
);

test.each(['geology.csv', '工业革命.md'])(
  'what was missed about %s is asked for once, in another way',
  async (name) => {
    const blocks = await blocksOf(name);
    const wish = { blocks, seed: 1, count: 5, asked: [], missed: [] };
    const { fresh } = quizFrom(wish);
    const next = quizFrom({
      ...wish,
      seed: 2,
      asked: fresh.map(({ fact }) => fact),
      missed: fresh,
    });
    expect(next.again.map(({ fact }) => fact)).toEqual(fresh.map(({ fact }) => fact));
    const asTold = ({ question, options }: (typeof fresh)[number]) => question + options.join();
    expect(next.again.map(asTold)).not.toEqual(fresh.map(asTold));
    const again = next.fresh.filter(({ fact }) => fresh.some((known) => known.fact === fact));
    expect(again).toEqual([]);
  },
);

const asked = (source: string) =>
  ideasIn(matterOf(blocksOfMarkdown(source))).flatMap((idea) => {
    const question = questionFrom(idea, chanceFrom(1));
    return question ? [question] : [];
  });

test('too little text gives no question rather than a silly one', () => {
  expect(
    asked('The meeting went well. We talked about many things, and then we had lunch.'),
  ).toEqual([]);
});

test('two answers that might both be right never stand side by side', () => {
  const terms = asked(`
- Delta: flat land that a river builds where it enters the sea
- Estuary: the wide mouth of a river where fresh water meets the tide
- River mouth: flat land that a river builds up where it enters the sea
- Glacier: a large mass of ice that moves slowly downhill
- Moraine: a ridge of stones that ice has left behind`);
  const delta = terms.find(({ question }) =>
    /^Which.*flat land that a river builds where/.test(question),
  )!;
  expect(delta.options[delta.answerIndex]).toBe('Delta');
  expect(delta.options).not.toContain('River mouth');
});
