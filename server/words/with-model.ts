import { z } from 'zod';
import { MINUTE, SECOND } from '../clock';
import type { Soul } from '../companions';
import { knownTo } from './known';
import { LINE } from './lines';
import { loreFor } from './lore';
import { answerOf } from './model';
import { COMPANION, languageName, NOBODY } from './rules';
import { serviceFor } from './service';
import { spoken } from './spoken';
import type { Urgency } from './turns';

/**
 * The door to the language model for all that people read:
 *
 *     const letter = await writeWithModel({
 *       userId, soul, language,
 *       moment: 'You write the user a letter about their day. Three short paragraphs.',
 *       data: { day: sessionsOf(day) },
 *       limit: 900, paragraphs: true, urgency: 'later',
 *     }) ?? ownLetter(day);
 *
 * It answers null without a model, and when the model is slow, breaks off, refuses or talks
 * nonsense: every caller has words of its own. `streamWithModel` shows a text as it grows,
 * `askModel` takes an answer apart.
 */
export interface Writing {
  /** Whose service speaks, and who will read it. */
  userId: number;
  /** Whose voice it has, and all that this companion knows; without one it is nobody's text. */
  soul?: Soul;
  language: string;
  /** What is happening and what to write, in our own words: none of a person's may stand here. */
  moment: string;
  /** What people wrote and did, as much as a good writer would want to know. */
  data?: object;
  /** What the user said and gets an answer to; it stands last in their talk. */
  said?: string;
  /** In characters, a Chinese one counting as two. What goes beyond it is cut at a sentence. */
  limit?: number;
  paragraphs?: boolean;
  /** "now" when somebody waits for the first word, "later" for work in a job. */
  urgency?: Urgency;
  patienceMs?: number;
}

const PATIENCE: Record<Urgency, number> = {
  now: 12 * SECOND,
  soon: 20 * SECOND,
  later: 2 * MINUTE,
};

export async function writeWithModel(writing: Writing): Promise<string | null> {
  let text = '';
  for await (text of growing(writing));
  return text || null;
}

/** Grows by whole sentences. Whatever came, the last text counts, ours or the model's. */
export async function* streamWithModel(writing: Writing, instead: () => string) {
  let text = '';
  for await (text of growing(writing)) if (text) yield text;
  if (!text) yield instead();
}

/** Grows by whole sentences. The last one counts: when it's empty, nothing of it may be said. */
async function* growing(writing: Writing): AsyncGenerator<string> {
  const { limit = LINE } = writing;
  const speaking = speakingOf(writing, limit);
  let answer = { text: '', whole: false };
  for await (answer of answers(writing, limit)) {
    const { text, over } = spoken(answer.text, 'grows', speaking);
    yield text;
    if (over) return;
  }
  yield spoken(answer.text, answer.whole ? 'whole' : 'broke off', speaking).text;
}

/**
 * Answers data in the form that the schema tells, or null. Its `describe`d fields are the best way
 * to say what belongs into them.
 */
export async function askModel<Schema extends z.ZodType>(
  writing: Omit<Writing, 'paragraphs'> & { schema: Schema },
): Promise<z.output<Schema> | null> {
  const { schema, limit = 4000 } = writing;
  const form = JSON.stringify(z.toJSONSchema(schema, { io: 'input' }));
  const moment = `${writing.moment}\nAnswer with JSON alone, as this schema has it: ${form}`;
  let answer = '';
  for await (const { text } of answers({ ...writing, moment }, limit)) answer = text;
  const json = /[{[][\s\S]*[}\]]/.exec(answer)?.[0];
  if (!json) return null;
  const texts: string[] = [];
  const collected = (_: string, value: unknown) => {
    if (typeof value !== 'string') return value;
    texts.push(value.replace(/\*\*(?=\S)(.+?)\*\*/g, '$1'));
    return texts.at(-1);
  };
  try {
    const data = schema.parse(JSON.parse(json, collected));
    const speaking = speakingOf(writing, Number.POSITIVE_INFINITY);
    return spoken(texts.join('\n'), 'whole', speaking).text ? data : null;
  } catch {
    return null; // a half answer, or one in a form of its own
  }
}

/** Questions about somebody's own text may be in that text's language. */
const speakingOf = ({ soul, language, said, data, paragraphs }: Writing, limit: number) => ({
  language,
  name: soul?.nickname,
  said: soul ? said : JSON.stringify([said, data]),
  limit,
  paragraphs,
});

async function* answers(writing: Writing, limit: number) {
  const { userId, soul, language, moment, data, said, urgency = 'now' } = writing;
  const service = serviceFor(userId);
  if (!service) return;
  const known = soul && knownTo(soul, userId, Boolean(said));
  const talk = JSON.stringify([known?.talk.slice(-4), { ...data, examples: [] }, said]);
  const lore = soul && loreFor(soul, talk);
  yield* answerOf({
    service,
    userId,
    urgency,
    rules: soul ? COMPANION : NOBODY,
    data: { ...known, ...(lore?.length && { world: lore }), ...data, userSays: said },
    task: `${moment}\nLanguage: ${languageName(language)}.`,
    tokens: 400 + 2 * limit, // some of them are thoughts
    patienceMs: writing.patienceMs ?? PATIENCE[urgency],
  });
}
