/*
 * Tests a material's whole life through the HTTP routes: upload, reading, chat, a place in the
 * talk, deletion. `student` pairs a person with a companion and wraps the calls that the tests
 * share, with `document` building the upload form. Most tests ask the server within the test's own
 * setup; the last one needs a separate process that it can kill. Answers come from the material's
 * own sentences unless a test plays a model.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { LectureMaterial } from '@/core/api/materials';
import { all } from './store';
import { pair } from './testing/companion';
import { playModel } from './testing/model';
import { person } from './testing/person';
import { serverProcess } from './testing/process';

const PATH = '/zorbel/lecture/material';

/**
 * The title is the name without its ending, so "notes.txt" is listed as "notes". Form fields are
 * text, hence the id as a string.
 */
function document(name: string, content: Uint8Array | string, soulId: number) {
  const form = new FormData();
  form.append('file', new Blob([content as BlobPart]), name);
  form.append('title', name.replace(/\.\w+$/, ''));
  form.append('soulId', String(soulId));
  return form;
}
const notes = readFileSync(join(__dirname, 'reading/fixtures/工业革命.md'));

async function student() {
  const who = await pair();
  const brings = async (name: string, content: Uint8Array | string) =>
    (
      await who.asks<{ material: LectureMaterial }>(
        `${PATH}/upload`,
        document(name, content, who.soulId),
      )
    ).material;
  /** A busy machine takes longer than one call waits. */
  const reads = async (brought: LectureMaterial): Promise<LectureMaterial> => {
    // Asking again while it is read waits further for the same material. The recursion ends as
    // soon as the status is COMPLETED or FAILED.
    const { material } = await who.asks<{ material: LectureMaterial }>(`${PATH}/process/start`, {
      materialId: brought.id,
    });
    return material.status === 'PROCESSING' ? reads(material) : material;
  };
  const list = async () =>
    (await who.asks<{ materials: LectureMaterial[] }>(`${PATH}/list`, { soulId: who.soulId }))
      .materials;
  return { ...who, brings, reads, list, opensTalk: () => who.reads() };
}

test('a material is listed, read when asked for, and taught from its own words', async () => {
  const who = await student();
  const brought = await who.brings('工业革命.md', notes);
  // Nobody has asked for its reading yet, so it has no job, and the status is empty instead of
  // PROCESSING.
  expect(brought).toMatchObject({ title: '工业革命', kind: 'document', status: '', progress: 0 });
  expect(brought.summary).toBeUndefined();

  const read = await who.reads(brought);
  expect(read).toMatchObject({ status: 'COMPLETED', progress: 100 });
  expect(read.keyPoints!.join()).toContain('工业革命是指');
  expect(read.transcription).toContain('珍妮机一次能纺出许多根棉线');
  expect(await who.list()).toEqual([read]);

  const asks = async (question: string) =>
    (
      await who.asks<{ reply: string }>(`${PATH}/chat`, {
        materialId: read.id,
        soulId: who.soulId,
        question,
        language: 'zh-CN',
      })
    ).reply;
  // The three questions cover a fact that the notes contain, one that they don't, and a request
  // for a summary, which matches no single sentence.
  expect(await asks('珍妮机是谁发明的？')).toMatch(/^材料里是这样说的：.*哈格里夫斯/);
  expect(await asks('唐朝的首都在哪里？')).toBe('这份材料里没找到。');
  expect(await asks('总结一下')).toContain('以机器生产代替手工劳动');
});

test('a file that is sent again is the one that is there', async () => {
  const who = await student();
  const first = await who.brings('notes.txt', 'A delta is flat land at a river.');
  // Equality includes the id, so this proves that no second material was made.
  expect(await who.brings('notes.txt', 'A delta is flat land at a river.')).toEqual(first);
  // Name and length are the same as before, 32 bytes each, so only comparing the content can tell
  // the two files apart.
  await who.brings('notes.txt', 'A fjord is deep sea in a valley.');
  expect(await who.list()).toHaveLength(2);
});

test('what people bring into the talk stands there once, and the talk stays with it', async () => {
  const who = await student();
  const material = await who.reads(
    await who.brings('notes.txt', 'A delta is flat land at a river.'),
  );
  const open = { materialId: material.id, soulId: who.soulId, openingText: '最想弄懂哪一块？' };
  // The second call finds the opening question as the newest line and adds nothing, which leaves
  // one card and one question below.
  await who.asks(`${PATH}/focus-dialogue/open`, open);
  await who.asks(`${PATH}/focus-dialogue/open`, open);
  const page = await who.opensTalk();
  expect(page.items.map(({ text }) => text)).toEqual([
    `__FOCUS_LECTURE_CONTEXT_CARD__:{"title":"notes","materialId":"${material.id}"}`,
    open.openingText,
  ]);
  expect(page.lectureLearning).toMatchObject({ materialId: material.id, title: 'notes' });

  // This goes through the ordinary talk and not the lecture's chat, and afterwards the talk names
  // no material.
  await who.says('先不聊这个了');
  expect((await who.opensTalk()).lectureLearning).toBeUndefined();
});

test.each([
  ['empty.txt', '', '这份资料里没有能读出的文字'],
  ['broken.pdf', '%PDF-1.4 and no more', '文件已损坏，读不了'],
])('%s says why it can’t be read, and may be tried again', async (name, content, errorMessage) => {
  // Both files pass the upload: the empty one goes by its name, and the broken one begins with
  // `%PDF-`. The fault shows when they are read. The second round proves that a failure can be
  // asked for again and gives the same reason.
  const who = await student();
  const material = await who.brings(name, content);
  for (let tries = 0; tries < 2; tries++) {
    const read = await who.reads(material);
    expect(read).toMatchObject({ status: 'FAILED', progress: 0, errorMessage });
  }
});

test('a material belongs to one person, and goes with its file', async () => {
  const who = await student();
  const other = await person();
  const material = await who.brings('工业革命.md', notes);
  // Somebody else's material answers 404, as if it didn't exist. One body serves all three routes,
  // since zod drops the `title` that two of them don't know.
  for (const path of ['process/start', 'rename', 'delete']) {
    const body = { materialId: material.id, title: 'Mine' };
    expect((await other.tries(`${PATH}/${path}`, body)).code).toBe(404);
  }
  // The name promises a picture but the bytes aren't one, so it is refused at the upload already.
  const fake = document('photo.png', 'no picture', who.soulId);
  expect((await who.tries(`${PATH}/upload`, fake)).code).toBe(415);

  // Deleted while it is read, it changes nothing any more.
  const reading = who.tries(`${PATH}/process/start`, { materialId: material.id });
  // The reading above is deliberately not awaited, so that the deletion can overtake it. Its
  // request then finds no record to tell of and ends with 404.
  await who.asks(`${PATH}/delete`, { materialId: material.id });
  expect((await reading).code).toBe(404);
  expect(await who.list()).toEqual([]);
  expect(all('select * from upload where user_id = ?', who.id)).toEqual([]);
});

test('a model answers from what the material says about the question', async () => {
  const model = await playModel();
  try {
    const who = await student();
    const { id: materialId } = await who.reads(await who.brings('工业革命.md', notes));
    const question = '瓦特做了什么？';
    const { reply } = await who.asks<{ reply: string }>(`${PATH}/chat`, {
      materialId,
      soulId: who.soulId,
      question,
    });
    // The played model gives this sentence whatever it is asked, so what matters is the next
    // check: the passage about Watt must be in the last message sent to it.
    expect(reply).toBe('灯亮着。');
    expect(model.asked.at(-1)!.messages.at(-1)!.content).toContain('瓦特改良的蒸汽机');
  } finally {
    model.ends();
  }
});

test('a server that is killed while it reads goes on when it is back', async () => {
  const server = await serverProcess();
  try {
    const { accessToken } = await server.asks<{ accessToken: string }>('/test/sign-in', {
      account: 'ada',
      locale: 'zh-CN',
    });
    const asks = <Data>(path: string, body: object) => server.asks<Data>(path, body, accessToken);
    const { data } = await asks<{ data: { id: number }[] }>('/zorbel/soul/list', {});
    const soulId = data[0]!.id;
    const { material } = await asks<{ material: LectureMaterial }>(
      `${PATH}/upload`,
      document('工业革命.md', notes, soulId),
    );
    // The kill breaks this connection, and without the `catch` that would fail the test.
    const starts = asks(`${PATH}/process/start`, { materialId: material.id }).catch(() => {});
    // Waiting for this answer gives the request above time to arrive before the server is killed.
    await asks(`${PATH}/list`, { soulId });
    await server.isKilledAndStartedAgain();
    await starts;
    // The material was stored before the kill, so its id still holds. Whether the reading is done
    // by now or still under way, this call waits for it.
    const { material: read } = await asks<{ material: LectureMaterial }>(`${PATH}/process/start`, {
      materialId: material.id,
    });
    expect(read.status).toBe('COMPLETED');
  } finally {
    await server.stops();
  }
});
