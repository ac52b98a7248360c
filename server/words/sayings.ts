import type { Lines } from './lines';
import { company } from './sayings/company';
import { feelings } from './sayings/feelings';
import { work } from './sayings/work';

export type FirstStep = [opening: string, title: string, description: string];

/** Something that people often say, how it is known, and what fits it and nothing else. */
export interface Saying {
  heard: [chinese: RegExp, english: RegExp];
  chinese: Lines;
  english: Lines;
  /** For somebody like this: a word, and the step that comes before all others. */
  first?: Record<'chinese' | 'english', FirstStep>;
}

/** Questions and wishes, clear wherever they stand. */
const asked = {
  danger: company.danger,
  goodNight: company.goodNight,
  whoAreYou: company.whoAreYou,
  joke: company.joke,
  whatDoing: company.whatDoing,
  yesterday: company.yesterday,
  writeForMe: company.writeForMe,
  howLong: work.howLong,
  break: work.break,
  whatFirst: work.whatFirst,
  cantStart: work.cantStart,
  away: company.away,
  back: company.back,
  laugh: company.laugh,
  yes: company.yes,
  no: company.no,
} satisfies Record<string, Saying>;

/** How things are; "I am not tired" and "are you tired?" are no word of a tired user. */
const told = {
  didIt: work.didIt,
  tooMuch: feelings.tooMuch,
  notGood: work.notGood,
  phone: feelings.phone,
  quit: work.quit,
  stuck: work.stuck,
  hurt: feelings.hurt,
  downOnSelf: feelings.downOnSelf,
  teased: company.teased,
  sad: feelings.sad,
  anxious: feelings.anxious,
  sleepy: feelings.sleepy,
  hungry: feelings.hungry,
  tired: feelings.tired,
  bored: feelings.bored,
  annoyed: feelings.annoyed,
  music: work.music,
  thanks: company.thanks,
  fond: company.fond,
  hello: company.hello,
} satisfies Record<string, Saying>;

/** The first one that is heard counts. */
export const sayings = { ...asked, ...told };

export type SayingName = keyof typeof sayings;

export const sayingOf = (name: SayingName): Saying => sayings[name];

const NOT_SO =
  /(?:[不没别]|没有|不是|不太|不算|不会|不想|不要|你|你也|你会)$|(?:\b(?:not|never|no longer|(?:are|do|did|were) you)|n['’]t)(?: \w+)?\s*$/;

/** In a long message a single word tells nothing sure. */
const LONGEST = { chinese: 40, english: 140 };

export function heardIn(text: string): SayingName | undefined {
  const said = text.trim().toLowerCase();
  const isLong = said.length > (/\p{Script=Han}/u.test(said) ? LONGEST.chinese : LONGEST.english);
  const names = Object.keys(sayings) as SayingName[];
  return names.find((name) => {
    if (isLong && name !== 'danger') return false;
    return sayings[name].heard.some((pattern) => {
      const found = pattern.exec(said);
      return found && (name in asked || !NOT_SO.test(said.slice(0, found.index)));
    });
  });
}
