import { oneOf } from '../writer';
import { filled, knows, type Words } from './fill';
import { inOwnManner } from './manner';
import { finderOf, picturesIn } from './pictures';
import {
  type About,
  type Answer,
  everyones,
  hands,
  type MainThing,
  type OneMoreThing,
  type Pieces,
} from './pieces';

/** A thing that is true, and the words that its pieces need. */
interface Told<Thing> {
  about: Thing;
  words?: Words;
}

/** All that a letter can tell. */
export interface LetterDay {
  chinese: boolean;
  /** The key of the template that the companion was made from. */
  character: string;
  /** Both names. */
  words: Words;
  main: Told<MainThing>;
  also: Told<OneMoreThing>[];
  /** It's evening, or another day by now. */
  isOver: boolean;
  isWeekend: boolean;
  /** They wrote, too. */
  answer?: Told<Answer>;
  /** An answer that comes on the next day tells nothing of that day: it has only begun. */
  isNextDay?: boolean;
}

export interface Letter {
  text: string;
  /** What it was put together from, so that none of it comes again too soon. */
  pieces: string[];
}

const LETTERS_APART = 14;
/** In Chinese signs or English words. */
const SIZES = { chinese: [60, 140], english: [45, 90] } as const;

/** Of the letters before, the newest comes first. */
export function writeLetter(day: LetterDay, before: string[][]): Letter {
  const pen = penOf(day, before);
  const paragraphs = day.answer ? answering(day, day.answer, pen) : telling(day, pen);
  const text = paragraphs.filter(Boolean).join('\n\n');
  const pieces = [...pen.used].flatMap(([piece, start]) => (text.includes(start) ? piece : []));
  return { text, pieces };
}

type Pen = ReturnType<typeof penOf>;
type Sentences = [first: string, punchLine?: string];

/** Hello, the day, perhaps one more thing, goodbye. */
function telling({ chinese, character, main, also }: LetterDay, pen: Pen) {
  const [least, most] = SIZES[chinese ? 'chinese' : 'english'];
  const [start] = pen.writes('start');
  const [first, punchLine] = pen.writes(main.about, main.words);
  const [end] = pen.writes('end');
  const body = [first];
  const tail: string[] = [];
  const sizeWith = (...more: (string | undefined)[]) =>
    pen.sizeOf(start, ...body, ...tail, end, ...more);

  if (punchLine && sizeWith(punchLine) <= most) body.push(punchLine);
  const other = also.length ? oneOf(also) : undefined;
  if (other) {
    const [more] = pen.writes(other.about, other.words);
    const turns = !SHORT_OF_WORDS.includes(character) && Math.random() < 0.25;
    const [turn] = turns ? pen.writes('turn') : [''];
    if (sizeWith(turn, more) <= most) tail.push(turn, more);
    else if (sizeWith(more) <= most) tail.push(more);
  }
  while (sizeWith() < least) {
    const [own] = pen.writes('own');
    if (!own || sizeWith(own) > most) break;
    tail.push(own);
  }
  return [start, pen.joined(...body), pen.joined(...tail), end];
}

/** They don't say "oh, and this". */
const SHORT_OF_WORDS = ['official_burr', 'official_cairn', 'official_pip'];

/** What they wrote comes first; only good news gets the usual jokes. */
function answering(day: LetterDay, { about, words }: Told<Answer>, pen: Pen) {
  if (about === 'danger') return pen.writes('danger');
  const { chinese, main, isNextDay } = day;
  const [least] = SIZES[chinese ? 'chinese' : 'english'];
  const hasSession = !isNextDay && Boolean(main.words?.task && main.words.time);
  const [start] = pen.writes('startReply');
  const [answer] = pen.writes(about, words);
  if (GLAD.includes(about)) {
    const more = hasSession ? pen.writes(main.about, main.words) : pen.writes('own');
    const [end] = pen.writes('end');
    const isShort = pen.sizeOf(start, answer, ...more, end) < least;
    return [start, answer, pen.joined(...more, ...(isShort ? pen.writes('own') : [])), end];
  }
  const [end] = pen.writes('endReply');
  const body = [answer];
  if (about !== 'replySad' && !isNextDay) {
    const [session] = hasSession
      ? pen.writes('replySession', main.words)
      : pen.writes('replyNothing');
    body.push(session);
  }
  if (pen.sizeOf(start, ...body, end) < least) body.splice(1, 0, pen.writes('replyMore')[0]);
  return [start, pen.joined(...body), end];
}

const GLAD: Answer[] = ['replyGlad', 'replyFond'];

/** Chooses pieces, his own ones first, and none that he used lately. */
function penOf(day: LetterDay, before: string[][]) {
  const { chinese, character, words: names, isOver, isWeekend } = day;
  const language = chinese ? 'chinese' : 'english';
  const hand = hands[character]?.[language];
  const lacks = finderOf(hand?.lacks ?? [], chinese);
  const pictures = picturesIn[language];
  const recent = new Set(before.slice(0, LETTERS_APART).flat());
  /** Each piece with how it begins here. */
  const used = new Map<string, string>();
  const isGrave = Boolean(day.answer && !GLAD.includes(day.answer.about));

  function poolsOf(about: About) {
    const topics = [about];
    if (about === 'nothing' && isWeekend) topics.push('nothingWeekend');
    if (about === 'end' && isOver) topics.push('endNight');
    const from = (pieces: Pieces = {}) => topics.flatMap((topic) => pieces[topic] ?? []);
    return [from(hand?.pieces), from(everyones[language]).filter((piece) => !lacks(piece).length)];
  }

  function choose(about: About, words: Words) {
    const isUp = !isOver && (about === 'start' || about === 'end');
    const fits = (piece: string) =>
      knows(piece, words) && !used.has(piece) && !(isUp && NIGHT.test(piece));
    const pools = poolsOf(about).map((pool) => pool.filter(fits));
    const isNew = (piece: string) => !recent.has(piece);
    const seen = new Set([...recent, ...used.keys()].flatMap(pictures));
    const showsNew = (piece: string) =>
      isNew(piece) && !pictures(piece).some((picture) => seen.has(picture));
    const choices = [showsNew, isNew].flatMap((good) => pools.map((pool) => pool.filter(good)));
    const best = choices.find(({ length }) => length > 0) ?? longestAgo(pools.flat(), before);
    const piece = oneOf(best);
    return { piece, isOwn: pools[0]!.includes(piece) };
  }

  return {
    used,
    /** An empty sentence where no piece fits. */
    writes(about: About, words?: Words): Sentences {
      const known = { ...names, ...words };
      const { piece, isOwn } = choose(about, known);
      if (!piece) return [''];
      const sentences = piece.split(' | ').map((sentence) => {
        const said = isOwn ? sentence : inOwnManner(sentence, character, chinese, isGrave);
        return filled(said, known, chinese);
      }) as Sentences;
      used.set(piece, sentences[0]);
      return sentences;
    },
    joined: (...sentences: (string | undefined)[]) =>
      sentences.filter(Boolean).join(chinese ? '' : ' '),
    sizeOf: (...sentences: (string | undefined)[]) =>
      (sentences.join(' ').match(chinese ? /\S/g : /\S+/g) ?? []).length,
  };
}

/** At noon nobody is told of pillows. */
const NIGHT = /睡|晚安|梦|熄|关灯|\b(?:sleep(?:ing)?|good night|pillow|bed|tonight|moon)\b/i;

function longestAgo(pieces: string[], before: string[][]) {
  const ages = pieces.map((piece) => before.findIndex((letter) => letter.includes(piece)));
  return pieces.filter((_, i) => ages[i] === Math.max(...ages));
}
