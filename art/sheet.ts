/** `npm run art:sheet`: every picture at its size of use, on the ground on which it is seen. */
import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { chromium } from '@playwright/test';
import { type IconName, iconPaths, solidIcons } from '../src/ui/icon-paths';
import { type Light, lights } from '../src/ui/place/lights';
import { paper } from './palette';
import { group, stroke, svg } from './pen';
import { place } from './place';
import { browserPath } from './render';
import { type Pose, zorbelParts } from './zorbel';
import { gestures, moods } from './zorbel-moods';

/**
 * Both folders hang on this script's own place, so it can be started from any directory.
 */
const assets = join(__dirname, '../src/assets');
const folder = join(__dirname, 'sheet');

const { wall, table } = lights.morning;
/**
 * Besides being the ground of two pictures and of the second set of icons, this value decides
 * below which sections get light captions.
 */
const lamp = lights.lamp.table;
const white = '#FFFFFF';

interface Use {
  /**
   * Tried against the path below `src/assets`, folder included: `^` ties a pattern to a folder,
   * while one like `/poke|cozy/` fits in whatever folder the name turns up.
   */
  files: RegExp;
  /** Points; the height follows the picture. */
  widths: number[];
  ground: string;
  /**
   * Lays a pale disc behind the picture and cuts its corners off.
   */
  round?: boolean;
}

/** The first that fits holds. */
const uses: Use[] = [
  { files: /^zorbel\/(reading|peeking)\.webp/, widths: [230, 160], ground: lamp },
  { files: /^zorbel\/.*blink/, widths: [240], ground: table },
  { files: /^zorbel\//, widths: [240, 160, 48], ground: table },
  { files: /^home\/garden|widget/, widths: [44], ground: wall, round: true },
  { files: /^home\/home_ic_zorbel|^people\//, widths: [290, 52], ground: wall, round: true },
  { files: /^focus_quality\//, widths: [24, 28, 32], ground: table },
  { files: /^home\/home_default/, widths: [290], ground: wall },
  { files: /poke|cozy/, widths: [100], ground: table },
  { files: /travelling|galaxy/, widths: [44], ground: table },
  { files: /^tabs\//, widths: [20], ground: white },
  { files: /^app\/adaptive|^app\/icon/, widths: [180, 60], ground: white },
  { files: /^app\/favicon/, widths: [32, 16], ground: white },
  { files: /^splash\/launch/, widths: [390], ground: white },
  { files: /^splash\/.*zh/, widths: [256], ground: wall },
  { files: /^splash\/.*en/, widths: [300], ground: wall },
  { files: /^mine\//, widths: [96, 56], ground: white },
  { files: /^endorphin\//, widths: [60, 24], ground: white },
  { files: /^records\//, widths: [174], ground: table },
  { files: /^detail\//, widths: [358], ground: table },
  { files: /^characters\/.*(resting|glad)|^room\//, widths: [213], ground: table },
  { files: /^characters\//, widths: [160], ground: wall },
  { files: /^homeland\//, widths: [50], ground: table },
  { files: /^study-room\/door/, widths: [82], ground: wall },
  { files: /^study-room\/|^deskpet\//, widths: [390], ground: white },
  { files: /^summary\/.*ring/, widths: [96], ground: white },
  { files: /^summary\/.*tag/, widths: [32], ground: white },
];

/**
 * The paths come back relative to `assets`, as the patterns above expect. Sorting keeps the sheet
 * in the same order wherever it is made.
 */
const pictures = readdirSync(assets, { recursive: true, encoding: 'utf8' })
  .filter((file) => /\.(webp|png)$/.test(file))
  .toSorted();

function shown(file: string, { widths, round }: Use) {
  // Relative to `index.html` in `art/sheet`, not to this script: two steps up lead to the root of
  // the project.
  const source = `../../src/assets/${file}`;
  const sizes = widths.map((width) => {
    // A radius as large as the width is more than enough to make a square picture round. The last
    // two digits of the colour, B3, are its opacity, about 70 %, so the ground shines through.
    const disc = round ? `;border-radius:${width}px;background:#FDFEF9B3` : '';
    return `<img src="${source}" style="width:${width}px${disc}">`;
  });
  return `<figure>${sizes.join('')}<figcaption>${file}</figcaption></figure>`;
}

const sections = uses.map((use) => {
  // `find` stops at the first fitting use, and comparing it with this very object puts a picture
  // into one section at most. A blink in `zorbel/` fits the second and the third pattern, but is
  // shown with the second, at 240 only. Narrow patterns therefore have to stand before wide ones.
  const files = pictures.filter((file) => uses.find(({ files }) => files.test(file)) === use);
  const words = use.ground === lamp ? paper : '#575656';
  return `<section style="background:${use.ground};color:${words}">${files.map((file) => shown(file, use)).join('')}</section>`;
});

/**
 * A new picture needs a fitting pattern in `uses`. Without one the script stops here, before
 * anything is written, and an earlier sheet stays as it was.
 */
const homeless = pictures.filter((file) => !uses.some(({ files }) => files.test(file)));
if (homeless.length) throw new Error(`Where are these seen? ${homeless.join(', ')}`);

/** The place from a session's first leaf to its blossoms, and through the hours of a day. */
const rooms: [light: Light, vine: number, pose: Pose][] = [
  ['morning', 3, { mood: moods.softSmile }],
  ['noon', 6, { mood: moods.neutral }],
  ['evening', 9, { mood: moods.sunnyHappy }],
  ['night', 0, { mood: moods.tired }],
  ['lamp', 1, { mood: moods.softSmile, gesture: gestures.read }],
  ['lamp', 7, { mood: moods.softSmile, gesture: gestures.read }],
  ['noon', 12, { mood: moods.confettiHappy }],
];
/**
 * The place is drawn first and Zorbel over it. The point (160, 290), on which the stickers stand
 * him, lands at 30 + 160 × 0.44 = 100.4 and 62 + 290 × 0.44 = 189.6: in the middle of the width
 * and below the horizon at 160. Blossoms come with a vine of exactly 12.
 */
const room = ([light, vine, pose]: (typeof rooms)[number]) => {
  const window = { x: 100, y: 104, radius: 72 };
  const size = { width: 200, height: 230 };
  return svg(
    size.width,
    size.height,
    place({ ...size, light, horizon: 160, window, vine, blossoms: vine === 12 }),
    group('translate(30 62) scale(0.44)', zorbelParts(pose)),
  );
};
// Each drawing is a picture of its own, or their gradients would get mixed up.
const places = `<section style="background:${white}">${rooms
  .map((one) => `<img src="data:image/svg+xml,${encodeURIComponent(room(one))}">`)
  .join('')}</section>`;

/**
 * Solid icons are filled as well as stroked, in the same colour; the others stay outlines.
 */
const icon = (name: IconName, colour: string) =>
  `<figure>${svg(24, 24, stroke(iconPaths[name], 2, colour, solidIcons.has(name) ? { fill: colour } : {}))}<figcaption>${name}</figcaption></figure>`;
const icons = (ground: string, colour: string) =>
  `<section style="background:${ground};color:${colour}">${(Object.keys(iconPaths) as IconName[]).map((name) => icon(name, colour)).join('')}</section>`;

/**
 * The width of the body is the same 1560 as that of the window in `photograph`; change both
 * together, or the photo gets an empty margin or cuts the rows.
 */
const style = `body{margin:0;width:1560px;font:11px sans-serif}section{display:flex;flex-wrap:wrap;gap:16px;padding:16px}
figure{margin:0}img{margin-right:8px;vertical-align:bottom}figcaption{margin-top:4px}`;
mkdirSync(folder, { recursive: true });
writeFileSync(
  join(folder, 'index.html'),
  `<!doctype html><meta charset="utf-8"><style>${style}</style>${places}${sections.join('')}${icons(white, '#0A0000')}${icons(lamp, paper)}`,
);

/**
 * Opens the page from the disk, so it has to run after `index.html` is written.
 */
async function photograph() {
  const browser = await chromium.launch({ executablePath: browserPath() });
  const page = await browser.newPage({ viewport: { width: 1560, height: 900 } });
  await page.goto(`file://${join(folder, 'index.html')}`);
  await page.waitForLoadState('networkidle');
  // The window is 900 high, but `fullPage` takes in the whole length of the sheet.
  await page.screenshot({ path: join(folder, 'sheet.png'), fullPage: true });
  await browser.close();
}
photograph();
