import type { UserRecord } from '@/core/api';
import { expect, journey } from './journey';

journey('a letter opens from its bud, and one written back is answered', async ({ person }) => {
  await person.signsIn();
  const opensTheLetters = async () => {
    await person.sees('小Zorbel');
    await person.page.getByRole('heading', { name: '小Zorbel' }).click();
    await person.taps('Orlenza传讯');
  };
  await opensTheLetters();

  // The first letter of a day is free, and comes though the app is gone meanwhile.
  const locked = person.page.getByText('未解锁');
  await expect(locked).toHaveCount(2);
  await person.server.holdJobs(true);
  await locked.first().click();
  await person.sees('解锁中...');
  await person.kills();
  await person.reopens();
  await opensTheLetters();
  await person.sees('解锁中...');
  await person.server.holdJobs(false);
  await person.seesNot('解锁中...');
  await expect(locked).toHaveCount(1);
  await person.taps(/2026\/03\/02/);
  await person.taps('关闭详情');

  // The next one has a price, and this purse is empty.
  await locked.click();
  await person.sees('-5');
  await person.taps('确认');
  await person.sees('内啡肽不足');
  await person.taps('确定');
  await expect(locked).toHaveCount(1);

  await person.taps('写传讯');
  await person.types('传讯', '今天想早点睡。');
  await person.taps('晒给ta');
  await person.sees('提交成功');
  await person.taps('确定');
  await person.sees('今天想早点睡。');

  // Who doesn't wait for a slow answer stays where they have gone.
  await person.server.answers({ path: '/zorbel/poke/diary/add', delayMs: 2000 });
  await person.taps('写传讯');
  await person.types('传讯', '还有，谢谢你。');
  await person.taps('晒给ta');
  await person.taps('返回');
  await person.sees('提交成功');
  await person.taps('确定');

  await person.leavesTheAppFor('24:00:00');
  await person.taps(/2026\/03\/03/);
  // Who is quicker than the answer has tapped its bud, which opens first.
  await expect(locked).toHaveCount(1);
  if ((await person.page.getByLabel('关闭详情').count()) === 0) await person.taps(/2026\/03\/03/);
  await person.sees('关闭详情');
  const user = await person.server.ask<UserRecord>('/user/getInfoByToken');
  expect(user.zorbelEndorphin).toBe(0);
});
