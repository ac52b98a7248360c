/** Whose text it is, and how much of it there may be. */
export interface Speaking {
  language: string;
  /** A model likes to put it in front. */
  name?: string;
  /** What people wrote: in its script they may be answered, whatever the app's is. */
  said?: string;
  /** In characters; a Chinese one counts as two. */
  limit: number;
  /** A letter has them, a line has none. */
  paragraphs?: boolean;
}

interface Spoken {
  text: string;
  /** Nothing more may follow; without a text the model said nothing that a companion would. */
  over: boolean;
}

const nothing: Spoken = { text: '', over: true };

/** What broke off ends with its last whole sentence. */
export type End = 'grows' | 'broke off' | 'whole';

/**
 * Stands between every model and everybody: of an answer it lets through the whole sentences that
 * a companion may say. A longer answer gives the same text or a longer one, so people never see
 * anything taken back.
 */
export function spoken(answer: string, end: End, speaking: Speaking): Spoken {
  if (/^\s*(?:[{[]|```)/.test(answer)) return nothing;
  const sentences = sentencesOf(plain(answer, speaking));
  const isReady = end === 'whole' || ENDS[end].test(sentences.at(-1) ?? '');
  const ready = isReady ? sentences : sentences.slice(0, -1);
  // What begins with an apology often goes on to refuse.
  const mayRefuse = end !== 'whole' && ready.length === 1 && APOLOGY.test(ready[0]!);
  if (mayRefuse) return { text: '', over: false };

  let text = '';
  for (const [i, sentence] of sentences.entries()) {
    if (REFUSAL.test(sentence)) return i < 2 ? nothing : { text, over: true };
    if (isStuck(sentences, i)) return { text: text.trimEnd(), over: true };
    if (sizeOf(text + sentence) > speaking.limit) return { text: text.trimEnd(), over: true };
    if (i < ready.length) text += sentence;
  }
  text = text.trimEnd();
  return isForeign(text, speaking) ? nothing : { text, over: false };
}

/** After a full stop "3.5" or "README.md" may go on, so it takes the next word to know. */
const ENDS = {
  grows: /[!?。！？…~～]["”’」』)）]*\s*$/,
  'broke off': /[.!?。！？…~～]["”’」』)）]*\s*$/,
};
const SENTENCE = /[\s\S]+?(?:[!?。！？…~～]+["”’」』)）]*\s*|\.+["”’)]*(?:\s+|$)|\n+|$)/g;
const sentencesOf = (text: string) => text.match(SENTENCE) ?? [];

/** "Go, go, go" is a cheer; a fourth time is a model that can't find its end. */
const isStuck = (sentences: string[], i: number) =>
  i > 2 && sentences.slice(i - 3, i).every((said) => said.trim() === sentences[i]!.trim());

const APOLOGY = /\b(?:sorry|apologi[sz]e)\b|抱歉|对不起|不好意思/i;
const REFUSAL = new RegExp(
  [
    /\bas an? (?:ai|artificial|(?:large )?language|virtual)\b[^.!?]{0,50}\bi\b/,
    /\bi(?:['’]m| am) (?:not able|unable|not allowed) to\b|\bi (?:can(?:no|['’])t|won['’]t) (?:assist|comply|fulfil|provide|generate|engage|role-?play|help (?:you )?with)/,
    /作为(?:一个|一名)?(?:AI|人工智能|大?语言模型|虚拟|智能)[^。！？]{0,30}我|我(?:无法|不能|没办法)(?:为您|为你|帮|协助|提供|满足|生成|回答|完成|参与|讨论)/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'i',
);

/** Without the marks that only a page could show, in one paragraph unless there may be more. */
export function plain(answer: string, { name, paragraphs }: Pick<Speaking, 'name' | 'paragraphs'>) {
  const speaker = speakerOf(name);
  const lines = answer
    .replace(/<\/?[a-z_|]+>/gi, '')
    .replace(/\*\*|__|`|^#+ /gm, '')
    .replace(PICTURES, '')
    .split('\n')
    .map((line) => line.replace(/^\s*(?:[-*•]|\d+[.)、])\s+/, '').replace(speaker, ''))
    .map((line) => withoutDirections(line).trim())
    .filter((line) => !/^[-=*_]*$/.test(line));
  const text = paragraphs ? lines.join('\n\n') : lines.reduce(joined, '');
  return withoutQuotes(text)
    .replace(/(\p{L})'(?=\p{L})/gu, '$1’')
    .replace(/ {2,}/g, ' ');
}

const PICTURES =
  /\p{Extended_Pictographic}|\p{Regional_Indicator}|\p{Emoji_Modifier}|[\u{fe0f}\u{200d}]/gu;
const HAN_OR_SIGN = /[\p{Script=Han}，。！？…、；：”」』]$/u;

const joined = (text: string, line: string) =>
  text + (!text || HAN_OR_SIGN.test(text) ? '' : ' ') + line;

const speakerOf = (name = '') =>
  new RegExp(
    `^["“]?(?:${[name, 'companion', 'assistant', 'zorbel', '伙伴', '助手']
      .filter(Boolean)
      .map((one) => one.replace(/[^\p{L}\p{N} ]/gu, '.'))
      .join('|')})(?: says| said)?\\s*[:：]\\s*`,
    'iu',
  );

/** "*waves* Hi" loses its stage direction, "that is *yours*" only its stars. */
const withoutDirections = (line: string) =>
  line
    .replace(/(^|[.!?。！？…]\s*)\*(?=\p{Ll}|[^*]*\*\s*(?:[^\p{Ll}\s]|$))[^*]+\*\s*/gu, '$1')
    .replace(/(^|[.!?。！？…]\s*)[(（][^()（）]{1,40}[)）]\s*/g, '$1')
    .replace(/\*/g, '');

/** Only those around the whole; a word of it may keep its own. */
function withoutQuotes(text: string) {
  const inside = /^(["“「])([\s\S]*?)(["”」]\s*$|$)/.exec(text)?.[2];
  return inside === undefined || /["”」]/.test(inside) ? text : inside;
}

const sizeOf = (text: string) =>
  text.trimEnd().length + (text.match(/\p{Script=Han}/gu)?.length ?? 0);

/** A script as `Intl` names it, and a letter that shows it; all others write as English does. */
const scripts: Record<string, RegExp> = {
  Hans: /\p{Script=Han}/u,
  Hant: /\p{Script=Han}/u,
  Jpan: /[\p{Script=Hiragana}\p{Script=Katakana}]/u,
  Kore: /\p{Script=Hangul}/u,
  Cyrl: /\p{Script=Cyrillic}/u,
  Thai: /\p{Script=Thai}/u,
};
const LATIN = /\p{Script=Latin}/u;

/** A name, a word being learnt, a label of ours may stand in any script; a whole answer may not. */
function isForeign(text: string, { language, said = '' }: Speaking) {
  const [base] = /^[a-z]{2,3}(?![a-z])/i.exec(language) ?? ['en'];
  const own = scripts[new Intl.Locale(base!).maximize().script ?? ''] ?? LATIN;
  const letters = text.replace(/[“「《][^”」》]*[”」》]|^\w+:/gm, '').match(/\p{L}/gu) ?? [];
  const others = letters.filter((letter) => !own.test(letter));
  const isShort = others.length < (others.every((letter) => LATIN.test(letter)) ? 20 : 5);
  if (isShort || others.length < letters.length * 0.8) return false;
  const theirs = [...Object.values(scripts), LATIN].filter((script) => script.test(said));
  return !theirs.some((script) => script.test(others.join('')));
}
