/*
 * Asks questions of two texts, a Chinese Markdown fixture and a short English text written out
 * here, and checks what `answerFrom` gives back. Both are cut into blocks and sent through
 * `matterOf` once, so all the rows share the same blocks. Each row holds a question, the kind of
 * answer and a pattern for the quote; `around` goes unchecked, since `toMatchObject` ignores other
 * properties.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { answerFrom, blocksOfMarkdown, blocksOfText, matterOf } from '.';

const history = readFileSync(join(__dirname, '../../reading/fixtures/工业革命.md'), 'utf8');
const chinese = matterOf(blocksOfMarkdown(history));
const english = matterOf(
  blocksOfText(`Tides

The Moon pulls hardest on the water that faces it.
As the Earth turns, every coast passes through both bulges, which is why there are two high tides a day.
High tide comes 50 minutes later each day, because the Moon has moved on.

Spring tide: an especially large tide at new moon and full moon
Neap tide: an especially small tide between them`),
);

// Where nothing is found, `/^$/` demands an empty quote too.
test.each([
  ['什么是工业革命？', 'said', /以机器生产代替手工劳动/],
  ['珍妮机是谁发明的？', 'said', /哈格里夫斯/],
  ['第二次工业革命的主要动力是什么？', 'said', /电力和内燃机/],
  ['第一次工业革命什么时候开始？', 'said', /18世纪60年代/],
  ['第一条铁路是哪一年建成的？', 'said', /1825年/],
  ['明朝为什么灭亡？', 'nothing', /^$/],
  ['怎么做蛋糕？', 'nothing', /^$/],
])('%s', (question, found, quote) => {
  expect(answerFrom(chinese, question)).toMatchObject({
    found,
    quote: expect.stringMatching(quote),
  });
});

// The difference question needs both definitions in one quote, in the order of the text.
test.each([
  ['What is a neap tide?', 'said', /^Neap tide: an especially small/],
  ['Why are there two high tides a day?', 'said', /both bulges/],
  ['What is the difference between spring tide and neap tide?', 'said', /Spring.*Neap/],
  ['Who discovered America?', 'nothing', /^$/],
])('%s', (question, found, quote) => {
  expect(answerFrom(english, question)).toMatchObject({
    found,
    quote: expect.stringMatching(quote),
  });
});
