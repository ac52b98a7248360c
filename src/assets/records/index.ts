/** Backgrounds of the cards that tell of a session, 174 points wide; the lower fifth is drawn on. */
export const recordBackgrounds = {
  success: require('./user_bg_item_shared_memory1.webp'),
  failure: require('./user_bg_item_shared_memory2.webp'),
} as const;

/** For cards as wide as the screen, 358 by 120 points. */
export const favorBackgrounds = {
  success: require('./favor_won.webp'),
  failure: require('./favor_lost.webp'),
} as const;
