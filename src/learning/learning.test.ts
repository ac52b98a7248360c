/*
 * Drives the story and lecture functions against a real learning store, with a fake server, fake
 * timers and recorded alerts and openings. Most tests build a learner, put a state or a stored job
 * in place, run one function and then compare the store, the device storage and what was recorded.
 * Polling is moved on by hand through the clock, so an answer arrives exactly when a test wants
 * it.
 */
import type { LectureMaterial } from '@/core/api/materials';
import type { StoryLearningJob } from '@/core/api/stories';
import { setSession } from '@/core/request';
import { getJson } from '@/core/storage';
import { createLearning, type Learning, type LearningTab, type Outside, placeOf } from './learning';
import {
  askCharacterAboutMaterial,
  deleteMaterial,
  followMaterials,
  loadMaterials,
  startMaterialProcessing,
  uploadDocument,
} from './lecture';
import {
  createStoryJob,
  followStory,
  goOnWithStory,
  loadConceptSuggestions,
  recoverStoryJob,
} from './story';
import { writeStoryLearningJob } from './story-job-cache';
import { storyStatus } from './story-state';

/**
 * A job written for user 42 is expected under the anonymous key as well, which is why the tests
 * compare pairs such as [job, job] and [null, null].
 */
const keys = ['42', 'anonymous'].map((user) => `ZB_STORY_LEARNING_JOB_CACHE:${user}:7`);
const stored = () => Promise.all(keys.map((key) => getJson<StoryLearningJob>(key)));

/**
 * The progress isn't a whole number on purpose: 37.5 has to be shown as 38.
 */
const story = (status: StoryLearningJob['status'], more: Partial<StoryLearningJob> = {}) => ({
  id: 'job-1',
  status,
  progress: 37.5,
  progressStage: status === 'DONE' ? ('done' as const) : ('generating' as const),
  concept: '矩阵',
  ...more,
});
const material = (more: Partial<LectureMaterial> = {}): LectureMaterial => ({
  id: 3,
  kind: 'document',
  title: '工业革命',
  fileName: '工业革命.md',
  createdAt: '2026-03-02T01:00:00Z',
  status: '',
  progress: 0,
  ...more,
});

/**
 * The fake server holds just the calls a test names. One that isn't named is undefined, so calling
 * it throws, and the function under test meets that as a failed request.
 */
function learner(server: Partial<Outside['server']>, tab: LearningTab = 'story') {
  setSession({ userId: '42' });
  const alerts: string[] = [];
  const opened: unknown[] = [];
  const learning = createLearning(
    placeOf({ agent: { id: 7, nickname: '小Zorbel' }, target: ' 线性代数 ', taskId: 5 }, '42'),
    tab,
    {
      server: server as Outside['server'],
      // Just the titles are kept, so the tests can count alerts and compare titles but don't see
      // the messages.
      alert: (title) => void alerts.push(title),
      pickDocument: async () => null,
      openInTalk: (_, request) => void opened.push(request),
    },
  );
  return { learning, alerts, opened, status: () => storyStatus(learning.state.getState()) };
}

beforeEach(() => jest.useFakeTimers());
// Real timers come back first, so the cleanup can't wait on a clock that nobody moves. Writing
// null then removes the job, or it would be found by the next test.
afterEach(async () => {
  jest.useRealTimers();
  await writeStoryLearningJob('42', 7, null);
});

test('a story is asked for, followed, kept on the device and taken into the talk', async () => {
  // The server functions read this variable when they are called, so assigning it later changes
  // what the next poll answers.
  let job = story('GENERATING');
  const { learning, opened, status } = learner({
    getStoryLearningConceptSuggestions: async () => ({
      concepts: [' 矩阵 ', '', '向量', '秩', '行列式', '特征值'],
    }),
    createStoryLearningJob: async () => ({ job }),
    getStoryLearningJobStatus: async () => ({ job }),
    viewStoryLearningJob: async () => ({
      job: { ...job, status: 'VIEWED' as const, pokeLogId: 9 },
      message: { id: 9, text: '从前有一张表格。' },
    }),
  });
  await loadConceptSuggestions(learning);
  // Of six suggestions the blank one is dropped, the others are trimmed and the first four stay.
  // The first of them also becomes the concept, as none was chosen yet.
  expect(learning.state.getState()).toMatchObject({
    concept: '矩阵',
    suggestions: ['矩阵', '向量', '秩', '行列式'],
  });

  // Following begins before there is a job, so this also checks that a job created later is picked
  // up.
  const end = followStory(learning);
  await goOnWithStory(learning);
  expect(status()).toMatchObject({ generating: true, percent: 38, disabled: true });
  job = story('DONE', { storyText: '从前有一张表格。' });
  // The async form lets pending promises run between timers; the poll's answer has to reach the
  // store and the storage before the next lines look.
  await jest.advanceTimersByTimeAsync(2200);
  expect(status()).toMatchObject({ ready: true, percent: 100, disabled: false });
  expect(await stored()).toEqual([job, job]);

  // With the story done, the same function that created the job now views it and opens the talk.
  // The second call must add no further opening.
  await goOnWithStory(learning);
  await goOnWithStory(learning); // a second tap
  end();
  expect(await stored()).toEqual([null, null]);
  expect(opened).toEqual([
    {
      soulId: '7',
      storyLearning: { jobId: 'job-1', logId: 9, concept: '矩阵', text: '从前有一张表格。' },
    },
  ]);
});

test('a slow answer brings back no story that was discarded meanwhile', async () => {
  // Replaced by the real resolve function once the poll has asked. Until then calling it does
  // nothing.
  let answer = (_: { job: StoryLearningJob }) => {};
  const { learning } = learner({
    getStoryLearningJobStatus: () => new Promise((resolve) => (answer = resolve)),
  });
  learning.state.setState({ job: story('GENERATING') });
  const end = followStory(learning);
  // The poll has to be under way before the job is discarded, else no late answer would exist to
  // be ignored.
  await jest.advanceTimersByTimeAsync(2200);
  learning.state.setState({ job: null });
  answer({ job: story('DONE', { storyText: 'x' }) });
  // Gives the code waiting for the answer its turn before the state is checked.
  await jest.advanceTimersByTimeAsync(1);
  end();
  expect(learning.state.getState().job).toBeNull();
  expect(await stored()).toEqual([null, null]);
});

const noNetwork = async () => {
  throw new Error('Network request failed');
};

test.each([
  ['finds the story on the device', story('GENERATING'), false],
  ['offers to try again', null, true],
])('without a network one %s', async (_, kept, recoveryFailed) => {
  // In the second case null is written, so the device has no story to fall back on and recovery
  // has to report its failure.
  await writeStoryLearningJob('42', 7, kept);
  const { learning, status } = learner({
    getLatestStoryLearningJob: noNetwork,
    getStoryLearningJobStatus: noNetwork,
  });
  await recoverStoryJob(learning);
  expect(status().showsProgress).toBe(!recoveryFailed); // nothing is being written
  expect(learning.state.getState()).toMatchObject({ job: kept, recoveryFailed, recovering: false });
});

// The device still says DONE while the server says VIEWED; the server's word wins and both stored
// copies go.
test('a story that was looked at elsewhere is gone here too', async () => {
  await writeStoryLearningJob('42', 7, story('DONE'));
  const { learning } = learner({
    getLatestStoryLearningJob: async () => ({ job: story('VIEWED') }),
  });
  await recoverStoryJob(learning);
  expect(learning.state.getState().job).toBeNull();
  expect(await stored()).toEqual([null, null]);
});

// The creation is aborted although the server has the job. Asking for the latest job finds it, so
// it is taken over and no alert appears.
test('a wish whose answer never came is found before anybody is alarmed', async () => {
  const { learning, alerts } = learner({
    createStoryLearningJob: async () => {
      throw Object.assign(new Error('Aborted'), { name: 'AbortError' });
    },
    getLatestStoryLearningJob: async () => ({ job: story('GENERATING') }),
  });
  learning.state.setState({ concept: '矩阵' });
  await createStoryJob(learning);
  expect(learning.state.getState()).toMatchObject({ job: story('GENERATING'), creating: false });
  expect(alerts).toEqual([]);
});

/**
 * The given calls are spread last, so a test can replace the list call too. The first load is
 * awaited, which means the first material is already selected when a test goes on.
 */
async function listed(materials: LectureMaterial[], server: Partial<Outside['server']> = {}) {
  const found = learner({ getLectureMaterials: async () => ({ materials }), ...server }, 'lecture');
  await loadMaterials(found.learning);
  return found;
}
const stateOf = ({ state }: Learning) => state.getState();

test('a material that is read at once opens, and one that takes longer is followed', async () => {
  const read = material({ status: 'COMPLETED', summary: '机器代替手工' });
  // The list changes from unread to processing at 40 and then to completed; each load sees the
  // value of that moment.
  let now = [material()];
  const { learning, opened } = await listed(now, {
    getLectureMaterials: async () => ({ materials: now }),
    startLectureMaterialProcessing: async () => {
      now = [material({ status: 'PROCESSING', progress: 40 })];
      return { material: now[0]! };
    },
    openLectureMaterialFocusDialogue: async () => null,
  });
  const end = followMaterials(learning);
  await startMaterialProcessing(learning);
  expect(stateOf(learning)).toMatchObject({ detailId: '', startingId: '', materials: now });
  now = [read];
  // As long as the polling interval in the lecture functions, so one silent reload takes place.
  await jest.advanceTimersByTimeAsync(2500);
  end();
  expect(stateOf(learning).materials).toEqual([read]);

  // Now the selected material is completed, so the same call just opens it, and the question to
  // the character finds an open material.
  await startMaterialProcessing(learning);
  expect(stateOf(learning).detailId).toBe('3');
  await askCharacterAboutMaterial(learning);
  expect(opened).toMatchObject([
    {
      soulId: '7',
      lectureLearning: { materialId: '3', title: '工业革命', summary: '机器代替手工' },
    },
  ]);
});

test('deleting the open material leads back to the list', async () => {
  const open = material({ status: 'COMPLETED', summary: 'x' });
  const { learning } = await listed([open], { deleteLectureMaterial: async () => null });
  learning.state.setState({ detailId: '3' });
  await deleteMaterial(learning, open);
  expect(stateOf(learning)).toMatchObject({ materials: [], detailId: '', selectedId: '' });
});

// Each row spoils one property of a file that would otherwise pass. The size it replaces is
// exactly the limit, and 104857601 is one byte more.
test.each([
  [{ size: 104_857_601 }, '文件过大'],
  [{ uri: '' }, '素材读取失败'],
  [{ name: 'song.mp3' }, '上传失败'],
])('a file that can’t be taken is refused before it is sent: %j', async (file, title) => {
  const { learning, alerts } = await listed([]);
  learning.pickDocument = async () => ({
    uri: 'file:///cache/1',
    name: 'a.pdf',
    type: '',
    size: 104_857_600,
    ...file,
  });
  await uploadDocument(learning);
  expect(alerts).toEqual([expect.anything()]);
  // The expected title goes through the same translation, so the check doesn't depend on the
  // language in use.
  expect(alerts.join()).toBe((await import('@/core/texts')).t(title as '文件过大'));
});

test('a file that arrived is there, though the answer was lost', async () => {
  const arrived: LectureMaterial[] = [];
  const { learning, alerts } = await listed(arrived, {
    // A copy is handed out, because pushing into a list the store already holds would let the test
    // pass without a reload.
    getLectureMaterials: async () => ({ materials: [...arrived] }),
    uploadLectureMaterial: async () => {
      arrived.push(material());
      return noNetwork();
    },
  });
  learning.pickDocument = async () => ({ uri: 'file:///a.pdf', name: 'a.pdf', type: '', size: 1 });
  await uploadDocument(learning);
  expect(alerts).toHaveLength(1);
  // The upload doesn't wait for its silent reload after a failure, so that reload gets its turn
  // here.
  await jest.advanceTimersByTimeAsync(1);
  expect(stateOf(learning)).toMatchObject({ materials: arrived, uploading: false });
});
