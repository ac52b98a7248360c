import { heardIn, type SayingName } from '../sayings';
import type { Words } from './fill';
import type { Answer } from './pieces';

const HAN = /\p{Script=Han}/u;

/** What a sentence of a letter may tell, the heaviest first. */
const kinds: [Answer, SayingName[], RegExp][] = [
  [
    'replySad',
    ['sad', 'hurt', 'downOnSelf'],
    /不开心|不高兴|不快乐|去世|过世|离世|病危|住院|确诊|葬礼|离婚|(?:昨天|昨晚|今天|早上|永远)走了|\b(?:unhappy|not happy|died|passed away|funeral|in (?:the )?hospital|divorce|said goodbye to|miss (?:him|her|them|my))\b/i,
  ],
  ['replyAnxious', ['anxious', 'tooMuch'], /万一|睡不着|\bwhat if\b/i],
  [
    'replyTired',
    ['tired', 'sleepy'],
    /没歇|没休息|熬夜|没睡|\b(?:day off|worn out|exhausted|burn(?:ed|t) out)\b/i,
  ],
  [
    'replyStuck',
    ['stuck', 'notGood', 'cantStart'],
    /想不出|做不出|写不出|看了一晚上|\b(?:can['’]?t figure|all evening)\b/i,
  ],
  [
    'replyFond',
    ['thanks', 'fond'],
    /有你(?:在|陪|真)|陪着?我|\b(?:glad|nice|good) (?:that )?you(?:['’]re| are)\b/i,
  ],
  [
    'replyGlad',
    ['didIt'],
    /(?<!不|没|不太|不是很)(?:开心|高兴|快乐)|太好了|考(?:过|上)了|录取|得奖|拿到.{0,6}offer|升职|上岸了|\b(?:happy|good news|great news|i won|i passed|so proud|got the job|best day)\b/i,
  ],
  ['replyQuestion', [], /[?？]$/],
];

/** What their letter is most about, and a sentence of theirs to hold on to. */
export function answerTo(letter: string): { about: Answer; words: Words } {
  if (heardIn(letter) === 'danger') return { about: 'danger', words: {} };
  const sentences = sentencesOf(letter);
  const heard = sentences.map(kindOf);
  const count = (kind: Answer) => heard.filter((one) => one === kind).length;
  // One word of grief outweighs a page of news.
  const [about] = kinds
    .map(([kind]) => kind)
    .filter(count)
    .sort((one, other) => weight(other) - weight(one));
  function weight(kind: Answer) {
    return kind === 'replySad' ? Number.MAX_SAFE_INTEGER : count(kind);
  }
  if (about) {
    return {
      about,
      words: { quote: longestQuote(sentences.filter((_, i) => heard[i] === about)) },
    };
  }
  const quote = longestQuote(sentences);
  return { about: quote ? 'reply' : 'replyPlain', words: { quote } };
}

function kindOf(sentence: string) {
  const saying = heardIn(sentence);
  const found = kinds.find(
    ([, sayings, words]) => (saying && sayings.includes(saying)) || words.test(sentence),
  );
  return found?.[0];
}

const sentencesOf = (text: string) =>
  (text.match(/[^。！？!?\n]*?(?:[。！？!?…]+|\.+(?=\s|$)|\n|$)/g) ?? [])
    .map((sentence) => sentence.trim())
    .filter(Boolean);

const longestQuote = (sentences: string[]) =>
  sentences
    .map(quotable)
    .filter((quote) => quote !== undefined)
    .sort((one, other) => other.length - one.length)[0];

/** These are no words to play with. */
const HEAVY: (SayingName | undefined)[] = ['danger', 'sad', 'hurt', 'downOnSelf', 'teased', 'quit'];

/** Something that they said and that a friend would remember with a smile. */
export const rememberedOf = (said: string[]) =>
  longestQuote(
    said.filter((text) => sentencesOf(text).length === 1 && !HEAVY.includes(heardIn(text))),
  );

/** One whole sentence, short, and without names and numbers: those are nobody's to repeat. */
function quotable(sentence: string) {
  const text = sentence.replace(/[.。]$/, '').replace(/([!?！？])\1+$/, '$1');
  const size = HAN.test(text) ? text.length : text.split(/\s+/).length;
  const [least, most] = HAN.test(text) ? [4, 16] : [3, 12];
  const hasName = /(?<=\S\s?)(?!I\b)\p{Lu}|\d|[“”"「」<>{}|@/\\]/u.test(text);
  return size >= least && size <= most && !hasName ? text : undefined;
}
