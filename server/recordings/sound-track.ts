import { MEGABYTE } from '../body';

type Read = (at: number, length: number) => Promise<Buffer>;

/** Whether a file that can't be decoded here has a sound in it at all: many a video has none. */
export async function hasSoundTrack(kind: string, size: number, read: Read) {
  if (kind === 'aac') return true;
  if (kind === 'avi') return (await read(0, MEGABYTE)).includes('auds');
  if (kind === 'webm') return /A_[A-Z]{3}/.test((await read(0, MEGABYTE)).toString('latin1'));
  return (await tracksOf(size, read)).includes('soun');
}

/** An MP4's list of tracks stands before or behind all that is seen and heard. */
async function tracksOf(size: number, read: Read) {
  let at = 0;
  while (at + 16 <= size) {
    const head = await read(at, 16);
    const short = head.readUInt32BE(0);
    const length = short === 1 ? Number(head.readBigUInt64BE(8)) : short || size - at;
    if (head.toString('latin1', 4, 8) === 'moov') return read(at, Math.min(length, 20 * MEGABYTE));
    if (length < 8) break;
    at += length;
  }
  return Buffer.alloc(0);
}
