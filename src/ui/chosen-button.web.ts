import type { chosenButton as chosenButtonOfPhone } from './chosen-button';

/** A browser's buttons are pressed; only tabs and options are selected. */
export const chosenButton: typeof chosenButtonOfPhone = (chosen) => ({
  'aria-selected': undefined,
  'aria-pressed': chosen,
});
