// Compresses a built folder once, so that the server only sends what lies there.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync, constants, gzipSync } from 'node:zlib';

const folder = process.argv[2];
const texts = /\.(html|js|css|json|svg|map|txt)$/;

for (const entry of readdirSync(folder, { recursive: true })) {
  if (!texts.test(entry)) continue;
  const file = join(folder, entry);
  const content = readFileSync(file);
  const quality = { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } };
  writeFileSync(`${file}.br`, brotliCompressSync(content, quality));
  writeFileSync(`${file}.gz`, gzipSync(content, { level: 9 }));
}
