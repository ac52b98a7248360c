import { readFileSync } from 'node:fs';
import type { AgentRecord } from '@/core/api';
import { expect, journey } from './journey';
import type { Person } from './person';

const photo = readFileSync('src/assets/characters/nook.webp');

async function choosesAFace(person: Person) {
  await person.taps('选择头像');
  const chooser = person.page.waitForEvent('filechooser');
  await person.taps('选择图片');
  await (await chooser).setFiles({ name: 'me.webp', mimeType: 'image/webp', buffer: photo });
}

journey(
  'a companion of one’s own lives at home and talks as it was described',
  async ({ person }) => {
    await person.page.setViewportSize({ width: 360, height: 640 });
    await person.signsIn();
    await person.sees('小Zorbel');
    await person.taps('创建');
    await person.taps('开始创建');
    await choosesAFace(person);
    await person.types('昵称', '阿柚');
    await person.types(/^性别$/, '女');
    await person.types('关系', '教练');
    await person.taps('展开');
    await person.page.keyboard.type('元气满满的图书馆管理员');
    await person.taps('完成');
    await person.taps('声音');
    await person.taps('暖灯');
    await person.taps('确认');
    await person.taps('确认');
    await person.sees('阿柚来到窗前了');
    await person.taps('好了');
    await person.sees('声音模型：暖灯');
    await person.taps('返回');
    await person.isOn('首页');
    await person.sees('元气满满的图书馆管理员');

    const { soul } = await person.server.dump();
    expect(soul!.at(-1)).toMatchObject({
      nickname: '阿柚',
      relation: '教练',
      language: 'cn',
      sound: 'minimax:lamp-cn',
      avatar: expect.stringMatching(/\/files\//),
    });
  },
);

journey(
  'a changed companion is known in WeChat too, until one says farewell',
  async ({ person }) => {
    const { id: userId } = await person.signsIn();
    const { ask } = person.server;
    const { id } = await ask<AgentRecord>('/zorbel/soul/create', {
      ...{ nickname: '小墨', gender: '男', age: 20, avatar: '/files/characters/nook.webp' },
      ...{ brief: '安静，爱下雨天', sound: 'minimax:vine-cn', language: 'cn' },
    });
    await ask('/zorbel/wechatClaw/connect', { soulId: id, grantAccess: true });
    await person.server.playWechat(Number(userId), 'scan');
    await person.server.playWechat(Number(userId), 'confirm');
    await person.server.forgetRequests();

    await person.page.reload();
    await person.sees('安静，爱下雨天');
    await person.page.getByRole('heading', { name: '小墨' }).click();
    await person.taps('编辑');
    await person.types('昵称', '大墨');
    await person.types(/^年龄$/, '');
    await person.taps('确认');
    await person.sees('是否确认修改？');
    await person.taps('取消');
    expect(await person.server.requests('/zorbel/soul/update')).toEqual([]);
    await person.taps('确认');
    await person.taps('确定');
    await person.sees('大墨');
    await person.sees('# 无');
    await expect
      .poll(() => person.server.requests('/zorbel/wechatClaw/connect'))
      .toMatchObject([{ body: { soulId: id, grantAccess: false } }]);
    const [change] = await person.server.requests('/zorbel/soul/update');
    expect(Object.keys(change!.body!)[0]).toBe('id');
    expect(change!.body).toMatchObject({ id, nickname: '大墨', age: '' });

    await person.taps('编辑');
    await person.taps('与ta告别');
    await person.taps('确定');
    await person.sees('已删除');
    await person.taps('确定');
    await person.isOn('首页');
    await person.sees('小Zorbel');
    await person.seesNot('大墨');
  },
);
