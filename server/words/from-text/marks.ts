/** What stands in front of an item: a dot, a dash, a number. */
export const BULLET =
  /^(\s*)(?:[•▪◦●○■□‣·]|[*+–-](?=\s)|\(?\d{1,2}[.)、）](?!\d)|\([a-h]\)|[①-⑳]|[（(][一二三四五六七八九十]+[）)])\s*(?=\S)/;

export const isNumber = (bullet: string) => /\d|[①-⑳]/.test(bullet);

/** "- - -" and its like. */
export const isRule = (line: string) => /^\s*(?:[-*_=]\s*){3,}$/.test(line);

/** What a list hangs on: "Causes:", "What helps?" */
export const isLeadIn = (text: string, isShort: boolean) => isShort && /[:：?？]$/.test(text);
