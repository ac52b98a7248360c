import { wordEndsIn } from '../from-text/language';

const NAME = "[A-Z][\\w’'-]+(?: [A-Z][\\w’'-]+)?";
const ENGLISH_LIST = new RegExp(`(?:${NAME}, ){2,}(?:and|or) ${NAME}`, 'g');
const CHINESE_LIST =
  /(?<=^|[，。；：:、（(\s])(?:[\u3400-\u9fff]{2,7}、)+[\u3400-\u9fff]{2,7}(?=[，。；）)\s]|$)/gm;
/** Names whose last sign tells that they are of one kind. */
const FAMILIES = [
  /《[^》]{2,14}》/g,
  /(?![各本该某全神])[\u3400-\u9fff]州/g,
  /[夏商周秦汉晋隋唐宋元明清]朝/g,
  /[英美法德俄韩泰]国/g,
  /[秦楚齐燕赵魏]国/g,
];

/** Names that stand in one list are of one kind; each with those beside it. */
export function kinIn(text: string, chinese: boolean) {
  const kin = new Map<string, Set<string>>();
  const tie = (names: string[]) => {
    for (const name of names) {
      const known = kin.get(name) ?? new Set();
      for (const other of names) if (other !== name) known.add(other);
      if (known.size > 0) kin.set(name, known);
    }
  };
  if (chinese) {
    for (const [list] of text.matchAll(CHINESE_LIST)) tie(list.split('、'));
    for (const family of FAMILIES) tie([...new Set(text.match(family) ?? [])]);
  } else {
    for (const [list] of text.matchAll(ENGLISH_LIST)) tie(list.split(/, (?:and |or )?/));
  }
  return kin;
}

const ENGLISH_PAIR = /\b([a-z]{3,}) ([a-z]{3,}) and ([a-z]{3,}) \2\b/gi;
const LONGEST = 6; // signs

/** What the text sets against each other: "spring tides and neap tides", "纵波和横波". */
export function rivalsIn(text: string, chinese: boolean): [string, string][] {
  const pairs = chinese ? chinesePairs(text) : englishPairs(text);
  return [...new Map(pairs.map((pair) => [pair.join(), pair])).values()];
}

const englishPairs = (text: string) =>
  [...text.matchAll(ENGLISH_PAIR)].map(([, one, shared, other]): [string, string] => {
    const single = shared!.toLowerCase().replace(/s$/, '');
    return [`${one!.toLowerCase()} ${single}`, `${other!.toLowerCase()} ${single}`];
  });

function chinesePairs(text: string) {
  const pairs: [string, string][] = [];
  const ends = wordEndsIn(text);
  for (const { index } of text.matchAll(/[和与]/g)) {
    for (let length = LONGEST; length >= 2; length--) {
      const one = text.slice(Math.max(0, index - length), index);
      const other = text.slice(index + 1, index + 1 + length);
      const areWords =
        [one, other].every((word) => /^[\u3400-\u9fff]+$/.test(word)) &&
        ends.has(index - length) &&
        ends.has(index + 1 + length);
      if (!areWords || one.length !== other.length || one === other) continue;
      if (one.at(-1) !== other.at(-1) && one[0] !== other[0]) continue;
      pairs.push([one, other]);
      break;
    }
  }
  return pairs;
}
