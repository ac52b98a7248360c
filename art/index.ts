/** `npm run art` draws everything in `src/assets` anew; `npm run art zorbel` only what begins so. */

import * as collections from './collections';
import { writeHeadText } from './companion';
import { save } from './files';
import { writeFirstPicture } from './first-picture';
import { withPainter } from './render';
import { sounds, writeSuccessText } from './sounds';
import { isSeamless, record } from './synth';

const pictures = Object.values(collections).flat();

const beginning = process.argv[2] ?? '';
const wanted = ({ file }: { file: string }) => file.startsWith(beginning);

withPainter(async (paint) => {
  // One picture after the other: each is painted and saved before the next begins.
  for (const picture of pictures.filter(wanted)) save(picture.file, await paint(picture));
});

const heard = sounds.filter(wanted);
for (const { file, compose, codec, loops } of heard) {
  const sound = compose();
  // Checked before `record`, so that a loop with an audible seam stops the run instead of being
  // recorded.
  if (loops && !isSeamless(sound)) throw new Error(`${file} does not run on into its beginning`);
  record(file, sound, codec);
}
if (heard.length) writeSuccessText();
// Here the test is turned round: the argument must be a beginning of the folder's name. `ho`
// writes the text, `home/garden` does not.
if ('home/'.startsWith(beginning)) writeHeadText();
if ('splash/'.startsWith(beginning)) writeFirstPicture();
