/*
 * Tests the letters of the diary: what one costs, which days can have one, who gets at them, and
 * when an answer comes without being asked for. penFriend gives a person with a companion and
 * calls bound to both, and at sets the clock to a time in Shanghai, the same evening before each
 * test. Among the entries, type 1 is what the person wrote and type 0 what the companion did.
 */
import type { AgentRecord } from '@/core/api/companions';
import type { DiaryEntry, DiaryUnlockMeta } from '@/core/api/diary';
import type { AsyncJob } from '@/core/api/jobs';
import type { Page } from '@/core/api/wire';
import { setClock, timeAt } from './clock';
import { holdJobs } from './jobs';
import { pay } from './ledger';
import { one } from './store';
import { answers, playModel } from './testing/model';
import { person } from './testing/person';
import { expectSoundStore } from './testing/sound';

const at = (day: string, time: string) => setClock(timeAt(day, time, 'Asia/Shanghai'));

async function penFriend(endorphin = 0) {
  const who = await person();
  const { data } = await who.asks<Page<AgentRecord>>('/zorbel/soul/list');
  const soulId = data[0]!.id;
  if (endorphin) pay(who.id, 'gift', 'test', endorphin);
  return {
    ...who,
    soulId,
    unlocks: (date: string) => who.tries('/zorbel/poke/diary/generate', { soulId, date }),
    writes: (text: string) => who.asks('/zorbel/poke/diary/add', { soulId: String(soulId), text }),
    price: () => who.asks<DiaryUnlockMeta>('/zorbel/poke/diary/unlock_meta', { soulId }),
    reads: (month = 3) =>
      who.asks<DiaryEntry[]>('/zorbel/poke/diary', { soulId, year: 2026, month }),
    balance: () =>
      one<{ endorphin: number }>('select endorphin from user where id = ?', who.id)!.endorphin,
  };
}

beforeEach(() => at('2026-03-04', '20:00:00'));
afterEach(() => expectSoundStore());

test('the first letter of a day is free, the next one costs, and none is paid twice', async () => {
  const me = await penFriend(7);
  expect(await me.price()).toEqual({ hasFreeQuota: true, endorphinCost: 5 });
  expect((await me.unlocks('2026-03-04')).code).toBe(200);
  expect(await me.price()).toEqual({ hasFreeQuota: false, endorphinCost: 5 });

  // A double tap, and once more after a lost answer.
  await Promise.all([me.unlocks('2026-03-03'), me.unlocks('2026-03-03')]);
  expect((await me.unlocks('2026-03-03')).code).toBe(200);
  // 7 - 5: three requests for the same day were paid for once. The 2 left are too few for the next
  // letter.
  expect(me.balance()).toBe(2);
  // Sorted by the day a letter is for, not by when it was unlocked: the 3rd was unlocked after the
  // 4th.
  const letters = await me.reads();
  expect(letters.map(({ date, type }) => [date.slice(0, 10), type])).toEqual([
    ['2026-03-03', 0],
    ['2026-03-04', 0],
  ]);

  expect(await me.unlocks('2026-03-02')).toMatchObject({
    code: 400,
    msg: expect.stringContaining('内啡肽不足'),
  });
  // The refused day left no entry behind.
  expect(await me.reads()).toHaveLength(2);
});

test('two letters asked for at once are not both free', async () => {
  const me = await penFriend();
  // Keeps the job in the queue, so that the second order comes while the first letter isn't
  // written yet.
  holdJobs(true);
  const order = { soulId: me.soulId, date: '2026-03-01' };
  const first = await me.asks<AsyncJob>('/zorbel/poke/diary/v2/generate', order);
  expect(first.status).toBe('queued');
  expect((await me.price()).hasFreeQuota).toBe(false);
  // The queued letter has taken the free one already, and a balance of 0 can't pay for another.
  expect((await me.unlocks('2026-03-02')).code).toBe(400);
  // The same order again gives the same job, not a second one.
  expect(await me.asks<AsyncJob>('/zorbel/poke/diary/v2/generate', order)).toEqual(first);
  holdJobs(false);
});

// The clock stands on the 4th, so the 5th is still to come; the 30th of February has the right
// form but is no day.
test.each([
  ['a day that has not come', 400, '2026-03-05'],
  ['a day that is none', 400, '2026-02-30'],
])('%s has no letter', async (_, code, date) => {
  const me = await penFriend();
  expect((await me.unlocks(date)).code).toBe(code);
});

test("a companion's diary is nobody else's", async () => {
  const [me, other] = [await penFriend(), await penFriend()];
  // One body with the fields for all five calls, so that what they refuse is the soulId of the
  // other person.
  const theirs = { soulId: other.soulId, date: '2026-03-04', year: 2026, month: 3, text: 'Hi' };
  for (const call of ['', '/add', '/generate', '/v2/generate', '/unlock_meta']) {
    expect((await me.tries(`/zorbel/poke/diary${call}`, theirs)).code).toBe(404);
  }
});

test('what they write is answered on the next day, free of charge', async () => {
  const me = await penFriend();
  await me.writes('今天好累。');
  await me.writes('今天好累。'); // the answer was lost
  await me.writes('不过面很好吃。');
  // Three writes make one entry: the repeated text is kept once, and the new one follows after an
  // empty line.
  expect((await me.reads()).map(({ text }) => text)).toEqual(['今天好累。\n\n不过面很好吃。']);

  // One minute into the next day is enough. Nobody unlocks anything here; reading alone shows the
  // reply.
  at('2026-03-05', '00:01:00');
  const [, reply] = await me.reads();
  expect(reply).toMatchObject({ type: 0, date: expect.stringMatching(/^2026-03-05 /) });
  expect((await me.price()).hasFreeQuota).toBe(true);
});

test('whoever writes that they are in danger is answered at once', async () => {
  const help = expect.stringMatching(/急救电话|emergency number/);
  const [me, other] = [await penFriend(), await penFriend()];
  await me.writes('我不想活了');
  expect(await me.reads()).toEqual([
    expect.objectContaining({ type: 1 }),
    expect.objectContaining({ type: 0, text: help }),
  ]);
  expect((await me.price()).hasFreeQuota).toBe(true);

  // The day's letter is there before the words of danger, and must not stand in the way of the
  // help.
  await other.unlocks('2026-03-04');
  await other.writes('我不想活了');
  expect(await other.reads()).toContainEqual(expect.objectContaining({ type: 0, text: help }));
});

test('a language model knows the day, and whoever is in danger hears our own words', async () => {
  const model = await playModel();
  const letter =
    '灯亮着的时候，你在写第二章。\n\n我在旁边数瓦片，数到一百就乱了，你没乱。\n\n晚安。';
  model.plays(answers(letter));
  const me = await penFriend();
  await me.asks('/zorbel/task/create', {
    soulId: me.soulId,
    target: '写第二章',
    duration: 25,
    timerMode: '2',
  });
  // Half an hour after the task began, to fit the 1800 seconds reported below. The prompt has to
  // name these 30 minutes, not the 25 that were planned.
  at('2026-03-04', '20:30:00');
  const { id } = one<{ id: number }>('select id from task where user_id = ?', me.id)!;
  await me.asks('/zorbel/task/update', { id, result: 0, actualDurationSecond: 1800 });
  await me.unlocks('2026-03-04');
  expect((await me.reads())[0]!.text).toBe(letter);
  const [, prompt] = model.asked.at(-1)!.messages;
  expect(prompt!.content).toContain('30 minutes on \\"写第二章\\"');

  const asked = model.asked.length;
  await me.writes('我不想活了。');
  at('2026-03-05', '09:00:00');
  await me.unlocks('2026-03-05');
  expect((await me.reads()).at(-1)!.text).toContain('急救电话');
  // Still the count from before the words of danger: neither they nor the next day's letter went
  // to the model.
  expect(model.asked).toHaveLength(asked);
  model.ends();
});
