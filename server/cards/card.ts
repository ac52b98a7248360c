import { z } from 'zod';
import { type Lore, type Lorebook, readLorebook } from './lorebook';
import { isPng, pictureIn, textsIn } from './png';

export const LONGEST_STORY = 5000;
const LONGEST_NAME = 50;
const LONGEST_TEXT = 8 * 1024 * 1024;
const LONGEST_GREETING = 4000;
const MOST_GREETINGS = 10;

export type Warning =
  Lorebook['warnings'][number] | 'storyLong' | 'pictureBroken' | 'pictureElsewhere' | 'orders';

export interface CharacterCard {
  name: string;
  story: string;
  /** Everything that a companion says by way of hello. */
  greetings: string[];
  lore: Lore[];
  entryCount: number;
  enabledEntryCount: number;
  picture?: Buffer;
  warnings: Warning[];
}

const text = z.string().catch('');

/** A card of the first version has these fields itself, later ones have them in `data`. */
const fields = z.object({
  name: text,
  nickname: text,
  description: text,
  personality: text,
  scenario: text,
  first_mes: text,
  alternate_greetings: z.array(z.unknown()).catch([]),
  system_prompt: text,
  post_history_instructions: text,
  character_book: z.unknown().optional(),
  avatar: text,
  assets: z.array(z.object({ type: text, uri: text }).catch({ type: '', uri: '' })).catch([]),
});
type Fields = z.output<typeof fields>;

/** Version 3 brings an older copy of itself for others. */
const NAMES = ['ccv3', 'chara'];

/** Whatever can be read of a file from a stranger; nothing when it holds no character. */
export function readCard(file: Buffer, user: string): CharacterCard | undefined {
  const texts = isPng(file) ? textsIn(file, NAMES) : undefined;
  const sources = texts
    ? NAMES.map((name) => Buffer.from(texts.get(name) ?? '', 'base64'))
    : [file];
  for (const source of sources) {
    const found = fieldsIn(source);
    if (found) return cardOf(found, user, texts && file);
  }
}

function fieldsIn(json: Buffer): Fields | undefined {
  if (json.length > LONGEST_TEXT || isMaze(json)) return;
  try {
    const card = JSON.parse(json.toString('utf8').replace(/^\uFEFF/, ''));
    const isNested = typeof card?.data === 'object' && card.data !== null;
    const found = fields.parse(isNested ? { ...card, ...card.data } : card);
    const { name, nickname, description, personality, first_mes } = found;
    return (name || nickname).trim() || (description + personality + first_mes).trim()
      ? found
      : undefined;
  } catch {
    return;
  }
}

const [QUOTE, ESCAPE, COMMA] = [0x22, 0x5c, 0x2c];
const OPENS = [0x5b, 0x7b];
const MOST_PARTS = 100_000;

/** A few megabytes of nothing but brackets would halt everybody for seconds. */
function isMaze(json: Buffer) {
  let parts = 0;
  let isInText = false;
  for (let at = 0; at < json.length; at++) {
    const sign = json[at]!;
    if (isInText && sign === ESCAPE) at++;
    else if (sign === QUOTE) isInText = !isInText;
    else if (!isInText && (sign === COMMA || OPENS.includes(sign)) && ++parts > MOST_PARTS) {
      return true;
    }
  }
  return false;
}

/** `file` is the picture that the card came in. */
function cardOf(card: Fields, userName: string, file?: Buffer): CharacterCard {
  // It goes on in the language in which it was written.
  const chinese = /\p{Script=Han}/u.test(card.description + card.personality + card.first_mes);
  const user = userName || (chinese ? '用户' : 'the user');
  const name = cut((card.nickname || card.name).trim(), LONGEST_NAME);
  const fill = (text: string) => withNames(text, name, user);
  const parts: [label: string, text: string][] = [
    ['', card.description],
    [chinese ? '性格：' : 'Personality: ', card.personality],
    [chinese ? '场景：' : 'Scenario: ', card.scenario],
  ];
  const story = parts
    .map(([label, text]) => [label, fill(text).trim()])
    .flatMap(([label, text]) => (text ? [`${label}${text}`] : []))
    .join('\n');
  const greetings = [card.first_mes, ...card.alternate_greetings]
    .flatMap((one) => (typeof one === 'string' && one.trim() ? [fill(one).trim()] : []))
    .slice(0, MOST_GREETINGS)
    .map((one) => cut(one, LONGEST_GREETING));
  const { warnings, ...book } = readLorebook(card.character_book, fill);
  const { picture, warning } = pictureOf(card, file);
  return {
    name,
    story: cut(story, LONGEST_STORY),
    greetings,
    ...book,
    picture,
    warnings: [
      ...(story.length > LONGEST_STORY ? (['storyLong'] as const) : []),
      ...(warning ? [warning] : []),
      ...warnings,
      ...(card.system_prompt.trim() || card.post_history_instructions.trim()
        ? (['orders'] as const)
        : []),
    ],
  };
}

/**
 * Cards say "{{char}}" and "{{user}}" for the two who talk, and may leave a word to chance: here the
 * first one stands. Notes to oneself are nobody's words.
 */
const withNames = (text: string, name: string, user: string) =>
  text
    // None looks past the next brace: a card full of open ones would keep everybody waiting.
    .replace(/\{\{(?:\/\/|comment:)[^{}]*\}\}/gi, '')
    .replace(/\{\{(?:random|pick)::?([^{}]*)\}\}/gi, (_, words) => words.split(/,|::/)[0])
    .replace(/\{\{char\}\}|<bot>|<char>/gi, () => name)
    .replace(/\{\{user\}\}|<user>/gi, () => user);

/** Never half of an emoji. */
const cut = (text: string, length: number) =>
  text.length > length ? text.slice(0, length).replace(/[\uD800-\uDBFF]$/, '') : text;

/** The picture itself, or one that stands in the card. The server fetches none from elsewhere. */
function pictureOf(card: Fields, file?: Buffer): { picture?: Buffer; warning?: Warning } {
  if (file) {
    const picture = pictureIn(file);
    return picture ? { picture } : { warning: 'pictureBroken' };
  }
  const icons = card.assets.filter(({ type }) => type === 'icon').map(({ uri }) => uri);
  const addresses = [...icons, card.avatar];
  const data = addresses.find((uri) => /^data:image\/[\w+.-]+;base64,/.test(uri));
  if (data) return { picture: Buffer.from(data.slice(data.indexOf(',') + 1), 'base64') };
  return addresses.some((uri) => /^https?:/i.test(uri)) ? { warning: 'pictureElsewhere' } : {};
}
