import { t } from './texts';

/** What an error means to the person in front of it, and what helps. */
export function reasonOf(error: unknown) {
  const { name, message } = Object(error) as Partial<Error>;
  const isNetwork =
    name === 'AbortError' ||
    name === 'SyntaxError' || // a café's network answers with a page of its own
    message === 'Network request failed';
  if (isNetwork) return t('请检查网络后重试');
  // What the server refuses, it explains in the person's language.
  return message?.trim() || t('请稍后再试');
}
