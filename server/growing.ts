import type { Caller } from './http';

/**
 * Tells a text as it grows, and answers it whole. Whatever breaks off, `keep` gets what the user has
 * read, no less and no more.
 */
export async function* tellGrowing(
  who: Pick<Caller, 'gone'>,
  growing: AsyncIterable<string>,
  keep: (text: string) => void = () => {},
): AsyncGenerator<[event: 'delta', data: object], string> {
  const gone = who.gone();
  let text = '';
  for await (const more of growing) {
    if (gone.aborted) break;
    keep(more);
    const rest = more.startsWith(text) && more.slice(text.length);
    if (rest) yield ['delta', { text: rest }];
    text = more;
  }
  return text;
}
