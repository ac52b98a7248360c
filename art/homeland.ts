/** Who is out on the hill with Zorbel; the land itself is drawn by the app. */
import { kernel, stones } from './friends';
import { svg } from './pen';
import type { Drawing } from './render';

export const homelandPictures: Drawing[] = Object.entries({ kernel, stones }).map(
  ([name, figure]) => ({
    file: `homeland/${name}.webp`,
    drawing: svg(320, 320, figure),
    width: 160,
  }),
);
