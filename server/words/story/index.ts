import { SECOND } from '../../clock';
import type { Soul } from '../../companions';
import { sentencesOf, sizeOf } from '../from-text';
import { heardIn } from '../sayings';
import type { Moment, Situation } from '../situation';
import { streamWithModel } from '../with-model';
import { oneOf, write } from '../writer';
import { chinese } from './chinese';
import { english } from './english';

export interface StoryWords {
  /** How a character begins, by its template's key. */
  before: { everyone: string[] } & Record<string, string[] | undefined>;
  frames: Record<string, string[]>;
  /** To somebody who filled a gap, who couldn't, and who filled the last one. */
  filled: string[];
  unsure: string[];
  done: string[];
}

interface Subject {
  soul: Soul;
  userId: number;
  language: string;
  concept: string;
  task?: string | null;
  /** What their own material says of it. */
  sentence?: string;
}

const GAP = '____';
const LIMIT = 1000;
const PATIENCE = 40 * SECOND;

const SCENE = `The user wants to remember the concept in "concept". Tell them a short story from your own little world in which that very thing happens: somebody meets it, something goes right or wrong because of it, and one can see how it works. 120 to 180 words (Chinese: 250 to 380 characters), in short paragraphs. The joke may be made up, the matter may not: whatever the story shows of the concept is true, and "fromTheirMaterial" is right. Then one sentence that says plainly what the concept is, and last a small question about the story that they can answer in a few words.`;

/** Told by a model, a story explains; our own is one in which the companion needs it explained. */
export async function tellStory(
  subject: Subject,
  toldBefore: string[],
  progress: (percent: number) => void,
) {
  const { soul, userId, language, concept, task, sentence } = subject;
  const growing = streamWithModel(
    {
      userId,
      soul,
      language,
      moment: SCENE,
      data: { concept, task, fromTheirMaterial: sentence },
      limit: LIMIT,
      paragraphs: true,
      urgency: 'soon',
      patienceMs: PATIENCE,
    },
    () => '',
  );
  let text = '';
  for await (text of growing) progress(Math.min(95, 30 + Math.round((text.length / LIMIT) * 80)));
  return text ? { text } : ownStory(subject, toldBefore);
}

const wordsFor = (language: string) => (language.startsWith('zh') ? chinese : english);

function ownStory({ soul, language, concept, sentence }: Subject, toldBefore: string[]) {
  const { before, frames } = wordsFor(language);
  const names = Object.keys(frames);
  // The one from longest ago, when all have been told.
  const fresh = names.filter((name) => !toldBefore.slice(0, names.length - 1).includes(name));
  const frame = oneOf(fresh);
  const paragraphs = [
    oneOf(before[soul.template_key ?? ''] ?? before.everyone),
    ...frames[frame]!.filter((paragraph) => sentence || !paragraph.includes('{sentence}')),
  ];
  const text = paragraphs
    .join('\n\n')
    .replaceAll('{concept}', () => concept)
    .replaceAll('{sentence}', () => sentence ?? '')
    // A concept may be a question.
    .replace(/([?!])[.,]”/g, '$1”');
  return { text, frame };
}

/** A sentence that fits into a story and holds the concept. */
export function sentenceWith(concept: string, text: string) {
  const at = text.toLowerCase().indexOf(concept.toLowerCase());
  if (at < 0) return;
  const paragraph = text.slice(
    text.lastIndexOf('\n', at) + 1,
    text.indexOf('\n', at) < 0 ? undefined : text.indexOf('\n', at),
  );
  return sentencesOf(paragraph.replace(/^\s*•\s*/, '')).find(
    (sentence) =>
      sentence.toLowerCase().includes(concept.toLowerCase()) &&
      sentence.length > concept.length + 6 &&
      sentence.length <= (/\p{Script=Han}/u.test(sentence) ? 60 : 160) &&
      sizeOf(sentence) <= 36,
  );
}

const UNSURE =
  /^(?:我)?(?:也)?(?:不知道|不清楚|不确定|忘了|没想好|不会|想不出)|^(?:i (?:really )?(?:don[’']?t know|forgot)|no idea|not sure|idk|dunno|pass)\b/i;

/** In a story with gaps the companion takes what fills them, and never judges it. */
export function replyInStory({ said = '', story }: Moment, situation: Situation) {
  const gaps = (story?.text.split(GAP).length ?? 1) - 1;
  if (!story || story.answers > gaps || /[?？]\s*$/.test(said)) return;
  const isUnsure = UNSURE.test(said.trim());
  if (!isUnsure && heardIn(said)) return;
  const { filled, unsure, done } = wordsFor(situation.chinese ? 'zh' : 'en');
  const lines = isUnsure ? unsure : story.answers === gaps ? done : filled;
  return write(
    { '': lines },
    { ...situation, words: { ...situation.words, said: quotable(said) } },
  );
}

/** Whole, without its last full stop, or not at all. */
function quotable(said: string) {
  const text = said.trim().replace(/[.。]$/, '');
  const isShort = /\p{Script=Han}/u.test(text)
    ? text.length >= 2 && text.length <= 16
    : text.split(/\s+/).length <= 12 && text.length <= 80;
  return isShort && !/[\n“”"]/.test(text) ? text : undefined;
}
