import { t } from './texts';

/** What an error means to the person in front of it, and what helps. */
export function reasonOf(error: unknown) {
  const { name, message } = Object(error) as Partial<Error>;
  const isNetwork =
    name === 'AbortError' ||
    name === 'SyntaxError' || // a café's network answers with a page of its own
    message === 'Network request failed' ||
    message === 'Request timeout';
  if (isNetwork) return t('请检查网络后重试');
  // What the server refuses, it explains in the person's language; our own words are for developers.
  const told = message?.trim() ?? '';
  return told && !OUR_OWN.test(told) ? told : t('请稍后再试');
}

const OUR_OWN =
  /^(HTTP \d+|Request (failed|cancelled)|Token expired|Upload failed|Stream ended unexpectedly)$/;
