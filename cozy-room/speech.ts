/*
 * Chooses what is said about a thing or on arrival, and shows it on the card. `speak` lets `think`
 * pick from the word lists and facts and hands the result to `say`; `greet` goes to `say`
 * directly. They share one `last` line and two timers, so a new line replaces one that is still
 * waiting or showing. The card must be drawn before a line comes due.
 */
import type { RoomDoing } from '@/core/api/cozy-room';
import { language } from './app';
import { createBags, fill as fillLine } from './lines';
import { isCalm, ms, part, room } from './stage';
import { truth } from './truth';
import { words } from './words';

const draw = createBags();
const speaker = () => truth.character || 'made';

/** He sleeps, and the lamp is on: then nobody talks aloud. */
export const isAsleep = () => room.dataset.pose === 'sleep' && room.dataset.light === 'lamp';

type Story = { task: string; minutes: number };

const fill = (line: string, story?: Story) =>
  fillLine(
    line,
    {
      name: truth.name,
      gift: truth.gift ? named(truth.gift.name) : undefined,
      for: truth.gift?.for,
      days: truth.streakDays,
      today: truth.todayMinutes,
      ...story,
    },
    language,
  );

/** "Little red flower" stands alone in a list, and within a sentence here. */
const named = (gift: string) => gift.slice(0, 1).toLowerCase() + gift.slice(1);

let last = { about: '', text: '', at: 0 };
let speaking: ReturnType<typeof setTimeout> | undefined;
let silence: ReturnType<typeof setTimeout> | undefined;

/** About a thing; the last of the lists has the plain fact. */
export function speak(about: string, { lists = [about], story }: SpeakOptions = {}) {
  let text = think(about, lists, story);
  // Each try draws afresh; after nine a repeat is let through. Asleep, a repeated fact gives way
  // to a sleeping line.
  for (let tries = 0; tries < 9 && text === last.text; tries++) {
    text = isAsleep() ? draw('asleep', words.things.asleep!) : think(about, lists, story);
  }
  say(text, about);
}

interface SpeakOptions {
  lists?: string[];
  story?: Story;
}

function think(about: string, lists: string[], story?: Story) {
  const { things, facts, asides, painted } = words;
  const known = facts[lists.at(-1)!];
  const fact = known ? fill(known, story) : '';
  if (isAsleep() && about !== 'asleep') return fact || draw('asleep', things.asleep!);

  const spoken = lists.flatMap((list) => things[list] ?? []);
  if (about === 'yours' && truth.left.painted) spoken.push(...painted[speaker()]!);
  if (speaker() === 'zorbel' || about === 'asleep' || about === 'awake') {
    // A line with an unknown fact fills to nothing and is left out. The bag gets the unfilled
    // lines, so a changed number does not make an old line count as new.
    const sayable = spoken.filter((line) => fill(line, story));
    return fill(draw(about, sayable), story);
  }
  if (!known) return draw('poke', truth.pokes.length ? truth.pokes : asides[speaker()]!);
  const aside = draw('aside', asides[speaker()]!);
  // A fact that cannot be filled is empty, and only the aside remains.
  return [fact, aside].filter(Boolean).join(language === 'zh' ? '' : ' ');
}

/** Asleep the room itself whispers; else a card that points at him. */
export function say(text: string, about = '', whispers = isAsleep()) {
  const now = Date.now();
  // Nobody changes the subject under your eyes.
  if (!text || (about && about === last.about && now - last.at < ms('between'))) return;
  // Noted before the card shows it, so a second touch on the same subject is already dropped while
  // the first line waits.
  last = { about, text, at: now };
  clearTimeout(speaking);
  clearTimeout(silence);
  speaking = setTimeout(
    () => {
      const card = part('#card')!;
      const line = part('#card p')!;
      if (card.classList.contains('open')) {
        line.animate([{ opacity: 0 }, { opacity: 1 }], { duration: ms('line') });
      }
      line.textContent = text;
      card.classList.toggle('whisper', whispers);
      card.classList.add('open');
      silence = setTimeout(() => card.classList.remove('open'), ms('line_stays'));
    },
    isCalm() ? 0 : ms('words'),
  );
}

export function fallSilent() {
  clearTimeout(speaking);
  clearTimeout(silence);
  // The room can be left before it is first drawn, when there is no card yet.
  part('#card')?.classList.remove('open');
}

/** Somebody came in while it was doing this. */
export function greet(doing: RoomDoing) {
  if (room.dataset.pose === 'sleep') {
    const isDark = room.dataset.light === 'lamp';
    // Lines that name the lamp fit only while the room's light is `lamp`. He is whispered about
    // either way.
    const quiet = words.things.quiet!.filter((line) => isDark || !/灯|lamp/.test(line));
    return say(fill(draw('quiet', quiet)), '', true);
  }
  const { hello, asides } = words;
  if (speaker() === 'zorbel') {
    // Only a plain arrival from the second visit on adds the lines for coming again.
    const again = doing === 'stand' && truth.visits > 1 ? hello.again! : [];
    return say(draw('hello', [...(hello[doing] ?? hello.stand!), ...again]));
  }
  say(draw('poke', truth.pokes.length ? truth.pokes : asides[speaker()]!));
}
