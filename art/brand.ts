/** Name, app icon and the first picture that anyone sees. */
import { enTranslation } from '../src/catalogues/en';
import { lights } from '../src/ui/place/lights';
import { ink } from './palette';
import { group, oval, stroke, svg, tag } from './pen';
import { place } from './place';
import type { Drawing } from './render';
import { SQUARE, zorbelParts } from './zorbel';
import { moods } from './zorbel-moods';

/** What the app's first button says. */
const slogan = '一起进步';

const figure = { mood: moods.softSmile };
/** The same face as everywhere, drawn bolder. */
const boldFigure = { ...figure, small: true };

// ---- the name -------------------------------------------------------------------------------------

/** One round line per letter, 50 high between base line and middle; the "o" is Zorbel himself. */
const letters = [
  'M10 22L38 100L66 22', // V
  'M84 75H134A25 25 0 1 0 126 93', // e
  'M156 18V100', // l
  'M180 100V50M180 70A18 18 0 0 1 216 70V100M216 70A18 18 0 0 1 252 70V100', // m
  'M364 100V50M364 74A22 22 0 0 1 386 51', // r
  'M448 75A25 25 0 1 1 398 75A25 25 0 1 1 448 75M448 50V100', // a
];
const NAME = { width: 458, height: 110 };

const wordmark = (colour: string) =>
  letters.map((letter) => stroke(letter, 15, colour)).join('') +
  group('translate(253 2) scale(0.345)', zorbelParts({ ...boldFigure, id: 'o' }));

/** The name over a line of small letters, together in the middle of the picture. */
function title(width: number, height: number, line: string, spacing: number) {
  const scale = (width - 8) / NAME.width;
  const top = (height - NAME.height * scale - 22) / 2;
  const letter = {
    'font-family': 'Noto Sans CJK SC,PingFang SC,sans-serif',
    'font-weight': 700,
    'font-size': 15,
  };
  const place = { x: (width + spacing) / 2, y: height - top - 4, 'text-anchor': 'middle' };
  return svg(
    width,
    height,
    group(`translate(4 ${top}) scale(${scale})`, wordmark(ink)),
    tag('text', { ...place, ...letter, 'letter-spacing': spacing, fill: ink }, line),
  );
}

// ---- the icon -------------------------------------------------------------------------------------

const iconSky = lights.evening.sky;

const hillsBehind = (size: number, ground: number) =>
  oval([size * 0.2, ground + size * 0.24], size * 0.62, size * 0.42, lights.evening.farHill) +
  oval([size * 0.86, ground + size * 0.32], size * 0.72, size * 0.46, lights.evening.nearHill);

const standing = (size: number, scale: number, ground: number) =>
  group(
    `translate(${size / 2 - (SQUARE * scale) / 2} ${ground - 282 * scale}) scale(${scale})`,
    zorbelParts(boldFigure),
  );

const appIcon = svg(
  1024,
  1024,
  tag('rect', { width: 1024, height: 1024, fill: iconSky }),
  hillsBehind(1024, 900),
  standing(1024, 2.9, 900),
);

// Android cuts the foreground to a shape of its own: only the middle two thirds are sure to show.
const adaptiveForeground = svg(1024, 1024, standing(1024, 2.05, 740));
const adaptiveBackground = svg(
  1024,
  1024,
  tag('rect', { width: 1024, height: 1024, fill: iconSky }),
  hillsBehind(1024, 740),
);

const logo = svg(
  256,
  256,
  tag('clipPath', { id: 'disc' }, oval([128, 128], 128, 128, iconSky)),
  tag(
    'g',
    { 'clip-path': 'url(#disc)' },
    oval([128, 128], 128, 128, iconSky),
    hillsBehind(256, 222),
    standing(256, 0.68, 222),
  ),
);

// ---- the splash -----------------------------------------------------------------------------------

const PHONE = { width: 390, height: 844 };

/** The title stands on the wall above the window, 250 to 380 points from the top. */
const splash = svg(
  PHONE.width,
  PHONE.height,
  place({
    ...PHONE,
    light: 'morning',
    horizon: 702,
    window: { x: 195, y: 604, radius: 120 },
    vine: 6,
  }),
  group('translate(69 520) scale(0.7875)', zorbelParts(figure)),
);

export const brandPictures: Drawing[] = [
  { file: 'app/icon.png', drawing: appIcon, width: 1024 },
  { file: 'app/adaptive-foreground.png', drawing: adaptiveForeground, width: 1024 },
  { file: 'app/adaptive-background.png', drawing: adaptiveBackground, width: 1024 },
  { file: 'app/favicon.png', drawing: logo, width: 96 },
  { file: 'mine/logo_icon.webp', drawing: logo, width: 256 },
  { file: 'splash/launch_bg.webp', drawing: splash, width: 1170, height: 2532 },
  {
    file: 'splash/splash_title_zh.webp',
    drawing: title(256, 89, slogan, 8),
    width: 768,
    height: 267,
  },
  {
    file: 'splash/splash_title_en.webp',
    drawing: title(300, 130, enTranslation[slogan], 1.5),
    width: 900,
    height: 390,
  },
];
