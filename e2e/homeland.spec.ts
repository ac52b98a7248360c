/*
 * Plays two places outside the usual session: the room that counts today's minutes, and the
 * companion on the phone's home screen with its WeChat binding. In both, the test acts on the
 * server behind the app's back and then checks that the screen catches up.
 */
import { expect, journey } from './journey';

journey(
  'whoever has focused today finds the sun outside, and their minutes',
  async ({ person }) => {
    await person.signsIn();
    const { ask } = person.server;
    const { id: soulId } = await ask<{ id: number }>('/zorbel/soul/create', { nickname: '林夏' });
    await person.taps(/专注，和 ta 开始/);
    await person.sees('屋里的灯亮着');
    // An exact name, since 0 would otherwise also be found in a number such as 10.
    await expect(person.page.getByRole('img', { name: '0', exact: true })).toBeVisible();

    // Turned off here, and still off after the session, when the button offers to turn it on.
    await person.taps('关闭音乐');
    await person.taps('帮助');

    const task = { soulId, target: '写论文', duration: 25, timerMode: '2' };
    const { id } = await ask<{ id: number }>('/zorbel/task/create', task);
    // The clock moves on before the task is closed with 1500 seconds, so that both tell of 25
    // minutes.
    await person.waits('25:00');
    const end = { id, result: 0, actualDurationSecond: 1500, lastChat: '' };
    await ask('/zorbel/task/update', end);
    await person.taps('返回');
    await person.sees('25 分钟'); // the poem begins
    await expect(person.page.getByRole('img', { name: '25', exact: true })).toBeVisible();
    await person.sees('开启音乐');
    await person.taps('开始专注');
    await person.sees('林夏');
  },
);

journey('a companion waits on the home screen, and answers in WeChat', async ({ person }) => {
  const { id } = await person.signsIn();
  await person.taps('Ta');
  await person.taps('邀请Ta到桌面');
  await person.taps('好的');
  await person.phone.toBackground();
  await person.taps(/小Zorbel/);

  await person.taps('加微信好友');
  await person.sees('请用微信扫码绑定当前角色');
  await person.server.playWechat(Number(id), 'scan');
  // Gives the app time to notice a scan that happened elsewhere.
  await person.waits('00:03');
  await person.sees('已扫码，等待在微信里确认');
  await person.server.playWechat(Number(id), 'confirm');
  await person.waits('00:03');
  await person.sees('已绑定');
  await person.taps('确定');
  await person.taps('加微信好友');
  await person.sees('已同步到微信');
});
