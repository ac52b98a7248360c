/*
 * Lets a person choose files in the browser's own dialog and hands each on as an object URL. A
 * cancelled dialog gives an empty list, which the single pickers turn into null.
 */
import type { PickedFile, pickers as phonePickers } from './pickers';
import { cropToSquare } from './picture-crop';

export type { PickedFile };

function pick(accept: string, limit = 1): Promise<PickedFile[]> {
  const input = document.createElement('input');
  Object.assign(input, { type: 'file', accept, multiple: limit > 1 });
  return new Promise((resolve) => {
    // The input's multiple flag knows no number, so the limit is kept here: with 3, five chosen
    // files become the first three.
    input.onchange = () => resolve([...(input.files ?? [])].slice(0, limit).map(picked));
    input.oncancel = () => resolve([]);
    input.click();
  });
}

const picked = (file: File): PickedFile => ({
  uri: URL.createObjectURL(file),
  name: file.name,
  type: file.type,
  size: file.size,
});

export const pickers: typeof phonePickers = {
  images: ({ limit = 1 } = {}) => pick('image/*', limit),
  async squareImage() {
    const [image] = await pick('image/*');
    if (!image) return null;
    const uri = await cropToSquare(image.uri, 4096);
    // The crop is a new JPEG, so the chosen file's type and size no longer hold.
    return { ...image, uri, type: 'image/jpeg', size: null };
  },
  video: async () => (await pick('video/*'))[0] ?? null,
  file: async (kinds) => (await pick(kinds.join(',')))[0] ?? null,
};
