/** What stands in front of an item: a dot, a dash, a number. */
export const BULLET =
  /^(\s*)(?:[•▪◦●○■□‣·]|[*+–-](?=\s)|\(?\d{1,2}[.)、）](?!\d)|\([a-h]\)|[①-⑳]|[（(][一二三四五六七八九十]+[）)])\s*(?=\S)/;

export const isNumber = (bullet: string) => /\d|[①-⑳]/.test(bullet);

/** "- - -" and its like. */
export const isRule = (line: string) => /^\s*(?:[-*_=]\s*){3,}$/.test(line);

/** What a list hangs on: "Causes:", "What helps?" */
export const isLeadIn = (text: string, isShort: boolean) => isShort && /[:：?？]$/.test(text);

/** "1895年 《马关条约》签订", a line of a chronicle. */
export const isDated = (text = '') =>
  /^前?\d{3,4}(?:[–—-]\d{2,4})?\s?年?[\s:：–—-]+[^\d\s][^。.]+$/.test(text);
