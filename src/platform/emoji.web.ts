import type * as phone from './emoji';

let known: boolean | undefined;

/** Some computers show an empty box instead. Only a picture has colours. */
export const drawsEmoji: typeof phone.drawsEmoji = () => {
  known ??= hasColours('🎉');
  return known;
};

function hasColours(sign: string) {
  const canvas = document.createElement('canvas');
  const pen = canvas.getContext('2d', { willReadFrequently: true });
  if (!pen) return true;
  pen.font = '16px sans-serif';
  pen.fillText(sign, 0, 16);
  const { data } = pen.getImageData(0, 0, 24, 24);
  return data.some((value, i) => i % 4 < 3 && value > 0);
}
