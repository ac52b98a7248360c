// All that is said in English, so that a browser fetches it at once.
export { enTranslation } from '@/catalogues/en';
export { ownTexts } from './own-texts';
