/*
 * Plays sessions from the first step to the result, with their detours: a help page, giving up,
 * leaving the app, and a server that fails. sitsDownTo brings a signed-in person to the chosen
 * task, and each journey then moves the clock instead of waiting. The outcome is checked on the
 * screen and again in the requests or in the server's own records, which shows whether something
 * was sent twice, changed or lost.
 */
import { expect, journey } from './journey';
import type { Person } from './person';

const NOTE = '写下复盘后，角色会在专注记录页面回复自己的看法。';

/** Signs in as somebody who has chosen this task before, and sits down with the companion. */
async function sitsDownTo(person: Person, task: string) {
  const user = await person.signsIn();
  await person.remembers(task);
  await person.taps('一起进步');
  await person.sees(task);
  return user;
}

async function ticksOffEveryStep(person: Person) {
  // The boxes are listed once and without waiting, so the steps must already be on the screen.
  for (const step of await person.page.getByRole('checkbox').all()) await step.click();
}

journey('from small steps through a session to its result, and home', async ({ person }) => {
  await sitsDownTo(person, '写论文第二章');
  await person.taps('开始困难？');
  await person.sees('打开论文第二章');
  // Starting is held back until each step is ticked.
  await expect(person.page.getByRole('button', { name: '启动' })).toBeDisabled();
  await ticksOffEveryStep(person);
  await person.taps('启动');
  await person.sees(/取消 \d/);

  // Half an hour and six seconds more, as a countdown that can be cancelled runs before the
  // session.
  await person.waits('30:06');
  await person.sees('目标达成！');
  await person.sees('(+6)');
  await expect(person.page.getByTestId('confetti')).toBeAttached();
  await person.taps('稳稳拿捏');
  await person.types(NOTE, ' 手机放远了 ');
  // Two quick clicks must send one review: the list compared below has exactly one entry.
  await person.page.getByRole('button', { name: '完成', exact: true }).dblclick();
  await person.sees('开始困难？');
  await person.taps('返回');
  await person.sees('一起进步');
  expect(await person.server.requests('/zorbel/task/review')).toMatchObject([
    { body: { reviewNote: '手机放远了', completionQualityScore: 4 } },
  ]);
  const { task } = await person.server.dump();
  expect(task).toMatchObject([
    { result: 0, quality: 4, note_reply: expect.stringContaining('手机') },
  ]);
});

journey('a session that ended over a help page leads back past it', async ({ person }) => {
  await sitsDownTo(person, '写论文第二章');
  await person.taps('开始');
  await person.waits('00:10');
  await person.taps('遇到卡点？');
  await person.sees('回到专注');
  // Ten seconds have already passed, so the end falls while the help page is still open.
  await person.waits('30:00');
  await person.sees('目标达成！');

  await person.types(NOTE, '卡住也没停');
  await person.page.keyboard.press('Escape'); // the back key keeps what was written
  await person.sees('开始困难？');
  // The way back from the result skips the help page, which belongs to a session that is over.
  await person.seesNot('回到专注');
  const [review] = await person.server.requests('/zorbel/task/review');
  expect(review?.body).toMatchObject({ reviewNote: '卡住也没停' });
});

journey('a session begins with the first words that say something', async ({ person }) => {
  await person.signsIn();
  await person.sees('一起进步');
  await person.waits('00:03'); // home has its own lines by then
  const path = '/zorbel/poke';
  // Three answers for three attempts: blanks only, a failure, then real words. The first two both
  // make the app ask again.
  await person.server.answers({ path, body: { code: 200, data: { id: 76, text: '  ' } } });
  await person.server.answers({ path, status: 500 });
  await person.server.answers({ path, body: { code: 200, data: { id: 77, text: '  Hi  ' } } });
  // Pokes that home has sent are not to be counted among the three below.
  await person.server.forgetRequests();

  await person.taps('一起进步');
  await person.sees('加载中：正在建立通讯...');
  await person.waits('00:02');
  await person.sees('Hi');
  const calls = (await person.server.requests(path)).filter(
    ({ body }) => body?.interactionType === 200,
  );
  expect(calls).toHaveLength(3);
  expect(calls[0]!.body).toMatchObject({ timeout: 9, streamAudio: true });
  // Between two attempts lies at least half a second, so a failing server is not asked without
  // pause.
  expect(calls[1]!.at - calls[0]!.at).toBeGreaterThanOrEqual(500);
  expect(calls[2]!.at - calls[1]!.at).toBeGreaterThanOrEqual(500);

  await person.taps('返回');
  await person.sees('一起进步');
});

journey('a session that was given up ends kindly', async ({ person }) => {
  // The token is left out, so that the rest can serve as the answer about the user further down.
  const { accessToken: _, ...user } = await sitsDownTo(person, 'Read chapter 3');
  await person.taps('开始');
  await person.waits('00:20');
  // The change comes as a plain 2, and for a session given up the screen shows it as a loss: 12
  // (-2).
  await person.server.answers({
    path: '/zorbel/task/update',
    body: { code: 200, data: { favorChange: 2, totalFavor: 12 } },
  });
  await person.server.answers({
    path: '/user/getInfoByToken',
    body: { code: 200, data: { ...user, zorbelEndorphin: '305' } },
  });
  await person.taps('放弃');
  await person.waits('00:03');
  // The first tap only asks whether it is meant; this one confirms it.
  await person.taps('放弃');

  await person.sees('任务未达成');
  await person.sees('12 (-2)');
  await expect(person.page.getByText('305', { exact: true })).toBeVisible();
  await person.seesNot('完成质量');
  await expect(person.page.getByTestId('confetti')).toHaveCount(0);
  await person.taps('下次一定');
  await person.sees('开始困难？');
  expect(await person.server.requests('/zorbel/task/update')).toHaveLength(1);
  // Nobody who gives up is asked about quality, so no review may be sent either.
  expect(await person.server.requests('/zorbel/task/review')).toHaveLength(0);
});

journey('half an hour with the phone away shows what it earned', async ({ person }) => {
  await sitsDownTo(person, '写论文');
  await person.taps('开始');
  await person.waits('00:08');
  // The session ends while the app is away, and the result has to be there on return.
  await person.leavesTheAppFor('31:00');
  await person.waits('00:06');
  await person.sees('目标达成！');
  await person.sees('2 (+2)');
  await person.sees('6 (+6)');
});

journey('words that the server did not take are sent later', async ({ person }) => {
  await sitsDownTo(person, '写论文');
  await person.taps('开始');
  await person.waits('30:08');
  await person.sees('目标达成！');
  await person.types(NOTE, '下次先关手机');
  await person.server.answers({ path: '/zorbel/task/review', status: 500 });
  await person.taps('完成');
  await person.sees('开始困难？');
  // The app has moved on although the note was refused; the server still has none.
  expect((await person.server.dump()).task).toMatchObject([{ note: null }]);

  await person.page.reload();
  await person.sees('一起进步');
  // After the reload the kept note is sent without a tap. Polled, as this happens in the
  // background.
  await expect
    .poll(async () => (await person.server.dump()).task)
    .toMatchObject([{ note: '下次先关手机' }]);
});

journey('steps are written anew for how one feels, and after a failure', async ({ person }) => {
  await sitsDownTo(person, '写论文第二章');
  const path = '/zorbel/task/kickstart/stream';
  // Only the first request fails, so writing the steps again succeeds.
  await person.server.answers({ path, status: 500 });
  await person.taps('开始困难？');
  await person.sees('请稍后再试');
  await person.taps('重新生成');
  await person.sees('打开论文第二章');
  await person.taps('输入现况校准');
  await person.types('当前状态（可选）', '好累');
  await person.taps('按当前状态调整步骤');
  await person.sees('靠着椅背歇两分钟');
  await person.taps('编辑');
  // Anchored at both ends, as other labels contain the same word.
  await person.types(/^步骤$/, '先喝一口水');
  await person.taps('保存');
  await person.sees('先喝一口水');
});
