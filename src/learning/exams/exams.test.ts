/*
 * Tests the label and index helpers with plain values, and the exam list, quiz and wrong book with
 * real stores and hand-made servers. Small builders supply a complete question, exam, list or
 * quiz, and each test overrides only what it is about. Alerts and opened ids are collected in
 * arrays, so their order and number can be compared. Polling tests run on fake timers, and the
 * race between tabs is played out by resolving promises by hand.
 */
import type { LectureExam, LectureExamQuestion } from '@/core/api/exams';
import { changeLanguage } from '@/core/texts';
import {
  createExamListState,
  type ExamList,
  followExams,
  generateExam,
  loadExams,
  openExam,
} from './exam-list';
import {
  chooseOption,
  createQuizState,
  followQuiz,
  loadQuiz,
  type Quiz,
  retakeQuiz,
  submitQuiz,
} from './quiz';
import {
  getAnswerIndex,
  getOptionLabel,
  getQuestionBadgeLabel,
  getQuestionExplanation,
  getReviewExplanation,
  getStatusLabel,
  normalizeOptions,
} from './records';
import { createWrongBookState, loadWrongBook, openTab, type WrongBook } from './wrong-book';

// The expected labels below are Chinese, so the language has to be set before any test runs.
beforeAll(() => changeLanguage('zh-CN'));

/**
 * `more` is spread last, so it can replace a field or add one under another spelling, such as
 * answer_index.
 */
const question = (more: object = {}): LectureExamQuestion => ({
  question: '谁改良了蒸汽机？',
  options: ['瓦特', '凯伊'],
  answerIndex: 0,
  explanation: '改良蒸汽机——发明者：瓦特',
  ...more,
});
/**
 * By default a finished exam with two questions that nobody has answered.
 */
const exam = (more: object = {}): LectureExam => ({
  id: 7,
  status: 'READY',
  progress: 100,
  questions: [question(), question()],
  answers: null,
  score: null,
  submittedAt: null,
  createdAt: '2026-03-02T01:00:00Z',
  ...more,
});

/**
 * Being async, it rejects like a failed request instead of throwing at the call.
 */
const noNetwork = async () => {
  throw new Error('Network request failed');
};

// The rows pin the edges of the progress: a default for each status when it is missing, rounding
// from 42.5 to 43, and a cap at 100. A score of 0 counts as submitted, while an empty answer list
// does not.
test.each([
  [{ status: 'pending', progress: undefined }, '生成中 10%'],
  [{ status: 'GENERATING', progress: null }, '生成中 30%'],
  [{ status: 'GENERATING', progress: '42.5' }, '生成中 43%'],
  [{ status: 'GENERATING', progress: 150 }, '生成中 100%'],
  [{ status: 'FAILED' }, '生成失败'],
  [{ score: 0 }, '已提交'],
  [{ answers: [1, 0] }, '已提交'],
  [{ submittedAt: null, submitted_at: '2026-03-02 09:00:00' }, '已提交'],
  [{ answers: [] }, '未作答'],
])('an exam with %j is told as "%s"', (more, label) => {
  expect(getStatusLabel(exam(more))).toBe(label);
});

test('options are counted as they are shown, in the book as they came', () => {
  // The blank option shifts the positions: 凯伊 is 1 in the quiz, where blanks are dropped, but 2 in
  // the book.
  const gappy = question({ options: ['瓦特', ' ', '凯伊'], answerIndex: null, answer_index: 1 });
  expect(normalizeOptions(gappy)).toEqual(['瓦特', '凯伊']);
  expect(getAnswerIndex(gappy)).toBe(1);
  // A numeric string works as an index. Index 1 hits the blank and gives an empty label, while 3,
  // -1 and null point at no option and read 未选择.
  const labels = [0, 1, '2', 3, -1, null].map((index) => getOptionLabel(gappy, index));
  expect(labels).toEqual(['瓦特', '', '凯伊', '未选择', '未选择', '未选择']);
});

// Only a prefix at the very start and with a capital letter is removed, though unusual spaces
// within it are accepted. The last two rows must come through unchanged.
test.each([
  ['你选的 B 不对：瓦特改良了它。', '瓦特改良了它。'],
  ['你选的\u3000B不对: \ufeff瓦特', '瓦特'],
  ['你选的 b 不对：瓦特', '你选的 b 不对：瓦特'],
  ['瓦特。你选的 B 不对：', '瓦特。你选的 B 不对：'],
])('"%s" blames nobody in the quiz, and stands whole in the book', (told, shown) => {
  const explained = question({ review_explanation: told });
  expect(getQuestionExplanation(explained)).toBe(shown);
  expect(getReviewExplanation({ question: explained })).toBe(told.trim());
});

// Before submission a review question gets the same badge whatever its status; afterwards the
// badge tells the status, with the later status winning over the earlier one. 'constructor' is a
// name every plain object inherits, so it must not be found as a label.
test.each([
  [{ isReviewVariant: true }, '错题巩固', ''],
  [{ review_status_before: 'needs_review' }, '错题巩固', '待掌握'],
  [{ reviewStatusBefore: 'NEEDS_REVIEW', reviewStatusAfter: 'REINFORCING' }, '错题巩固', '待巩固'],
  [{ reviewStatusAfter: 'MASTERED', reviewStatusLabel: ' Done ' }, '', 'Done'],
  [{ reviewStatusAfter: 'constructor' }, '', ''],
])('a question with %j is marked "%s", then "%s"', (more, before, after) => {
  const labels = [false, true].map((submitted) => getQuestionBadgeLabel(question(more), submitted));
  expect(labels).toEqual([before, after]);
});

/**
 * Only the calls a test expects need to be given. The cast hides the rest, and calling one of
 * those would throw.
 */
function examList(server: Partial<ExamList['server']>) {
  const [alerts, opened]: string[][] = [[], []];
  const list: ExamList = {
    state: createExamListState(),
    server: server as ExamList['server'],
    alert: (title) => void alerts!.push(title),
    opens: (id) => void opened!.push(id),
    material: { userId: '42', materialId: 3 },
  };
  return { list, alerts, opened };
}

test('an exam that is being made is followed, and looked at instead of another one', async () => {
  // Has to come before followExams, so that its timers are the fake ones.
  jest.useFakeTimers();
  let exams = [exam({ status: 'PENDING' })];
  const listLectureExams = jest.fn(async () => ({ exams }));
  const startLectureExamGeneration = jest.fn();
  const { list, opened } = examList({ listLectureExams, startLectureExamGeneration });
  const end = followExams(list);
  await loadExams(list);
  await generateExam(list);
  expect(opened).toEqual(['7']);
  expect(startLectureExamGeneration).not.toHaveBeenCalled();

  // The mock reads this variable when called, so the next poll finds the exam finished.
  exams = [exam()];
  await jest.advanceTimersByTimeAsync(10_000);
  end();
  // One call from loadExams and one from the first poll. That poll brings a READY exam, so the
  // rest of the ten seconds adds no more.
  expect(listLectureExams).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('a new exam opens even if the list can’t be loaded; one without an id doesn’t', async () => {
  const { list, alerts, opened } = examList({
    listLectureExams: noNetwork,
    startLectureExamGeneration: async () => ({ exam: exam() }),
  });
  // Both calls start before either can finish; the second meets `starting` and returns, which is
  // why just one 加载失败 and one opened id are expected.
  await Promise.all([generateExam(list), generateExam(list)]);
  openExam(list, exam({ id: ' ' }));
  expect(opened).toEqual(['7']);
  expect(alerts).toEqual(['加载失败', '测验还没准备好']);
  expect(list.state.getState().starting).toBe(false);
});

/**
 * `told` is what the server reports on each load, unless the test passes its own
 * getLectureExamStatus.
 */
function quizOf(told: LectureExam, server: Partial<Quiz['server']> = {}) {
  const alerts: string[] = [];
  const quiz: Quiz = {
    state: createQuizState(),
    server: { getLectureExamStatus: async () => ({ exam: told }), ...server } as Quiz['server'],
    alert: (title) => void alerts.push(title),
    place: { userId: '42', examId: 7 },
  };
  return { quiz, alerts, state: quiz.state };
}

test('an exam is submitted once it is whole, marked, and taken again on the device alone', async () => {
  const marked = exam({ answers: [0, 1], score: 1, submittedAt: '2026-03-02T01:05:00Z' });
  const submitLectureExam = jest.fn(async () => ({ exam: marked }));
  const { quiz, alerts, state } = quizOf(exam(), { submitLectureExam });
  await loadQuiz(quiz);
  // Answers only the first of two questions, so the submission that follows must be refused on the
  // device.
  chooseOption(quiz, 0, 0);
  await submitQuiz(quiz);
  expect(alerts).toEqual(['请先完成所有题目']);
  expect(submitLectureExam).not.toHaveBeenCalled();

  // The server has no answers and the number of questions is unchanged, so [0, null] survives the
  // reload.
  await loadQuiz(quiz, { silent: true }); // what was chosen stays
  chooseOption(quiz, 1, 1);
  // The second call finds `submitting` already set and returns, so a double tap sends one request.
  await Promise.all([submitQuiz(quiz), submitQuiz(quiz)]);
  expect(submitLectureExam).toHaveBeenCalledTimes(1);
  expect(submitLectureExam).toHaveBeenCalledWith({ userId: '42', examId: 7, answers: [0, 1] });
  // Tries to change an answer after the marks are in; the answers must still be [0, 1].
  chooseOption(quiz, 0, 1);
  expect(state.getState()).toMatchObject({ exam: marked, answers: [0, 1] });

  retakeQuiz(quiz);
  expect(getStatusLabel(state.getState().exam)).toBe('未作答');
  expect(state.getState().answers).toEqual([null, null]);
  await loadQuiz(quiz, { silent: true });
});

test('what can’t be submitted stays chosen', async () => {
  const { quiz, alerts, state } = quizOf(exam(), { submitLectureExam: noNetwork });
  await loadQuiz(quiz);
  // Picks option 0 for both questions, so this also shows that 0 is taken as an answer and not as
  // a gap.
  for (const i of [0, 1]) chooseOption(quiz, i, 0);
  await submitQuiz(quiz);
  expect(alerts).toEqual(['提交失败']);
  expect(state.getState()).toMatchObject({ answers: [0, 0], submitting: false });
});

test('polls without a network leave one alert to close, and the next after it', async () => {
  jest.useFakeTimers();
  const { quiz, alerts, state } = quizOf(exam({ status: 'GENERATING', progress: 40 }));
  const end = followQuiz(quiz);
  await loadQuiz(quiz);
  // loadQuiz takes the server from the quiz object at each call, so the polling that already runs
  // meets the failing one.
  quiz.server = { ...quiz.server, getLectureExamStatus: noNetwork };
  await jest.advanceTimersByTimeAsync(10_000);
  // The fake alert never calls its button, so `alerted` stays true and the later failures in these
  // ten seconds are silent.
  expect(alerts).toEqual(['加载失败']);
  // Does what closing the alert would do, after which the next failed poll may alert again.
  state.setState({ alerted: false });
  await jest.advanceTimersByTimeAsync(2500);
  end();
  expect(alerts).toHaveLength(2);
  // A failed load leaves the last known exam in place, which also keeps the polling going.
  expect(state.getState().exam).toMatchObject({ progress: 40 });
  jest.useRealTimers();
});

test('a slow answer for one tab of the book never shows under the other', async () => {
  // Holds the resolve function of each request by its status, so the test decides which reply
  // arrives first.
  const answers: Record<string, (reply: { questions: never[] }) => void> = {};
  const book: WrongBook = {
    state: createWrongBookState(),
    server: {
      listLectureWrongQuestions: ({ status }) =>
        new Promise((resolve) => {
          answers[status!] = resolve;
        }),
    },
    alert: () => {},
    material: { materialId: 3 },
  };
  const first = loadWrongBook(book);
  openTab(book, 'REINFORCING');
  // The reply for the first tab arrives after the second was opened. It must be dropped: the
  // entries stay empty and the spinner stays on.
  answers.NEEDS_REVIEW!({ questions: ['old' as never] });
  await first;
  expect(book.state.getState()).toMatchObject({ entries: [], loading: true });
  answers.REINFORCING!({ questions: ['new' as never] });
  // The promise behind openTab isn't at hand here, so these awaits give its pending steps time to
  // run.
  await null;
  await null;
  expect(book.state.getState()).toMatchObject({ entries: ['new'], loading: false });
});
