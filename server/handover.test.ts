/*
 * Follows a phone that is handed over to a companion: locked, lent for a while, asked for and
 * taken back, either for free after a talk or for endorphin. The helper makes a user with a
 * companion and wraps the routes, so that each test reads as a course of events. What the server
 * keeps is checked by reading the page and the balance afterwards.
 */
import type {
  RebateModeAbandonResult,
  RebateModeChatResult,
  RebateModeSession,
} from '@/core/api/handover';
import { MINUTE, now, SECOND, setClock } from './clock';
import { pair } from './testing/companion';
import { expectSoundStore } from './testing/sound';

// The system's time stands still, so time passes in the steps the tests take with setClock.
jest.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-03-02T02:00:00Z'));

/** Somebody whose companion may keep the phone; two hours of focus earn 25 endorphin. */
async function keeper({ focused = 0 } = {}) {
  const who = await pair();
  if (focused) {
    const { id } = await who.starts('写论文', focused);
    // The clock has to move before the session is finished, or no time would have been spent on
    // it.
    setClock(now() + focused * MINUTE);
    await who.asks('/zorbel/task/update', { id, result: 0 });
  }
  const call = <Answer>(name: string, body: object = {}) =>
    who.asks<Answer>(`/zorbel/rebateMode/${name}`, { soulId: who.soulId, ...body });
  return {
    ...who,
    tells: (modeState: string, more: object = {}) =>
      call<RebateModeSession>('session', { modeState, ...more }),
    wantsItBack: () => call('exitIntent'),
    async explains(message: string) {
      const frames = await who.streams('/zorbel/rebateMode/chat/stream', { message });
      // The answer is streamed, and its last frame carries the outcome.
      return frames.at(-1) as unknown as RebateModeChatResult;
    },
    takesItBack: (more?: object) => call<RebateModeAbandonResult>('abandon', more),
    balance: async () =>
      (await who.asks<{ zorbelEndorphin: number }>('/user/getInfoByToken')).zorbelEndorphin,
    page: async () => (await who.reads()).rebateMode,
  };
}

test('who asks for the phone is asked what for, and gets it back for nothing', async () => {
  const who = await keeper();
  await who.tells('locked');
  await who.wantsItBack();
  expect(await who.page()).toMatchObject({ canFreeAbandon: false, returned: false });
  // A plea without a reason is met with a question and no decision yet; the second one is granted,
  // even though it gives no reason either.
  const first = await who.explains('还我');
  expect(first).toMatchObject({ canFreeAbandon: false, modeState: 'exit_reviewing' });
  expect(first.closeDecision).toBeUndefined();
  expect(first.text).toMatch(/？$/);
  expect(await who.explains('快点')).toMatchObject({ closeDecision: { status: 'approved' } });
  expect(await who.page()).toMatchObject({ canFreeAbandon: true, returned: false });

  expect(await who.takesItBack()).toMatchObject({ allowed: true, free: true, endorphinCost: 0 });
  // Taking the phone back uses up the permission.
  expect(await who.page()).toMatchObject({ canFreeAbandon: false, returned: true });
  expect((await who.reads()).items.map(({ text }) => text)).toContain('快点');

  // Going idle and locking again starts a new hand-over, which doesn't inherit the permission of
  // the last.
  await who.tells('idle');
  await who.tells('locked');
  expect(await who.page()).toMatchObject({ canFreeAbandon: false, returned: false });
  // A full reason is enough at the first try, with no question in between.
  const reason = '妈妈在医院，我要给她打个电话，问问医生怎么说';
  expect(await who.explains(reason)).toMatchObject({ canFreeAbandon: true });
});

test('each hand-over is paid for once, however often its answer gets lost', async () => {
  // Four hours earn 50 endorphin, enough for the two payments of 20 below.
  const who = await keeper({ focused: 240 });
  const before = await who.balance();
  // The time of the hand-over tells one from another: whatever is sent with the same time belongs
  // to the same one.
  const first = { handedOverAt: now() };
  await who.tells('locked', first);
  expect(await who.takesItBack(first)).toMatchObject({ free: false, endorphinCost: 20 });
  expect(await who.takesItBack(first)).toMatchObject({ allowed: true, free: true });
  // A late report of the lock must not open the hand-over again, or the next line would cost
  // another 20.
  await who.tells('locked', first); // it never heard the answer
  expect(await who.takesItBack(first)).toMatchObject({ allowed: true, free: true });
  expect(await who.balance()).toBe(before - 20);

  // Right after it, and without a network until it is to come back.
  const second = { handedOverAt: now() + MINUTE };
  // This hand-over was never reported as locked, so taking the phone back has to make it known and
  // charge for it at once.
  expect(await who.takesItBack(second)).toMatchObject({ free: false, endorphinCost: 20 });
  expect(await who.page()).toMatchObject({ returned: true, ...second });
  expect(await who.balance()).toBe(before - 40);
  expectSoundStore();
});

test('who cannot pay is told so, and can still ask', async () => {
  const who = await keeper();
  await who.tells('locked');
  // Nothing was earned by focusing here, and the refusal must leave the phone with the companion.
  const answer = await who.tries('/zorbel/rebateMode/abandon', { soulId: who.soulId });
  expect(answer).toMatchObject({ code: 402, msg: '内啡肽不足' });
  expect(await who.page()).toMatchObject({ canFreeAbandon: false, returned: false });
});

test('the companion hears of every unlock, and says nothing twice', async () => {
  const who = await keeper();
  const { message } = await who.tells('locked');
  // Reporting the same state again brings the same message, not a new one.
  expect((await who.tells('locked')).message).toEqual(message);
  const unlock = { unlockPurpose: '查找资料', unlockDurationSeconds: 65 };
  const lent = await who.tells('unlock', unlock);
  expect(lent.message.text).not.toBe(message.text);
  setClock(now() + 65 * SECOND);
  const { messages } = await who.tells('locked', { relockReason: '临时解锁时间已结束。' });
  // Lending and locking again leave one system line each, in that order; 65 seconds are also told
  // as 01:05.
  expect(messages.filter(({ role }) => role === 'system').map(({ text }) => text)).toEqual([
    '已临时解锁：查找资料，65秒（01:05）',
    '临时解锁时间已结束。',
  ]);
  expect((await who.tells('locked', { resetHistory: true })).messages).toHaveLength(1);
  // The note about the unlock does not turn up in the ordinary conversation.
  expect((await who.reads()).items.map(({ text }) => text).join()).not.toContain('已临时解锁');
});
