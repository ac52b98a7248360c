import { getString, STORAGE_KEYS } from '../storage';
import { changeLanguage, languageOfChoice } from '.';

// The download begins here, while the rest of the app is still being evaluated.
const texts = getString(STORAGE_KEYS.appLanguage).then((choice) =>
  changeLanguage(languageOfChoice(choice)),
);

/** Nobody sees a word of another language: the splash stands until the texts have come. */
export const withTexts = (start: () => void) => void texts.catch(console.error).then(start);
