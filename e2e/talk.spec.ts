/*
 * Talks with the companion, before a session and in one: what is kept over reloads and lost
 * connections, and where the reader stays while older words load. The helpers open the dialogue,
 * send words and count how often a text stands in it. The journeys compare that with the requests
 * the server has seen and the lines it has stored, and some wait for the voice buttons first, as a
 * sign that an answer is complete.
 */
import { expect, journey } from './journey';
import type { Person } from './person';

const STREAM = '/zorbel/poke/focus-dialogue/stream';

/** Sits down with the companion, before a session or in one, and taps what he says. */
async function talks(person: Person, task?: string) {
  if (task) await person.remembers(task);
  await person.taps('一起进步');
  await person.sees(task ?? '开始困难？');
  // In a session the companion needs some seconds before he offers help, and his words have
  // changed by then; without a task the talk opens on the screen before the start.
  if (task) {
    await person.taps('开始');
    await person.waits('00:07');
    await person.sees('遇到卡点？');
  }
  await reopens(person);
}

async function reopens(person: Person) {
  await person.page.getByLabel('展开对话').click();
  await person.sees('专注协助');
}

/**
 * This returns when the words are sent, not when they are answered; a caller that needs the answer
 * has to wait for it.
 */
async function says(person: Person, words: string) {
  await person.types('问问题，或说说当前困难', words);
  await person.taps('发送');
}

/** How often these words stand in the talk. */
const times = (person: Person, words: string) =>
  person.page.getByRole('dialog').getByText(words, { exact: true }).count();

/** The answer is whole when it can be heard: its voice button comes with it. */
const isAnswered = (person: Person, answers: number) =>
  expect(person.page.getByRole('button', { name: '播放语音' })).toHaveCount(answers);

journey(
  'a talk is there again after a reload, a sign-out and on another phone',
  async ({ person }) => {
    await person.signsIn();
    await talks(person);
    await isAnswered(person, 1); // his first words
    const send = person.page.getByRole('button', { name: '发送' });
    await person.types('问问题，或说说当前困难', '   ');
    await expect(send).toBeDisabled();

    await says(person, ' 你好 ');
    await person.sees('思考中');
    await isAnswered(person, 2);
    // The blanks around 你好 are gone in the request. Both lists must match in length, so there was
    // one request, and its context holds the companion's first words alone, without the new
    // question.
    expect(await person.server.requests(STREAM)).toMatchObject([
      {
        body: {
          interactionType: 551,
          userMessage: '你好',
          focusDialogueContext: [{ senderType: 'BOT' }],
        },
      },
    ]);
    const { line = [] } = await person.server.dump();
    // The server chooses the wording, so it is read from the stored lines. The answer is stored
    // after its question, hence the last one of this type.
    const answer = line.findLast(({ type }) => type === 551)!.text as string;

    await person.page.keyboard.press('Escape');
    await person.seesNot('专注协助');
    await reopens(person);
    // Exactly once each: words that were first shown live must not stand there twice after the
    // talk is opened again.
    expect([await times(person, '你好'), await times(person, answer)]).toEqual([1, 1]);

    await person.opens();
    await talks(person);
    await person.sees('今天');
    expect([await times(person, '你好'), await times(person, answer)]).toEqual([1, 1]);

    // With the storage emptied, as on another phone, the talk has to come from the server.
    await person.page.evaluate(() => localStorage.clear());
    await person.signsIn();
    await talks(person);
    await person.sees(answer);
    expect(await times(person, '你好')).toBe(1);
  },
);

journey('in a session, no word is lost with the network', async ({ person }) => {
  await person.signsIn();
  await talks(person, '写论文');
  await isAnswered(person, 2);

  await person.page.context().setOffline(true);
  await says(person, '有人吗');
  await person.sees('发送失败');
  await person.taps('确定');
  await person.taps('关闭');
  await reopens(person);
  await person.sees('有人吗');
  await person.page.context().setOffline(false);

  // The connection ends after 120 bytes: the server has the question, but its answer reaches the
  // app only in part.
  await person.server.answers({ path: STREAM, cutAfter: 120 });
  await says(person, '我卡住了');
  await person.sees('发送失败');
  await person.taps('确定');
  const { line = [] } = await person.server.dump();
  // Talk within a session is stored as 552, where talk before it was 551. The last two lines are
  // the question and the answer that was cut off on its way.
  const [question, broken] = line.filter(({ type }) => type === 552).slice(-2);
  expect(question).toMatchObject({ text: '我卡住了', task_target: '写论文' });

  await says(person, '好了');
  await expect(person.page.getByRole('button', { name: '发送' })).toBeDisabled();
  // Two and not three: 有人吗 was said offline and never arrived. Waiting for the second request also
  // makes sure that 好了 has reached the server before the dialogue is closed.
  await expect.poll(async () => (await person.server.requests(STREAM)).length).toBe(2);
  await person.taps('关闭');
  await reopens(person);
  await person.sees(broken!.text as string);
  for (const words of ['有人吗', '我卡住了', '好了']) expect(await times(person, words)).toBe(1);
});

journey('whoever reads back in a long talk stays where they are', async ({ person }) => {
  // page(40) holds the sentences 40 to 79 and says that there are more; page(0) holds 0 to 39 and
  // ends the list, since hasMore is from > 0. The times are a minute apart, and Date.UTC carries
  // minute 79 over to 01:19.
  const page = (from: number) => ({
    code: 200,
    data: {
      items: Array.from({ length: 40 }, (_, i) => ({
        id: `chat:${from + i}`,
        messageId: `chat:${from + i}`,
        type: 'message',
        role: 'assistant',
        text: `第 ${from + i} 句`,
        interactionType: 551,
        createdAt: new Date(Date.UTC(2026, 2, 1, 0, from + i)).toISOString(),
      })),
      hasMore: from > 0,
      nextBeforeId: `chat:${from}`,
      timelineVersion: '1',
    },
  });
  await person.signsIn();
  const path = '/zorbel/poke/focus-dialogue/timeline';
  await person.taps('一起进步');
  await person.sees('开始困难？');
  // The order counts: the newest page answers the opening, the older one the first look further
  // back. Its delay leaves time to scroll away before it is put in above.
  await person.server.answers({ path, body: page(40) });
  await person.server.answers({ path, body: page(0), delayMs: 3000 });
  await reopens(person);
  await person.sees('第 79 句');

  const newest = person.page.getByRole('dialog').getByText('第 79 句', { exact: true });
  await person.page.mouse.move(195, 400);
  await expect(async () => {
    await person.page.mouse.wheel(0, -1000); // the list grows as it is read
    const asked = await person.server.requests(path);
    expect(asked.some(({ query }) => query.beforeId)).toBe(true);
  }).toPass();
  await expect(newest).not.toBeInViewport();
  await person.waits('00:05'); // now the older ones have come
  await expect(newest).not.toBeInViewport();
});
