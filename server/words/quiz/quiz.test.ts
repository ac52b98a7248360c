/*
 * Takes texts all the way to finished questions and checks what must hold whichever questions are
 * drawn. Fixtures are read in the reading thread and handed to quizFrom with fixed seeds, so that
 * a failing run can be repeated. Other tests bring their own text and give it to quizFrom, to the
 * helper asked, which tries every idea without quizFrom's choice, or straight to rivalsIn and
 * turned. Two rules run through them: the text bears out the right option, and no wrong option may
 * be right as well.
 */
import { join } from 'node:path';
import { inThread } from '../../reading/in-thread';
import type { Form } from '../../reading/read-material';
import { blocksOfMarkdown, blocksOfText, matterOf } from '../from-text';
import { wordsIn } from '../from-text/block';
import { ideasIn, quizFrom } from '.';
import { chanceFrom } from './chance';
import { bare, questionFrom } from './idea';
import { rivalsIn } from './kin';
import { turned } from './turned';

const fixture = (name: string) => join(__dirname, '../../reading/fixtures', name);

async function blocksOf(name: string) {
  // The ending of the name decides how the file is read, so a new fixture needs an ending that is
  // a Form; the cast doesn't check it.
  const form = name.split('.').at(-1) as Form;
  const read = await inThread('read', { path: fixture(name), form, folder: process.env.DATA_DIR! });
  // A fault comes back as a value; thrown here, it shows its own message instead of a later
  // failure on missing blocks.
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
        // A trait is offered as label and value, and a table needn't hold the two side by side.
        // Only what follows the last colon is looked up, so “Label：value” is searched as “value”.
        const told = right.split(/[：:]/).at(-1)!;
        // The question goes into the pair only so that a failure shows which one it was.
        expect([question, text.includes(bare(told))]).toEqual([question, true]);
        expect(bare(explanation)).toContain(bare(told));
        expect(new Set(options.map(bare)).size).toBe(options.length);
        const wrong = options.filter((option) => option !== right);
        // Other forms take wrong options from the text itself, such as further cells of the same
        // column, so only turned sentences can be required to be absent from it.
        if (form === 'agrees')
          expect(wrong.filter((each) => text.includes(bare(each)))).toEqual([]);
        // An option listed under the very fact that explains the answer would be a second right
        // one. Options without an entry in others pass.
        expect(wrong.every((each) => others?.[each] !== explanation)).toBe(true);
      }
      // One term can give two ideas with the same fact, so this also keeps both from landing in
      // one quiz.
      expect(new Set(fresh.map(({ fact }) => fact)).size).toBe(5);
    }
  },
  60_000, // a busy machine needs its time to read a picture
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
    // The order counts here too: missed facts come back in the order in which they were handed in.
    expect(next.again.map(({ fact }) => fact)).toEqual(fresh.map(({ fact }) => fact));
    // The lists are compared as wholes, so one changed question or one changed order of options is
    // enough to pass.
    const asTold = ({ question, options }: (typeof fresh)[number]) => question + options.join();
    expect(next.again.map(asTold)).not.toEqual(fresh.map(asTold));
    const again = next.fresh.filter(({ fact }) => fresh.some((known) => known.fact === fact));
    expect(again).toEqual([]);
  },
);

const asked = (source: string) =>
  ideasIn(matterOf(blocksOfMarkdown(source))).flatMap((idea) => {
    // Each idea gets its own chanceFrom(1), and an idea that makes no question is left out instead
    // of failing.
    const question = questionFrom(idea, chanceFrom(1));
    return question ? [question] : [];
  });

test('too little text gives no question rather than a silly one', () => {
  // Two sentences give at most two statements, and ideasFromStatements wants three before it asks
  // anything.
  expect(
    asked('The meeting went well. We talked about many things, and then we had lunch.'),
  ).toEqual([]);
});

test('a list of foreign words is asked word by word', () => {
  const words = blocksOfText('apple 苹果\nability n. 能力，才能\nabsorb v. 吸收\ngrape 葡萄');
  const { fresh } = quizFrom({ blocks: words, seed: 1, count: 4, asked: [], missed: [] });
  // Sorted because the seed decides the order; with four words and a count of four, each must turn
  // up once.
  const told = fresh.map(({ explanation }) => explanation).sort();
  expect(told).toEqual(['ability：n. 能力，才能', 'absorb：v. 吸收', 'apple：苹果', 'grape：葡萄']);
});

test('an essay that explains no term is asked for its years, places and numbers', () => {
  const questions = asked(`苏轼与黄州

元丰二年，苏轼因为写诗讽刺新法，被御史台的官员从湖州抓到京城。

黄州的四年是苏轼创作的高峰。在黄州，他常去安国寺静坐，读佛经和庄子。“也无风雨也无晴”，写的就是这种心境。

晚年的苏轼先后被贬到惠州和儋州，一共走了一万三千里路。`);
  // Further questions are allowed; these three answers must be among them.
  expect(questions.map(({ options, answerIndex }) => options[answerIndex])).toEqual(
    expect.arrayContaining(['元丰二年', '黄州', '一万三千里']),
  );
  // No question may break off right behind an opening quotation mark, which the quoted verse in
  // this text could cause.
  expect(questions.filter(({ question }) => question.endsWith('“'))).toEqual([]);
});

test('only whole words are set against each other', () => {
  // 通货膨胀与货币政策 joins two terms as well, yet it must give no pair, not even a torn one like 膨胀 and
  // 货币.
  expect(rivalsIn('今天讲通货膨胀与货币政策。地震波分为纵波和横波。', true)).toEqual([
    ['纵波', '横波'],
  ]);
});

test('two answers that might both be right never stand side by side', () => {
  const terms = asked(`
- Delta: flat land that a river builds where it enters the sea
- Estuary: the wide mouth of a river where fresh water meets the tide
- River mouth: flat land that a river builds up where it enters the sea
- Glacier: a large mass of ice that moves slowly downhill
- Moraine: a ridge of stones that ice has left behind`);
  // The “up” in the meaning of River mouth keeps it from matching, and ^Which picks the form that
  // asks for the term.
  const delta = terms.find(({ question }) =>
    /^Which.*flat land that a river builds where/.test(question),
  )!;
  expect(delta.options[delta.answerIndex]).toBe('Delta');
  expect(delta.options).not.toContain('River mouth');
});

test.each([
  ['Water always boils here.', 'Water never boils here.'],
  ['The Senate never joined the League.', undefined],
])('a false statement is one that somebody could believe: %s', (sentence, wrong) => {
  // Without rivals and digits, only withOpposite can change these sentences. The second must stay
  // unturned.
  expect(turned(sentence, [], false)).toBe(wrong);
});
