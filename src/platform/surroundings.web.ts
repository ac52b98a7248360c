import type * as phone from './surroundings';

/** On a desktop the whole window belongs to the same world as the phone that stands in it. */
export const lightSurroundings: typeof phone.lightSurroundings = (light) => {
  document.documentElement.dataset.light = light;
};
