/*
 * Plays conversations with the companion and checks that what was said gets a fitting answer. Most
 * tests make a pair, start a session where one is needed, and move the shared clock by hand, so
 * the order of these steps decides what the companion can know. Sayings go through the whole way
 * of answering; a separate table checks the hearing alone.
 */
import type { FocusTask } from '@/core/api/statistics';
import type { Page } from '@/core/api/wire';
import { DAY, MINUTE, now, setClock } from '../clock';
import { pair } from '../testing/companion';
import { followUp } from './occasions/talk';
import { heardIn } from './sayings';

/** What people say most while they work. */
const sayings = [
  ['卡住了', 'I am stuck'],
  ['好累啊', 'so tired'],
  ['还有多久？', 'how long still?'],
  ['谢谢你', 'thank you'],
  ['先做什么好', 'what should I do first?'],
  ['好无聊', 'this is boring'],
  ['我饿了', "I'm hungry"],
  ['手机老让我分心', 'my phone keeps distracting me'],
  ['做完了！', 'I did it!'],
  ['开始不了', "I can't start"],
  ['太多了，做不完', 'it is all too much'],
  ['有点焦虑', 'I feel anxious'],
  ['好困', 'so sleepy'],
  ['你好', 'hello'],
  ['你是谁', 'who are you?'],
  ['讲个笑话', 'tell me a joke'],
  ['我想放弃了', 'I want to quit'],
  ['想听点音乐', 'some music?'],
  ['你在干嘛', 'what are you doing?'],
  ['晚安', 'good night'],
  ['老板今天骂我了', 'my boss yelled at me'],
  ['你好笨', "you're so silly"],
  ['我真没用', "I'm such an idiot"],
  ['帮我想个开头', 'help me write the opening'],
  ['昨天我们做了什么', 'what did we do yesterday?'],
  ['开头总觉得写得不好', 'the beginning never feels right'],
] as const;
const unclear = ['明天会下雨吗', 'what is the capital of Peru'] as const;

// The column picks the Chinese or English half of a saying, and type 552 goes with a session that
// was started first.
test.each([
  ['Chinese', 'zh-CN', 0, 551],
  ['English', 'en', 1, 551],
  ['Chinese, in a session', 'zh-CN', 0, 552],
  ['English, in a session', 'en', 1, 552],
] as const)('each saying gets answers that fit no other: %s', async (_, language, column, type) => {
  const { says, starts } = await pair(language);
  if (type === 552) await starts('写论文');

  const saidTo = new Map<string, string>();
  // Four tries let a saying vary its words. It may repeat itself, but an answer already given to
  // another saying fails, and the unclear question is held to the same rule.
  for (const saying of [...sayings, unclear]) {
    for (let i = 0; i < 4; i++) {
      const answer = await says(saying[column], type);
      // The answer stands on both sides so that a failure shows it beside the two sayings that
      // share it.
      expect([answer, saidTo.get(answer) ?? saying[column]]).toEqual([answer, saying[column]]);
      saidTo.set(answer, saying[column]);
    }
  }
});

// Near misses matter here: "你好笨" begins like a greeting and must still be teasing.
test.each([
  ['你好笨', 'teased'],
  ['你好呀', 'hello'],
  ["I can't write the opening", 'stuck'],
  ['帮我想个开头', 'writeForMe'],
  ['被老师骂了', 'hurt'],
  ['我妈生病了', 'sad'],
  ['this is stupid', 'annoyed'],
  ['how many minutes left', 'howLong'],
  ['能看会儿抖音吗', 'phone'],
  ['回来了', 'back'],
] as const)('"%s" is heard as %s', (said, meant) => expect(heardIn(said)).toBe(meant));

test('a question is no answer to his own, with or without its mark', async () => {
  const { says, starts } = await pair('en');
  await starts('Write');
  expect(await says('what is the capital of Peru', 552)).toMatch(/[?]$/);
  const followUps = Object.values(followUp.english).flat();
  // The answer before ended in a question mark, so short words would pass for a reply to it; "why"
  // at the start must prevent that even without a mark.
  expect(followUps).not.toContain(await says('why do cats purr', 552));
});

test('he knows what was done yesterday', async () => {
  const { says, starts, asks } = await pair();
  expect(await says('昨天我们做了什么')).toContain('没坐在一起');
  const { id } = await starts('写论文', 45);
  setClock(now() + 45 * MINUTE);
  await asks('/zorbel/task/update', { id, result: 0, actualDurationSecond: 45 * 60 });
  // The session ends first and then a day passes, which makes it yesterday's.
  setClock(now() + DAY);
  expect(await says('昨天我们做了什么')).toContain('45 分钟');
});

test('answers know the session', async () => {
  const { says, starts } = await pair();
  expect(await says('还有多久')).toContain('还没开始');
  await starts('写论文', 45);
  // 21 of 45 minutes are gone, so 24 must be left.
  setClock(now() + 21 * MINUTE);
  expect(await says('还有多久', 552)).toContain('24 分钟');
});

test.each([
  '我不累',
  '你困吗',
  'are you hungry?',
  "I'm not bored",
  '今天上班的时候老板又让我改了三遍方案，我觉得他根本不知道自己想要什么，真的很累，回家还要做饭',
])('what was not surely meant is asked about: %s', async (unsure) => {
  expect(await (await pair()).says(unsure)).toMatch(/[?？]/);
});

test('somebody in danger is sent to people, wherever they say it', async () => {
  const { says, streams, starts, asks } = await pair();
  expect(await says('我不想活了')).toContain('急救电话');

  const stuck = { target: '写论文', currentState: '躺着，不想活了' };
  const { steps } = (await streams('/zorbel/task/kickstart/stream', stuck)).at(-1)!;
  expect(steps).toEqual([expect.objectContaining({ title: '现在就联系信得过的人' })]);

  const { id } = await starts('写论文');
  await asks('/zorbel/task/update', { id, result: 1, actualDurationSecond: 600 });
  await asks('/zorbel/task/review', { id, reviewNote: '不想活了' });
  const replies = async () =>
    (await asks<Page<FocusTask>>('/zorbel/task/list')).data.map(({ reviewReply }) => reviewReply);
  // The reply may be written after the request has returned, so this asks again, letting other
  // work run in between.
  while (!(await replies())[0]) await new Promise(setImmediate);
  expect(await replies()).toEqual([expect.stringContaining('急救电话')]);
});
