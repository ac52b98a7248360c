/*
 * Two ways in which a companion comes to live at somebody's home: by an invitation at the plaza,
 * and by a character card hidden in a picture. Both start signed in, go through 创建 and end back at
 * home. The picture is built in memory from the same helpers that supply the expected name, so no
 * file has to lie on the disk.
 */
import { aria, packed, picture, version2 } from '../server/testing/cards';
import { expect, journey } from './journey';

journey('whoever is invited at the plaza lives at home from then on', async ({ person }) => {
  await person.signsIn();
  await person.sees('小Zorbel');
  await person.taps('创建');
  await person.taps('试听慢慢的声音');
  await person.taps('邀请 慢慢');
  await person.taps('确认邀请');
  await person.sees('慢慢已来到你的首页');
  await person.sees('已邀请');

  await person.taps('返回');
  await person.taps('慢慢');
  await person.sees('背着一扇圆窗散步的蜗牛');
  await person.page.getByRole('heading', { name: '慢慢' }).click();
  await person.sees('声音模型：慢慢');
  await person.sees('# 散步搭子');
  await person.taps('专注记录');
  await person.taps('返回');
  await person.taps('返回');
  await person.isOn('首页');
});

journey('a companion from elsewhere comes in with its card', async ({ person }) => {
  await person.signsIn();
  await person.sees('小Zorbel');
  await person.taps('创建');
  await person.taps('导入角色卡');
  await person.taps('选择角色卡');
  // The wait begins before the tap that opens the chooser; begun after it, it could miss the
  // event.
  const chooser = person.page.waitForEvent('filechooser');
  await person.taps('从文件中选');
  await (await chooser).setFiles({
    name: '../aria.png',
    mimeType: 'image/png',
    buffer: picture({ chara: packed(version2) }),
  });
  await person.sees('已识别 1 条，启用 1 条');
  await expect(person.page.getByLabel('角色名')).toHaveValue(aria.name);
  await person.sees('还需要补充：声音');
  await person.taps('小藤');
  await person.taps('确认导入');
  await person.sees('Aria已导入，可返回首页查看');
  await person.waits('00:01');
  await person.taps('返回');
  await person.sees('Aria guards the lighthouse');
});
