/**
 * Tells pictures, sound and films apart by a file's first bytes. `mediaKindOf` goes through the
 * signatures from top to bottom and returns the first that fits, or undefined.
 */
export interface MediaKind {
  kind: 'image' | 'audio' | 'video';
  extension: string;
  mime: string;
}

/**
 * `at` skips what precedes the mark: in a RIFF file "WEBP" follows four letters and a four-byte
 * length.
 */
const starts =
  (text: string, at = 0) =>
  (head: string) =>
    head.startsWith(text, at);

/** The first bytes tell what a file is; its name and its sender may say anything. */
const signatures: [(head: string) => boolean, MediaKind['kind'], string, string][] = [
  [starts('\x89PNG\r\n'), 'image', 'png', 'image/png'],
  [starts('\xff\xd8\xff'), 'image', 'jpg', 'image/jpeg'],
  [starts('GIF8'), 'image', 'gif', 'image/gif'],
  [starts('WEBP', 8), 'image', 'webp', 'image/webp'],
  [(head) => /^.{4}ftyp(hei|mif1|msf1)/s.test(head), 'image', 'heic', 'image/heic'],
  [starts('ftypavif', 4), 'image', 'avif', 'image/avif'],
  [starts('ftypM4A', 4), 'audio', 'm4a', 'audio/mp4'],
  [starts('ftypqt', 4), 'video', 'mov', 'video/quicktime'],
  [starts('ftyp', 4), 'video', 'mp4', 'video/mp4'],
  [starts('\x1aE\xdf\xa3'), 'video', 'webm', 'video/webm'],
  [starts('AVI ', 8), 'video', 'avi', 'video/x-msvideo'],
  [starts('WAVE', 8), 'audio', 'wav', 'audio/wav'],
  [starts('ID3'), 'audio', 'mp3', 'audio/mpeg'],
  [starts('OggS'), 'audio', 'ogg', 'audio/ogg'],
  [starts('fLaC'), 'audio', 'flac', 'audio/flac'],
  [(head) => /^\xff[\xf0\xf1\xf8\xf9]/.test(head), 'audio', 'aac', 'audio/aac'],
  [(head) => /^\xff[\xe2-\xff]/.test(head), 'audio', 'mp3', 'audio/mpeg'],
];

export function mediaKindOf(bytes: Uint8Array): MediaKind | undefined {
  // Latin-1 makes one character of each byte, so positions in the text are positions in the file.
  const head = Buffer.from(bytes.subarray(0, 16)).toString('latin1');
  // Order matters: "ftypavif" must be met before the plain "ftyp" of mp4, and the bytes ff f1 as
  // aac before mp3's wider range.
  const found = signatures.find(([fits]) => fits(head));
  return found && { kind: found[1], extension: found[2], mime: found[3] };
}
