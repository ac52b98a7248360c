/** `npm run art` draws everything in `src/assets` anew; `npm run art zorbel` only what begins so. */
import { brandPictures } from './brand';
import { tabIcons } from './icons';
import { save, withPainter } from './render';
import { zorbelPictures } from './zorbel-pictures';

const wanted = process.argv[2] ?? '';
const pictures = [...zorbelPictures, ...brandPictures, ...tabIcons].filter(({ file }) =>
  file.startsWith(wanted),
);

withPainter(async (paint) => {
  for (const picture of pictures) save(picture.file, await paint(picture));
});
