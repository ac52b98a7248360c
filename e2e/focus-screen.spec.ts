import { expect, journey } from './journey';
import type { Person } from './person';

const TASK = '写论文';

/** Sits down with the companion; everything else is chosen on the focus screen. */
async function sitsDown(person: Person, debug = false) {
  await person.signsIn();
  if (debug) await person.stores('ZB_DEBUG_ENABLED', 'true');
  await person.taps('一起进步');
  await person.sees('开始困难？');
}

/** Without a task, a start asks for one; whoever has none yet writes it at once. */
async function chooses(person: Person, minutes: string, counting: '倒计时' | '正计时' = '倒计时') {
  await person.taps('开始');
  await person.sees('Ta 的场景照片');
  await person.types('任务', TASK);
  await person.taps('确定');
  await person.seesNot('Ta 的场景照片');
  await person.taps(minutes);
  await person.taps(counting);
  await person.taps('确定');
  await person.sees(counting === '倒计时' ? `${minutes.padStart(2, '0')}:00` : '00:00');
}

const body = async (person: Person, path: string) =>
  (await person.server.requests(path)).map((call) => call.body);

journey('a session is prepared, thought over, begun and given up', async ({ person }) => {
  await sitsDown(person);
  await chooses(person, '25');

  await person.page.getByRole('button', { name: '开始', exact: true }).dblclick();
  await person.sees(/取消 \d/);
  await person.waits('00:02');
  await person.taps(/取消 \d/);
  await person.waits('00:01');

  await person.taps('开始');
  await person.waits('00:07');
  await person.sees('24:5');
  expect(await body(person, '/zorbel/task/create')).toMatchObject([
    { target: TASK, duration: 25, timerMode: '1', mode: 0, sound: '' },
  ]);
  await person.taps('放弃');
  await person.sees('至少坚持5s吧～');

  await person.waits('00:05');
  await person.taps('放弃');
  await person.sees('提示');
  await person.page.keyboard.press('Escape');
  await person.sees('提示');
  await person.page.getByRole('button', { name: '放弃', exact: true }).last().dblclick();
  await person.sees('任务未达成');
  expect(await body(person, '/zorbel/task/update')).toMatchObject([{ result: 1 }]);

  await person.taps('下次一定');
  await person.sees('25:00');
  expect(await person.stored('ZB_current_task')).toBeNull();
  expect(await person.stored('ZB_current_task_ai')).toBeNull();
});

for (const platform of ['android', 'ios']) {
  journey(`a count-down on ${platform} ends well by itself`, async ({ person }) => {
    await person.opens(`/?platform=${platform}`);
    await sitsDown(person);
    await chooses(person, '5');
    await person.taps('开始');
    await person.waits('00:06');
    expect(await body(person, '/zorbel/task/create')).toMatchObject([
      { duration: 5, timerMode: '1', platform },
    ]);
    await person.waits('05:00');
    await person.sees('目标达成！');

    const [report] = await body(person, '/zorbel/task/update');
    expect(report).toMatchObject({ result: 0, actualDurationSecond: 300 });
    const { task, user } = await person.server.dump();
    expect(String(report?.chatLog)).toMatch(/^\d+(,\d+)+$/);
    expect(task).toMatchObject([{ result: 0, seconds: 300 }]);
    expect(user?.[0]?.endorphin).toBe(task?.[0]?.endorphin);
    expect(await person.stored('ZB_current_task')).toBeNull();

    await person.taps('完成');
    await person.sees('开始困难？');
    await person.sees('05:00');
  });
}

journey('a count-up may go on past its goal, and ends when it is told to', async ({ person }) => {
  await sitsDown(person, true);
  await chooses(person, '1', '正计时');
  await person.taps('开始');
  await person.waits('00:50');
  await person.sees('放弃');
  await person.waits('00:20');
  await person.taps('结束');
  await person.sees('提示');
  await person.page.getByRole('button', { name: '结束', exact: true }).last().click();
  await person.sees('目标达成！');
  const [report] = await body(person, '/zorbel/task/update');
  expect(report).toMatchObject({ result: 0, gift: expect.stringMatching(/./) });
  expect(report?.actualDurationSecond).toBeGreaterThanOrEqual(60);
});

journey('who comes back to a session finds it as it was', async ({ person }) => {
  await sitsDown(person);
  await chooses(person, '25');
  await person.taps('开始');
  await person.waits('00:20');
  await person.taps('遇到卡点？');
  await person.sees('回到专注');
  await person.waits('00:05');
  const moved = await person.movements(async () => {
    await person.taps('回到专注');
    await person.sees('放弃');
  });
  expect(moved).toEqual([]);
});

journey('a rest stops the clock, and what is left of it stays', async ({ person }) => {
  await sitsDown(person, true);
  await chooses(person, '25');
  await person.taps('开始');
  await person.waits('00:15');
  await person.taps('可休息时间 01:00');
  await person.sees('休息中 01:00');
  const clock = person.page.getByRole('timer');
  const before = await clock.textContent();
  await person.waits('00:20');
  expect(await clock.textContent()).toBe(before);
  await person.taps('放弃');
  await person.sees('休息中，请先结束休息');

  await person.taps(/休息中 \d/);
  await person.sees(/可休息时间 00:(3\d|40)/);
  const rests = await body(person, '/zorbel/task/restState');
  expect(rests).toMatchObject([
    { action: 'start', seconds: 60 },
    { action: 'end', seconds: expect.any(Number) },
  ]);
  expect(Math.abs(Number(rests[1]?.seconds) + 40)).toBeLessThanOrEqual(9);
});

journey('a report that fails is sent until it arrives, and counts once', async ({ person }) => {
  await sitsDown(person);
  await chooses(person, '5');
  await person.taps('开始');
  await person.waits('00:10');
  await person.server.answers({ path: '/zorbel/task/update', times: 4, status: 503 });
  await person.waits('04:57');
  await person.sees('目标达成！');
  expect(await person.stored('ZB_pending_task_finalize')).toContain('"result":0');
  await person.taps('完成');
  await person.waits('00:30');
  expect(await person.stored('ZB_pending_task_finalize')).toBeNull();
  const { task, user } = await person.server.dump();
  expect(task).toMatchObject([{ result: 0, seconds: 300 }]);
  expect(user?.[0]?.endorphin).toBe(task?.[0]?.endorphin);
});

journey('a poke is answered once, however fast the fingers are', async ({ person }) => {
  await sitsDown(person);
  await person.waits('00:45'); // whatever he was saying is over by then
  await person.server.forgetRequests();
  const companion = person.page.getByRole('button', { name: '戳一戳' });
  await companion.dblclick({ position: { x: 195, y: 200 } });
  await person.waits('00:05');
  expect(await body(person, '/zorbel/poke/focus-dialogue/consume-chat-log')).toHaveLength(1);
});

journey(
  'a sound of one’s own plays through the session, and the task knows it',
  async ({ person }) => {
    await sitsDown(person);
    const bytes = (size: number) => Buffer.concat([Buffer.from('ID3'), Buffer.alloc(size - 3)]);
    const uploads = async (name: string, size: number) => {
      const chooser = person.page.waitForEvent('filechooser');
      await person.taps('选择素材');
      await (await chooser).setFiles({ name, mimeType: 'audio/mpeg', buffer: bytes(size) });
    };
    await person.taps('声音');
    await uploads('my.song.mp3', 5119);
    await person.sees('素材过小，请重新选择');
    await person.taps('确定');
    await uploads('a.ogg', 6000);
    await person.sees('仅支持 mp3 / wav / m4a 格式');
    await person.taps('确定');
    await uploads('my.song.mp3', 5120);
    await expect(person.page.getByLabel('请输入名称')).toHaveValue('my.song');
    await person.taps('确定');
    await person.taps('my.song');
    await person.taps('确定');

    await chooses(person, '5');
    await person.taps('开始');
    await person.waits('00:06');
    expect(await body(person, '/zorbel/task/create')).toMatchObject([{ sound: 'my.song' }]);
  },
);

journey(
  'a start without a network says what helps, and works as soon as there is one',
  async ({ person }) => {
    await sitsDown(person);
    await chooses(person, '25');
    await person.page.context().setOffline(true);
    await person.taps('开始');
    await person.waits('00:08');
    await person.sees('开始失败');
    await person.sees('请检查网络后重试');
    await person.page.context().setOffline(false);
    await person.taps('确定');
    await person.taps('开始');
    await person.waits('00:07');
    await person.sees(/24:5\d/);
  },
);

journey(
  'a long word stays in its card, and a late plan takes the ruler along',
  async ({ person }) => {
    const { page } = person;
    await person.signsIn();
    await person.server.answers({
      path: '/zorbel/target/video/get',
      body: { code: 200, data: { preview: '/sea.jpg', video: '' } },
      delayMs: 5000,
    });
    await page.evaluate(() => {
      const name = 'donaudampfschifffahrt'.repeat(5);
      localStorage.setItem('ZB_focus_last_target', JSON.stringify({ id: 1, name }));
    });
    await person.taps('一起进步');
    await person.sees('donaudampf');
    const row = page.getByRole('button', { name: 'donaudampf' });
    expect(await row.evaluate((element) => element.scrollWidth - element.clientWidth)).toBe(0);

    await row.click();
    await person.taps('45');
    const ruler = page.getByRole('slider');
    await expect(ruler).toHaveAttribute('aria-valuenow', '45');
    await person.waits('00:06');
    await expect(ruler).toHaveAttribute('aria-valuenow', '30');
    await person.taps('确定');
    await person.sees('30:00');
  },
);

journey.describe('on the narrowest phones', () => {
  journey.use({ locale: 'en-GB', viewport: { width: 320, height: 568 } });

  journey('a companion keeps the name beside a long button', async ({ person }) => {
    await person.signsIn();
    await person.taps('Grow Together');
    await person.sees('Character Story Learning');
    const name = person.page.getByRole('heading', { name: 'Zorbel' }).last();
    expect(await name.evaluate((text) => text.scrollWidth - text.clientWidth)).toBe(0);
  });
});
