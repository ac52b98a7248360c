/*
 * Cuts items and paragraphs into sentences that remember their block, and offers tests for whether
 * a sentence is any use by itself. The tests are patterns on the wording, and cutting does not
 * apply them: callers get all sentences and decide.
 */
import type { Block } from './block';
import { isChinese, sentencesOf } from './language';

/**
 * `at` is an index into the very array given to `sentencesIn`, and `isFirst` means first in that
 * block, not in the text.
 */
export interface Sentence {
  text: string;
  /** Its block, and what that stands under. */
  at: number;
  path: string[];
  isFirst: boolean;
  inItem: boolean;
}

/** Joins a sentence to the one before it without needing it. */
const JOINTS = [
  /^(?:Thus|Also|So|And|But) (?=[a-z])/,
  /^(?:However|Thus|Therefore|Furthermore|Moreover|In addition|Additionally|Also|Finally|Ultimately|In general|In fact|Indeed|Nevertheless|Consequently|Similarly|In other words|Overall),\s+/,
  /^(?:因此|所以|然而|但是|但|另外|此外|同时|總之|总之|不過|不过|而且|并且|最后|最終|最终|当然|當然|可见|事实上)[，,]?/,
];

/**
 * "So prices rose" becomes "Prices rose", but "So France fell" stays, because that pattern wants a
 * small letter next. A sentence that lost nothing keeps its first letter as it was.
 */
export function withoutJoint(sentence: string) {
  const rest = JOINTS.reduce((text, joint) => text.replace(joint, ''), sentence);
  return rest === sentence ? sentence : rest.charAt(0).toUpperCase() + rest.slice(1);
}

/**
 * The lookahead at the end spares Chinese sentences that speak about the activity, such as those
 * beginning "理解是".
 */
const TASK =
  /^(?:explain|identify|illustrate|describe|calculate|discuss|list|compare|define|analy[sz]e|understand|summari[sz]e|evaluate|distinguish|outline|demonstrate|recogni[sz]e|apply|answer|choose|fill in|complete|write|watch|read|obs?erve)\b|^(?:理解|掌握|了解|瞭解|认识|說明|说明|简述|試述|试述|计算|回答|填空|思考|讨论|阅读|背诵)(?!是|了)/i;

/** What the reader is to do says nothing about the matter. */
export const isTask = (text: string) => TASK.test(text);

/** Begins with what only the sentence before tells. */
const LEANS = {
  english:
    /^(?:this|these|those|that|it|its|it[’']s|they|their|them|he|she|his|her|such|but|and|or|so|then|next|as a result|for example|for instance|another|both|here|we|you|your|my|our|i|i'm|let|see|based on|one|with this|in this|in these|at this|if it|don't|yet|not only|as the name|again|instead|otherwise|likewise|after that|because of this|since then|examples?|note|remember|there|at the same time|before there|first|second|third|the answer)\b|^[A-Z][a-z]+ (?:[a-z]+ )?(?:it|them|this|that)\b/i,
  chinese:
    /^(?:这|這|该|該|此(?!外)|其(?!中一)|他|她|它|那|于是|於是|例如|比如|首先|其次|然后|然後|接下來|接下来|我(?!国)|你|再|不是|如图|见|次年|同年|翌年|不久|后来|後來|两年后|之后|之後|小|而|即|也|又|还|還|以上|以下|上述|如下|做個|终于|終於|另|在此|在那|先|所以|如果|若)/,
};
/**
 * Unlike `LEANS`, most of these may match anywhere, and they are tried whatever the language. That
 * is strict: "a figure of speech" is enough to refuse a sentence.
 */
const SPEAKS_OF_ITSELF = [
  /\b(?:as (?:mentioned|noted|discussed)|the following|above|below|this (?:chapter|section|unit|lecture|course)|figure|table \d|see|click|video|link|my|we|you|your|let's|don't|worry)\b/i,
  /https?:|\?$|？$|\bI\b(?!\.| [A-Z])/,
  /上文|下文|如下|上图|下图|本章|本节|本課|本课|這堂課|[哈吧喔啦]|大家|我們|我们|^.{0,12}(?:他們|他们|牠們)/,
];

/** Whoever reads it by itself understands it. */
export function standsAlone(sentence: string) {
  const chinese = isChinese(sentence);
  // An English sentence must also begin with a capital, a digit, a quotation mark or a bracket,
  // which refuses pieces cut from the middle of one.
  return (
    !isTask(sentence) &&
    !LEANS[chinese ? 'chinese' : 'english'].test(sentence) &&
    !SPEAKS_OF_ITSELF.some((sign) => sign.test(sentence)) &&
    (chinese || /^[A-Z0-9“"(‘]/.test(sentence))
  );
}

/**
 * Headings, tables and code give no sentences but still count in `at`.
 */
export const sentencesIn = (blocks: Block[]): Sentence[] =>
  blocks.flatMap(({ kind, text, path }, at) =>
    kind === 'item' || kind === 'paragraph'
      ? sentencesOf(text).map((sentence, i) => ({
          text: withoutJoint(sentence),
          at,
          path,
          isFirst: i === 0,
          inItem: kind === 'item',
        }))
      : [],
  );
