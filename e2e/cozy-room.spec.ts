import { expect, journey } from './journey';

journey('a companion is at home, and its room stays as it was left', async ({ person }) => {
  const { page, server } = person;
  const launches = async () => (await server.requests('/zorbel/room/v2/launch')).length;
  const room = page.frameLocator('iframe');
  const lamp = room.getByRole('button', { name: '灯', exact: true });
  const lit = room.locator('[data-light=lamp]');

  await person.signsIn();
  await person.taps('角色小屋');
  await person.taps('进入小Zorbel的小屋');
  await expect(lamp).toBeVisible();
  await expect(lit).toHaveCount(0);
  await lamp.press('Enter');
  await expect(lit).toBeVisible();
  await room.getByRole('button', { name: '离开小屋' }).click();
  await person.isOn('首页');

  // Who comes back soon finds the very same page.
  await person.taps('角色小屋');
  await expect(lit).toBeVisible();
  expect(await launches()).toBe(1);
  await room.getByRole('button', { name: '离开小屋' }).click();
  await person.isOn('首页');

  await person.waits('05:01');
  await person.taps('角色小屋');
  await expect(lit).toBeVisible();
  expect(await launches()).toBe(2);

  await room.getByRole('button', { name: '换个角色' }).click();
  await person.sees('最近进入');
});

journey('a door that jams can be tried again', async ({ person }) => {
  const { page, server } = person;
  await person.signsIn();
  await person.taps('角色小屋');
  await server.answers({ path: '/zorbel/room/enter', times: 1, status: 500 });
  await person.taps('进入小Zorbel的小屋');
  await person.sees('梦屋启动失败');
  await person.taps('重试');
  await expect(page.frameLocator('iframe').getByRole('button', { name: '离开小屋' })).toBeVisible();

  // The session ends on another device, and nobody stays before a closed door.
  await server.answers({ path: '/user/getInfoByToken', times: 9, body: { code: 20002 } });
  await person.phone.toBackground();
  await person.phone.toFront();
  await person.isOn('首页');
});

journey('who turns back before a room has begun to come is at home again', async ({ person }) => {
  const { page } = person;
  await page.route(/cozy-room\.html/, (route) =>
    route.fulfill({
      contentType: 'text/html',
      body: '<script>document.documentElement.remove()</script>',
    }),
  );
  await person.signsIn();
  await person.taps('角色小屋');
  await person.taps('进入小Zorbel的小屋');
  await expect
    .poll(() =>
      page
        .frames()
        .at(-1)!
        .evaluate(() => document.documentElement === null),
    )
    .toBe(true);
  await person.taps('返回');
  await person.isOn('首页');
});
