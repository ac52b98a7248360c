import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

const assets = join(__dirname, '../src/assets');

/** The place of a file below `src/assets`; its folder is there afterwards. */
export function assetPath(file: string) {
  const path = join(assets, file);
  mkdirSync(dirname(path), { recursive: true });
  return path;
}

export const save = (file: string, bytes: Uint8Array) => writeFileSync(assetPath(file), bytes);

/** What the phone takes only as text; as base64 in a module of its own. */
export function saveAsText(
  source: string,
  { file, name, command }: { file: string; name: string; command: string },
) {
  const text = readFileSync(assetPath(source), 'base64');
  const pieces = text.match(/.{1,960}/g) ?? [];
  const lines = [
    `// Written by \`${command}\`.`,
    `export const ${name} = [`,
    ...pieces.map((piece) => `  '${piece}',`),
    "].join('');",
    '',
  ];
  save(file, Buffer.from(lines.join('\n')));
}
