import type { enTranslation } from '@/catalogues/en';
import type { newerEnTranslation, ownTexts } from './english-for-all';

export type TextKey = keyof typeof enTranslation;

/** A language's texts by their Chinese sentence. What it lacks shows in English. */
export type TranslationCatalogue = Partial<
  Record<Exclude<TextKey, keyof typeof newerEnTranslation>, string>
>;

export type OwnTextKey = keyof typeof ownTexts;

/** What `t` and `ownText` take besides the key: an object with exactly the key's placeholders, or nothing. */
export type ValuesOf<Key extends string> = Key extends unknown
  ? [PlaceholderOf<Key>] extends [never]
    ? []
    : [values: Record<PlaceholderOf<Key>, string | number | null | undefined>]
  : never;

type PlaceholderOf<Text> = Text extends `${string}{{${infer Name}}}${infer Rest}`
  ? Name | PlaceholderOf<Rest>
  : never;
