import { Unreadable } from './faults';

/** Chinese notes come in their own code as often as in everybody's. */
export function textIn(bytes: Uint8Array) {
  const [first, second] = bytes;
  if (first === 0xff && second === 0xfe) return new TextDecoder('utf-16le').decode(bytes);
  if (first === 0xfe && second === 0xff) return new TextDecoder('utf-16be').decode(bytes);
  if (bytes.subarray(0, 4096).includes(0)) throw new Unreadable('damaged');
  for (const code of ['utf-8', 'gb18030']) {
    try {
      return new TextDecoder(code, { fatal: true }).decode(bytes);
    } catch {
      // It was written in another one.
    }
  }
  return new TextDecoder('windows-1252').decode(bytes);
}
