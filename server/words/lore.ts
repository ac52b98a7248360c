import type { Luggage } from '../card-import';
import type { Lore } from '../cards/lorebook';
import type { Soul } from '../companions';
import { LINE } from './lines';
import { spoken } from './spoken';

const ROOM = 3000; // characters that go along with a call

const none: Luggage = { greetings: [], lore: [] };

export const luggageOf = ({ lorebook }: Pick<Soul, 'lorebook'>): Luggage =>
  lorebook ? { ...none, ...JSON.parse(lorebook) } : none;

/** What a companion knows about things that the talk has come to, and then what always holds. */
export function loreFor(soul: Pick<Soul, 'lorebook'>, talk: string): string[] {
  const { lore } = luggageOf(soul);
  const heard = lore.filter((one) => isHeard(one, talk));
  const always = lore.filter((one) => one.always && !heard.includes(one));
  let room = ROOM;
  return [...heard, ...always].flatMap(({ text }) => {
    const told = text.slice(0, room);
    room -= told.length;
    return told || [];
  });
}

/** Without a model: the first sentences about what somebody has just spoken of. */
export function answerFromLore(soul: Soul, said: string, chinese: boolean) {
  const lore = luggageOf(soul).lore.find((one) => isHeard(one, said));
  const speaking = { language: chinese ? 'zh' : 'en', name: soul.nickname, said, limit: LINE };
  return lore && spoken(lore.text, 'whole', speaking).text;
}

const isHeard = ({ keys, andOneOf, exactCase = false }: Lore, talk: string) =>
  keys.some((key) => comesUp(key, talk, exactCase)) &&
  (!andOneOf || andOneOf.some((key) => comesUp(key, talk, exactCase)));

/** "art" is no word of "start"; Chinese has no gaps between its words. */
function comesUp(key: string, talk: string, exactCase: boolean) {
  const [wanted, heard] = exactCase ? [key, talk] : [key.toLowerCase(), talk.toLowerCase()];
  const letter = /[\p{Script=Latin}\p{Script=Cyrillic}\p{Script=Greek}\p{N}]/u;
  const isPart = (side: string | undefined, edge: string) =>
    side !== undefined && letter.test(side) && letter.test(edge);
  for (let at = heard.indexOf(wanted); at >= 0; at = heard.indexOf(wanted, at + 1)) {
    const end = at + wanted.length;
    if (!isPart(heard[at - 1], wanted[0]!) && !isPart(heard[end], wanted.at(-1)!)) return true;
  }
  return false;
}
