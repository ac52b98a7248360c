import { expect, journey } from './journey';
import type { Person } from './person';

async function openGoals(person: Person) {
  await person.taps('计划');
  await person.taps('合集');
}

journey(
  'a short talk stands in the calendar, though the app was closed meanwhile',
  async ({ person }) => {
    await person.signsIn();
    await openGoals(person);
    await person.taps('小Zorbel创建');
    const talk = [
      ['我想六月考过雅思', /哪天/],
      ['6月14号', /多久？/],
      ['工作日半小时，周末两小时', /哪块/],
      ['听力最没底', /点.*“生成草案”/],
    ] as const;
    for (const [words, answer] of talk) {
      await person.types('输入你的任务和现状...', words);
      await person.taps('发送');
      await person.sees(answer);
      await expect(person.page.getByRole('button', { name: '发送' })).not.toHaveAttribute(
        'aria-busy',
        'true',
      );
    }

    await person.server.holdJobs(true);
    await person.taps('生成草案');
    await person.sees('“小Zorbel”正在努力规划中');
    await person.taps('小Zorbel创建');
    await person.sees('听力最没底');
    await person.taps('生成草案');
    await person.sees('当前有目标计划生成中，请稍候');
    await person.taps('确定');

    await person.kills();
    await person.reopens();
    await person.server.holdJobs(false);
    await openGoals(person);
    await person.taps('草案已生成，点击查看详情');
    await person.sees('重复的小计划会一直继续，直到你把它删掉。');
    await person.taps('采用并创建');
    await person.taps('确认创建');
    await person.sees('已创建 1 个任务，7 条小计划。');
    await person.taps('好的');
    await person.sees('列出雅思考哪几块，圈出最没底的');
    await person.sees('小Zorbel');
  },
);

journey(
  'a goal made by hand has its plans, and leaves them behind when it goes',
  async ({ person }) => {
    await person.signsIn();
    await openGoals(person);
    await person.sees('还没有目标，先创建一个吧');
    await person.taps('自己来建');
    await person.types('任务名称（必填）', '  ');
    await person.taps('保存');
    await person.sees('请先填写任务名称');
    await person.taps('确定');
    await person.types('任务名称（必填）', ' 学英语 ');
    await person.taps('保存');
    await person.sees('0个小计划');
    const [made] = await person.server.requests('/zorbel/goal/create');
    expect(made?.body).toMatchObject({
      title: '学英语',
      description: null,
      targetDate: null,
      currentStatus: null,
      allowBarrage: true,
    });

    await person.taps('学英语');
    await person.taps('添加小计划');
    await person.taps('提醒');
    await person.taps('提醒内容');
    await person.types('请输入提醒内容', '背十个词');
    await person.taps('完成');
    await person.taps('添加');
    await person.taps('知道了');
    await person.sees('1 个计划');
    await person.taps('删除任务');
    await person.taps('删除');
    await person.sees('还没有目标，先创建一个吧');
    await person.taps('返回');
    await person.sees('背十个词');
  },
);
