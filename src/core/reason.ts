import { t } from './texts';

/** What an error means to the person in front of it, and what helps. */
export function reasonOf(error: unknown) {
  const { name, message } = Object(error) as Partial<Error>;
  const isNetwork =
    name === 'AbortError' ||
    name === 'SyntaxError' || // a café's network answers with a page of its own
    /^(Network request failed|Upload failed|(Request|Upload) timeout)$/.test(message ?? '');
  if (isNetwork) return t('请检查网络后重试');
  // What the server refuses, it explains in the person's language; our own words are for developers.
  const told = (!isFault(name) && message?.trim()) || '';
  return told && !OUR_OWN.test(told) ? told : t('请稍后再试');
}

/** A "TypeError" and its like come from the machine, and speak its language. */
const isFault = (name = 'Error') => !['Error', 'ApiError'].includes(name);

const OUR_OWN =
  /^(HTTP \d+|Request (failed|cancelled)|Token expired|Stream (failed|ended unexpectedly)|Invalid upload response|The server answered no address)$/;
