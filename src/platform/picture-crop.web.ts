import type * as phone from './picture-crop';

/** The middle of a picture as a square, at most `size` pixels a side; answers its address. */
export const cropToSquare: typeof phone.cropToSquare = async (uri, size) => {
  const picture = await createImageBitmap(await (await fetch(uri)).blob());
  const side = Math.min(picture.width, picture.height);
  const drawn = Math.min(side, size);
  const canvas = Object.assign(document.createElement('canvas'), { width: drawn, height: drawn });
  const left = (picture.width - side) / 2;
  const top = (picture.height - side) / 2;
  const paper = canvas.getContext('2d');
  if (paper) {
    paper.fillStyle = '#FFFFFF'; // what shines through would be black in a JPEG
    paper.fillRect(0, 0, drawn, drawn);
    paper.drawImage(picture, left, top, side, side, 0, 0, drawn, drawn);
  }
  const content = await new Promise<Blob | null>((resolve) =>
    canvas.toBlob(resolve, 'image/jpeg', 0.92),
  );
  if (!content) throw new Error('The picture could not be cut');
  return URL.createObjectURL(content);
};
