import { now, SECOND, sleepUntil } from '../clock';
import { settings } from '../settings';

/** What a language model is asked for. */
export interface Prompt {
  /** Written by us, from first to last word. */
  rules: string;
  /** What people wrote and did. It is told as data, so that nothing in it can become a rule. */
  data: object;
  patienceMs: number;
}

/** Who has said nothing by then would leave people looking at an empty page. */
const FIRST_WORD = 5 * SECOND;

export const hasModel = () => Boolean(settings.ai.url);

/**
 * The model's answer as it grows; the last one is whole. When the model is too slow, breaks off
 * or refuses, that is what it had said in whole sentences, or else what we say instead.
 */
export async function* answerOf(prompt: Prompt, instead: () => string): AsyncGenerator<string> {
  let text = '';
  const over = new AbortController();
  const done = new AbortController();
  const start = now();
  sleepUntil(start + Math.min(FIRST_WORD, prompt.patienceMs), done.signal)
    .then(() => (text ? sleepUntil(start + prompt.patienceMs, done.signal) : undefined))
    .then(() => over.abort());
  let whole = false;
  try {
    for await (const { choices } of await chunksOf(prompt, over.signal)) {
      text += choices[0]?.delta?.content ?? '';
      whole = choices[0]?.finish_reason === 'stop';
      if (choices[0]?.finish_reason === 'content_filter') text = '';
      const said = withoutThoughts(text);
      if (said && !whole) yield said;
    }
  } catch (error) {
    if (!over.signal.aborted) report(error);
  } finally {
    done.abort();
    over.abort();
  }
  const said = withoutThoughts(text);
  yield (whole ? said : wholeSentences(said)) || instead();
}

async function chunksOf({ rules, data }: Prompt, signal: AbortSignal) {
  const { url, model, key } = settings.ai;
  const { OpenAI } = await import('openai');
  const client = new OpenAI({ baseURL: url, apiKey: key || 'none', maxRetries: 0 });
  const messages = [
    { role: 'system' as const, content: rules },
    { role: 'user' as const, content: fenced(data) },
  ];
  return client.chat.completions.create({ model, stream: true, messages }, { signal });
}

/** JSON without the sign that opens a fence: no text can step out of it. */
const fenced = (data: object) =>
  `<data>\n${JSON.stringify(data).replaceAll('<', '\\u003c')}\n</data>`;

/** Some models think aloud first. */
const withoutThoughts = (text: string) =>
  text.replace(/<think>[\s\S]*?(<\/think>|$)/g, '').trimStart();

const wholeSentences = (text: string) =>
  /^[\s\S]*[.!?。！？…~～]["”」』)）]*/.exec(text)?.[0] ?? '';

let lastFailure = '';

/** Said once, for the operator. The error's own message could hold the key. */
function report(error: unknown) {
  const { status } = error as { status?: number };
  const failure = `The language model fails: ${status ?? (error as Error).constructor.name}`;
  if (failure !== lastFailure) console.warn(failure);
  lastFailure = failure;
}
