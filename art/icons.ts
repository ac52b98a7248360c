/** The icons that come as pictures; the rest of the family is drawn by `src/ui/Icon.tsx`. */
import { type IconName, iconPaths } from '../src/ui/icon-paths';
import { accent } from './palette';
import { path, stroke, svg } from './pen';
import type { Drawing } from './render';

const line = (name: IconName, colour: string) => stroke(iconPaths[name], 2, colour);
/**
 * The outline is added in the same colour so that the filled icon reaches as far out as the line
 * icon; the fill alone would end one unit further in.
 */
const solid = (name: IconName, colour: string) =>
  path(iconPaths[name], colour) + line(name, colour);

const square = (...inside: string[]) => svg(24, 24, ...inside);
const tick = stroke('M9 13.5L11 15.5L15 11.5', 2, '#FFFFFF');

/**
 * The key goes into the file name, the value picks the shape: `ta` is drawn with `sprout`.
 */
const tabs = { home: 'home', plan: 'plan', ta: 'sprout', mine: 'person' } as const;

export const tabIcons: Drawing[] = Object.entries(tabs).flatMap(([tab, icon]) => {
  // The white tick has to follow the filled shape, or it would be covered.
  const checked = solid(icon, accent) + (tab === 'plan' ? tick : '');
  return [
    { file: `tabs/home_ic_${tab}_default.webp`, drawing: square(line(icon, '#575656')) },
    { file: `tabs/home_ic_${tab}_checked.webp`, drawing: square(checked) },
  ].map((picture) => ({ ...picture, width: 80, flat: true }));
});
