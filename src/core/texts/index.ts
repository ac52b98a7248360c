import { catalogues, englishForAll, loadCatalogue } from './catalogues';
import { getSystemLanguage, type Language } from './languages';
import type { OwnTextKey, TextKey, ValuesOf } from './text-keys';

export * from './languages';

export type Translate = <Key extends TextKey>(key: Key, ...values: ValuesOf<Key>) => string;

type OwnTranslate = <Key extends OwnTextKey>(key: Key, ...values: ValuesOf<Key>) => string;

let language = getSystemLanguage();
let wanted = language;
let translate = getFixedT(language);
const listeners = new Set<() => void>();

/** The text in the current language. A view takes its `t` from `useT`, or it misses a change. */
export const t: Translate = (key, ...values) => translate(key, ...values);

/** As `t`, for the texts that no catalogue holds. A view takes it from `useOwnText`. */
export const ownText: OwnTranslate = (key, ...values) => getOwnText()(key, ...values);

/** Lets `t` look up a text that comes from data: `t(dataKey(reason))`. */
export const dataKey = (text: string) => text as TextKey;

export const getCurrentLanguage = () => language;
export const getCurrentT = () => translate;
export const getOwnText = () => (language === 'zh-CN' ? inChinese : inEnglish);

export async function changeLanguage(next: Language) {
  wanted = next;
  const textsCame = await loadCatalogue(next);
  if (wanted !== next || (language === next && !textsCame)) return; // a later choice may have loaded sooner
  language = next;
  translate = getFixedT(next);
  for (const listener of listeners) listener();
}

/** Answers the function that ends it. */
export function onLanguageChanged(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** What stands between texts that are set one after another into a line. */
export const gapOfWords = () => (/^(zh|ja|th)/.test(language) ? '' : ' ');

/** Such texts as one; a catalogue may have brought spaces of its own. */
export const inOneLine = (...texts: string[]) =>
  texts
    .map((text) => text.trim())
    .reduce((line, text) => line + (line.endsWith(':') ? ' ' : gapOfWords()) + text);

const hasWideSigns = () => /^(zh|ja)/.test(language);

/** Things that are told one after another. */
export const inList = (things: readonly string[]) => things.join(hasWideSigns() ? '、' : ', ');

/** Stands between a name and what belongs to it. */
export const colon = () => (hasWideSigns() ? '：' : ': ');

export function getFixedT(fixed: Language): Translate {
  return (key, ...[values]) => fill(textIn(fixed, key), values ?? {});
}

function textIn(code: Language, key: string) {
  const own = textOf(catalogues[code], key);
  // The keys are Chinese: that catalogue holds only what differs, and never falls back to English.
  return own ?? (code === 'zh-CN' ? key : (textOf(englishForAll, key) ?? key));
}

const textOf = (texts: Record<string, string> = {}, key: string) =>
  Object.hasOwn(texts, key) ? texts[key] : undefined;

const inChinese: OwnTranslate = (key, ...[values]) => fill(key, values ?? {});
const inEnglish: OwnTranslate = (key, ...[values]) => fill(englishForAll[key] ?? key, values ?? {});

const fill = (text: string, values: Record<string, unknown>) =>
  text.replace(/\{\{(\w+)\}\}/g, (_, name) => String(values[name] ?? ''));
