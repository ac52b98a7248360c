/*
 * Turns a card's lorebook, in whichever of several shapes it comes, into a sorted list of `Lore`.
 * `readLorebook` checks the book as a whole, then each entry by itself, so that a bad one costs
 * only itself and a warning. Entries that are off, empty or need a pattern drop out next, and
 * `loreOf` trims the rest to size.
 */
import { z } from 'zod';

/** Something about a companion's world, told when the talk comes to it. */
export interface Lore {
  /**
   * May be empty, as an entry with `always` needs none.
   */
  keys: string[];
  /** One of these must be heard too, if there are any. */
  andOneOf?: string[];
  text: string;
  always?: boolean;
  exactCase?: boolean;
}

/**
 * Counted before entries are read, so those that are switched off take up places too.
 */
const MOST_ENTRIES = 500;
const MOST_KEYS = 50;
const LONGEST_KEY = 100;
const LONGEST_ENTRY = 4000;

/**
 * Text is split at commas: 'a, b' gives 'a' and ' b', which `loreOf` trims. What is missing or
 * unreadable gives an empty list, so the entry survives.
 */
const words = z
  .preprocess(
    (given) => (typeof given === 'string' ? given.split(',') : given),
    z.array(z.coerce.string()),
  )
  .catch([]);
/**
 * Anything but true or false, such as 1 or 'yes', counts as not given.
 */
const flag = z.boolean().nullish().catch(undefined);

/** Version 3 writes orders to a program above the words. */
const ORDERS = /^(?:\s*@@[^\n]*(?:\n|$))+/;

/** Versions and programs call the same things by different names. */
const entry = z.object({
  content: z
    .string()
    .catch('')
    .transform((text) => text.replace(ORDERS, '')),
  keys: words,
  key: words,
  secondary_keys: words,
  keysecondary: words,
  selective: flag,
  constant: flag,
  enabled: flag,
  disable: flag,
  case_sensitive: flag,
  use_regex: flag,
  insertion_order: z.number().catch(100),
});
type Entry = z.output<typeof entry>;

/**
 * Entries come as a list, or as an object such as `{"0": …, "1": …}`, of which only the values
 * matter.
 */
const book = z.object({
  entries: z.union([
    z.array(z.unknown()),
    z.record(z.string(), z.unknown()).transform(Object.values),
  ]),
});

export interface Lorebook {
  /**
   * Counts whatever could be read, even entries that are off or empty; the next one counts only
   * what is in `lore`.
   */
  entryCount: number;
  enabledEntryCount: number;
  lore: Lore[];
  warnings: ('lorebookBroken' | 'lorebookLong' | 'patterns')[];
}

export function readLorebook(given: unknown, fill: (text: string) => string): Lorebook {
  // A card without a book gets an empty one and no warning.
  const found = book.safeParse(given ?? { entries: [] });
  if (!found.success) {
    return { entryCount: 0, enabledEntryCount: 0, lore: [], warnings: ['lorebookBroken'] };
  }
  const all = found.data.entries.slice(0, MOST_ENTRIES);
  // Of `[null, 7, {…}]` only the object is left: 1 is less than 3, hence 'lorebookBroken' below.
  const read = all.flatMap((one) => entry.safeParse(one).data ?? []);
  const used = read.filter(isOn).filter(({ content }) => content.trim());
  const plain = used.filter((one) => !isPattern(one));
  return {
    entryCount: read.length,
    enabledEntryCount: plain.length,
    lore: plain
      .toSorted((a, b) => a.insertion_order - b.insertion_order)
      .map((one) => loreOf(one, fill)),
    warnings: [
      ...(read.length < all.length ? (['lorebookBroken'] as const) : []),
      ...(found.data.entries.length > all.length || used.some(isLong)
        ? (['lorebookLong'] as const)
        : []),
      ...(plain.length < used.length ? (['patterns'] as const) : []),
    ],
  };
}

/**
 * An entry that has neither flag is on.
 */
const isOn = ({ enabled, disable }: Entry) => enabled !== false && !disable;
const isLong = ({ content }: Entry) => content.length > LONGEST_ENTRY;

/** A stranger's pattern could keep the server busy for hours, so none is ever run. */
const isPattern = ({ use_regex, keys, key, constant }: Entry) =>
  !constant && (use_regex || [...keys, ...key].some((one) => /^\/.+\/[a-z]*$/.test(one.trim())));

function loreOf(entry: Entry, fill: (text: string) => string): Lore {
  // Names are filled in before cutting, and blanks dropped before counting, so they take none of
  // the fifty places.
  const clean = (keys: string[]) =>
    keys
      .map((key) => fill(key).trim().slice(0, LONGEST_KEY))
      .filter(Boolean)
      .slice(0, MOST_KEYS);
  const second = clean([...entry.secondary_keys, ...entry.keysecondary]);
  return {
    keys: clean([...entry.keys, ...entry.key]),
    text: fill(entry.content).trim().slice(0, LONGEST_ENTRY),
    ...(entry.selective && second.length && { andOneOf: second }),
    ...(entry.constant && { always: true }),
    ...(entry.case_sensitive && { exactCase: true }),
  };
}
