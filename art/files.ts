import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

const assets = join(__dirname, '../src/assets');

/** The place of a file below `src/assets`; its folder is there afterwards. */
export function assetPath(file: string) {
  const path = join(assets, file);
  mkdirSync(dirname(path), { recursive: true });
  return path;
}

export const save = (file: string, bytes: Uint8Array) => writeFileSync(assetPath(file), bytes);
