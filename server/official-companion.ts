import type { Soul } from './companions';
import { officials } from './words/characters';

export const pictureOf = (key: string, kind = '') =>
  `/files/characters/${key.replace('official_', '')}${kind}.webp`;

/** Nobody lives behind an empty window: who comes without a picture borrows a face of the house. */
export function borrowedFace(name: string) {
  const faces = [...officials.keys()];
  return pictureOf(faces[name.charCodeAt(0) % faces.length]!, '-home');
}

/** What a character of the house is when somebody has just invited it, in the language of the app. */
export function officialCompanion(key: string, locale: string) {
  const official = officials.get(key);
  if (!official) return;
  const isChinese = /^(zh|cn)/i.test(locale);
  const told = isChinese ? 'chinese' : 'english';
  return {
    template_key: key,
    nickname: official.name[told],
    gender: isChinese ? '未知' : 'Unknown',
    age: official.age,
    relation: official.relation[told],
    avatar: pictureOf(key, '-home'),
    intro: official.description[told],
    language: isChinese ? 'cn' : 'en',
    sound: key,
  };
}

const words = ['nickname', 'gender', 'relation', 'intro', 'language'] as const;

/** The same in another language, as long as nobody has changed a word of it. */
export function introducedAnew(soul: Soul, locale: string) {
  const key = soul.template_key ?? '';
  const wanted = officialCompanion(key, locale);
  if (!wanted || wanted.language === soul.language) return;
  const came = officialCompanion(key, soul.language ?? '')!;
  if (words.some((word) => came[word] !== soul[word])) return;
  return Object.fromEntries(words.map((word) => [word, wanted[word]]));
}
