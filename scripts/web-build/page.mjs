// Puts the first picture into the built page, and what the browser can fetch beside the app's script
// instead of after it.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** What home shows first, wherever somebody comes from. */
const PICTURES = /\/(room\/softSmile|tabs\/\w+)\.\w+\.webp$/;

export function finishPage(folder) {
  const files = readdirSync(folder, { recursive: true }).map((file) => `/${file}`);
  const english = files.filter((file) => /\/english-for-all-\w+\.js$/.test(file));
  const texts = Object.fromEntries(
    files.flatMap((file) => {
      const [, language] = file.match(/\/(\w\w)(-[A-Z]{2})?-\w{32}\.js$/) ?? [];
      return language ? [[language, language === 'zh' ? [file] : [file, ...english]]] : [];
    }),
  );
  const pictures = files
    .filter((file) => PICTURES.test(file))
    .sort((one, other) => other.includes('/room/') - one.includes('/room/'))
    .map((file) => `<link rel="preload" as="image" href="${file}" />`);

  const page = join(folder, 'index.html');
  const finished = readFileSync(page, 'utf8')
    .replace(/"(\/splash\/\w+\.svg)"/g, (_, file) => `"${pictureItself(join(folder, file))}"`)
    .replace(/\{ \/\* where they are.*?\}/, JSON.stringify(texts))
    // After the scripts: a browser fetches six files at a time, and nothing is drawn without those.
    .replace('</body>', `${pictures.join('')}</body>`);
  writeFileSync(page, finished);
}

function pictureItself(file) {
  const drawing = readFileSync(file, 'utf8').replaceAll('"', "'");
  return `data:image/svg+xml,${drawing.replace(/[%#]/g, encodeURIComponent)}`;
}
