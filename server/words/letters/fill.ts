export type Words = Record<string, string | undefined>;

const BRACES = /\{(\w+)\}/g;

export const knows = (piece: string, words: Words) =>
  [...piece.matchAll(BRACES)].every(([, name]) => words[name!]);

/** Puts the words in, with the small things that a writer's hand would do by itself. */
export function filled(piece: string, words: Words, chinese: boolean) {
  const text = piece.replace(BRACES, (_, name: string, at: number) => {
    const word = words[name] ?? '';
    const before = piece.slice(0, at);
    // A number stands apart from the Chinese word before it.
    if (chinese) return /^\d/.test(word) && /[\p{Script=Han}}]$/u.test(before) ? ` ${word}` : word;
    const opens = /(?:^|[.!?:]”? )$/.test(before);
    return opens ? word.charAt(0).toUpperCase() + word.slice(1) : word;
  });
  // What people wrote may bring an end of its own.
  return text.replace(/([?!…])[.,]”/g, '$1”').replace(/([？！…]”)。/g, '$1');
}
