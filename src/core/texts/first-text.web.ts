import { getString, STORAGE_KEYS } from '../storage';
import { pause } from '../waiting';
import { changeLanguage, languageOfChoice } from '.';

const RETRY_MS = 1000;

// The download begins here, while the rest of the app is still being evaluated.
const texts = bringTexts();

async function bringTexts() {
  const choice = await getString(STORAGE_KEYS.appLanguage).catch(() => null);
  for (;;) {
    try {
      return await changeLanguage(languageOfChoice(choice));
    } catch {
      await pause(RETRY_MS); // a file can get lost on its way
    }
  }
}

/** Nobody sees a word of another language: the splash stands until the texts have come. */
export const withTexts = (start: () => void) => void texts.then(start);
