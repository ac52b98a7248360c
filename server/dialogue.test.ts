/*
 * Tests the talk with a companion through its routes: which lines enter it and where, how it is
 * paged and streamed, who is kept out, and how long and how often a voice can be heard. pair gives
 * a person with a companion and calls bound to both; the clock is moved by hand where a voice has
 * to expire.
 */
import type { FocusDialogueTimelinePage, MessageAudio, PokeReply } from '@/core/api/dialogue';
import { app } from './app';
import { DAY, MINUTE, now, setClock } from './clock';
import { pair } from './testing/companion';

const ids = ({ items }: FocusDialogueTimelinePage) => items.map(({ id }) => Number(id));

test('a line that was fetched ahead enters the talk when it is heard, and in that place', async () => {
  const { pokes, reads, asks } = await pair();
  // Stored first, so its id is lower than the opening's, but it has no shown_at until it is
  // consumed.
  const ahead = await pokes(401, { focusDialogueVisible: false });
  const opening = await pokes(200);
  await pokes(100);
  // Neither this nor the poke of type 100 enters the talk: hideToast 1 keeps a line out, and 100
  // is a type that doesn't enter.
  await pokes(301, { hideToast: 1 });
  expect(ids(await reads())).toEqual([opening.id]);

  // Sets shown_at, which orders the talk before the id does, so the line with the lower id lands
  // behind the opening.
  await asks('/zorbel/poke/focus-dialogue/consume-chat-log', { messageId: `chat:${ahead.id}` });
  expect(ids(await reads())).toEqual([opening.id, ahead.id]);
});

test('pages put together hold every line once, in order', async () => {
  const { pokes, reads } = await pair();
  const lines: number[] = [];
  for (let i = 0; i < 7; i++) lines.push((await pokes(300)).id);

  const seen: number[] = [];
  let before: string | null = null;
  do {
    // Seven lines in pages of three: the last three, the three before them, then the first one,
    // where nextBeforeId is null and the loop ends. A page runs from old to new, so it goes in
    // front as a whole.
    const page: FocusDialogueTimelinePage = await reads(before, 3);
    seen.unshift(...ids(page));
    before = page.nextBeforeId;
  } while (before);
  expect(seen).toEqual(lines);
});

test('what was said and answered is there on the next device', async () => {
  const { streams, reads } = await pair();
  const frames = await streams('/zorbel/poke/focus-dialogue/stream', { userMessage: '你是谁？' });
  const final = frames.at(-1)!;
  const deltas = frames.filter(({ event }) => event === 'delta');
  expect(deltas.length).toBeGreaterThan(1);
  expect(deltas.map(({ text }) => text).join('')).toBe(final.text);

  const { items } = await reads();
  expect(items.map(({ role, text, messageId }) => [role, text, messageId])).toEqual([
    ['user', '你是谁？', final.focusDialogueUserMessageId],
    ['assistant', final.text, final.focusDialogueMessageId],
  ]);
});

test('nobody reads, hears or continues the talk of others', async () => {
  const [ada, eve] = [await pair(), await pair()];
  const { id } = await ada.pokes(200);
  const tries = async (path: string, body?: object, method?: string) =>
    (await eve.tries(path, body, method)).code;

  expect(await tries('/zorbel/poke', { soulId: ada.soulId, interactionType: 100 })).toBe(404);
  const timeline = `/zorbel/poke/focus-dialogue/timeline?soulId=${ada.soulId}`;
  expect(await tries(timeline, undefined, 'GET')).toBe(404);
  const messageId = `chat:${id}`;
  expect(await tries('/zorbel/poke/focus-dialogue/message-audio', { messageId })).toBe(404);
  expect(await tries('/zorbel/poke/focus-dialogue/consume-chat-log', { messageId })).toBe(404);
  // A stream tells of the refusal in its first event, not by a code.
  const [refused] = await eve.streams('/zorbel/poke/focus-dialogue/stream', {
    soulId: ada.soulId,
    userMessage: '你好',
  });
  expect(refused).toEqual({ event: 'error', message: '内容不存在' });
});

test('a voice is heard at its address as long as a player may need it', async () => {
  const { pokes } = await pair();
  expect((await pokes(202, { streamAudio: false })).audio).toMatch(/^UklGR/);
  const shown = await pokes(202);
  const ahead = await pokes(510, { focusDialogueVisible: false });
  const hears = async ({ audioStreamPath }: PokeReply) =>
    (await app.request(audioStreamPath!)).status;

  expect(await hears(shown)).toBe(200);
  // Sixteen minutes end the address of a line that was shown, but not of one fetched ahead, which
  // may be played much later. Another day ends that one too.
  setClock(now() + 16 * MINUTE);
  expect([await hears(shown), await hears(ahead)]).toEqual([404, 200]);
  setClock(now() + DAY);
  expect(await hears(ahead)).toBe(404);
});

test('twenty voices on demand in a session, and those for as often as one likes', async () => {
  const { pokes, asks, starts } = await pair();
  await starts('写论文');
  const listens = (id: number) =>
    asks<MessageAudio>('/zorbel/poke/focus-dialogue/message-audio', { messageId: `chat:${id}` });

  const lines: number[] = [];
  for (let i = 0; i < 21; i++) lines.push((await pokes(301)).id);
  const voices: MessageAudio[] = [];
  for (const id of lines) voices.push(await listens(id));
  // Index 19 is the twentieth voice; the twenty-first, at index 20, is blocked.
  expect(voices.map(({ status }) => status).lastIndexOf('ready')).toBe(19);
  expect(voices[20]).toEqual({ status: 'blocked' });
  // Asked for once the limit is reached: a line that already has its voice gives the same answer
  // again.
  expect(await listens(lines[0]!)).toEqual(voices[0]);

  const sound = await app.request(voices[0]!.audioUrl!, { headers: { range: 'bytes=0-3' } });
  expect([sound.status, await sound.text()]).toEqual([206, 'RIFF']);
});
