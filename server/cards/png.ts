import { inflateSync } from 'node:zlib';

interface Chunk {
  type: string;
  data: Buffer;
  /** With its length and its checksum. */
  whole: Buffer;
}

const SIGNATURE = Buffer.from('\x89PNG\r\n\x1a\n', 'latin1');
const MOST_CHUNKS = 10_000;
const LONGEST_TEXT = 8 * 1024 * 1024;

export const isPng = (file: Buffer) => file.subarray(0, SIGNATURE.length).equals(SIGNATURE);

/** Ends where a broken file ends to make sense. */
function* chunksOf(file: Buffer): Generator<Chunk> {
  let at = SIGNATURE.length;
  for (let count = 0; count < MOST_CHUNKS && at + 12 <= file.length; count++) {
    const end = at + 12 + file.readUInt32BE(at);
    if (end > file.length) return;
    const type = file.toString('latin1', at + 4, at + 8);
    yield { type, data: file.subarray(at + 8, end - 4), whole: file.subarray(at, end) };
    if (type === 'IEND') return;
    at = end;
  }
}

/** Texts that somebody has put into a picture, by their names in small letters; the first of each. */
export function textsIn(file: Buffer, names: string[]) {
  const texts = new Map<string, string>();
  for (const { type, data } of chunksOf(file)) {
    if (!['tEXt', 'zTXt', 'iTXt'].includes(type)) continue;
    const nameEnd = data.indexOf(0);
    const name = data.toString('latin1', 0, Math.max(nameEnd, 0)).toLowerCase();
    // Thousands of packed ones would keep everybody waiting.
    if (!names.includes(name) || texts.has(name)) continue;
    texts.set(name, textOf(type, data.subarray(nameEnd + 1)));
  }
  return texts;
}

function textOf(type: string, data: Buffer) {
  try {
    if (type === 'tEXt') return data.toString('latin1');
    if (type === 'zTXt') return unpacked(data.subarray(1)).toString('latin1');
    // Two flags, the language and the translated name stand before it.
    const languageEnd = data.indexOf(0, 2);
    const text = data.subarray(data.indexOf(0, languageEnd + 1) + 1);
    return (data[0] ? unpacked(text) : text).toString('utf8');
  } catch {
    return ''; // packed wrongly, or a few bytes that would fill the memory
  }
}

const unpacked = (data: Buffer) => inflateSync(data, { maxOutputLength: LONGEST_TEXT });

const NEEDED = /^(IHDR|PLTE|IDAT|IEND|tRNS|gAMA|cHRM|sRGB|iCCP|sBIT|acTL|fcTL|fdAT)$/;

/** The picture alone, without what was hidden in it; nothing when it is broken. */
export function pictureIn(file: Buffer): Buffer | undefined {
  const chunks = [...chunksOf(file)];
  const isWhole = chunks[0]?.type === 'IHDR' && chunks.at(-1)?.type === 'IEND';
  if (!isWhole || !chunks.some(({ type }) => type === 'IDAT')) return;
  const kept = chunks.filter(({ type }) => NEEDED.test(type)).map(({ whole }) => whole);
  return Buffer.concat([SIGNATURE, ...kept]);
}
