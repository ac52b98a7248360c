import { open } from 'node:fs/promises';
import { extname } from 'node:path';
import { MEGABYTE } from '../body';
import { hasSoundTrack } from './sound-track';
import { type Speaker, speakerFromBytes, speakerIn } from './speaker';

/** A minute of speech is plenty, and a long recording would fill the memory. */
const BEGINNING: Record<string, number | undefined> = {
  wav: 12 * MEGABYTE,
  flac: 8 * MEGABYTE,
  mp3: 2 * MEGABYTE,
  ogg: 2 * MEGABYTE,
};

const kindOf = (path: string) => extname(path).slice(1);

/** Takes a whole core for a second; all other kinds are done in a moment. */
export const canBeDecoded = (path: string) => kindOf(path) in BEGINNING;

export async function listen(path: string): Promise<Speaker | null> {
  const kind = kindOf(path);
  const file = await open(path);
  try {
    const { size } = await file.stat();
    const read = async (at: number, length: number) => {
      const { buffer, bytesRead } = await file.read(Buffer.alloc(length), 0, length, at);
      return buffer.subarray(0, bytesRead);
    };
    const start = await read(0, Math.min(size, BEGINNING[kind] ?? MEGABYTE));
    if (!BEGINNING[kind]) {
      return (await hasSoundTrack(kind, size, read)) ? speakerFromBytes(start) : null;
    }
    const speaker = await speakerIn(await decoded(kind, start));
    if (typeof speaker === 'object') return speaker;
    // Somebody may begin to speak later, or hum in a way that has no pitch.
    return speaker === 'silence' && start.length === size ? null : speakerFromBytes(start);
  } finally {
    await file.close();
  }
}

/** Nothing for what only calls itself a sound. */
async function decoded(kind: string, bytes: Buffer) {
  try {
    const { default: decode } = await decoderFor(kind, bytes);
    return await decode(bytes);
  } catch {
    return { channelData: [], sampleRate: 0 };
  }
}

function decoderFor(kind: string, bytes: Buffer) {
  if (kind === 'wav') return import('@audio/decode-wav');
  if (kind === 'flac') return import('@audio/decode-flac');
  if (kind === 'mp3') return import('@audio/decode-mp3');
  return bytes.subarray(0, 200).includes('OpusHead')
    ? import('@audio/decode-opus')
    : import('@audio/decode-vorbis');
}
