import type { AgentRecord } from '@/core/api/companions';
import type { FocusDialogueTimelinePage, PokeReply } from '@/core/api/dialogue';
import type { Page } from '@/core/api/wire';
import { app } from './app';
import { DAY, MINUTE, now, setClock } from './clock';
import { person } from './testing/person';

async function pair() {
  const ada = await person();
  const { data } = await ada.asks<Page<AgentRecord>>('/zorbel/soul/list', { pageSize: 20 });
  const soulId = data[0]!.id;
  return {
    ...ada,
    soulId,
    pokes: (interactionType: number, rest: object = {}) =>
      ada.asks<PokeReply>('/zorbel/poke', { soulId, interactionType, ...rest }),
    reads: (beforeId?: string | null, limit = 40) =>
      ada.asks<FocusDialogueTimelinePage>(
        `/zorbel/poke/focus-dialogue/timeline?soulId=${soulId}&limit=${limit}${beforeId ? `&beforeId=${beforeId}` : ''}`,
        undefined,
        'GET',
      ),
  };
}

test('a line that was fetched ahead enters the talk when it is heard, and in that place', async () => {
  const { pokes, reads, asks } = await pair();
  const ahead = await pokes(401, { focusDialogueVisible: false });
  const opening = await pokes(200);
  await pokes(100);
  await pokes(301, { hideToast: 1 });
  expect((await reads()).items.map(({ sourceId }) => sourceId)).toEqual([opening.id]);

  await asks('/zorbel/poke/focus-dialogue/consume-chat-log', { messageId: `chat:${ahead.id}` });
  expect((await reads()).items.map(({ sourceId }) => sourceId)).toEqual([opening.id, ahead.id]);
});

test('pages put together hold every line once, in order', async () => {
  const { pokes, reads } = await pair();
  const ids: number[] = [];
  for (let i = 0; i < 7; i++) ids.push((await pokes(300)).id);

  const seen: number[] = [];
  let before: string | null = null;
  do {
    const page: FocusDialogueTimelinePage = await reads(before, 3);
    seen.unshift(...page.items.map((item) => item.sourceId!));
    before = page.nextBeforeId;
  } while (before);
  expect(seen).toEqual(ids);
});

test('a voice is heard at its address as long as a player may need it', async () => {
  const { pokes } = await pair();
  const shown = await pokes(202, { streamAudio: true });
  const ahead = await pokes(510, { streamAudio: true, focusDialogueVisible: false });
  const hears = async ({ audioStreamPath }: PokeReply) =>
    (await app.request(audioStreamPath!)).status;

  expect(await hears(shown)).toBe(200);
  setClock(now() + 16 * MINUTE);
  expect([await hears(shown), await hears(ahead)]).toEqual([404, 200]);
  setClock(now() + DAY);
  expect(await hears(ahead)).toBe(404);
});
