import type * as phone from './share-text';

/** A browser without such a sheet copies the text. */
export const shareText: typeof phone.shareText = (text) =>
  navigator.share ? navigator.share({ text }) : navigator.clipboard.writeText(text);
