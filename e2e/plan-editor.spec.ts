/*
 * Plays through the plan editor in a browser, once for a weekly to-do and once for a reminder.
 * Helpers open the editor, name a task and fetch what the server was asked to create, so that a
 * plan can be checked on the page and in the request.
 */
import { expect, journey } from './journey';
import type { Person } from './person';

/** The plan tab's "+", and what it is to be. */
async function begins(person: Person, kind: '待办' | '提醒') {
  await person.page.getByRole('button', { name: '添加计划' }).first().click();
  await person.taps(kind);
}

async function names(person: Person, task: string) {
  await person.taps('任务');
  await person.taps('新建任务');
  await person.types('请输入任务', task);
  await person.taps('添加');
  await person.sees(task);
}

const rules = async ({ server }: Person) =>
  (await server.requests('/zorbel/plan/rule/create')).map(({ body }) => body);

journey(
  'a weekly to-do is planned in a few taps, and the next one begins like it',
  async ({ person }) => {
    await person.signsIn();
    await person.taps('计划');
    await begins(person, '待办');
    await names(person, '背单词');
    await person.taps('日期');
    await person.taps('2026-03-06');
    await person.taps('确认');
    await person.taps('重复');
    await person.taps('每周');
    await person.taps('添加');
    await person.taps('知道了');
    const [rule] = await rules(person);
    // 2026-03-06 is a Friday, hence `dayOfWeek` '5' for the weekly rule. Fields that are not named
    // here may have any value.
    expect(rule).toMatchObject({
      id: '',
      type: 1,
      time: '08:00:00',
      date: '2026-03-06',
      repeatingPattern: 1,
      dayOfWeek: '5',
      progressMode: 'once',
    });
    await person.taps('2026-03-06');
    await person.sees('点击完成');

    await begins(person, '待办');
    // Waits for the editor first, because the missing prompt to choose a task would prove nothing
    // on a page that is not drawn yet.
    await person.sees('完成方式');
    await person.seesNot('请选择任务');
  },
);

journey('a reminder comes while the app is closed, and leads to the plans', async ({ person }) => {
  await person.signsIn();
  await person.taps('计划');
  await begins(person, '提醒');
  await person.taps('提醒内容');
  await person.types('请输入提醒内容', '喝口水');
  await person.taps('完成');
  await person.taps('提醒时间');
  await person.page.getByRole('slider', { name: '小时' }).press('ArrowDown');
  await person.page.getByRole('slider', { name: '分钟' }).press('ArrowDown');
  // Both wheels must have arrived at 9 and 1 before the confirmation below, or another time than
  // 09:01 could be taken over.
  await expect(person.page.getByRole('slider', { name: '小时' })).toHaveAttribute(
    'aria-valuenow',
    '9',
  );
  await expect(person.page.getByRole('slider', { name: '分钟' })).toHaveAttribute(
    'aria-valuenow',
    '1',
  );
  await person.taps('确认');
  await person.sees('09:01');
  await person.taps('添加');
  await person.taps('知道了');
  await person.taps('首页');

  await person.kills();
  await person.waits('02:00');
  await person.taps(/喝口水/);
  await person.isOn('计划');
  await person.sees('喝口水');
});
