/*
 * Plays what happens on the home screen: the way in for guests, the layout, the companion's spoken
 * lines, paging, plans and a failing network. Most journeys count requests as well as look at the
 * screen, because a request too many or too few would not be seen there. The sound journey needs
 * two helpers that fit together: silenceNumber hides a number in a sound, and listensTo reads it
 * back in the page when that sound is played.
 */
import type { AgentRecord, PlanRule } from '@/core/api';
import { expect, journey } from './journey';
import type { Person } from './person';

/**
 * A request without a body stays in the list as undefined, so the counts below cover it too.
 */
const pokes = async (person: Person) =>
  (await person.server.requests('/zorbel/poke')).map(({ body }) => body?.interactionType);

/** Pages of the user's companions, and nothing that other screens ask for. */
const pages = async (person: Person) =>
  (await person.server.requests('/zorbel/soul/list'))
    .filter(({ body }) => body?.pageSize === 20)
    .map(({ body }) => body?.pageIndex);

journey(
  'a newcomer reads what this is, and each way in leads to the sign-in',
  async ({ person }) => {
    await person.opens();
    await person.taps('同意');
    await person.sees('登录与角色一起进步');
    await person.sees('新手指南');
    // Each way is tried from home, so the way back has to work before the next one is tapped.
    for (const way of ['一起进步', '创建', '戳一戳']) {
      await person.taps(way);
      await person.taps('返回');
      await person.sees('登录与角色一起进步');
    }
    expect(await pokes(person)).toEqual([]);
  },
);

for (const [locale, agree, begin] of [
  ['zh-CN', '同意', '一起进步'],
  ['en-US', 'Agree', 'Grow Together'],
] as const) {
  journey.describe(`in ${locale}`, () => {
    journey.use({ locale });
    journey('nothing on home covers who is there, however small the window', async ({ person }) => {
      await person.opens();
      await person.taps(agree);
      const button = person.page.getByRole('button', { name: begin });
      const name = person.page.getByRole('heading').first();
      for (const [width, height] of [
        [320, 568],
        [430, 932],
        [1280, 720],
      ] as const) {
        await person.page.setViewportSize({ width, height });
        // Ratio 1 asks for the whole button; one cut off by a single row of pixels would fail.
        await expect(button).toBeInViewport({ ratio: 1 });
        // The two boxes are measured one after the other while the layout may still be moving, so
        // the comparison is repeated until it holds. A name at y 100 with a height of 40 needs a
        // button that starts below 140.
        await expect(async () => {
          const [above, below] = [await name.boundingBox(), await button.boundingBox()];
          expect(above!.y + above!.height).toBeLessThan(below!.y);
        }).toPass();
      }
    });
  });
}

journey('two quick taps on the green button begin one session', async ({ person }) => {
  await person.signsIn();
  await person.sees('小Zorbel');
  // A double click leaves no pause in which the app could show that the first tap was taken.
  await person.page.getByRole('button', { name: '一起进步' }).dblclick();
  await person.sees('开始困难？');
  // Home sends pokes of its own, of type 100, so only those of type 200 count as a session.
  expect((await pokes(person)).filter((type) => type === 200)).toHaveLength(1);
  await person.taps('返回');
  await person.sees('戳一戳');
  // Whatever holds off the second tap has to let go again after the way back.
  await expect(person.page.getByRole('button', { name: '一起进步' })).toBeEnabled();
});

journey('a touched companion answers at once, and has its next line ready', async ({ person }) => {
  const path = '/zorbel/poke';
  for (const line of [1, 2]) {
    const data = { id: line, text: '在呢。', audio: silenceNumber(line) };
    await person.server.answers({ path, body: { code: 200, data } });
  }
  await person.server.answers({ path, status: 500 });
  // Must come before the sign-in, as an init script only reaches pages that load after it was
  // added.
  const { lines, ends } = await listensTo(person);
  await person.signsIn();
  await person.sees('小Zorbel');
  await person.waits('00:03');
  // The first line is fetched before anybody taps, which is why the tap below can be answered at
  // once.
  expect(await pokes(person)).toEqual([100]);

  await person.taps('戳一戳');
  await expect.poll(lines).toEqual([1]);
  await expect.poll(() => pokes(person)).toHaveLength(2);
  await person.taps('戳一戳');
  await person.waits('00:02');
  expect(await pokes(person)).toHaveLength(2);

  await ends();
  await person.taps('戳一戳');
  await expect.poll(lines).toEqual([1, 2]);
  await expect.poll(() => pokes(person)).toHaveLength(3);
  await ends();
  await person.taps('戳一戳');
  await expect.poll(lines).toEqual([1, 2, 2]);
});

async function listensTo({ page }: Person) {
  await page.addInitScript(() => {
    const { play } = HTMLMediaElement.prototype;
    const heard: Heard[] = [];
    // A plain function and not an arrow, because "this" has to be the element that is played.
    HTMLMediaElement.prototype.play = function () {
      // Only sounds that come as base64 data are noted; for another address the second part is
      // undefined, and it just plays.
      const [, sound] = this.src.split('base64,');
      const end = () => this.dispatchEvent(new Event('ended'));
      if (sound) heard.push({ line: atob(sound).slice(-1).charCodeAt(0), end });
      return play.call(this);
    };
    // Put on window, since the functions below run in the page later and can't reach a constant of
    // this script.
    Object.assign(window, { heard });
  });
  return {
    lines: () => page.evaluate(() => heard.map(({ line }) => line)),
    // Called inside the page, as a function can't be handed over to the test. Nothing happens if
    // nothing was played.
    ends: () => page.evaluate(() => heard.at(-1)?.end()),
  };
}

interface Heard {
  line: number;
  end(): void;
}
/**
 * For the type checker alone: the name exists in the page and not in the test.
 */
declare const heard: Heard[];

/** Half a minute, with its number in the last moment. */
function silenceNumber(line: number) {
  const rate = 3000;
  // One byte per sample: 30 * 3000 = 90,000 bytes after a header of 44. In unsigned 8-bit sound
  // the middle, 128, is silence.
  const sound = Buffer.alloc(44 + 30 * rate, 128);
  sound.write('RIFF    WAVEfmt ', 'latin1');
  // Fills the four blanks left after RIFF with the size of all that follows them, here 90,044 - 8
  // = 90,036.
  sound.writeUInt32LE(sound.length - 8, 4);
  sound.writeUInt32LE(16, 16);
  sound.writeUInt16LE(1, 20); // plain samples
  sound.writeUInt16LE(1, 22); // one channel
  sound.writeUInt32LE(rate, 24);
  // Bytes per second, which equal the sample rate because one channel of 8 bits takes one byte per
  // sample.
  sound.writeUInt32LE(rate, 28);
  sound.writeUInt16LE(1, 32);
  sound.writeUInt16LE(8, 34);
  sound.write('data', 36, 'latin1');
  sound.writeUInt32LE(sound.length - 44, 40);
  // Overwrites the last sample, at 90,043, where listensTo looks for it.
  sound.writeUInt8(line, sound.length - 1);
  return sound.toString('base64');
}

journey('two hundred companions can be leafed through', async ({ person }) => {
  await person.server.signIn('ada@example.com');
  // With 小Zorbel, who is there from the start, 199 make two hundred: ten pages of 20.
  for (let i = 1; i <= 199; i++) {
    await person.server.ask('/zorbel/soul/create', { nickname: `Nr. ${i}` });
  }
  await person.signsIn();
  await person.sees('Nr. 199');
  const row = person.page.getByRole('list', { name: '角色' });
  // Further pages only come as the row is scrolled, so the wheel is turned again until the first
  // companion shows. The short timeout keeps each round brief.
  await expect(async () => {
    await row.hover();
    await person.page.mouse.wheel(0, 100_000);
    await expect(row.getByRole('button', { name: '小Zorbel' })).toBeVisible({ timeout: 300 });
  }).toPass();
  // Page 1 may be asked for more than once and is left out. The others must come once each and in
  // order; a page fetched twice would break the equality.
  const asked = (await pages(person)).filter((page) => page !== 1);
  expect(asked).toEqual([2, 3, 4, 5, 6, 7, 8, 9, 10]);
  await row.getByRole('button', { name: '小Zorbel' }).click();
  await expect(person.page.getByRole('heading', { name: '小Zorbel' })).toBeVisible();
});

journey('who comes back to the tab waits for nothing but today', async ({ person }) => {
  await person.signsIn();
  await person.sees('小Zorbel');
  await person.waits('00:10');
  await person.taps('我');
  await person.waits('00:05'); // what that tab asks for is its own
  await person.server.forgetRequests();
  await person.taps('首页');
  await person.waits('00:10');
  const asked = (await person.server.requests())
    .map(({ path }) => path)
    .filter((path) => !path.includes('analytics'));
  // Sorted because the two requests may arrive in either order. A repeated one would still show.
  expect(asked.sort()).toEqual(['/zorbel/focus/status', '/zorbel/plan/list']);
});

journey(
  'plans reach the widget, and who was last company asks to call on time',
  async ({ person }) => {
    const { ask, signIn } = person.server;
    await signIn('ada@example.com');
    const { id: soulId } = await ask<AgentRecord>('/zorbel/soul/create', { nickname: '墨' });
    const daily = { type: 2, soulId, date: '2026-03-01', repeatingPattern: 1 };
    await ask<PlanRule>('/zorbel/plan/rule/create', {
      ...daily,
      remindSubject: '背单词',
      time: '20:30:00',
    });
    const task = {
      soulId,
      target: '读书',
      duration: 25,
      mode: 0,
      timerMode: '1',
      platform: 'android',
    };
    const { id } = await ask<{ id: number }>('/zorbel/task/create', { ...task, sound: '' });
    // A finished session, 1500 seconds for 25 minutes, makes 墨 the last company.
    await ask('/zorbel/task/update', { id, result: 0, actualDurationSecond: 1500, lastChat: '0' });

    await person.opens();
    // Refused before the sign-in, so that the app has a reason to ask. It does not do so on the
    // first visit to home, but after coming back from another tab.
    await person.phone.refuse('notification');
    await person.signsIn();
    await person.sees('墨');
    await expect
      .poll(async () => (await person.phone.state()).widget)
      .toMatchObject({ plans: [{ title: '背单词', time: '20:30' }] });
    await person.waits('00:05');
    await person.seesNot('要不要让我准时叫你？');

    await person.taps('我');
    await person.waits('00:01');
    await person.taps('首页');
    await person.waits('00:02');
    await person.sees('要不要让我准时叫你？');
    await person.taps('先不用');
    await person.seesNot('要不要让我准时叫你？');
  },
);

journey('without a network he is still there, and says why nothing else is', async ({ person }) => {
  await person.signsIn();
  // Only this one request fails; the rest of the server can still be reached.
  await person.page.route('**/zorbel/soul/list', (route) => route.abort());
  await person.page.reload();
  await person.sees('加载角色失败');
  await person.taps('确定');
  await person.sees('网络打了个盹，我醒着呢。');
  await person.page.unroute('**/zorbel/soul/list');
  // Coming back to the app is enough to load the companions again, without a tap.
  await person.leavesTheAppFor('00:10');
  await person.seesNot('网络打了个盹，我醒着呢。');
  await person.sees('小Zorbel');
});
