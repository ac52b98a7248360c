/** `npx tsx art/first-picture.ts`: what a browser shows before the app's first script has run. */
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brandPictures } from './brand';

const folder = join(__dirname, '../public/splash');
mkdirSync(folder, { recursive: true });
for (const { file, drawing } of brandPictures) {
  if (file.startsWith('splash/')) {
    writeFileSync(join(folder, file.slice(7).replace('.webp', '.svg')), drawing);
  }
}
