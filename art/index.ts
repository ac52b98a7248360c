/** `npm run art` draws everything in `src/assets` anew; `npm run art zorbel` only what begins so. */
import { brandPictures } from './brand';
import { cards } from './cards';
import { film } from './clip';
import { companionClip, companionPictures } from './companion';
import { save } from './files';
import { writeFirstPicture } from './first-picture';
import { tabIcons } from './icons';
import { loadingClip } from './loading';
import { smallMoods } from './moods';
import { portraits } from './people';
import { withPainter } from './render';
import { sounds, writeSuccessText } from './sounds';
import { stickers } from './stickers';
import { isSeamless, record } from './synth';
import { zorbelPictures } from './zorbel-pictures';

const pictures = [
  ...zorbelPictures,
  ...brandPictures,
  ...tabIcons,
  ...smallMoods,
  ...companionPictures,
  ...portraits,
  ...cards,
  ...stickers,
];
const clips = [companionClip, loadingClip];

const beginning = process.argv[2] ?? '';
const wanted = ({ file }: { file: string }) => file.startsWith(beginning);

withPainter(async (paint) => {
  for (const picture of pictures.filter(wanted)) save(picture.file, await paint(picture));
  for (const clip of clips.filter(wanted)) await film(clip, paint);
});

const heard = sounds.filter(wanted);
for (const { file, compose, codec, loops } of heard) {
  const sound = compose();
  if (loops && !isSeamless(sound)) throw new Error(`${file} does not run on into its beginning`);
  record(file, sound, codec);
}
if (heard.length) writeSuccessText();
if ('splash/'.startsWith(beginning)) writeFirstPicture();
