/*
 * Checks which subject a day gets, which answer a letter gets, and whether finished letters hold
 * together over a long run. The facts are made by hand and passed straight to letterDay, so no
 * stored day is needed. Cases start from a plain session or a quiet day and change only what
 * matters to them.
 */
import type { DayFacts, Session } from './facts';
import { answerTo } from './heard';
import { letterDay } from './letter-day';
import { writeLetter } from './write';

const session = (more: Partial<Session> = {}): Session => ({
  target: '写第二章',
  minutes: 30,
  hour: 20,
  hasBreak: false,
  gift: '',
  ...more,
});

const quietDay: DayFacts = {
  day: '2026-03-04',
  isToday: false,
  isWeekend: false,
  isOver: true,
  isFirst: false,
  isBefore: false,
  sessions: [],
  elsewhere: [],
  stopped: [],
  said: [],
  plansDone: [],
  plansTomorrow: [],
  streak: 0,
};

/**
 * Holds just the three fields that letterDay reads. The cast hides it from the type checker if
 * another one is needed.
 */
const soulOf = (template_key: string | null) =>
  ({ template_key, nickname: 'Mo', user_name: 'Ada' }) as never;

const dayWith = (facts: Partial<DayFacts>, theirLetter?: string, chinese = true) =>
  letterDay({ ...quietDay, ...facts }, soulOf('default_companion'), chinese, { theirLetter });

// Many cases carry a second fact that has to lose: the 60 minutes under "back" would be "long"
// without the break. 50 and 15 are the limits themselves.
test.each<[string, Partial<DayFacts>]>([
  ['first', { isFirst: true, sessions: [session()] }],
  ['sessions', { sessions: [session(), session()] }],
  ['back', { sessions: [session({ hasBreak: true, minutes: 60 })] }],
  ['long', { sessions: [session({ minutes: 50 })] }],
  ['short', { sessions: [session({ minutes: 15 })] }],
  ['session', { sessions: [session()], stopped: [session()] }],
  ['elsewhere', { elsewhere: [{ ...session(), friend: 'Burr' }], stopped: [session()] }],
  ['gaveUp', { stopped: [session()], said: ['外面好吵'] }],
  ['talk', { said: ['外面好吵'], plansDone: ['交电费'] }],
  ['plan', { plansDone: ['交电费'] }],
  ['own', { isBefore: true, plansDone: ['交电费'] }],
  ['nothing', {}],
  ['nothingYet', { isToday: true, isOver: false }],
])('the day is about one thing: %s', (about, facts) => {
  expect(dayWith(facts).main.about).toBe(about);
});

// The dog's death must outweigh the prize, and 不开心 must not count as 开心. The last one has a digit,
// so there is nothing to quote.
test.each([
  ['danger', '今天很好。可是我不想活了。'],
  ['replySad', 'Work was great and I won a prize. Our dog died.'],
  ['replySad', '今天不开心'],
  ['replyTired', '这周一天都没歇。'],
  ['replyGlad', '老师念了我的作文！我太开心了'],
  ['replyGlad', '我拿到offer了！！！'],
  ['replyFond', '有你在挺好的。'],
  ['replyQuestion', 'Why do people have to work?'],
  ['reply', '我好像不太会跟人聊天。'],
  ['replyPlain', '吃了 3 碗面'],
])('a letter gets the answer that it needs: %s', (about, letter) => {
  expect(answerTo(letter).about).toBe(about);
});

test('nobody quotes names, numbers or half a thought', () => {
  // The full stop is dropped from the quote, and the last sentence is out because of its digit.
  expect(answerTo('Ada called me. I ate alone again. It was 9 o’clock').words.quote).toBe(
    'I ate alone again',
  );
});

/**
 * Nine days, so 90 letters go through each ten times. The long Chinese name has exactly 20 signs,
 * the most that stays uncut.
 */
const someDays: [Partial<DayFacts>, string?][] = [
  [{ sessions: [session({ target: 'a "b" “c” {d}', gift: '小红花' })], streak: 4 }],
  [{ sessions: [session({ target: '' }), session({ minutes: 95 })], isWeekend: true }],
  [{ sessions: [session({ target: '把论文第三章的实验部分重新写一遍然后画图' })] }],
  [{ stopped: [session()], plansTomorrow: ['跑步'] }],
  [{ isToday: true, isOver: false }],
  [{ plansDone: ['交电费', '买猫粮'], said: ['外面好吵'] }],
  [{ sessions: [session()] }, '今天好累。'],
  [{}, '小白昨天走了。'],
  [{ isBefore: true }],
];

test.each(['default_companion', 'official_cairn', 'official_pip', 'official_burr', null])(
  'a season of letters by %s is whole and repeats nothing',
  (character) => {
    for (const chinese of [true, false]) {
      // Starts empty for each language, so repeats are looked for within one language only.
      const before: string[][] = [];
      for (let i = 0; i < 90; i++) {
        const [facts, theirLetter] = someDays[i % someDays.length]!;
        const day = letterDay({ ...quietDay, ...facts }, soulOf(character), chinese, {
          theirLetter,
        });
        const { text, pieces } = writeLetter(day, before);
        expect(text).not.toMatch(/[{}|\d]“|undefined|\|/);
        expect(text.split('\n\n').length).toBeGreaterThan(2);
        // Chinese is measured in signs without spaces, English in words.
        const size = text.match(chinese ? /\S/g : /\S+/g)!.length;
        expect(size).toBeGreaterThan(chinese ? 35 : 22);
        expect(size).toBeLessThan(chinese ? 170 : 115);
        // Of hellos there are enough for two weeks; other pieces may be needed sooner.
        const lately = before.slice(0, 14).flat();
        // The first piece is the hello. It is checked before this letter joins the list, or it
        // would find itself; the newest go in front, so the slice holds the last fourteen letters.
        expect(lately).not.toContain(pieces[0]);
        before.unshift(pieces);
      }
    }
  },
);
