/*
 * Walks through what people change about themselves and their app: name and picture, settings,
 * sign-out, deletion and language. What the screen shows is compared with the server's own records
 * from dump(), or with what the phone has stored. Journeys start signed in, and a reload or a
 * second sign-in stands for the next start or another phone.
 */
import { expect, journey } from './journey';
import type { Person } from './person';

const opensSettings = async (person: Person) => {
  await person.taps('我');
  await person.taps('设置');
};

/** The colour of a picture's first point: where it was transparent, it must not turn black. */
const cornerOf = async (address: string) => {
  // Runs inside the page through evaluate(), so it may use nothing from this file but its
  // argument.
  const picture = await createImageBitmap(await (await fetch(address)).blob());
  // One point of paper is enough: the picture is drawn unscaled from 0,0, so only its top left
  // corner lands on it.
  const paper = new OffscreenCanvas(1, 1).getContext('2d')!;
  paper.drawImage(picture, 0, 0);
  return [...paper.getImageData(0, 0, 1, 1).data];
};

/** Taps on the title, quickly. */
const tapsTheTitle = async (person: Person, times: number) => {
  const box = await person.page.getByRole('heading', { name: '设置' }).boundingBox();
  // A clickCount of 5 presses and releases five times without a pause, which separate calls could
  // not promise.
  await person.page.mouse.click(box!.x + box!.width / 2, box!.y + 8, { clickCount: times });
};

journey(
  'who they are is told to the companions, with a picture of their own',
  async ({ person }) => {
    const { id } = await person.signsIn();
    const user = async () => (await person.server.dump()).user?.find((row) => row.id === id);
    await person.taps('我');
    await person.taps(/自设/);
    // A name of blanks alone has to count as no name.
    await person.types('我的昵称', ' ');
    await person.taps('保存');
    await person.sees('请输入名称');
    await person.taps('确定');

    await person.types('我的昵称', 'Ada');
    await person.taps('更换我的头像');
    // The wait has to begin before the tap, or the chooser could open unheard.
    const [chooser] = await Promise.all([
      person.page.waitForEvent('filechooser'),
      person.taps('从相册选择'),
    ]);
    await chooser.setFiles('src/assets/app/adaptive-foreground.png');
    await person.taps('保存头像');
    // The server is read just once below, so the sheet must have closed first; that shows the
    // saving is over.
    await person.seesNot('恢复默认');
    const avatar = String((await user())?.avatar);
    expect(avatar).toMatch(/\/files\/.+\.jpg$/);
    // A JPEG knows no transparency, so clear points need a ground: opaque white reads as 255 for
    // red, green, blue and alpha.
    expect(await person.page.evaluate(cornerOf, avatar)).toEqual([255, 255, 255, 255]);

    await person.taps('更换我的头像');
    await person.taps('恢复默认');
    await person.taps('保存头像');
    await person.seesNot('恢复默认');
    expect((await user())?.avatar).toBeNull();
    await person.taps('保存'); // what was written before is still there
    await person.sees('邀请码');
    await person.sees('Ada');
  },
);

journey('five quick taps on the title show what the makers need', async ({ person }) => {
  await person.signsIn();
  await opensSettings(person);
  // Four taps, two seconds of rest and four more make eight, yet nothing may show: the count
  // starts over after a rest.
  await tapsTheTitle(person, 4);
  await person.waits('00:02');
  await tapsTheTitle(person, 4);
  await person.seesNot('调试模式');
  await person.waits('00:02');
  await tapsTheTitle(person, 5);
  await person.taps('调试模式');
  await expect.poll(() => person.stored('ZB_DEBUG_ENABLED')).toBe('true');
  // Settings that are opened anew hide the entry again.
  await person.taps('返回');
  await person.taps('设置');
  await person.seesNot('调试模式');

  await person.taps('退出登录');
  await person.taps('退出');
  await person.taps('我');
  await person.sees('登录/注册');
  expect(await person.stored('KRUserAppToken')).toBeNull();
});

journey(
  'notifications that were switched off stay off after the next start',
  async ({ person }) => {
    await person.signsIn();
    const enabled = async () =>
      (await person.server.dump()).session?.map(({ push_enabled }) => push_enabled);
    // It has to be on at first, or the 0 below would prove nothing about the switch.
    await expect.poll(enabled).toEqual([1]);
    await opensSettings(person);
    await person.taps('消息推送');
    await expect.poll(enabled).toEqual([0]);

    // Forgets the earlier calls, so that a presence call found below can only come from the new
    // start.
    await person.server.forgetRequests();
    await person.page.reload();
    await expect.poll(() => person.server.requests('/jpush/presence')).not.toEqual([]);
    // Leaves time for a late call that might switch them on again.
    await person.waits('00:20');
    expect(await enabled()).toEqual([0]);
    await opensSettings(person);
    await expect(person.page.getByRole('switch', { name: '消息推送' })).not.toBeChecked();
  },
);

journey('a deleted account is gone, and nobody is told so before it is', async ({ person }) => {
  await person.signsIn();
  // The phone is handed over first, so that the deletion happens while a restriction is in force.
  await person.remembers('写论文');
  await person.taps('一起进步');
  await person.taps('交手机（未交）');
  await person.taps('手机给“小Zorbel”');
  await person.sees('接管中');
  await person.opens();
  await opensSettings(person);
  await person.taps('账号安全');
  // The failure is used up by the first try; the second one reaches the server and succeeds.
  await person.server.answers({ path: '/user/logout', status: 500 });
  await person.taps('注销账户');
  await person.taps('确认注销');
  await person.sees('注销失败');
  await person.taps('确定');

  await person.taps('注销账户');
  await person.taps('确认注销');
  await person.taps('我');
  await person.sees('登录/注册');
  expect((await person.server.dump()).user).toEqual([]);
  const kept = await person.page.evaluate(() => Object.keys(localStorage));
  // The language belongs to the phone and outlives the account, while the companions go with it.
  expect(kept).toContain('ZB_APP_LANGUAGE');
  expect(kept).not.toContain('ZB_HOME_COMPANIONS');
  // Nobody is left who could give it back.
  expect((await person.phone.state()).restriction.mode).toBe(0);
});

journey('who deleted the account on another phone is not kept in it here', async ({ person }) => {
  await person.signsIn();
  await person.taps('我');
  await person.taps(/自设/);
  // The other phone has a token of its own; the page still holds the older one and learns of the
  // deletion only when it saves.
  const { accessToken: token } = await person.server.signIn('ada@example.com');
  await person.server.ask('/user/logout', { token });
  await person.taps('保存');
  await person.sees('登录已失效，请重新登录');
  await person.taps('确定');
  await person.taps('返回');
  await person.sees('登录/注册');
});

for (const [chosen, name] of [
  ['zh_CN', '简体中文'],
  ['xx', 'English'],
]) {
  journey(`a stored language "${chosen}" is shown as ${name}`, async ({ person }) => {
    await person.signsIn();
    await person.stores('ZB_APP_LANGUAGE', chosen!);
    await person.page.reload();
    // The tab's name depends on the language under test, so either one will do.
    await person.taps(/^(我|Me)$/);
    await person.sees(name!);
  });
}
