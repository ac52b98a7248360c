/*
 * Plays two ways of getting a handed-over phone back: a timed unlock followed by a paid return,
 * and a talk that costs nothing. Both start from comesToTheBed, which gives the server a finished
 * task, puts credit into storage and taps through until the phone is taken over. From there the
 * journeys compare what the phone reports, what storage holds and what the server was told. The
 * balance is read before and after, so the expectations rest on a difference and on no fixed
 * amount.
 */
import type { AgentRecord, Page, UserRecord } from '@/core/api';
import { expect, journey } from './journey';
import type { Person } from './person';

const SESSION = '/zorbel/rebateMode/session';

/** At the phone's bed, with a minute of credit and enough endorphin for one way back. */
async function comesToTheBed(person: Person) {
  await person.signsIn();
  const { ask } = person.server;
  const { data: souls } = await ask<Page<AgentRecord>>('/zorbel/soul/list');
  // Read in the page, whose clock the journey has set, and not in the runner. 7,200,000 ms are two
  // hours, in step with the 7200 seconds reported at the end of the task.
  const twoHoursAgo = (await person.page.evaluate(() => Date.now())) - 7_200_000;
  const { id } = await ask<{ id: number }>('/zorbel/task/create', {
    soulId: souls[0]!.id,
    target: '写论文',
    duration: 120,
    timerMode: '1',
    startedAtMs: twoHoursAgo,
  });
  await ask('/zorbel/task/update', { id, result: 0, actualDurationSecond: 7200 });

  await person.remembers('写论文');
  // Has to be stored before the reload, so that the app finds it when it starts.
  await person.stores('ZB_rebate_mode_credit_seconds', '60');
  await person.page.reload();
  await person.taps('一起进步');
  await person.taps('交手机（未交）');
  await person.taps('手机给“小Zorbel”');
  await person.sees('接管中');
  return {
    balance: async () => (await ask<UserRecord>('/user/getInfoByToken')).zorbelEndorphin,
  };
}

const isLocked = async (person: Person) => (await person.phone.state()).restriction.mode === 3;
const told = async (person: Person) =>
  (await person.server.requests(SESSION)).map(({ body }) => body!);

journey(
  'the phone sleeps, wakes up for five seconds, and is bought back once',
  async ({ person }) => {
    const { balance } = await comesToTheBed(person);
    const before = await balance();
    expect(await person.stored('ZB_rebate_mode_enabled')).toBe('1');
    expect(await isLocked(person)).toBe(true);

    await person.taps(/^可临时解锁/);
    await person.taps(/^本次解锁时间/);
    // Four digits fill minutes and seconds: 0005 becomes 00:05.
    await person.page.keyboard.type('0005');
    await person.sees('本次解锁时间 00:05');
    // Counting starts anew here, so that the two reports expected below are the unlock and the
    // relock.
    await person.server.forgetRequests();
    await person.taps('开始解锁');
    await person.sees('解锁中');
    // The whole unlock is paid for at its start: 60 - 5 = 55 while the phone is still open.
    expect(await person.stored('ZB_rebate_mode_credit_seconds')).toBe('55');
    expect(await isLocked(person)).toBe(false);
    await person.waits('00:07');
    await person.sees('接管中');
    expect(await isLocked(person)).toBe(true);
    await expect.poll(async () => (await told(person)).length).toBe(2);
    expect(await told(person)).toMatchObject([
      { modeState: 'unlock', unlockPurpose: '查找资料', unlockDurationSeconds: 5 },
      {
        modeState: 'locked',
        relockReason:
          '临时解锁时间已结束。用户这次解锁手机的目的是“查找资料”，解锁时长为 00:05（5 秒）。你已经重新接管手机并锁定非白名单 App。请用角色自己的口吻提醒用户回来继续专注。',
      },
    ]);

    await person.taps('要回手机');
    await person.taps('直接拿回');
    // Where not a byte comes back, a browser asks again by itself.
    await person.server.answers({ path: '/zorbel/rebateMode/abandon', cutAfter: 20 });
    await person.taps('确认');
    await person.sees('拿回失败'); // the answer was lost, the price is paid
    // The app never learned that the return went through. The phone is therefore still locked
    // after the restart, and opens once the app has caught up with the server.
    await person.kills();
    await person.reopens();
    expect(await isLocked(person)).toBe(true);
    await person.taps('一起进步');
    await person.sees('交手机（未交）');
    await expect.poll(() => isLocked(person)).toBe(false);
    // The price is taken once; a second charge would leave before - 40.
    expect(await balance()).toBe(before - 20);
  },
);

journey('whoever says what the phone is for gets it back for nothing', async ({ person }) => {
  const { balance } = await comesToTheBed(person);
  const before = await balance();
  await person.taps('要回手机');
  await person.taps('说服');
  await person.types('问问题，或说说当前困难', '还我');
  await person.taps('发送');
  await person.sees('还我');
  await person.waits('00:03');
  // The first words did not bring the button for taking the phone back; a real purpose does.
  await person.types('问问题，或说说当前困难', '给妈妈打电话');
  await person.taps('发送');
  await person.taps('拿回手机');
  await person.sees('手机已拿回');
  expect(await isLocked(person)).toBe(false);
  expect(await person.stored('ZB_rebate_mode_enabled')).toBe('');
  expect(await person.stored('ZB_focus_mode')).toBe('0');
  expect(await balance()).toBe(before);
});
