/** Who is out on the hill with Zorbel; the land itself is drawn by the app. */
import { character } from './characters';
import { svg } from './pen';
import type { Drawing } from './render';

export const homelandPictures: Drawing[] = (['dawdle', 'cairn'] as const).map((name) => ({
  file: `homeland/${name}.webp`,
  drawing: svg(320, 320, character(name, { small: true })),
  width: 160,
}));
