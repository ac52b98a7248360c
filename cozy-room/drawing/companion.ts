/*
 * Draws the companion as markup, with six pictures lying on each other, one for each pose. Which
 * way they are made depends on the character: Zorbel is drawn anew for each, the other known ones
 * share two drawings, and one that somebody made gets a framed picture. The pose names serve as
 * class names, so the room can switch between them without drawing again.
 */
import { type CharacterName, character } from '../../art/characters';
import { box, group, oval, path, stroke, svg } from '../../art/pen';
import { zorbel } from '../../art/zorbel';
import { gestures, type Mood, moods } from '../../art/zorbel-moods';
import { pictureAddress } from '../app';
import { truth } from '../truth';

const POSES = ['stand', 'water', 'read', 'sleep', 'glad', 'shy'] as const;
export type PoseName = (typeof POSES)[number];
type Poses = Record<PoseName, string>;

/** All its pictures are there from the start, so that it never flickers. */
export function companion() {
  const poses = posesOf(truth.character);
  const pictures = POSES.map((name) => `<div class="pose box ${name}">${poses[name]}</div>`);
  return `<div id="him" class="${truth.character === 'zorbel' ? '' : 'plain'}"><i class="shadow"></i>
    <div class="walk"><div class="duck box"><div class="side box"><div class="lean box">
      <div class="breath box">${pictures.join('')}</div>
    </div></div></div></div>
    <div id="can">${square('22 26', wateringCan)}</div><div id="drops">${square('0 0', drops)}</div></div>`;
}

/**
 * Can and drops keep the scale of the figure's square, 210 for 320, and are moved by shifting the
 * corner of the view.
 */
const square = (corner: string, drawing: string) =>
  `<svg viewBox="${corner} 320 320" width="210" height="210">${drawing}</svg>`;

const wateringCan = [
  path('M44 112h58v46q0 8 -8 8h-42q-8 0 -8 -8z', '#F1A64E'),
  stroke('M48 148L14 112', 9, '#F1A64E'),
  stroke('M6 118L22 104', 8, '#F8CD8C'),
  stroke('M102 122q26 8 0 34', 7, '#DC8F3A'),
  box(44, 112, 58, 8, '#F8CD8C', 3),
].join('');

/**
 * Five drops in three columns, at x = -22, -13, -4, then -22 and -13 again.
 */
const drops = [0, 1, 2, 3, 4]
  .map((i) => `<g>${path(`M${(i % 3) * 9 - 22} 118q8 13 0 18q-8 -5 0 -18`, '#8FBAC6')}</g>`)
  .join('');

/**
 * An empty name stands for a companion that somebody made; other names than zorbel must be known
 * characters.
 */
const posesOf = (name: string): Poses =>
  name === 'zorbel'
    ? zorbelPoses()
    : name
      ? plainPoses(living(name as CharacterName, false), living(name as CharacterName, true), name)
      : plainPoses(framed(), framed(), name);

function zorbelPoses(): Poses {
  // Each picture has its own id, as all six are in the page together and their gradients must not
  // mix. With lives set, Zorbel leaves out his ground shadow and the things beside him; the room
  // has its own shadow.
  const draw = (id: string, mood: Mood, gesture?: Parameters<typeof zorbel>[0]['gesture']) =>
    zorbel({ mood, gesture, id, lives: true });
  // A hand high enough for the can.
  const watering = { arms: { hands: 'right', at: { out: 108, up: 130, bend: -40 } } } as const;
  // Only the reading picture has its two book colours replaced: one by the variable set on #him,
  // the other by a translucent dark. A new book therefore recolours the cover without a new
  // drawing.
  return {
    stand: draw('stand', moods.softSmile),
    water: draw('water', moods.softSmile, watering),
    read: withCover(draw('read', moods.softSmile, gestures.read)),
    sleep: draw('sleep', moods.tired, gestures.sleep),
    glad: draw('glad', moods.sunnyHappy),
    shy: draw('shy', moods.shyHappy),
  };
}

/** The book is the one that fell from the shelf. */
const withCover = (drawing: string) =>
  drawing.replaceAll('#F1A64E', 'var(--cover)').replaceAll('#DC8F3A', '#0A000033');

const living = (name: CharacterName, glad: boolean) => character(name, { glad, lives: true });

/** The others need two pictures: a book, a blanket and closed eyes do the rest. */
function plainPoses(resting: string, glad: string, name: string): Poses {
  // Moved 56 to the left for this one character, and 4 down for all.
  const book = group(
    `translate(${name === 'dawdle' ? -56 : 0} 4)`,
    path('M160 264Q130 246 100 252V282H220V252Q190 246 160 264Z', '#fff'),
    path(
      'M160 270Q130 252 95 258L98 294Q132 286 160 297Q188 286 222 294L225 258Q190 252 160 270Z',
      'var(--cover)',
    ),
  );
  const blanket =
    path('M44 262Q100 240 160 254T276 258Q296 292 268 292H52Q24 292 44 262Z', '#F1A64E') +
    stroke('M46 262Q100 240 160 254T274 258', 13, '#F8CD8C');
  const picture = (...inside: string[]) => svg(320, 320, ...inside);
  // Book and blanket come after the figure and so lie over it. Glad and shy look the same here.
  return {
    stand: picture(resting),
    water: picture(resting),
    read: picture(resting, book),
    sleep: picture(resting, blanket),
    glad: picture(glad),
    shy: picture(glad),
  };
}

/** A companion that somebody made wears its picture in a round frame with two feet. */
function framed() {
  // Array.from splits by code points, so an emoji at the start is not cut in half. A blank name
  // gives no letter.
  const initial = Array.from(truth.name.trim())[0] ?? '';
  // The result is pasted into markup as text, so these signs become numbers: & turns into &#38;.
  const escaped = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
  const picture = truth.picture
    ? `<image href="${escaped(pictureAddress(truth.picture))}" x="60" y="72" width="200" height="200" preserveAspectRatio="xMidYMid slice" clip-path="url(#framed)"/>`
    : '';
  // The picture comes last and covers the initial, which shows when there is none. The clip circle
  // has the same centre and radius as the inner disc.
  return [
    oval([112, 283], 17, 9, '#97BD38'),
    oval([208, 283], 17, 9, '#97BD38'),
    oval([160, 172], 110, 110, '#FDFEF9'),
    oval([160, 172], 100, 100, '#FBEBD3'),
    `<text x="160" y="204" text-anchor="middle" font-size="88" font-weight="700" fill="#0A0000">${escaped(initial)}</text>`,
    `<clipPath id="framed"><circle cx="160" cy="172" r="100"/></clipPath>`,
    picture,
  ].join('');
}
