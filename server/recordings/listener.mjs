// Runs in a thread of its own, as plain JavaScript: a worker can't be started from TypeScript.
import { open } from 'node:fs/promises';
import { extname } from 'node:path';
import { parentPort, workerData } from 'node:worker_threads';
import { hasSoundTrack } from './sound-track.mjs';
import { speakerFromBytes, speakerIn } from './speaker.mjs';

const MEGABYTE = 1024 * 1024;
/** A minute of speech is plenty, and a long recording would fill the memory. */
const BEGINNING = { wav: 12 * MEGABYTE, flac: 8 * MEGABYTE, mp3: 2 * MEGABYTE, ogg: 2 * MEGABYTE };

parentPort.postMessage(await hear(workerData));

async function hear(path) {
  const kind = extname(path).slice(1);
  const file = await open(path);
  try {
    const { size } = await file.stat();
    const read = async (at, length) => {
      const { buffer, bytesRead } = await file.read(Buffer.alloc(length), 0, length, at);
      return buffer.subarray(0, bytesRead);
    };
    const start = await read(0, Math.min(size, BEGINNING[kind] ?? MEGABYTE));
    if (!BEGINNING[kind])
      return (await hasSoundTrack(kind, size, read)) ? speakerFromBytes(start) : null;

    const sound = await decoded(kind, start);
    const speaker = sound && speakerIn(sound);
    if (speaker) return speaker;
    // Somebody may begin to speak later, or hum in a way that has no pitch.
    const silent = !sound || speaker === null;
    return silent && start.length === size ? null : speakerFromBytes(start);
  } finally {
    await file.close();
  }
}

/** Null for what only calls itself a sound. */
async function decoded(kind, bytes) {
  const decoders = {
    wav: () => import('@audio/decode-wav'),
    flac: () => import('@audio/decode-flac'),
    mp3: () => import('@audio/decode-mp3'),
    ogg: () =>
      bytes.subarray(0, 200).includes('OpusHead')
        ? import('@audio/decode-opus')
        : import('@audio/decode-vorbis'),
  };
  try {
    const { default: decode } = await decoders[kind]();
    const sound = await decode(bytes);
    return sound.channelData[0]?.length ? sound : null;
  } catch {
    return null;
  }
}
