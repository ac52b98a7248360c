/*
 * Ends one 25-minute session by talking to the server directly, then looks for it in the records,
 * the gifts and the summary. All three are visited on one page, so each visit has to go back
 * before the next can start.
 */
import type { AgentRecord, Page } from '@/core/api';
import { expect, journey } from './journey';
import type { Person } from './person';

/** A session that is over, as the phone would have told it. */
async function focused(person: Person, minutes: number, more: object = {}) {
  const { data: souls } = await person.server.ask<Page<AgentRecord>>('/zorbel/soul/list');
  const plan = { soulId: souls[0]!.id, target: '写论文', duration: minutes, timerMode: '2' };
  const { id } = await person.server.ask<{ id: number }>('/zorbel/task/create', plan);
  // The server's clock follows the page's, so 25 minutes pass there too between creating the task
  // and ending it.
  await person.waits(`${minutes}:00`);
  const end = { id, result: 0, actualDurationSecond: minutes * 60, lastChat: '坐住了。', ...more };
  await person.server.ask('/zorbel/task/update', end);
}

journey('a session is found again in records, gifts and the summary', async ({ person }) => {
  await person.signsIn();
  await person.taps('我');
  await focused(person, 25, { gift: '一片新叶' });

  await person.taps('专注记录');
  await person.sees('25 / 25分钟');
  await person.taps(/写论文/);
  await person.sees('坐住了。');
  await person.taps('关闭');
  await person.taps('返回');

  await person.taps('我的礼物');
  await person.taps(/一片新叶/);
  await person.taps('确定');
  await person.taps('返回');

  await person.taps('专注总结');
  await person.sees('累计 25分钟');
  await person.taps('周');
  // The week runs from Monday to Sunday, and these dates hold only while the journeys' clock
  // stands within it.
  await person.sees('2026年03月02日-2026年03月08日');
  await person.sees('本周较上周 增加了25分钟');
  await expect(person.page.getByRole('button', { name: '更晚' })).toBeDisabled();
});
