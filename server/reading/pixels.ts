/** How many pixels a picture unpacks to, as its head tells; 0 when it doesn't. */
export function pixelsOf(bytes: Buffer) {
  try {
    const [width, height] = sizeIn(bytes);
    return width * height;
  } catch {
    return 0; // cut off within its head
  }
}

function sizeIn(bytes: Buffer): [width: number, height: number] {
  const name = bytes.toString('latin1', 0, 16);
  if (name.startsWith('\x89PNG')) return [bytes.readUInt32BE(16), bytes.readUInt32BE(20)];
  if (name.startsWith('WEBP', 8)) {
    if (name.endsWith('VP8X')) return [bytes.readUIntLE(24, 3) + 1, bytes.readUIntLE(27, 3) + 1];
    if (name.endsWith('VP8L')) {
      const size = bytes.readUInt32LE(21);
      return [(size & 0x3fff) + 1, ((size >> 14) & 0x3fff) + 1];
    }
    return [bytes.readUInt16LE(26) & 0x3fff, bytes.readUInt16LE(28) & 0x3fff];
  }
  // A JPEG is a row of parts; its size stands in the one that begins the picture.
  for (let at = 2; bytes[at] === 0xff; at += 2 + bytes.readUInt16BE(at + 2)) {
    const part = bytes[at + 1]!;
    const isFrame = part >= 0xc0 && part <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(part);
    if (isFrame) return [bytes.readUInt16BE(at + 7), bytes.readUInt16BE(at + 5)];
  }
  return [0, 0];
}
