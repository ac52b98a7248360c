/*
 * Turns a touch on something in the room into movement, a pose, words and a report to the app. A
 * touch first ends whatever pose would stand in the way, then starts the answer for that thing
 * with a fresh wait, on which the answer strings its steps. Most answers have a shorter form for
 * when he is asleep, in which the thing moves but he does not walk. What should outlast the visit,
 * such as watering, lamp and painting, is written to truth.left along the way.
 */
import { tell } from './app';
import { middleOf } from './areas';
import { SPINES } from './drawing/surfaces';
import { WINDOW } from './drawing/window';
import {
  BED,
  closeEyes,
  duck,
  go,
  HOP,
  him,
  isPosed,
  look,
  NOD,
  PRESS,
  passBy,
  play,
  pose,
  pour,
  putBooksBack,
  rustle,
  steam,
  TEA,
  TUG,
} from './moves';
import { script, type Wait } from './script';
import { isAsleep, say, speak } from './speech';
import { isCalm, ms, part, parts, room } from './stage';
import { hasSurprise, isNight, sky, truth } from './truth';
import { type Thing, words } from './words';

/** First a body answers, then words, then the app hears of it. */
export function touch(thing: Thing, x: number, y: number) {
  const wait = script();
  // A touched book is left alone here, because its answer must still see whether that very book is
  // out.
  if (thing !== 'book') putBooksBack();
  // These poses normally end in a later step of their own answer, so a new touch has to end them
  // itself.
  if (['water', 'glad', 'shy'].includes(room.dataset.pose!)) pose('stand');
  if (isPosed('read') && thing !== 'book') pose('stand');
  // By day he naps, and gets up for whoever wants something.
  if (isPosed('sleep') && !isAsleep() && !['him', 'nest', 'lamp'].includes(thing)) {
    // Him, nest and lamp are excepted above because their answers deal with the lying pose
    // themselves. The pose alone does not mean sleep: a nap has it while isAsleep is false.
    room.classList.remove('over');
    pose('stand');
    go(him.x, 600);
  }
  answers[thing](wait, x, y);
  // The report runs on its own timer and does not wait for the answer, whose promise nobody holds.
  setTimeout(() => tell('action', { action: thing }), ms('words'));
}

const answers: Record<Thing, (wait: Wait, x: number, y: number) => void> = {
  him(wait) {
    if (isPosed('sleep')) return turnOver(wait);
    pokes += 1;
    play(part('.duck')!, HOP, 'hop');
    look();
    // On pokes 10, 20 and so on he is glad until the glow is over. The words below do not wait for
    // that.
    if (pokes % 10 === 0) {
      pose('glad');
      wait('glow').then(() => pose('stand'));
    }
    speak('him');
  },

  async floor(wait, x, y) {
    if (isAsleep()) return turnOver(wait);
    // The table stands in this corner, so a touch there brings him to his tea place instead of the
    // spot itself.
    const isAtTable = x < 196 && y > 630;
    look(x, y);
    if (isAtTable) go(...TEA);
    else go(Math.max(52, Math.min(338, x)), Math.max(574, Math.min(716, y)));
    // Counted only after the question, so he speaks on the first walk, the fourth, the seventh.
    if (walks % 3 === 0) speak('floor');
    walks += 1;
    await wait('walk');
    look();
  },

  async pot(wait) {
    play(part('#pot')!, PRESS, 'squash');
    rustle();
    if (isAsleep()) return speak('pot');
    look(...middleOf('pot'));
    await wait(go(156, 562));
    await water(wait);
  },

  async book(wait, x) {
    const books = parts('.book');
    // Books stand 15 apart: x = 270 gives 37 / 15, so book 2. Touches beside the row count for the
    // nearest end. On an empty shelf the index becomes 0 and finds no book, which the next check
    // catches.
    const at = Math.max(0, Math.min(books.length - 1, Math.floor((x - 233) / 15)));
    const book = books[at];
    const story = truth.successes[at];
    if (!book) return speak('him');
    if (book.classList.contains('out')) {
      duck();
      return speak('book', { story }); // he is reading it
    }
    putBooksBack();
    if (isPosed('read')) pose('stand');
    play(
      book,
      [
        {},
        { offset: 0.3, transform: 'translateY(-7px) rotate(-13deg)' },
        { offset: 0.7, transform: 'translateY(-7px) rotate(-11deg)' },
        {},
      ],
      'hop',
      { duration: 520 },
    );
    if (isAsleep()) return speak('book', { story });
    if (him.y < 640) go(240, 690);
    look(...middleOf('book'));
    await wait(170);
    await wait(fallIntoHands(book, at));
    // Only a caught book counts as out. Its colour is set before the reading pose shows, since the
    // drawn cover takes it from this variable.
    book.classList.replace('falling', 'out');
    part('#him')!.style.setProperty('--cover', SPINES[at]!);
    look();
    pose('read');
    speak('book', { story });
    await wait('line_stays');
    putBooksBack();
    pose('stand');
  },

  async flower(wait) {
    play(part('#flower')!, NOD, 'hop', { duration: 900 });
    if (!isAsleep()) {
      look(...middleOf('flower'));
      duck();
    }
    speak(truth.gift ? 'flower' : 'twig');
    await wait('glow');
    look();
  },

  async mug(wait) {
    steam(0);
    play(part('#mug')!, PRESS, 'squash');
    if (isAsleep()) return speak('mug');
    look(92, 630);
    await wait(go(...TEA));
    look();
    play(
      part('#mug')!,
      [
        {},
        { offset: 0.22, transform: 'translate(4px,-13px) rotate(-4deg)' },
        { offset: 0.4, transform: 'translate(8px,-17px) rotate(-12deg)' },
        { offset: 0.72, transform: 'translate(8px,-19px) rotate(-17deg)' },
        {},
      ],
      'steam',
      { duration: 1300 },
    );
    speak('mug');
    // The lift lasts 1300 ms, so his eyes are closed from about 0.33 to 0.73 of it, while the mug
    // is near its highest.
    await wait(430);
    closeEyes(520);
    duck();
  },

  async yours(wait) {
    const cup = part('#yours')!;
    // While he sleeps the surprise is kept for later, and the cup answers like any other.
    if (hasSurprise() && !isAsleep()) return showPainting(wait, cup);
    steam(1);
    play(cup, PRESS, 'squash');
    if (!isAsleep()) {
      look(141, 630);
      duck();
    }
    speak('yours');
    await wait('glow');
    look();
  },

  async lamp(wait) {
    // Remembered now, because the light has changed by the time it is needed.
    const slept = isAsleep();
    play(part('#lamp svg')!, TUG, 'tug');
    if (!isPosed('sleep')) {
      look(...middleOf('lamp'));
      duck();
    }
    // Whoever pulls the cord gets light, whatever is touched next.
    await new Promise((resume) => setTimeout(resume, ms('tug') / 3));
    const on = room.dataset.light !== 'lamp';
    // Null means that the lamp follows the hour. Lit at night it becomes null; put out at night it
    // becomes false and stays so.
    truth.left.lamp = on === isNight() ? null : on; // else the hour would lose its say for good
    room.dataset.light = on ? 'lamp' : 'day';
    if (slept) {
      await wait('dim');
      return getUp(wait);
    }
    speak(on ? 'lamp' : 'bright');
    await wait('glow');
    look();
  },

  async window(wait) {
    play(part('#window')!, PRESS, 'squash');
    rustle();
    passBy(sky());
    if (!isAsleep()) {
      look(WINDOW.x, WINDOW.y);
      play(part('.duck')!, HOP, 'hop');
    }
    speak('window', { lists: ['window', sky()] });
    await wait('glow');
    look();
  },

  async nest(wait) {
    if (isPosed('sleep')) return turnOver(wait);
    play(part('#nest')!, PRESS, 'squash');
    look(...middleOf('nest'));
    // He goes to the front of the nest first, then up into it in a single step, growing smaller as
    // he lies further back.
    await wait(go(290, 574));
    await wait(go(...BED, { size: 0.8, high: 34, front: 0, steps: 1 }));
    pose('sleep');
    speak('nest');
  },
};

/**
 * These live as long as the page does. They may stand below the answers because they are read only
 * when something is touched.
 */
let pokes = 0;
let walks = 0;
let turns = 0;

async function water(wait: Wait) {
  pose('water');
  await wait('cup');
  pour();
  speak('pot');
  await wait(500);
  part('.newest')?.classList.remove('young');
  // Noted half a second into the pouring, not when he sets out.
  truth.left.wateredOn = truth.day;
  await wait(500);
  pose('stand');
  look(WINDOW.x, WINDOW.y);
  await wait('glow');
  look();
}

/** Somebody comes in while he holds the can: he pours, and puts it away. */
export async function finishWatering() {
  // He must already be in the watering pose, which arrange gives him. Unlike water, this says
  // nothing and does not turn him to the window.
  const wait = script();
  await wait('glow');
  pour();
  await wait(500);
  part('.newest')?.classList.remove('young');
  truth.left.wateredOn = truth.day;
  await wait('glow');
  pose('stand');
}

/** A little to the side first, as things fall. */
function fallIntoHands(book: HTMLElement, at: number) {
  book.classList.add('falling');
  // In calm mode nothing flies, but the caller can wait in the same way.
  if (isCalm()) return Promise.resolve();
  // The way from the book's place on the shelf to his hands. For book 2 with him at (240, 704) in
  // full size: x = 240 - 234 - 30 = -24, y = 704 - 36 - 220 = 448.
  const x = him.x - 234 - at * 15;
  const y = him.y - 36 * him.size - 220;
  return play(
    book,
    [
      { transform: 'translateY(-7px) rotate(-12deg)' },
      { offset: 0.3, transform: `translate(${x * 0.3 - 8}px,-16px) rotate(-50deg)` },
      { transform: `translate(${x}px,${y}px) rotate(-92deg) scale(1.3)` },
    ],
    'fall',
    { delay: 0 },
  );
}

/** Whoever is poked three times in bed may get up. */
function turnOver(wait: Wait) {
  duck();
  room.classList.toggle('over');
  turns += 1;
  if (turns % 3 === 0) getUp(wait);
  else speak('asleep');
}

async function getUp(wait: Wait) {
  room.classList.remove('over');
  pose('stand');
  await wait('step');
  go(244, 700, { high: 24, steps: 2 });
  look();
  speak('awake');
}

/** He has painted himself on the back of your cup. */
async function showPainting(wait: Wait, cup: HTMLElement) {
  const up = 'translate(46px,-58px) scale(3.4)';
  const table = part('#table')!;
  // Noted before the show begins, so it holds even if the visitor leaves halfway.
  truth.left.painted = true;
  pose('shy');
  // Lifts the whole table above him while the cup is large. The reset further down hangs on the
  // animation itself and returns to the value the table is drawn with.
  table.style.zIndex = '800';
  const turning = play(
    cup,
    [
      {},
      { offset: 0.16, transform: up, easing: 'cubic-bezier(.6,0,1,.8)' },
      { offset: 0.23, transform: `${up} scaleX(.04)`, easing: 'cubic-bezier(0,.2,.4,1)' },
      { offset: 0.31, transform: up },
      { offset: 0.84, transform: up },
      {},
    ],
    'show',
  );
  // At 0.23 of the show the cup is turned edge on, so the painting appears while its face cannot
  // be seen. In calm mode it is there at once.
  setTimeout(() => cup.classList.add('painted'), isCalm() ? 0 : ms('show') * 0.23);
  const [line] = words.painted[truth.character || 'made']!;
  setTimeout(() => say(line!, 'painted', false), ms('show') * 0.3);
  turning.then(() => {
    table.style.zIndex = '716';
  });
  await wait(turning);
  await wait('glow');
  pose('stand');
}
