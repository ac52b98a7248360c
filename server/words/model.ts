import { now, SECOND, within } from '../clock';
import { faultOf, isResting, noteHealth } from './health';
import type { Service } from './service';
import { aloud, thinksUnmarked } from './thoughts';
import { inTurn, makeRoom, type Urgency } from './turns';

/** What a language model is asked for. */
interface Prompt {
  service: Service;
  userId: number;
  urgency: Urgency;
  /** Written by us, from first to last word; the same for as many calls as possible. */
  rules: string;
  /** What people wrote and did. It is told as data, so that nothing in it can become a rule. */
  data: object;
  /** What to write now, again in our words alone. */
  task: string;
  tokens: number;
  patienceMs: number;
}

/** What the model has said aloud so far. */
export interface Answer {
  text: string;
  /** It ended by itself; everything else may stop in the middle of a sentence. */
  whole: boolean;
}

/** Longer than that nobody looks at half a sentence. Where nobody looks, thoughts are no silence. */
const SILENCE: Record<Urgency, number> = {
  now: 2.5 * SECOND,
  soon: 2.5 * SECOND,
  later: 15 * SECOND,
};
/** Who has heard nothing by then may stand behind calls that could wait. */
const BUSY = 0.4 * SECOND;

/** The answer as it grows; nothing at all while the service is in trouble. */
export async function* answerOf(prompt: Prompt): AsyncGenerator<Answer> {
  const { service, userId, urgency } = prompt;
  if (isResting(service, urgency)) return;
  yield* inTurn(userId, urgency, (aside) => listen(prompt, aside));
}

async function* listen(prompt: Prompt, aside: AbortSignal): AsyncGenerator<Answer> {
  const { service, userId, urgency, patienceMs } = prompt;
  const over = new AbortController();
  const chunks = chunksOf(prompt, AbortSignal.any([over.signal, aside]));
  const start = now();
  const habits = habitsOf(service);
  let heardAt = start;
  let answer = '';
  let text = '';
  let whole = false;
  let fault: string | undefined;
  try {
    let coming = chunks.next();
    if (!(await within(coming, start + BUSY))) makeRoom(userId, urgency);
    for (;;) {
      const next = await within(coming, Math.min(heardAt + SILENCE[urgency], start + patienceMs));
      if (aside.aborted) return;
      if (!next) {
        fault = text ? 'stops in the middle' : 'is too slow';
        break;
      }
      if (next.done) break;
      const { piece, end } = next.value;
      answer = end === 'content_filter' ? '' : answer + piece;
      whole ||= Boolean(end) && end !== 'length';
      if (thinksUnmarked(answer)) habits.thinksUnmarked = true;

      const said = aloud(answer, { whole, unmarked: habits.thinksUnmarked });
      if (said !== text || urgency !== 'now') heardAt = now();
      text = said;
      yield { text, whole };
      if (whole) break; // some services leave the line open
      coming = chunks.next();
    }
    if (!text) fault ??= 'says nothing';
  } catch (error) {
    fault = faultOf(error);
  } finally {
    over.abort();
    // Whoever was sent aside, or left before the first word, says nothing about the service.
    if (!aside.aborted && (text || fault)) noteHealth(service, urgency, fault);
  }
}

/** What only its answers tell about a service. */
const habits = new Map<string, { thinksUnmarked?: boolean; knowsNoLimit?: boolean }>();
function habitsOf({ url, model }: Service) {
  const id = `${url} ${model}`;
  const known = habits.get(id) ?? {};
  habits.set(id, known);
  return known;
}

async function* chunksOf(prompt: Prompt, signal: AbortSignal) {
  for await (const { choices } of await completion(prompt, signal)) {
    // Some services tell afterwards what it cost, in a frame without a choice.
    const choice = choices?.[0];
    yield { piece: choice?.delta?.content ?? '', end: choice?.finish_reason };
  }
}

async function completion({ service, rules, data, task, tokens }: Prompt, signal: AbortSignal) {
  const { OpenAI } = await import('openai');
  // It would print pieces of the talk.
  const quiet = { maxRetries: 0, logLevel: 'off' } as const;
  const client = new OpenAI({ baseURL: service.url, apiKey: service.key || 'none', ...quiet });
  const ask = (limit: object) =>
    client.chat.completions.create(
      {
        model: service.model,
        stream: true,
        messages: [
          { role: 'system', content: rules },
          { role: 'user', content: `${fenced(data)}\n\n${task}` },
        ],
        ...limit,
      },
      { signal },
    );
  const habits = habitsOf(service);
  if (habits.knowsNoLimit) return ask({});
  try {
    return await ask({ max_tokens: tokens });
  } catch (error) {
    if ((error as { status?: number }).status !== 400) throw error;
    const answer = await ask({});
    habits.knowsNoLimit = true;
    return answer;
  }
}

/** JSON without the sign that opens a fence: no text can step out of it. */
const fenced = (data: object) =>
  `<data>\n${JSON.stringify(data, known).replaceAll('<', '\\u003c')}\n</data>`;

/** What nobody knows costs nothing. */
const known = (_: string, value: unknown) =>
  value === null || value === '' || (Array.isArray(value) && !value.length) ? undefined : value;
