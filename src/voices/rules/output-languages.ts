/*
 * Works out which languages a voice can speak with a given provider, and which one a new recording
 * is probably in. A list from the server, or the built-in one for the second provider, loses
 * Cantonese, is sorted by popularity and gets names in the app's language; if nothing is left,
 * Chinese stands alone. The guess for a recording looks its candidates up in such a list, through
 * the same normalization that ranks it, so that `PT_BR` and `pt` meet.
 */
import type { LanguageItem, ServerConfig } from '@/core/settings/server-config';
import { dataKey, getSystemLanguage, t } from '@/core/texts';

/** What the second provider speaks, by the names that the catalogues know. */
const DEFAULT_MINIMAX_LANGUAGE_OPTIONS: LanguageItem[] = Object.entries({
  cn: '汉语',
  yue: '粤语',
  en: '英语',
  es: '西班牙语',
  fr: '法语',
  ru: '俄语',
  de: '德语',
  pt: '葡萄牙语',
  ar: '阿拉伯语',
  it: '意大利语',
  ja: '日语',
  ko: '韩语',
  id: '印尼语',
  vi: '越南语',
  tr: '土耳其语',
  nl: '荷兰语',
  uk: '乌克兰语',
  th: '泰语',
  pl: '波兰语',
  ro: '罗马尼亚语',
  el: '希腊语',
  cs: '捷克语',
  fi: '芬兰语',
  hi: '印地语',
  bg: '保加利亚语',
  da: '丹麦语',
  he: '希伯来语',
  ms: '马来语',
  fa: '波斯语',
  sk: '斯洛伐克语',
  sv: '瑞典语',
  hr: '克罗地亚语',
  fil: '菲律宾语',
  hu: '匈牙利语',
  no: '挪威语',
  sl: '斯洛文尼亚语',
  ca: '加泰罗尼亚语',
  nn: '尼诺斯克语',
  ta: '泰米尔语',
  af: '阿非利卡语',
}).map(([uid, name]) => ({ uid, name }));

/**
 * The Chinese name doubles as the key of the translated text. `zh` is added because the built-in
 * list knows Chinese only as `cn`.
 */
const LANGUAGE_NAME_KEYS = new Map([
  ...DEFAULT_MINIMAX_LANGUAGE_OPTIONS.map(({ uid, name }) => [uid, name] as const),
  ['zh', '汉语'],
]);

const LANGUAGE_NAME_ALIASES = new Map([
  ['中文', '汉语'],
  ['普通话', '汉语'],
  ['英文', '英语'],
  ['日文', '日语'],
  ['韩文', '韩语'],
]);

/**
 * Looked up after lowercasing and the change of `_` to `-`, so keys must be written that way here.
 */
const LANGUAGE_UID_ALIASES = new Map([
  ...['zh-cn', 'zh-hans', 'zh-hans-cn', 'zh'].map((uid) => [uid, 'cn'] as const),
  ['pt-br', 'pt'],
  ...['jp', 'jpn', 'ja-jp', 'japanese', '日语', '日文'].map((uid) => [uid, 'ja'] as const),
]);

/**
 * The index is the rank. The space after `fil` keeps it apart from `bg` when the two strings are
 * joined.
 */
const LANGUAGE_POPULARITY_ORDER = (
  'cn ja ko en fr de it es pt ru ar id th vi tr nl hi pl uk he ms fa ro cs sv da fi no hu el fil ' +
  'bg hr sk ca sl ta af nn'
).split(' ');

/**
 * `PT_BR` becomes `pt-br` and then `pt`; null gives an empty text, which callers must treat as no
 * language.
 */
function normalizeLanguageCandidate(value?: string | null) {
  const text = (value ?? '').trim().toLowerCase().replace('_', '-');
  return LANGUAGE_UID_ALIASES.get(text) ?? text;
}

/** Cantonese is never offered, whichever list it comes from. */
const isHiddenLanguage = ({ uid, name }: LanguageItem) =>
  uid.trim().toLowerCase() === 'yue' || name.trim() === '粤语';

/**
 * The uid decides; the name is consulted only when the uid is unknown.
 */
const resolveLanguageNameKey = (uid: string, name: string) =>
  LANGUAGE_NAME_KEYS.get(uid.trim().toLowerCase()) ?? LANGUAGE_NAME_ALIASES.get(name.trim());

function localizeLanguageName({ uid, name }: LanguageItem) {
  const key = resolveLanguageNameKey(uid, name);
  return key ? t(dataKey(key)) : name.trim() || uid.trim().toUpperCase();
}

const collator = new Intl.Collator('zh-Hans-CN');

/**
 * An unlisted uid ranks 39, just behind `nn` at 38.
 */
function rankOf({ uid }: LanguageItem) {
  const rank = LANGUAGE_POPULARITY_ORDER.indexOf(normalizeLanguageCandidate(uid));
  return rank < 0 ? LANGUAGE_POPULARITY_ORDER.length : rank;
}

/**
 * Equal ranks subtract to 0, which lets the shown names decide.
 */
const compareLanguagePopularity = (a: LanguageItem, b: LanguageItem) =>
  rankOf(a) - rankOf(b) || collator.compare(localizeLanguageName(a), localizeLanguageName(b));

/**
 * `filter` makes a new array, so `sort` can't reorder the caller's list or the built-in one.
 */
const localizeLanguages = (languages: LanguageItem[]) =>
  languages
    .filter((language) => !isHiddenLanguage(language))
    .sort(compareLanguagePopularity)
    .map((language) => ({ ...language, name: localizeLanguageName(language) }));

/**
 * A function, so that the name is translated at the time of the call.
 */
const onlyChinese = (): LanguageItem[] => [{ uid: 'cn', name: t('汉语') }];

interface OutputLanguages {
  provider?: string;
  baseLanguages?: LanguageItem[] | null;
  minimaxLanguages?: LanguageItem[] | null;
}

/** What a companion or a recording can speak, with that provider. */
export function resolveVoiceOutputLanguages(given: OutputLanguages) {
  const { provider, baseLanguages, minimaxLanguages } = given;
  // An empty list counts as none here, while an empty base list ends in Chinese alone.
  const second = minimaxLanguages?.length ? minimaxLanguages : DEFAULT_MINIMAX_LANGUAGE_OPTIONS;
  const languages = localizeLanguages(provider === 'minimax' ? second : (baseLanguages ?? []));
  return languages.length ? languages : onlyChinese();
}

/** The same, of what the server offers. */
export const outputLanguagesOf = (provider: string | undefined, config: ServerConfig | null) =>
  resolveVoiceOutputLanguages({
    provider,
    baseLanguages: config?.languages,
    minimaxLanguages: config?.voiceMinimaxLanguages,
  });

function pickMatchedLanguageUid(languages: LanguageItem[], candidate?: string | null) {
  const wanted = normalizeLanguageCandidate(candidate);
  const match = languages.find(({ uid }) => normalizeLanguageCandidate(uid) === wanted);
  // Answers the uid as the list writes it, and nothing for an empty candidate.
  return wanted ? match?.uid : undefined;
}

interface CloneLanguageDefault {
  availableLanguages: LanguageItem[];
  lastSelected?: string | null;
  systemLanguage?: string | null;
}

/** What a recording is probably spoken in. */
export function resolveCloneLanguageDefault(given: CloneLanguageDefault) {
  const { availableLanguages, lastSelected, systemLanguage } = given;
  const languages = availableLanguages.length ? availableLanguages : onlyChinese();
  const likely = [lastSelected, systemLanguage || getSystemLanguage(), 'cn'];
  // Candidates without a match vanish, so the first hit wins in the order last choice, system,
  // Chinese.
  const [found] = likely.flatMap((one) => pickMatchedLanguageUid(languages, one) ?? []);
  return found ?? languages[0]?.uid ?? 'cn';
}
