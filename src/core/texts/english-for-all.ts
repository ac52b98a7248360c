// What every language but Chinese shows in English, so that nobody downloads two catalogues.
export { newerEnTranslation, seldomMissing } from './newer-texts';
export { ownTexts } from './own-texts';
