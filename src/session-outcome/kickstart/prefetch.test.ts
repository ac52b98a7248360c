/*
 * Tests the store of kickstart steps against streams that are fed by hand. `startKickstart` puts a
 * fake transfer in place and then loads the store; each start that reaches the server adds a
 * stream to `streams`, in order. A test lets a stream speak or break and reads the outcome from
 * `shown` and from the promise of the start. The tests share one `input`, and so one entry key,
 * which is why they count on finding the store empty.
 */
import { startCore } from '@/core/test-core';
import type { Transfer } from '@/platform/upload';

const input = {
  soulId: 12,
  target: ' Read chapter 3 ',
  targetId: 7,
  language: 'en',
  currentState: '',
};
const pack = { title: 'Pack', description: 'Charger in' };
const walk = { title: 'Walk', description: 'To the desk' };

/** A server that writes its steps whenever the test says so. */
async function startKickstart() {
  const streams: ReturnType<typeof newStream>[] = [];
  startCore({
    startTransfer(transfer) {
      const stream = newStream(transfer);
      streams.push(stream);
      return stream;
    },
  });
  const store = await import('./prefetch');
  const shown = () => store.getFocusKickstartPrefetchSnapshot(input);
  return { ...store, streams, shown };
}

function newStream({ onText, body }: Transfer) {
  let finish = (_: { kind: 'done' | 'failed'; status: number; text: string }) => {};
  // `onText` is given all the text so far and not just the newest event, hence the running total.
  let text = '';
  return {
    body: JSON.parse(body as string),
    abort: jest.fn(),
    end: new Promise<{ kind: 'done' | 'failed'; status: number; text: string }>((resolve) => {
      // The promise runs this at once, so `finish` is the real one before a test can call
      // `breaks`.
      finish = resolve;
    }),
    says(event: string, data: object) {
      text += `event: ${event}\ndata: ${JSON.stringify(data)}\n\n`;
      onText?.(text);
    },
    // A lost connection resolves as 'failed' with status 0; it doesn't reject. The error that
    // callers see is made further up.
    breaks: () => finish({ kind: 'failed', status: 0, text }),
  };
}

test('steps grow as they come, and the final list has the last word', async () => {
  const { startFocusKickstartPrefetch: start, streams, shown } = await startKickstart();
  const first = start(input);
  // Asked again while the stream runs, the store hands out the same promise.
  expect(start(input)).toBe(first);
  const [stream] = streams;
  expect(stream!.body).toMatchObject({ target: 'Read chapter 3', purpose: 'start', soulId: 12 });

  stream!.says('opening_delta', { text: 'Small ' });
  stream!.says('opening_delta', { text: 'steps.' });
  stream!.says('step_delta', { index: 1, text: '【Pa' });
  stream!.says('step_delta', { index: 1, text: 'ck】' });
  expect(shown()).toMatchObject({ openingText: 'Small steps.', stepDraftText: '【Pack】' });
  stream!.says('step', pack);
  // Sent twice, the step is listed once.
  stream!.says('step', pack);
  stream!.says('step_delta', { index: 2, text: '【Wa' });
  expect(shown()).toMatchObject({ steps: [pack], stepDraftText: '【Wa', loading: true });

  // The empty opening leaves the streamed one standing, while the two steps replace both list and
  // order. This event alone settles the promise; the transfer itself doesn't end in this test.
  stream!.says('final', { opening: '', steps: [walk, pack] });
  await first;
  expect(shown()).toMatchObject({
    openingText: 'Small steps.',
    steps: [walk, pack],
    stepDraftText: '',
    loading: false,
    streamCompleted: true,
  });
  expect(await start(input)).toMatchObject({ steps: [walk, pack] });
  expect(streams).toHaveLength(1);
});

test('one stream runs in the app, and what a dead one says is lost', async () => {
  const { startFocusKickstartPrefetch: start, streams, shown } = await startKickstart();
  const first = start(input);
  streams[0]!.says('step', pack);
  // Another `currentState` makes another entry, yet the stream of the first is ended all the same.
  start({ ...input, currentState: 'tired' });
  expect(streams[0]!.abort).toHaveBeenCalled();
  streams[0]!.says('step', walk);
  expect(await first).toEqual({ opening: null, steps: null, rawStepsText: null });
  expect(shown()).toMatchObject({ steps: [pack], loading: true, errorMessage: '' });
});

test('a broken stream keeps what it brought; only a forced one forgets what was done', async () => {
  const { streams, shown, ...store } = await startKickstart();
  const broken = store.startFocusKickstartPrefetch(input);
  streams[0]!.says('step', pack);
  store.setFocusKickstartPrefetchStepDone(input, pack, true);
  streams[0]!.breaks();
  await expect(broken).rejects.toThrow('Network request failed');
  expect(shown()).toMatchObject({ steps: [pack], errorMessage: 'Network request failed' });

  void store.startFocusKickstartPrefetch(input);
  expect(shown()).toMatchObject({
    steps: [],
    doneStepKeys: ['Pack__Charger in'],
    errorMessage: '',
  });
  void store.startFocusKickstartPrefetch(input, { force: true });
  expect(shown().doneStepKeys).toEqual([]);
});

test('a step that is done stays done in its new words', async () => {
  const { streams, shown, ...store } = await startKickstart();
  void store.startFocusKickstartPrefetch(input);
  streams[0]!.says('step', pack);
  store.setFocusKickstartPrefetchStepDone(input, pack, true);
  // The blank title is refused. Had it gone through, the next call would no longer find `pack`.
  store.updateFocusKickstartPrefetchStep(input, pack, { title: ' ', description: 'x' });
  store.updateFocusKickstartPrefetchStep(input, pack, walk);
  expect(shown()).toMatchObject({ steps: [walk], doneStepKeys: ['Walk__To the desk'] });
});
