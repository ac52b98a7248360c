type Change = [from: RegExp, to: string | ((...found: string[]) => string)];

const CLAUSE =
  /, (and|but|so) (?=(?:I|we|you|it|its|it’s|they|that|that’s|the|now|neither|there|this|your|our)\b)/g;

/** Three stones say "we", and stop after every thought. */
const cairn: Record<'chinese' | 'english', Change[]> = {
  chinese: [
    [/(?<!咱)我(?!们)/g, '我们'],
    [/[，；：]/g, '。'],
  ],
  english: [
    [/\bI’m\b/g, 'we’re'],
    [/\bI was(n’t)?\b/g, (_, not = '') => `we were${not}`],
    [/\bI am\b/g, 'we are'],
    [/\bI\b/g, 'we'],
    [/\bmy\b/g, 'our'],
    [/\bMy\b/g, 'Our'],
    [/\bme\b/g, 'us'],
    [/\bmine\b/g, 'ours'],
    [/\bMine\b/g, 'Ours'],
    [/\bmyself\b/g, 'ourselves'],
    [CLAUSE, (_, word) => `. ${capital(word!)} `],
    [/(^|[.!?]”? )we\b/g, (_, before) => `${before}We`],
  ],
};

/** A kernel in a hot pan never gets to a full stop. */
const pip: typeof cairn = {
  chinese: [
    [/。(?!$)/g, '，'],
    [/。$/, '！'],
  ],
  english: [
    [
      /\. (\S+)/g,
      (_, word) =>
        `, ${/^(?:I\b|I’|\P{L})/u.test(word!) ? word : word![0]!.toLowerCase() + word!.slice(1)}`,
    ],
    [/\.$/, '!'],
  ],
};

const manners: Record<string, typeof cairn | undefined> = {
  official_cairn: cairn,
  official_pip: pip,
};

/** How a piece that was written for everyone sounds in this one's mouth. What is quoted stays. */
export function inOwnManner(piece: string, character: string, chinese: boolean, isGrave: boolean) {
  const changes = manners[character]?.[chinese ? 'chinese' : 'english'];
  // Where something hurts, even a kernel writes slowly.
  if (!changes || (isGrave && character === 'official_pip')) return piece;
  const quotes: string[] = [];
  const open = piece.replace(/“[^”]*”/g, (quote) => `“${quotes.push(quote) - 1}”`);
  return changes
    .reduce((text, [from, to]) => text.replace(from, to as string), open)
    .replace(/“(\d+)”/g, (_, at) => quotes[at]!)
    .replace(/(\.” )we\b/g, '$1We');
}

const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);
