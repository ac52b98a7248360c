import { t } from './texts';

/** Nothing came back that the server has said: there is no network, or a very slow one. */
export function isNetworkFailure(error: unknown) {
  const { name, message } = Object(error) as Partial<Error>;
  return (
    name === 'AbortError' ||
    name === 'SyntaxError' || // a café's network answers with a page of its own
    NO_ANSWER.test(message ?? '')
  );
}

/** What an error means to the person in front of it, and what helps. */
export function reasonOf(error: unknown) {
  if (isNetworkFailure(error)) return t('请检查网络后重试');
  // What the server refuses, it explains in the person's language; our own words are for developers.
  const told = (Object(error) as Partial<Error>).message?.trim() ?? '';
  return told && !OUR_OWN.test(told) ? told : t('请稍后再试');
}

const NO_ANSWER =
  /^(Network request failed|Request timeout|Upload (failed|timeout)|Invalid upload response)$/;

const OUR_OWN = /^(HTTP \d+|Request (failed|cancelled)|Token expired|Stream ended unexpectedly)$/;
