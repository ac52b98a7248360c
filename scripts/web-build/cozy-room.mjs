// Builds the cozy room: a page of its own without a framework, and the one that fetches it ahead.
import { createHash } from 'node:crypto';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

export function buildCozyRoom(root, folder) {
  // The bundler that tsx brings along; looked for only now, for packages may just have come.
  const { buildSync } = createRequire(createRequire(import.meta.url).resolve('tsx'))('esbuild');
  const source = (file) => join(root, 'cozy-room', file);
  const { outputFiles } = buildSync({
    entryPoints: { 'room.js': source('main.ts'), 'room.css': source('room.css') },
    outdir: folder,
    entryNames: '[name]',
    bundle: true,
    minify: true,
    write: false,
    // The system's web view may be some years old.
    target: ['chrome90', 'safari15'],
    tsconfig: join(root, 'tsconfig.json'),
    logLevel: 'error',
  });

  // Named after its content, a file is fetched once and never asked for again.
  const names = outputFiles.map(({ path, contents }) => {
    const ending = path.endsWith('.css') ? 'css' : 'js';
    const name = `cozy-room.${createHash('md5').update(contents).digest('hex')}.${ending}`;
    writeFileSync(join(folder, name), contents);
    return [`room.${ending}`, `/${name}`];
  });
  const write = (file, to) => {
    let page = readFileSync(source(file), 'utf8');
    for (const [called, name] of names) page = page.replace(called, name);
    writeFileSync(join(folder, to), page);
  };
  write('page.html', 'cozy-room.html');
  mkdirSync(join(folder, 'assets'), { recursive: true });
  write('prewarm.html', 'assets/cozy-room-prewarm.html');
}
