/*
 * Takes a single sentence apart into a term and its meaning, if it explains one. `definitionIn`
 * tries the forms of the sentence's language in turn; a match that is ruled out by `NO_TERM` or
 * `NO_MEANING` lets the next form try.
 */
import { isChinese } from './language';

/**
 * One to four words. The backslashes are doubled because this is a string that goes into `RegExp`
 * later.
 */
const TERM = "(?<term>(?:[\\w’'-]+ ){0,3}[\\w’'-]+)";
const NOTHING_SAID =
  'most|key|same|case|only|first|lot|good|bad|great|way to|mess|welcome|powerful';

/**
 * Each form must span the whole sentence and name both groups, `term` and `meaning`. The last one
 * has the meaning in front, as does the second Chinese form.
 */
const english = [
  `^(?:An? |The )?${TERM}(?: \\([^)]*\\))? (?:is|are) (?<meaning>(?:the|an?) (?!${NOTHING_SAID})[^:]{25,}?)[.:;]?$`,
  `^(?:An? |The )?${TERM} (?:refers? to|means|includes?|consists? of) (?<meaning>[^:]{25,}?)[.:;]?$`,
  `^(?:An? |The )?[\\w ]{3,20} (?:is|are) (?:considered |called |said to be )?${TERM} (?<meaning>if [^:]{25,}?)[.:;]?$`,
  `^(?<meaning>When [^:]{25,}?), (?:they|it|this|he or she) (?:is|are) (?:considered|called|known as) ${TERM}(?: \\([^)]*\\))?[.:;]?$`,
].map((form) => new RegExp(form));

const chinese = [
  /^(?<term>[^，。：“”的]{2,10}?)(?:（[^）]*）|\([^)]*\))?(?:是指|指的是|就是指|是一[种種门門个個项項类類座](?!很|重要)|被認為是|被认为是)(?<meaning>.{10,70}?)[。；]?$/,
  /^(?<meaning>[^“”]{10,60}?)[，,]?(?:史称|史稱|被称为|称为|稱為|叫做|称作)[“「]?(?<term>[^，。”」]{2,8})[”」]?。?$/,
];

/** What such a term says depends on the sentence before, or it is no term at all. */
const NO_TERM = [
  /^(?:it|this|that|there|they|he|she|what|which|one|some|all|these|key|result|goal|idea|reason|people|person|here|you|we|i)\b/i,
  /\b(?:is|are|was|of|in|and|that|to|if)$/i,
  /\b(?:examples?|reasons?|problems?|questions?|differences?|answers?|aims?|purpose|rest|others?)$/i,
  /\b(?:only|also|not|often|usually|as|a|an|with|this|since|while|which|when|each|both|for|on|by|from)\b/i,
  /^[这那此其该它他是由将就也]|不但|因此/,
];
const NO_MEANING = /^(?:这|那|此|其|该)|因此|不但/;

/** "A delta is the land that …", "…，史称光荣革命": a term that a sentence explains. */
export function definitionIn(sentence: string) {
  for (const form of isChinese(sentence) ? chinese : english) {
    const { term, meaning } = form.exec(sentence)?.groups ?? {};
    if (!term || !meaning) continue;
    // Words like 次年 point to an earlier sentence, so they go before the meaning is tested.
    const means = meaning.trim().replace(/^(?:次年|同年|翌年|随后|后来)/, '');
    if (NO_TERM.some((sign) => sign.test(term)) || NO_MEANING.test(means)) continue;
    // "the doldrums" becomes "Doldrums"; the other letters keep their case.
    const name = term.trim().replace(/^(?:the|an?) /i, '');
    return { term: name.charAt(0).toUpperCase() + name.slice(1), meaning: means };
  }
}
