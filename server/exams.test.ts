/*
 * Plays a student who uploads a text, has it read, takes exams, hands in answers and looks at the
 * list of wrong questions. The helper binds one person to one material, and reading must come
 * before the first exam, which is refused otherwise. The clock is moved by hand where the minute
 * for repeated submissions matters. The last tests play a model to see which of its questions are
 * taken.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { LectureExam, LectureWrongQuestion } from '@/core/api/exams';
import type { LectureMaterial } from '@/core/api/materials';
import { MINUTE, now, setClock } from './clock';
import { pair } from './testing/companion';
import { playModel, answers as says } from './testing/model';
import { person } from './testing/person';

const PATH = '/zorbel/lecture/material';
const notes = readFileSync(join(__dirname, 'reading/fixtures/工业革命.md'), 'utf8');

async function student(text = notes) {
  const who = await pair();
  const form = new FormData();
  form.append('file', new Blob([text]), 'notes.md');
  form.append('soulId', String(who.soulId));
  const { material } = await who.asks<{ material: LectureMaterial }>(`${PATH}/upload`, form);
  const materialId = material.id;
  const exam = async (call: string, body: object) =>
    (await who.asks<{ exam: LectureExam }>(`${PATH}/exam/${call}`, body)).exam;
  // A busy machine takes longer than one call waits.
  const reads = async (): Promise<void> => {
    const answer = await who.asks<{ material: LectureMaterial }>(`${PATH}/process/start`, {
      materialId,
    });
    // Anything but PROCESSING ends the loop, so a reading that failed doesn't keep the test asking
    // forever.
    if (answer.material.status === 'PROCESSING') await reads();
  };
  const begins = async (): Promise<LectureExam> => {
    const begun = await exam('start', { materialId });
    // FAILED ends the polling as READY does. Asking again is harmless, because an exam without
    // questions is taken up again instead of a new one being added.
    return ['PENDING', 'GENERATING'].includes(begun.status) ? begins() : begun;
  };
  // submits takes the positions to get wrong. There it picks option 1 if the right one is 0, and
  // otherwise 0, so the answer is wrong but still an option that exists.
  return {
    ...who,
    materialId,
    reads,
    begins,
    /** Knows everything but these. */
    submits: ({ id: examId, questions }: LectureExam, ...unknown: number[]) =>
      exam('submit', {
        examId,
        answers: questions.map(({ answerIndex }, i) =>
          unknown.includes(i) ? Number(answerIndex === 0) : answerIndex,
        ),
      }),
    opens: ({ id: examId }: LectureExam) => exam('status', { examId }),
    lists: async () =>
      (await who.asks<{ exams: LectureExam[] }>(`${PATH}/exam/list`, { materialId })).exams,
    book: async (status: string) =>
      (
        await who.asks<{ questions: LectureWrongQuestion[] }>(`${PATH}/wrong/list`, {
          materialId,
          status,
        })
      ).questions,
  };
}

test('what wasn’t known comes back in another way until it is', async () => {
  const who = await student();
  await who.reads();
  const first = await who.begins();
  expect(first).toMatchObject({ status: 'READY', answers: null, score: null, submittedAt: null });
  expect(first.questions).toHaveLength(5);

  // Only the third question is missed, so 4 of 5 count and just that one gets a review status.
  const marked = await who.submits(first, 2);
  expect(marked).toMatchObject({ score: 4 });
  expect(marked.questions.map(({ reviewStatusAfter }) => reviewStatusAfter)).toEqual([
    undefined,
    undefined,
    'NEEDS_REVIEW',
    undefined,
    undefined,
  ]);
  const [missed] = await who.book('NEEDS_REVIEW');
  expect(missed).toMatchObject({ wrongCount: 1, correctCount: 0 });
  expect(missed!.question.question).toBe(first.questions[2]!.question);

  for (const [before, after] of [
    ['NEEDS_REVIEW', 'REINFORCING'],
    ['REINFORCING', 'MASTERED'],
  ] as const) {
    const next = await who.begins();
    const variants = next.questions.filter(({ isReviewVariant }) => isReviewVariant);
    expect(variants).toMatchObject([{ reviewStatusBefore: before }]);
    await who.submits(next);
    // A right answer in a new exam moves the question one step: out of the old list and into the
    // next.
    expect(await who.book(before)).toEqual([]);
    expect(await who.book(after)).toHaveLength(1);
  }
  const last = await who.begins();
  expect(last.questions.some(({ isReviewVariant }) => isReviewVariant)).toBe(false);
  // Newest first: four exams were begun, so with a first id of 7 the list reads 10, 9, 8, 7.
  expect((await who.lists()).map(({ id }) => id)).toEqual(
    [4, 3, 2, 1].map((i) => first.id + i - 1),
  );
});

test('a submission counts once however often it is told, and a retake never masters', async () => {
  const who = await student();
  await who.reads();
  const exam = await who.begins();
  await who.submits(exam, 0);
  // The same answers within a minute are taken for a repeat, so wrongCount stays 1.
  await who.submits(exam, 0);
  expect(await who.book('NEEDS_REVIEW')).toMatchObject([{ wrongCount: 1 }]);

  setClock(now() + 2 * MINUTE);
  expect(await who.submits(exam)).toMatchObject({ score: 5 });
  // These answers equal the last ones, so only the time passed makes them count: correctCount
  // reaches 2, yet a retake leaves the status at REINFORCING.
  setClock(now() + 2 * MINUTE);
  await who.submits(exam);
  expect(await who.book('REINFORCING')).toMatchObject([{ wrongCount: 1, correctCount: 2 }]);
  expect(await who.opens(exam)).toMatchObject({ score: 5 });
});

// The first two fit the schema and fail against the questions; null is turned away by the schema
// itself.
test.each([
  ['too few', [0]],
  ['no such option', [9, 0, 0, 0, 0]],
  ['unanswered', [null, 0, 0, 0, 0]],
])('an exam with %s is not marked', async (_, answers) => {
  const who = await student();
  await who.reads();
  const exam = await who.begins();
  const body = { examId: exam.id, answers };
  expect((await who.tries(`${PATH}/exam/submit`, body)).code).toBe(400);
  expect(await who.opens(exam)).toMatchObject({ score: null });
});

test('exams belong to one person, and need a material that was read', async () => {
  const who = await student();
  expect((await who.tries(`${PATH}/exam/start`, { materialId: who.materialId })).code).toBe(409);
  await who.reads();
  const { id: examId } = await who.begins();
  const other = await person();
  for (const path of ['exam/list', 'exam/start', 'exam/status', 'exam/submit', 'wrong/list']) {
    // One body fits all five calls, each taking from it what it needs.
    const body = { materialId: who.materialId, examId, answers: [0, 0, 0, 0, 0] };
    expect((await other.tries(`${PATH}/${path}`, body)).code).toBe(404);
  }
});

test('a text that gives no good question says so, and leaves no heap of failures', async () => {
  const who = await student('Nice weather today. I am a bit tired, but we had fun.');
  await who.reads();
  for (let tries = 0; tries < 2; tries++) {
    expect(await who.begins()).toMatchObject({
      status: 'FAILED',
      errorMessage: '这份资料太短或太零散，出不了像样的题',
    });
  }
  // The second try takes up the failed exam, whose questions are still null, instead of adding a
  // row.
  expect(await who.lists()).toHaveLength(1);
});

/**
 * The question's ending marks it as the model's, and the right option starts with the name passed
 * in, which the played model looks for later.
 */
const written = (quote: string, right: string) => ({
  question: `${right}是什么时候的事？`,
  right: `${right}年代`,
  wrong: ['另一个年代', '很久以前'],
  quote,
});
const quotes = [
  '早期的机器靠水力推动，工厂只能建在河边',
  '1825年，英国建成了世界上第一条客运铁路',
  '工业革命极大地提高了生产力',
  '城市化是工业革命最明显的结果之一',
  '珍妮机一次能纺出许多根棉线',
];

// One 吗 at the end of a quote is enough for it not to be found in the notes.
test.each([
  ['are taken when the text bears them out', quotes, 'written'],
  ['are dropped when their quotes stand nowhere', quotes.map((quote) => `${quote}吗`), 'own'],
])('questions of a model %s', async (_, told, by) => {
  const model = await playModel();
  try {
    const who = await student();
    await who.reads();
    const questions = told.map((quote, i) => written(quote, `第${i}件事`));
    model.plays((say, answer, asked) => {
      const task = asked.messages.at(-1)!.content;
      // The model is asked for two things. A task that lists options wants answers, and the reply
      // picks those starting with 第, the right ones; a task without options wants questions.
      const options = [...task.matchAll(/"options":(\[[^\]]*\])/g)].map(([, list]) =>
        JSON.parse(list!),
      );
      const answers = options.map((of: string[]) => of.filter((option) => option.startsWith('第')));
      const reply = options.length > 0 ? { answers } : { questions };
      says(JSON.stringify(reply))(say, answer, asked);
    });
    const exam = await who.begins();
    const isWritten = exam.questions.map(({ question }) => question.endsWith('是什么时候的事？'));
    // All or nothing: when the quotes fail, five questions still come, none of them the model's.
    expect(isWritten).toEqual(Array(5).fill(by === 'written'));
  } finally {
    model.ends();
  }
});
