/** Starts the app as soon as it has the words for it; a phone has them all at hand. */
export const withTexts = (start: () => void) => start();
