/*
 * Runs clone jobs against a small server in memory and checks that one wish leads to one clone,
 * even when answers are lost or the app is started again. Each test first sets up its server with
 * beside, then imports the module and calls it. What counts is read from three places: the start
 * requests sent, the distinct request keys the server has seen, and the pending jobs left in
 * storage.
 */
import { type Call, ok, startCore } from '@/core/test-core';

/**
 * Has to match the key that clone-jobs writes to, since pending reads an absent entry as an empty
 * object.
 */
const STORED = 'ZB_VOICE_CLONE_PENDING_JOBS';
/**
 * The order of the fields matters: tests store JSON.stringify of this as a signature, and it must
 * equal the one built by clone-jobs. A missing slot and provider are undefined there, which JSON
 * leaves out.
 */
const wish = { format: 'mp3', name: 'Mo', resourceId: '3', inputLanguage: 'cn' };
const refused = (code: number) => ({ body: { code, msg: 'no', data: null } });

/** A server that makes one clone for each key, and loses answers when it is told to. */
function beside({ stored = new Map<string, string>() } = {}) {
  const core = startCore({ stored, locale: 'en-US' });
  // By request key, so a start repeated with the same key counts as one clone, whereas starts
  // counts each request.
  const made = new Map<string, string>();
  const state = { losesAnswer: false, status: 'succeeded', knows: true, result: { draftId: 1 } };
  core.server.answer = ({ path, body }: Call) => {
    if (path.startsWith('/zorbel/jobs')) {
      if (!state.knows) return refused(404);
      return { body: ok({ jobId: 'job', status: state.status, result: state.result }) };
    }
    // Noted before the answer is lost: the server has made the clone although the app hears of an
    // error.
    made.set((body as { requestKey: string }).requestKey, path);
    if (state.losesAnswer) return new Error('lost');
    return { body: ok({ jobId: 'job', status: state.status, result: state.result }) };
  };
  const pending = () => JSON.parse(stored.get(STORED) ?? '{}');
  const starts = () => core.calls.filter(({ path }) => path.includes('cloneVoice')).length;
  return { ...core, state, made, pending, stored, starts };
}

test('a clone that is done is forgotten', async () => {
  const { pending, starts } = beside();
  const { runVoiceClonePreviewJob } = await import('./clone-jobs');
  expect(await runVoiceClonePreviewJob(wish)).toEqual({ draftId: 1 });
  expect([starts(), pending()]).toEqual([1, {}]);
});

test('an answer that was lost leads to no second clone', async () => {
  const { state, made, pending } = beside();
  const { runVoiceCloneJob } = await import('./clone-jobs');
  state.losesAnswer = true;
  await expect(runVoiceCloneJob({ ...wish, slot: '8' })).rejects.toThrow();
  // The entry was stored before the request and has no jobId. The second run therefore starts with
  // the same key, and made stays at one.
  expect(Object.keys(pending())).toEqual(['final:8']);
  state.losesAnswer = false;
  await runVoiceCloneJob({ ...wish, slot: '8' });
  expect(made.size).toBe(1);
});

test('a clone goes on after the app was killed; another language is another clone', async () => {
  const stored = new Map([
    [
      STORED,
      JSON.stringify({
        'preview:3': { requestKey: 'old', signature: JSON.stringify(wish), jobId: 'job' },
      }),
    ],
  ]);
  // A copy, because this run removes the pending job that the second half still needs.
  const before = beside({ stored: new Map(stored) });
  const jobs = await import('./clone-jobs');
  await jobs.runVoiceClonePreviewJob(wish);
  expect([before.starts(), before.pending()]).toEqual([0, {}]);

  const other = beside({ stored });
  const again = await import('./clone-jobs');
  await again.runVoiceClonePreviewJob({ ...wish, inputLanguage: 'en' });
  // The language changes the signature, so the stored job is passed over and a fresh key is sent
  // instead of 'old'.
  expect([...other.made.keys()]).toEqual([expect.stringMatching(/^voice-\d+-/)]);
});

test('a job that the server has forgotten starts anew, and its key outlives a lost answer', async () => {
  const job = { requestKey: 'old', signature: JSON.stringify(wish), jobId: 'job' };
  const { state, made, pending } = beside({
    stored: new Map([[STORED, JSON.stringify({ 'preview:3': job })]]),
  });
  const { runVoiceClonePreviewJob } = await import('./clone-jobs');
  // The question about the job gets 404, a fresh key is stored, and the start that carries it
  // loses its answer. The next run has no jobId to ask about and sends that key again.
  Object.assign(state, { knows: false, losesAnswer: true });
  await expect(runVoiceClonePreviewJob(wish)).rejects.toThrow();
  const { requestKey } = pending()['preview:3'];
  expect(requestKey).not.toBe('old');
  Object.assign(state, { knows: true, losesAnswer: false });
  await runVoiceClonePreviewJob(wish);
  expect([...made.keys()]).toEqual([requestKey]);
});

test('a failed clone is forgotten, one without a result is not', async () => {
  const { state, pending } = beside();
  const { runVoiceClonePreviewJob } = await import('./clone-jobs');
  // The job itself succeeded, so its entry stays. The next run asks about the same job, finds it
  // failed and forgets it.
  Object.assign(state, { result: null });
  await expect(runVoiceClonePreviewJob(wish)).rejects.toThrow('came back empty');
  expect(Object.keys(pending())).toEqual(['preview:3']);
  state.status = 'failed';
  await expect(runVoiceClonePreviewJob(wish)).rejects.toThrow();
  expect(pending()).toEqual({});
});
