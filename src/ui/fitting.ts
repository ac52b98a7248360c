/** Lets a text shrink until it fits; the phone does it by itself. */
export const useFitting = (_fontSize: number, smallest?: number): object =>
  smallest ? { adjustsFontSizeToFit: true, minimumFontScale: smallest } : {};
