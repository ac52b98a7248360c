/*
 * Turns the text of a link into a decision: whether it is a plan reminder or a recall, and which
 * place it opens. The push checks look at the lower-case link behind the app's scheme. A landing
 * is looked for more widely, first in the text itself and then in the values of its query, and the
 * first text that names a place wins. Attribution details go through the same search one after the
 * other. Nothing here throws on a malformed link; what is not understood ends as null, false or an
 * empty string.
 */
import { textOf } from '@/core/foreign-values';
/** The four places that a link from outside can open. */
export type LandingTarget = 'home' | 'plan' | 'mine' | 'auth';

const SCHEME = 'zorbelrn://';

/**
 * Must stay in lower case, because they are searched for in a link that pathOf has already
 * lowered.
 */
const RECALL_MARKERS = [
  'no_character_activation_recall',
  'focus_goal_recall',
  'character_relationship_recall',
];

/**
 * Names are lowered before they are looked up here. The order of this list has no effect: the
 * order of the pairs in the link decides.
 */
const LANDING_QUERY_KEYS = [
  'target',
  'route',
  'screen',
  'deep_link_value',
  'deep_link_sub1',
  'af_dp',
];

export const normalizeIncomingUrl = (url: unknown) => textOf(url);

/** The link without its scheme, in lower case; null for any other scheme. */
function pathOf(url: string) {
  // Lowering makes the scheme match in any case, but it also changes ids, so values are not read
  // from this result.
  const link = url.toLowerCase();
  return link.startsWith(SCHEME) ? link.slice(SCHEME.length) : null;
}

/**
 * Another scheme gives null, then an empty string, which the pattern rejects.
 */
export const isPlanReminderDeepLink = (url: string) => /^plan([?/]|$)/.test(pathOf(url) ?? '');

export const isRecallPushDeepLink = (url: string) =>
  RECALL_MARKERS.some((marker) => pathOf(url)?.includes(marker));

/** Where a recall link leads: a new companion, the plans, or home. */
export function recallDestination(url: string) {
  // Only the path counts, so a "plan" in the query changes nothing. The link is not checked for a
  // marker here: any other path, and any other scheme, gives home.
  const [path = ''] = (pathOf(url) ?? '').split('?');
  if (path.startsWith('agent/create')) return 'newCompanion';
  return path.startsWith('plan') || path.startsWith('focus') ? 'plan' : 'home';
}

/**
 * Works on the link as it came, so values keep their case; scheme and key must match exactly. The
 * first pair with the key counts even if its value is empty.
 */
export const getDeepLinkQueryParam = (url: string, key: string) =>
  (url.startsWith(SCHEME) && queryPairs(url).find(([name]) => name === key)?.[1]) || '';

/** What a link says about its place, in the order in which it says it. */
const extractQueryParamValues = (text: string) =>
  queryPairs(text)
    .filter(([name, value]) => value && LANDING_QUERY_KEYS.includes(name.toLowerCase()))
    .map(([, value]) => value);

function queryPairs(text: string) {
  // The query runs from the first "?" to a "#" or the end. Without one, a single pair of empty
  // strings results, which the callers pass over.
  const [, query = ''] = /\?([^#]*)/.exec(text) ?? [];
  return query.split('&').map((part) => {
    // Splitting comes before decoding, so an escaped "&" or "=" stays inside its value.
    const [name = '', value = ''] = part.split('=');
    return [safeDecodeLinkText(name).trim(), safeDecodeLinkText(value).trim()] as const;
  });
}

function safeDecodeLinkText(text: string) {
  // decodeURIComponent throws on a broken escape such as "%A"; the raw text is then kept, so one
  // bad value does not lose the others.
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

const normalizeLandingRouteToken = (text: string) =>
  safeDecodeLinkText(text.trim())
    .toLowerCase()
    .replace(/[?#].*$/s, '')
    .replace(/^zorbelrn:\/\//, '')
    .replace(/^\/+/, '');

function resolveLandingTargetFromRouteToken(text: string): LandingTarget | null {
  const token = normalizeLandingRouteToken(text);
  // Of these three only home may have a path behind it: "home/x" is home, but "focus/x" is no
  // place.
  if (/^(home|main|focus)$|^home\//.test(token)) return 'home';
  if (/^plan(\/|$)/.test(token)) return 'plan';
  if (/^self-profile$|^(mine|profile)(\/|$)/.test(token)) return 'mine';
  if (/^(auth|login)(\/|$)/.test(token)) return 'auth';
  return null;
}

export const resolveLandingTargetFromValue = (text: string) =>
  firstTarget([text, ...extractQueryParamValues(text)], resolveLandingTargetFromRouteToken);

/** What the attribution service tells of a link; any of it may name the place. */
export interface LinkDetails {
  deepLinkValue?: string;
  deepLinkSub1?: string;
  deepLinkSub2?: string;
  afDp?: string;
  link?: string;
}

/**
 * This order is the order of precedence for the landing and also the layout of the key. Missing
 * details become empty strings, so each keeps its position.
 */
const detailsOf = (link: LinkDetails) =>
  [link.deepLinkValue, link.deepLinkSub1, link.deepLinkSub2, link.afDp, link.link].map(
    (text) => text ?? '',
  );

export const resolveAppsFlyerLandingTarget = (link: LinkDetails) =>
  firstTarget(detailsOf(link), resolveLandingTargetFromValue);

/**
 * Equal target and details give an equal key. Home with only afDp "x" gives "home||||x|".
 */
export const buildAppsFlyerLandingKey = (target: LandingTarget, link: LinkDetails) =>
  [target, ...detailsOf(link)].join('|');

function firstTarget(texts: string[], resolve: (text: string) => LandingTarget | null) {
  for (const text of texts) {
    const target = resolve(text);
    if (target) return target;
  }
  return null;
}
