import { join } from 'node:path';
import { expect, journey } from './journey';
import type { Person } from './person';

async function learns(person: Person) {
  await person.signsIn();
  await person.remembers('线性代数');
  await person.taps('一起进步');
  await person.page.getByLabel('展开对话').click();
  await person.taps('角色故事学');
  await person.sees('和小Zorbel一起学');
}

/** How often these words stand in the talk. */
const times = (person: Person, words: string | RegExp) =>
  person.page.getByRole('dialog').getByText(words, { exact: true }).count();

const keptStories = (person: Person) =>
  person.page.evaluate(() =>
    Object.keys(localStorage).filter((key) => key.startsWith('ZB_STORY_LEARNING_JOB_CACHE')),
  );

journey('a word becomes a story, and the story a talk', async ({ person }) => {
  await learns(person);
  await person.sees('行列式'); // one of the words that belong to the task
  await person.taps('开始学习');
  await person.waits('00:03');
  await person.sees('故事已准备好，点击查看进入对话。');
  expect(await keptStories(person)).toHaveLength(2);

  // It waits for whoever leaves, and for an app that was killed.
  await person.page.reload();
  await person.taps('一起进步');
  await person.page.getByLabel('展开对话').click();
  await person.taps('角色故事学');
  await person.taps('查看');
  await person.sees('专注协助');
  await person.seesNot('和小Zorbel一起学');
  await person.sees('我想学习：矩阵');
  expect([await times(person, '我想学习：矩阵'), await times(person, /“矩阵”/)]).toEqual([1, 1]);
  expect(await keptStories(person)).toEqual([]);
});

journey('one’s own notes are read, underlined and asked', async ({ person }) => {
  await learns(person);
  await person.taps('一起学');
  await person.sees(/还没有资料/);
  const [chooser] = await Promise.all([
    person.page.waitForEvent('filechooser'),
    person.taps('上传材料'),
  ]);
  await chooser.setFiles(join(__dirname, '../server/reading/fixtures/工业革命.md'));
  await person.taps('开始解析');
  await person.sees(/^(已解析|查看解析)$/);
  // What took its time stands read in the list, and opens with a tap.
  if ((await person.page.getByText('已解析').count()) === 0) await person.taps('查看解析');
  await person.sees(/^· 工业革命是指以机器生产代替手工劳动/);

  await person.taps('问角色');
  await person.sees('已引入材料提问');
  await person.types('问问题，或说说当前困难', '珍妮机是谁发明的？');
  await person.taps('发送');
  await person.sees(/材料里是这样说的：.*哈格里夫斯/);
});
