/*
 * Tries out the plan tab in a browser with plans that exist beforehand. Each test has the server
 * create its rules by direct requests and opens the tab only afterwards, so the page loads them
 * like any others. It then ticks, counts, focuses, swipes or deletes, and reads the outcome off
 * the page.
 */
import type { AgentRecord, Page, PlanRule } from '@/core/api';
import { journey } from './journey';
import type { Person } from './person';

/**
 * The date of a rule unless the test gives another. Repeated on weekday 5, such a rule first falls
 * on Friday, 2026-03-06.
 */
const MONDAY = '2026-03-02';

/** Somebody signed in who has these plans, and looks at them. */
async function plans(person: Person, ...rules: (Partial<PlanRule> & { target?: string })[]) {
  await person.signsIn();
  const { ask } = person.server;
  const souls = await ask<Page<AgentRecord>>('/zorbel/soul/list');
  for (const { target, ...rule } of rules) {
    // Without a target text `named` stays undefined, and the spread below adds no `targetId`. The
    // rule's own fields are spread last, so a given `type: 0` wins over the default 1.
    const named = target && (await ask<{ id: number }>('/zorbel/target/create', { target }));
    await ask('/zorbel/plan/rule/create', {
      soulId: souls.data[0]!.id,
      ...(named && { targetId: named.id }),
      type: 1,
      date: MONDAY,
      time: '10:00',
      repeatingPattern: 0,
      ...rule,
    });
  }
  await person.taps('计划');
}

/** In one go: on a slow machine it would be no swipe but a drag. */
const swipesLeft = (person: Person) =>
  person.page.getByRole('button', { name: '2026-03-13' }).evaluate((day) => {
    const { x, y } = day.getBoundingClientRect();
    // The numbers say how many pixels the mouse is to the left of where it began.
    const moves = [
      ['mousedown', 0],
      ['mousemove', 30],
      ['mousemove', 90],
      ['mouseup', 90],
    ] as const;
    for (const [type, left] of moves) {
      // `buttons` is 1 while the mouse is held and 0 on release, as a real one reports it. The
      // events bubble, so a listener on an element around the day hears them too.
      const at = { clientX: x - left, clientY: y, buttons: type === 'mouseup' ? 0 : 1 };
      day.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true, ...at }));
    }
  });

journey('a to-do is ticked off, and the companion is glad', async ({ person }) => {
  await plans(person, { target: '背单词' });
  await person.taps('点击完成');
  await person.sees('已完成');
  await person.taps('知道了');
  await person.seesNot('点击完成');
});

journey('water is counted up and back, however quickly somebody taps', async ({ person }) => {
  await plans(person, { target: '喝水', progressMode: 'quantity', targetValue: 3 });
  await person.sees('0 / 3 次');
  // Two clicks in quick succession count as one, so 0 becomes 1 and not 2; the separate tap
  // afterwards counts again.
  await person.page.getByRole('button', { name: '+1' }).dblclick();
  await person.sees('1 / 3 次');
  await person.taps('+1');
  await person.sees('2 / 3 次');
  await person.taps('撤销');
  await person.sees('1 / 3 次');
});

journey('a tick that the server refuses is taken back', async ({ person }) => {
  await plans(person, { target: '背单词' });
  await person.taps('背单词');
  await person.sees('0 / 1 次');
  const path = '/zorbel/plan/completeUserDefinedTask';
  // The half second gives the page time to show 1 / 1 before the refusal arrives and sets it back
  // to 0 / 1.
  await person.server.answers({ path, body: { code: 500, msg: '' }, delayMs: 500 });
  await person.taps('点击完成');
  await person.sees('1 / 1 次');
  await person.sees('完成失败');
  await person.sees('0 / 1 次');
});

journey('a finished session counts for its plan by itself', async ({ person }) => {
  const reading = { type: 0, progressMode: 'duration', targetValue: 25 } as const;
  await plans(person, { target: '读论文', ...reading });
  await person.sees('0 / 25 分钟');
  await person.taps('去完成');
  await person.sees('读论文');
  await person.taps('开始');
  await person.waits('00:05');
  // The time away counts as well: some 30 minutes pass the target of 25, and the plan later reads
  // 30 / 25.
  await person.leavesTheAppFor('30:10');
  await person.sees('目标达成！');
  await person.taps('完成');
  await person.taps('返回');
  await person.isOn('计划');
  await person.sees('30 / 25 分钟');
  await person.sees('继续专注');
});

journey('a weekly plan has its dots, and months turn under the finger', async ({ person }) => {
  // Weekday 5 is Friday, so the plan shows on 2026-03-27 and 2026-04-03 but not on Saturday,
  // 2026-04-04.
  await plans(person, { target: '跑步', repeatingPattern: 1, dayOfWeek: '5' });
  await person.taps('展开');
  await person.taps('2026-03-27');
  await person.sees('跑步');
  await swipesLeft(person);
  await person.sees('2026/04');
  await person.taps('2026-04-03');
  await person.sees('跑步');
  await person.taps('2026-04-04');
  await person.sees('暂无计划');
});

journey('a plan is deleted with all of its days', async ({ person }) => {
  await plans(person, { target: '跑步', repeatingPattern: 1 });
  await person.taps('更多操作');
  await person.taps('删除');
  await person.sees('确认删除该计划？');
  // The same word as before: the first tap chose it in the menu, this one confirms it, so the
  // question has to be on the page by now.
  await person.taps('删除');
  await person.sees('暂无计划');
});
