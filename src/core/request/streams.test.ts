/*
 * Plays a server that streams, and checks what the callers of the stream functions hear and get.
 * openStream catches the transfer that a function starts and hands back levers: says lets the text
 * grow, ends closes the transfer. The tests cover frames cut at awkward places, both line endings,
 * the ways a stream can fail, and cancelling.
 */
import type { Transfer, TransferEnd } from '@/platform/upload';
import { startCore } from '../test-core';

/** A stream whose server speaks when the test says so. */
async function openStream(start: (streams: typeof import('./streams')) => Promise<unknown>) {
  // Both are filled in by the callbacks below. The transfer is read right after start returns, so
  // a stream function must start its transfer without awaiting anything first.
  let transfer!: Transfer;
  let end!: (how: TransferEnd) => void;
  const abort = jest.fn();
  startCore({
    session: { token: 'secret', userId: '10001' },
    startTransfer(asked) {
      transfer = asked;
      return { end: new Promise((resolve) => (end = resolve)), abort };
    },
  });
  const result = start(await import('./streams'));
  // Keeps a rejection from counting as unhandled before the test looks at it; result itself still
  // rejects.
  result.catch(() => {});
  let text = '';
  return {
    result,
    abort,
    transfer,
    body: JSON.parse(transfer.body as string),
    says(more: string) {
      // The transfer reports the whole text so far and not the new piece, which is why the frame
      // cutter counts what it has read.
      text += more;
      transfer.onText?.(text);
    },
    // By default a clean end with status 200 and all the text said; a test overrides just what it
    // is about.
    ends: (how: Partial<TransferEnd> = {}) => end({ kind: 'done', status: 200, text, ...how }),
  };
}

const question = { soulId: 7, userMessage: 'Hi', focusDialogueContext: [] };
const kickstart = {
  soulId: 7,
  target: 'Tax',
  purpose: 'start',
  currentState: '',
  language: 'en',
} as const;

test('a reply is told while it comes, whatever the pieces, and whole at its end', async () => {
  const heard: string[] = [];
  const stream = await openStream(({ pokeFocusDialogueStream }) =>
    pokeFocusDialogueStream(question, { onDelta: (text) => heard.push(text) }),
  );
  expect(stream.body).toEqual({
    ...question,
    interactionType: 551,
    language: 'en',
    token: 'secret',
    userId: '10001',
  });

  // The first piece breaks off inside the JSON, so nothing can be told until the second completes
  // the frame. The comment carries no data and the last frame no text, so neither is heard.
  stream.says('event: delta\r\ndata: {"te');
  stream.says('xt":"Hello "}\n\n: a comment\n\nevent: delta\ndata: {"text":"Ada"}\n\ndata: {}');
  expect(heard).toEqual(['Hello ', 'Ada']);
  // This final frame lacks its closing blank line and is cut only at the end of the transfer. Its
  // text is blank, so the gathered 'Hello ' and 'Ada' take its place.
  stream.says('\n\nevent: final\ndata: {"text":" ","id":5}');
  stream.ends();

  expect(await stream.result).toEqual({ text: 'Hello Ada', id: 5 });
});

test('the lead-in tells its opening and its whole steps', async () => {
  const told: unknown[] = [];
  const tell = (piece: unknown) => told.push(piece);
  const stream = await openStream(({ focusKickstartStream }) =>
    focusKickstartStream(kickstart, { onOpeningDelta: tell, onStep: tell, onStepDelta: tell }),
  );
  stream.says('event: opening_delta\ndata: Come on\n\n');
  // An index that is no number becomes 0.
  stream.says('event: step_delta\ndata: {"index":"x","text":"1. "}\n\n');
  // The blank description makes this step incomplete, so it is not told; the next one is, with its
  // title trimmed.
  stream.says('event: step\ndata: {"title":"Open","description":" "}\n\n');
  stream.says('event: step\ndata: {"title":" Open ","description":"the folder"}\n\n');
  // The first final frame settles the result, and the late one changes nothing.
  stream.says(
    'event: final\ndata: {"opening":"first"}\n\nevent: final\ndata: {"opening":"late"}\n\n',
  );
  expect(told).toEqual([
    'Come on',
    { index: 0, text: '1. ' },
    { title: 'Open', description: 'the folder' },
  ]);
  expect(await stream.result).toEqual({ opening: 'first' });
});

test('who wants the phone back is heard with either line ending', async () => {
  const stream = await openStream(({ sendRebateModeChatStream }) =>
    sendRebateModeChatStream({
      soulId: 7,
      message: 'Please',
      modeState: 'locked',
      exitReviewing: true,
    }),
  );
  expect(stream.body).toMatchObject({ flowVersion: 2, language: 'en' });
  expect(stream.transfer.headers).toEqual({
    'Content-Type': 'application/json',
    token: 'secret',
    Authorization: 'Bearer secret',
  });
  // Frames are parted by \r\n\r\n here, which a plain \n\n would never match. The transfer is not
  // ended: the final frame alone settles the result.
  stream.says('event: delta\r\ndata: {"text":"Why?"}\r\n\r\nevent: final\r\ndata: {}\r\n\r\n');
  expect(await stream.result).toEqual({ text: 'Why?' });
});

const talk = (streams: typeof import('./streams')) => streams.pokeFocusDialogueStream(question);
const goal = (streams: typeof import('./streams')) =>
  streams.goalAiDialogueStream({ soulId: 7, generateDraft: false, messages: [] });
const review = (streams: typeof import('./streams')) =>
  streams.sendRebateModeChatStream({ soulId: 7, message: '', modeState: '', exitReviewing: true });
/**
 * Only the talk hands in words of its own for an interruption; the goal stream shows the general
 * ones.
 */
const broken = 'The network connection was interrupted. Please try again.';

// The columns are starter, text said, way of ending, expected code and expected message. Code 0
// marks failures of the stream itself, while a refused request keeps its HTTP status. An error
// object without a message falls back to ApiError's default, and the review ignores an error in
// plain words.
test.each([
  ['an error in words', goal, 'event: error\ndata: too many\n\n', {}, 0, 'too many'],
  ['an error object', goal, 'event: error\ndata: {"message":"no"}\n\n', {}, 0, 'no'],
  ['an empty error', goal, 'event: error\ndata: {}\n\n', {}, 0, 'Request failed'],
  ['a plain error of a review', review, 'event: error\ndata: no\n\n', {}, 0, 'Stream failed'],
  ['no end', goal, 'event: delta\ndata: Hi\n\n', {}, 0, 'Stream ended unexpectedly'],
  ['a refusal', talk, '', { status: 502 }, 502, 'HTTP 502'],
  ['a lost network', goal, '', { kind: 'failed', status: 0 }, 0, 'Network request failed'],
  ['a slow server', goal, '', { kind: 'timeout', status: 0 }, 0, 'Request timeout'],
  ['a talk cut off', talk, '', { kind: 'failed', status: 0 }, 0, broken],
] as const)('%s fails the stream', async (_, start, text, end, code, message) => {
  const stream = await openStream(start);
  stream.says(text);
  stream.ends(end);
  await expect(stream.result).rejects.toMatchObject({ name: 'ApiError', code, message });
});

test('a cancelled lead-in fails, and a finished one cannot be cancelled', async () => {
  // One token serves both streams in turn.
  const cancelToken: import('./streams').StreamCancelToken = {};
  const start = ({ focusKickstartStream }: typeof import('./streams')) =>
    focusKickstartStream(kickstart, {}, { cancelToken });

  const cancelled = await openStream(start);
  cancelToken.cancel?.();
  // An answer that arrives after the cancelling must not rescue the stream.
  cancelled.says('event: final\ndata: {}\n\n');
  await expect(cancelled.result).rejects.toMatchObject({ code: 499, message: 'Request cancelled' });
  expect([cancelToken.cancelled, cancelled.abort.mock.calls.length]).toEqual([true, 1]);

  const finished = await openStream(start);
  finished.says('event: final\ndata: {}\n\n');
  // Too late: the final frame has settled the stream, so nothing is aborted. The flag was true
  // after the first stream, so false also shows that the second start reset it.
  cancelToken.cancel?.();
  await finished.result;
  expect([cancelToken.cancelled, finished.abort.mock.calls.length]).toEqual([false, 0]);
});
