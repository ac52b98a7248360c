/*
 * Parses a multipart form piece by piece as the request body comes in. The reader finds the
 * boundary in the header and feeds each piece to a small parser, which holds on to the bytes it
 * cannot judge yet and cuts the rest into parts. Once the body is over, the parts come back as
 * text fields and files in two maps, all in memory. The parser relies on a refusal being thrown,
 * since nothing after such a call would stop it.
 */
import type { Context } from 'hono';
import { refuse } from './refusal';

const MOST_PARTS = 20;
const LONGEST_TEXT = 64 * 1024;

interface FormFile {
  name: string;
  bytes: Buffer;
}

interface Part {
  field: string;
  /** Only files have one. */
  fileName?: string;
  pieces: Buffer[];
  size: number;
}

const unreadable = [400, '没有收到文件', 'No file arrived'] as const;
const tooLarge = [413, '文件过大', 'This file is too large'] as const;

/** Reads a form while it arrives, so that a large one holds up nobody else. */
export async function readForm(c: Context, maxFileBytes: number) {
  const [, quoted, plain] =
    /boundary=(?:"([^"]+)"|([^;\s]+))/.exec(c.req.header('content-type') ?? '') ?? [];
  const boundary = quoted ?? plain;
  const { body } = c.req.raw;
  if (!boundary || !body) return refuse(...unreadable);

  // The line break belongs to the mark, so it is cut off with it and doesn't end up as two extra
  // bytes in a file.
  const parts = partsBetween(`\r\n--${boundary}`, maxFileBytes);
  let failure: unknown;
  for await (const piece of body as unknown as AsyncIterable<Uint8Array>) {
    if (failure) continue; // whoever is cut off while sending never reads the answer
    try {
      parts.take(Buffer.from(piece.buffer, piece.byteOffset, piece.length));
    } catch (error) {
      failure = error;
    }
  }
  if (failure) throw failure;
  return parts.read();
}

function partsBetween(mark: string, maxFileBytes: number) {
  const parts: Part[] = [];
  let part: Part | null = null;
  // The first mark has no line before it.
  let rest: Buffer = Buffer.from('\r\n');
  let ended = false;

  function keep(piece: Buffer) {
    if (!part) return; // what stands before the first mark
    part.size += piece.length;
    // Checked with each piece, so a large file is refused before it has been gathered. Exactly the
    // limit still passes.
    if (part.size > (part.fileName === undefined ? LONGEST_TEXT : maxFileBytes)) {
      refuse(...tooLarge);
    }
    if (piece.length) part.pieces.push(piece);
  }

  /** True while there was enough to go on with. */
  function step() {
    const at = rest.indexOf(mark);
    if (at < 0) {
      // The mark may have begun in this piece.
      const safe = Math.max(0, rest.length - mark.length);
      // As many bytes as the mark is long stay behind: with a mark of 10 and 25 bytes at hand, 15
      // are kept and 10 wait for the next piece.
      keep(rest.subarray(0, safe));
      rest = rest.subarray(safe);
      return false;
    }
    const after = at + mark.length;
    const isLast = rest.toString('latin1', after, after + 2) === '--';
    const headEnd = rest.indexOf('\r\n\r\n', after);
    // The head is still incomplete. Nothing has been taken from the rest, so the next piece finds
    // the same mark again.
    if (!isLast && headEnd < 0) {
      if (rest.length - after > LONGEST_TEXT) refuse(...unreadable);
      return false;
    }
    // These bytes end the part before, so they must be kept before a new part takes its place.
    keep(rest.subarray(0, at));
    ended = isLast;
    if (ended) return false;
    part = partOf(rest.toString('utf8', after, headEnd));
    parts.push(part);
    if (parts.length > MOST_PARTS) refuse(...unreadable);
    rest = rest.subarray(headEnd + 4);
    return true;
  }

  return {
    take(piece: Buffer) {
      if (ended) return;
      rest = Buffer.concat([rest, piece]);
      while (step());
    },
    read() {
      // A body that broke off before the closing mark is refused, not returned with half a file.
      if (!ended) refuse(...unreadable);
      const form = new Map<string, string>();
      const files = new Map<string, FormFile>();
      for (const { field, fileName, pieces } of parts) {
        const bytes = Buffer.concat(pieces);
        if (fileName === undefined) form.set(field, bytes.toString('utf8'));
        else files.set(field, { name: fileName, bytes });
      }
      return { form, files };
    },
  };
}

function partOf(head: string): Part {
  // The sign before the name keeps the end of "filename=" from being taken for the field.
  const [, field = ''] = /[; ]name="([^"]*)"/i.exec(head) ?? [];
  const [, fileName] = /filename="([^"]*)"/i.exec(head) ?? [];
  return { field, fileName, pieces: [], size: 0 };
}
