/** What a browser shows before the app's first script has run: the splash, not painted but drawn. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { brandPictures } from './brand';

const folder = join(__dirname, '../public/splash');

export function writeFirstPicture() {
  mkdirSync(folder, { recursive: true });
  for (const { file, drawing } of brandPictures.filter(({ file }) => file.startsWith('splash/'))) {
    writeFileSync(join(folder, `${basename(file, '.webp')}.svg`), drawing);
  }
}
