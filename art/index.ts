/** `npm run art` draws everything in `src/assets` anew; `npm run art zorbel` only what begins so. */
import { save, withPainter } from './render';
import { zorbelPictures } from './zorbel-pictures';

const wanted = process.argv[2] ?? '';
const pictures = zorbelPictures.filter(({ file }) => file.startsWith(wanted));

withPainter(async (paint) => {
  for (const picture of pictures) save(picture.file, await paint(picture));
});
