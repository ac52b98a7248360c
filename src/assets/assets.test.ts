/*
 * Checks the pictures and sounds on disk against the source code that names them, and keeps their
 * sizes within limits. The folder is scanned once when the module loads, and the tests share that
 * list of paths. Index files are read as text and searched for `require` calls, not run, so the
 * calls must keep the exact form `require('./file')`.
 */
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';

const KB = 1024;
const files = (folder: string): string[] =>
  readdirSync(folder, { withFileTypes: true }).flatMap((entry) => {
    const path = join(folder, entry.name);
    return entry.isDirectory() ? files(path) : [path];
  });
const code = (path: string) => /\.tsx?$/.test(path);
const size = (file: string) => statSync(join(__dirname, file)).size;

/**
 * Paths relative to this folder; the extra 1 drops the separator, which leaves
 * `home/home_ic_travelling.webp`, for example.
 */
const assets = files(__dirname)
  .filter((path) => !code(path))
  .map((path) => path.slice(__dirname.length + 1));
const folders = readdirSync(__dirname, { withFileTypes: true }).filter((entry) =>
  entry.isDirectory(),
);

/** The first is for the build, the others for the server. */
const withoutIndex = /^(app|people|characters)\//;

test('every picture and sound is named by its folder, and none is empty', () => {
  const named = folders.flatMap(({ name }) => {
    // The search also goes through subfolders, hence the comparison of the path's end. A folder
    // without an index names nothing, so its files show up as a difference below unless
    // `withoutIndex` exempts them.
    const index = files(join(__dirname, name)).find((path) => path.endsWith(`${name}/index.ts`));
    const source = index ? readFileSync(index, 'utf8') : '';
    return Array.from(source.matchAll(/require\('\.\/(.+?)'\)/g), ([, file]) => `${name}/${file}`);
  });
  // Comparing whole sorted lists catches a file nobody names, a name without a file, and a file
  // named twice.
  expect(named.toSorted()).toEqual(assets.filter((file) => !withoutIndex.test(file)).toSorted());
  expect(assets.filter((file) => size(file) < 500)).toEqual([]);
});

test('every folder is used by the app', () => {
  // Code inside the assets folder is left out, so one asset folder importing another doesn't count
  // as use by the app.
  const source = files(join(__dirname, '..'))
    .filter((path) => code(path) && !path.startsWith(__dirname))
    .map((path) => readFileSync(path, 'utf8'))
    .join();
  // The closing quote matters: without it, an import of `@/assets/homeland'` would also count as
  // use of `home`.
  const unused = folders
    .map(({ name }) => name)
    .filter((name) => !withoutIndex.test(`${name}/`) && !source.includes(`@/assets/${name}'`));
  expect(unused).toEqual([]);
});

test('sounds and the first screen are light', () => {
  const heard = assets.filter((file) => /\.(m4a|mp3)$/.test(file));
  expect(heard.filter((file) => size(file) > 400 * KB)).toEqual([]);

  const firstScreen = assets.filter((file) =>
    /^(splash|tabs|zorbel\/softSmile|home\/.*(garden|avatar|head).*webp)/.test(file),
  );
  // Guards the sum below: if files were renamed and the pattern found none, the total would be 0
  // and pass any limit.
  expect(firstScreen.length).toBeGreaterThan(20);
  expect(firstScreen.reduce((sum, file) => sum + size(file), 0)).toBeLessThan(300 * KB);
});
