import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { AgentRecord, LectureExamQuestion, Page } from '@/core/api';
import { expect, journey } from './journey';
import type { Person } from './person';

const notes = join(__dirname, '../server/reading/fixtures/工业革命.md');

/** Has notes that were read, and opens the quizzes about them. */
async function opensQuizzes(person: Person) {
  const { accessToken: token } = await person.signsIn();
  const { ask } = person.server;
  const souls = await ask<Page<AgentRecord>>('/zorbel/soul/list');
  const file = { name: '工业革命.md', mimeType: 'text/markdown', buffer: readFileSync(notes) };
  const uploaded = await person.page.request.post('/zorbel/lecture/material/upload', {
    headers: { token },
    multipart: { file, title: '工业革命', soulId: String(souls.data[0]!.id) },
  });
  const { material } = (await uploaded.json()).data;
  await ask('/zorbel/lecture/material/process/start', { materialId: material.id });

  await person.remembers('历史');
  await person.taps('一起进步');
  await person.page.getByLabel('展开对话').click();
  await person.taps('角色故事学');
  await person.taps('一起学');
  await person.taps('查看解析');
  await person.taps('测验');
  await person.sees(/还没有测验/);
}

/** The questions as the server has them, with their answers. */
async function questionsOf(person: Person): Promise<LectureExamQuestion[]> {
  const { exam } = await person.server.dump();
  return JSON.parse(exam!.at(-1)!.questions as string);
}

async function answers(person: Person, questions: LectureExamQuestion[], unknown?: number) {
  for (const [i, { options, answerIndex }] of questions.entries()) {
    const option = i === unknown ? (answerIndex + 1) % options.length : answerIndex;
    await person.page.getByRole('radiogroup').nth(i).getByRole('radio').nth(option).click();
  }
}

journey('a quiz asks again for what wasn’t known', async ({ person }) => {
  await opensQuizzes(person);
  await person.taps('生成测验');
  await person.sees('测验题目');
  const questions = await questionsOf(person);
  await answers(person, questions.slice(0, 4), 1);
  await person.taps('提交答案');
  await person.sees('请先完成所有题目');
  await person.taps('确定');
  await answers(person, questions, 1);
  await person.taps('提交答案');
  await person.sees('得分 4/5');

  await person.taps('重新答题');
  await person.seesNot('得分 4/5');
  await person.page.goBack();
  await person.sees(/5道题 · 得分 4\/5/);
  await person.taps('错题集');
  await person.sees('答错 1 次');
  await person.page.goBack();

  await person.taps('生成测验');
  await person.sees('错题巩固');
  await answers(person, await questionsOf(person));
  await person.taps('提交答案');
  await person.sees('得分 5/5');
  await person.page.goBack();
  await person.taps('错题集');
  await person.sees(/暂无错题/);
  await person.taps('待巩固');
  await person.sees('答错 1 次 · 答对 1 次');
  expect(await person.server.requests('/zorbel/lecture/material/exam/submit')).toHaveLength(2);
});
