import kindsOfGoals from './kinds.json';
import howToRead from './reading.json';
import whatToSay from './talk.json';

/** What our own writer knows of goals. All patterns ignore case; an empty one never fits. */

export type Tongue = 'chinese' | 'english';
export type InBoth<Text = string> = Record<Tongue, Text>;

/** Where a step belongs: "first", "weekly", "half", "before 7" … */
type When = string;

export interface StepPlan extends InBoth {
  when: When;
  /** 0 focus, 1 to-do, 2 reminder */
  type: 0 | 1 | 2;
  time?: string;
  minutes?: number;
  least?: number;
  most?: number;
  /** Only if that many days are left. */
  over?: number;
  /** On so many days of a week at most. */
  days?: number;
  weekday?: number;
  /** Its words for people who have begun. */
  further?: InBoth;
}

export type Topic = 'until' | 'time' | 'where';

export interface Kind {
  name: string;
  heard: InBoth;
  /** The first pattern found: its group, or the word beside it. */
  thing: InBoth<(string | [pattern: string, name: string])[]> & { else: InBoth };
  title: InBoth;
  usualDays: number;
  usualMinutes: number;
  mostMinutes: number;
  twiceADay?: boolean;
  daysAWeek: number;
  time: string;
  leastDays?: [thing: string, days: number][];
  each?: {
    of: 'words' | 'pages' | 'money';
    unit?: InBoth;
    aMinute?: number;
    round?: number;
    everySitting?: boolean;
  };
  ask: Partial<Record<Topic, InBoth<string[]>>>;
  steps: StepPlan[];
  rushed?: StepPlan;
}

/** What must not simply be planned. */
export interface Care {
  name: string;
  heard: InBoth;
  kinds?: string[];
  plan?: boolean;
  first: InBoth;
  lines: InBoth<string[]>;
}

export interface DateReading {
  heard: InBoth;
  is: string;
  month?: number;
  day?: number;
  plus?: number;
  unit?: string;
  count?: number;
}

export const kinds = kindsOfGoals as unknown as Kind[];
export const care = whatToSay.care as Care[];
export const dateReadings = howToRead.dates as DateReading[];
export const reading = howToRead;
export const lines = whatToSay;

const patterns = new Map<string, RegExp>();

export function patternOf(source: string, flags = 'i') {
  const key = `${flags} ${source}`;
  let pattern = patterns.get(key);
  if (!pattern) {
    pattern = source ? new RegExp(source, flags) : /$^/;
    patterns.set(key, pattern);
  }
  return pattern;
}

export const hears = (heard: InBoth, text: string, tongue: Tongue) =>
  patternOf(heard[tongue]).test(text);

/** What happens on its day, whoever is ready. */
export const happens = ({ name }: Kind) =>
  ['exam', 'race', 'move', 'stage', 'event'].includes(name);
