/*
 * Plays through the life of a draft job against a mocked server: started from a talk, followed
 * until it ends, and kept in storage per user. Most tests put jobs into storage or set the
 * server's answers, start or resume, let time pass, and then compare the stored list and what the
 * talk shows. Fake timers stand in for the waiting between status requests, so a test has to
 * advance them or nothing moves on. The last ones check how stored values are merged and how
 * progress and failures are put.
 */
import type { PlanDraft } from '@/core/api/goals';
import { auth } from '@/core/auth';
import { ApiError } from '@/core/request';
import { STORAGE_KEYS, setJson } from '@/core/storage';
import { beginAnew } from '../talk/goal-talk';
import { settle, shown, testTalk } from '../talk/test-talk';
import { startDraftJob } from './draft-job';
import { normalizeFailureDescription, resumeDraftJobs } from './following';
import {
  getGoalAiDraftPendingJobs,
  normalizeProgress,
  ownDraftJobs,
  removeGoalAiDraftPendingJob,
  upsertGoalAiDraftPendingJob,
} from './pending-jobs';

beforeEach(async () => {
  jest.useFakeTimers();
  // Jobs belong to a user, so each test starts as the same one and with an empty list; otherwise
  // jobs of an earlier test would get into the comparison.
  auth.setState({ userId: '10001' });
  await setJson(STORAGE_KEYS.goalAiDraftPendingJobs, null);
});

const plan = { type: 1, target: 'Read' } as PlanDraft;
const result = { reply: 'Here!', planDrafts: [plan] };

function talkWithWords() {
  const talk = testTalk();
  talk.state.setState({ begun: true, messages: [{ role: 'user', content: 'Read more' }] });
  return talk;
}

/**
 * Puts each job as status and progress, such as "running 20", in the order of the list.
 */
const progressOfJobs = async () =>
  (await getGoalAiDraftPendingJobs()).map(({ status, progress }) => `${status} ${progress}`);

test('the talk closes before the server is asked, and the draft comes without it', async () => {
  const talk = talkWithWords();
  // A failed job must not stop a new one. The list compared at the end has a single entry, so this
  // one has to be gone by then.
  await upsertGoalAiDraftPendingJob({ jobId: 'before', soulId: 5000, status: 'failed' });
  let seen: unknown;
  // Leaving notes how often the server had been asked to create a job. The 0 expected below proves
  // the order, which the number of calls alone wouldn't.
  talk.leave.mockImplementation(() => {
    seen = talk.server.goalAiDraftAsyncCreate.mock.calls.length;
    beginAnew(talk);
  });
  talk.server.goalAiDraftAsyncStatus
    .mockResolvedValueOnce(talk.job({ status: 'running', progress: 42.5 }))
    .mockResolvedValueOnce(talk.job({ status: 'completed', result }));
  // Neither call is awaited before the other starts, so the second has to be turned away while the
  // first is still under way.
  const both = [startDraftJob(talk), startDraftJob(talk)]; // a double tap
  await jest.advanceTimersByTimeAsync(1000);
  await Promise.all(both);
  expect(seen).toBe(0);
  expect(talk.server.goalAiDraftAsyncCreate).toHaveBeenCalledTimes(1);
  expect(await getGoalAiDraftPendingJobs()).toMatchObject([
    { jobId: 'job-1', status: 'completed', progress: 100, planDrafts: [plan] },
  ]);
  // beginAnew emptied the talk on leaving, and the finished draft must not turn up in the new one.
  expect(shown(talk)).toEqual([]);
});

test('as long as one is under way there is no second one, whoever forgot it', async () => {
  const talk = talkWithWords();
  // Only storage knows of this job, not the talk's state, so the refusal has to come from the
  // stored list.
  await upsertGoalAiDraftPendingJob({ jobId: 'job-1', status: 'running' });
  await startDraftJob(talk);
  expect(talk.alert.mock.calls[0]?.[1]).toMatch(/请稍候|Please wait/);
  expect(talk.server.goalAiDraftAsyncCreate).not.toHaveBeenCalled();

  // The refused start still leads to the old job being followed: it ends as completed though
  // nobody resumed it here.
  talk.server.goalAiDraftAsyncStatus.mockResolvedValue(talk.job({ status: 'completed', result }));
  await settle();
  expect(await progressOfJobs()).toEqual(['completed 100']);
});

// Each row starts as "running 10". A local id and a 404 end as failed, at 20; a lost network says
// nothing about the job, so it stays as it was and can be asked for again.
test.each([
  ['local-1', () => {}, 'failed 20'],
  ['job-1', new ApiError(404, 'gone'), 'failed 20'],
  ['job-1', new Error('Network request failed'), 'running 10'],
])('%s of an app that was closed is settled', async (jobId, answer, expected) => {
  const talk = talkWithWords();
  if (answer instanceof Error) talk.server.goalAiDraftAsyncStatus.mockRejectedValue(answer);
  await upsertGoalAiDraftPendingJob({ jobId, status: 'running', progress: 10 });
  await resumeDraftJobs(talk.server);
  expect(await progressOfJobs()).toEqual([expected]);
});

test('without a job the draft comes as an answer; a lost network leaves it to the server', async () => {
  const talk = talkWithWords();
  // Only the first creation fails, so the second start below does get a job.
  talk.server.goalAiDraftAsyncCreate.mockRejectedValueOnce(new Error('Network request failed'));
  talk.server.goalAiDialogue.mockResolvedValue(result);
  // Not awaited, since it may wait for timers that only move on in the next line.
  void startDraftJob(talk);
  await jest.advanceTimersByTimeAsync(1000);
  expect(shown(talk)).toEqual(['assistant: Here!', 'draft']);

  // The job exists now but its status can't be had: the talk is told that it goes on in the
  // background, and the job stays running at 20 instead of failing.
  talk.server.goalAiDraftAsyncStatus.mockRejectedValue(new Error('Request timeout'));
  void startDraftJob(talk);
  await jest.advanceTimersByTimeAsync(1000);
  expect(shown(talk).at(-1)).toMatch(/后台|background/);
  expect(await progressOfJobs()).toEqual(['running 20', 'completed 100']);
  // Giving up on the status has to free the talk as well, or nothing more could be sent.
  expect(talk.state.getState()).toMatchObject({ busy: false, jobProgress: null });
});

test('nobody sees what somebody else planned on this phone', async () => {
  await upsertGoalAiDraftPendingJob({ jobId: 'mine', status: 'completed' });
  auth.setState({ userId: '10002' });
  expect(await ownDraftJobs()).toEqual([]);
  await upsertGoalAiDraftPendingJob({ jobId: 'theirs' });
  expect((await ownDraftJobs()).map(({ jobId }) => jobId)).toEqual(['theirs']);
  // The blanks around the id are meant: removal has to find the job all the same.
  await removeGoalAiDraftPendingJob(' theirs ');
  expect(await ownDraftJobs()).toEqual([]);

  auth.setState({ userId: '10001' });
  const talk = talkWithWords();
  // The user changes while the creation is on its way. The job is stored, making two with "mine",
  // but must not show up for the user who is signed in when the answer comes.
  talk.server.goalAiDraftAsyncCreate.mockImplementation(async () => {
    auth.setState({ userId: '10002' });
    return talk.job({ jobId: 'job-2', status: 'completed', result });
  });
  void startDraftJob(talk);
  await jest.advanceTimersByTimeAsync(1000);
  expect(await getGoalAiDraftPendingJobs()).toHaveLength(2);
  expect(await ownDraftJobs()).toEqual([]);
});

test('null clears a draft and keeps a title; what is left out stays', async () => {
  const goalDraft = { title: 'Read', description: '', targetDate: '', currentStatus: '' };
  const jobId = 'x';
  await upsertGoalAiDraftPendingJob({ jobId, title: 'T', progress: 50, goalDraft, createdAt: 5 });
  // A null title keeps "T", and the status is trimmed and put in lower case. Progress, draft and
  // time of creation aren't given and stay.
  await upsertGoalAiDraftPendingJob({ jobId, title: null, status: ' Running ' });
  expect(await getGoalAiDraftPendingJobs()).toMatchObject([
    { title: 'T', progress: 50, status: 'running', goalDraft, createdAt: 5 },
  ]);
  // Here null does change something: progress goes to 0 and the draft is cleared.
  await upsertGoalAiDraftPendingJob({ jobId, progress: null, goalDraft: null });
  expect(await getGoalAiDraftPendingJobs()).toMatchObject([{ progress: 0, goalDraft: null }]);
  // Twenty newer jobs push out "x" from time 5: the list holds 20, with the newest first.
  for (let i = 0; i < 20; i++) {
    await upsertGoalAiDraftPendingJob({ jobId: `later-${i}`, createdAt: 10 + i });
  }
  const ids = (await getGoalAiDraftPendingJobs()).map((job) => job.jobId);
  expect([ids.length, ids[0], ids.includes(jobId)]).toEqual([20, 'later-19', false]);
});

// The 20 is the fallback for a value that is missing or no number. null counts as 0, 101.6 is held
// at 100, and 42.5 is rounded up to 43.
test.each([
  [undefined, 20],
  ['soon', 20],
  [null, 0],
  [101.6, 100],
  [42.5, 43],
])('progress %s is %s', (value, expected) => expect(normalizeProgress(value, 20)).toBe(expected));

// The server's words are searched for known signs, so "503" within a sentence is enough for the
// busy message and "ReadTimeout" for the one about time. Unknown words aren't shown to the user
// but give the general message.
test.each([
  ['', '模型响应超时，请稍后重试'],
  ['upstream says 503', '模型服务暂时繁忙，请稍后重试'],
  ['ReadTimeout', '模型响应超时，请稍后重试'],
  ['no idea', '生成失败，请稍后重试'],
])('“%s” is told as %s', (told, expected) =>
  expect(normalizeFailureDescription(told)).toBe(expected),
);
