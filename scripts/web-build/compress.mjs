// Compresses a built folder once, so that the server only sends what lies there.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

const folder = process.argv[2];
const texts = /\.(html|js|css|json|svg|map|txt)$/;
const smallest = { params: { [constants.BROTLI_PARAM_QUALITY]: constants.BROTLI_MAX_QUALITY } };

const compress = async (file) => {
  const content = readFileSync(file);
  writeFileSync(`${file}.br`, await promisify(brotliCompress)(content, smallest));
  writeFileSync(`${file}.gz`, await promisify(gzip)(content, { level: 9 }));
};
const files = readdirSync(folder, { recursive: true }).filter((file) => texts.test(file));
await Promise.all(files.map((file) => compress(join(folder, file))));
