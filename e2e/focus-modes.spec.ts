import { expect, journey } from './journey';
import type { Person } from './person';

/** Signs in as somebody who has chosen a task before, and sits down with the companion. */
async function sitsDown(person: Person, mode = '0') {
  await person.signsIn();
  await person.remembers('写论文');
  await person.stores('ZB_focus_mode', mode);
  await person.taps('一起进步');
  await person.sees('写论文');
}

/** Names a new group and ticks the apps that stay open. */
async function makesGroup(person: Person, ...apps: string[]) {
  await person.taps('自定义白名单');
  await person.taps('确定');
  for (const app of apps) await person.taps(app);
  await person.taps('完成');
}

const choice = (person: Person) =>
  Promise.all(['ZB_focus_mode', 'ZB_focus_whitelist_group_id'].map((name) => person.stored(name)));

const chosen = (person: Person) => person.page.getByRole('radio', { checked: true });

/** On each settings page that opens: switches it on and comes back. */
async function grants(person: Person, ...switches: string[]) {
  for (const name of switches) {
    await person.taps(name);
    await person.taps('返回 Velmora');
  }
}
const EVERY_PAGE = ['使用情况访问权限', '显示在其他应用上层', '通知', '不受电池优化限制'];

journey('a group of apps is made, chosen, named and deleted', async ({ person }) => {
  await sitsDown(person);
  await person.taps('专注模式');
  await person.taps('自定义白名单');
  await expect(person.page.getByLabel('请输入白名单名称')).toHaveValue('自定义模式1');
  await person.taps('确定');
  await person.taps('音乐');
  await person.taps('完成');
  await expect(chosen(person)).toHaveAccessibleName('自定义模式1');
  await person.taps('确定');
  await person.sees('开始困难？');
  await person.sees('自定义模式1');
  expect(await choice(person)).toEqual(['3', expect.stringMatching(/^focus_group_\d+$/)]);

  await person.taps('自定义模式1');
  await person.taps('自定义白名单');
  await expect(person.page.getByLabel('请输入白名单名称')).toHaveValue('自定义模式2');
  await person.types('请输入白名单名称', ' 自定义模式1 ');
  await person.taps('确定');
  await person.sees('名称已存在');
  await person.taps('确定');
  await person.types('请输入白名单名称', '读书');
  await person.taps('确定');
  await person.sees('选择可以使用的应用');
  await person.taps('取消');
  await person.seesNot('读书');

  await person.taps('更多操作');
  await person.taps('删除');
  await person.sees('确认删除“自定义模式1”吗？');
  await person.taps('删除');
  await expect(chosen(person)).toHaveAccessibleName('不使用专注模式');
  await person.taps('确定');
  await person.sees('专注模式');
  expect(await choice(person)).toEqual(['0', '']);
});

journey('from the start button through every permission to a quiet phone', async ({ person }) => {
  await sitsDown(person);
  await person.taps('专注模式');
  await makesGroup(person, '音乐');
  await person.taps('确定');
  await person.sees('开始困难？');

  await person.phone.refuse();
  await person.taps('开始');
  await person.taps('取消'); // a small window over other apps is only recommended
  await person.sees('查看应用使用情况权限说明');
  await person.taps('确定');
  await grants(person, ...EVERY_PAGE);
  await person.sees('权限已全部开启');
  await person.taps('完成');

  await person.taps('开始');
  await person.waits('00:07');
  await person.sees('放弃');
  expect(await person.phone.openOtherApp('music')).toBeNull();
  expect(await person.phone.openOtherApp('games')).not.toBeNull();
});

journey('who comes back without a grant sees what is missing', async ({ person }) => {
  await sitsDown(person);
  await person.phone.refuse();
  await person.taps('专注模式');
  await person.taps('认真模式');
  await person.taps('确定');
  await person.sees('使用情况访问权限');
  await person.waits('00:02');
  await person.phone.pressBack();
  await person.sees('权限未开启，可在本页手动继续授权');
  const row = (name: string) => person.page.getByRole('switch', { name });
  await expect(row('允许通知权限')).not.toBeChecked();

  await person.taps('允许通知权限');
  await grants(person, '通知');
  await expect(row('允许通知权限')).toBeChecked();
  await person.taps('返回');
  await person.sees('选择专注模式');
  await expect(chosen(person)).toHaveAccessibleName('不使用专注模式');
});

journey('the way through the settings outlives the app', async ({ person }) => {
  await sitsDown(person, '1');
  await person.phone.refuse('usage', 'battery');
  await person.taps('开始');
  await person.taps('去设置');
  await person.sees('使用情况访问权限');

  await person.kills();
  await person.phone.grant('usage');
  await person.reopens();
  await grants(person, '不受电池优化限制');
  await person.taps('完成');
  await person.sees('开始困难？');
  await person.sees('认真模式');
});

journey('nobody is guided to what was granted while the app was gone', async ({ person }) => {
  await sitsDown(person, '1');
  await person.phone.refuse('usage');
  await person.taps('开始');
  await person.sees('基础权限');
  await person.kills();
  await person.phone.grant('usage');
  await person.reopens();
  await person.sees('写论文');
  await person.seesNot('基础权限');
  await person.taps('返回');
  await person.sees('一起进步');
});

journey('an iPhone asks once for its Screen Time', async ({ person }) => {
  await person.opens('/?platform=ios');
  await sitsDown(person);
  await person.phone.forget('screenTime');
  await person.taps('专注模式');
  await person.taps('认真模式');
  await person.taps('不允许');
  await person.sees('需要授权');
  await person.taps('确定');
  await expect(chosen(person)).toHaveAccessibleName('不使用专注模式');

  await person.phone.grant('screenTime');
  await makesGroup(person, '邮件');
  await person.taps('确定');
  await person.taps('开始');
  await person.waits('00:07');
  expect(await person.phone.openOtherApp('mail')).toBeNull();
  expect(await person.phone.openOtherApp('chat')).not.toBeNull();
});
