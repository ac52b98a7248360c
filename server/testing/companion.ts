/*
 * Signs in a new person, finds their companion and returns short calls that already know the
 * companion and the language. `says` goes through `streams`, which asks the app directly because
 * it needs the raw text; the other calls use the person's `asks`, which throws unless the code is
 * 200.
 */
import type { AgentRecord } from '@/core/api/companions';
import type { FocusDialogueTimelinePage, PokeReply } from '@/core/api/dialogue';
import type { Page } from '@/core/api/wire';
import { app } from '../app';
import { person } from './person';

/** Somebody signed in, with the companion that everybody has. */
export async function pair(language = 'zh-CN') {
  const who = await person();
  const { data } = await who.asks<Page<AgentRecord>>('/zorbel/soul/list');
  const soulId = data[0]!.id;

  /** The frames of a stream, as the app cuts them. */
  const streams = async (path: string, body: object) => {
    const answer = await app.request(path, {
      method: 'POST',
      headers: { token: who.accessToken, 'content-type': 'application/json' },
      body: JSON.stringify({ soulId, language, ...body }),
    });
    // Waits for the whole answer, so the stream has to end by itself. The last frame closes with a
    // blank line too, and the empty piece behind it is dropped.
    const frames = (await answer.text()).split('\n\n').filter(Boolean);
    return frames.map((frame) => {
      // `event: done\ndata: {"text":"Hi"}` becomes `{ event: 'done', text: 'Hi' }`. A frame of
      // another shape leaves `data` undefined, and parsing it throws.
      const [, event, data] = /^event: (\w+)\ndata: (.*)$/.exec(frame) ?? [];
      return { event, ...JSON.parse(data!) };
    });
  };
  return {
    ...who,
    soulId,
    streams,
    pokes: (interactionType: number, rest: object = {}) =>
      who.asks<PokeReply>('/zorbel/poke', {
        soulId,
        language,
        interactionType,
        streamAudio: true,
        ...rest,
      }),
    // Answers the text of the last frame only; a stream without frames throws.
    says: async (userMessage: string, interactionType = 551) =>
      (await streams('/zorbel/poke/focus-dialogue/stream', { userMessage, interactionType })).at(
        -1,
      )!.text as string,
    starts: (target: string, duration = 25, timerMode = '1') =>
      who.asks<{ id: number }>('/zorbel/task/create', { soulId, target, duration, timerMode }),
    reads: (beforeId?: string | null, limit = 40) =>
      who.asks<FocusDialogueTimelinePage>(
        `/zorbel/poke/focus-dialogue/timeline?soulId=${soulId}&limit=${limit}${beforeId ? `&beforeId=${beforeId}` : ''}`,
        undefined,
        'GET',
      ),
  };
}
