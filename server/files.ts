import { randomBytes, timingSafeEqual } from 'node:crypto';
import { createReadStream, mkdirSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { Readable } from 'node:stream';
import type { Context } from 'hono';
import { getMimeType } from 'hono/utils/mime';
import { now } from './clock';
import { answer, type Call, callerOf, refusal, refuseTooLarge } from './http';
import { type MediaKind, mediaKindOf } from './media-kind';
import { refuse } from './refusal';
import { settings, sign } from './settings';
import { all, insert, run, whenKept } from './store';

const folder = join(settings.dataDir, 'files');
mkdirSync(folder, { recursive: true });

const MEGABYTE = 1024 * 1024;

const upload =
  (path: string, kinds: MediaKind['kind'][], maxBytes: number): Call =>
  (app) =>
    app.post(path, async (c) => {
      try {
        const { id } = callerOf(c);
        const { bytes } = await uploadedFile(c, maxBytes);
        const found = mediaKindOf(bytes);
        if (!found || !kinds.includes(found.kind)) {
          refuse(415, '不支持的文件格式', 'This kind of file is not supported');
        }
        return answer(c, storeFile(id, bytes, found).path);
      } catch (error) {
        return refusal(c, error);
      }
    });

export const files: Call[] = [
  upload('/upload/uploadImage', ['image'], 10 * MEGABYTE),
  // The material for a voice may be a video.
  upload('/upload/uploadAudio', ['audio', 'video'], 100 * MEGABYTE),
  upload('/upload/uploadVideo', ['video'], 50 * MEGABYTE),
  (app) => app.get('/files/:name', sendFile),
];

/** The part "file" of a form, at most that large. */
export async function uploadedFile(c: Context, maxBytes: number) {
  await refuseTooLarge(c, maxBytes + MEGABYTE);
  const form = await c.req.formData().catch(() => new FormData());
  const file = form.get('file');
  if (!file || typeof file === 'string') refuse(400, '没有收到文件', 'No file arrived');
  if (file.size > maxBytes) refuse(413, '文件过大', 'This file is too large');
  return { bytes: new Uint8Array(await file.arrayBuffer()), name: basename(file.name), form };
}

interface NewFile {
  extension: string;
  mime: string;
}

/** Nobody can guess the name under which it lies, so its address needs no token. */
export function storeFile(userId: number, bytes: Uint8Array, file: NewFile) {
  const name = `${randomBytes(18).toString('base64url')}.${file.extension}`;
  const path = `/files/${name}`;
  try {
    writeFileSync(join(folder, name), bytes);
    const id = insert('upload', {
      user_id: userId,
      path,
      mime: file.mime,
      bytes: bytes.length,
      created_at: now(),
    });
    return { id, path };
  } catch (error) {
    // Half a file would keep a full disk full.
    removeFile(path);
    throw error;
  }
}

const fileOf = (path: string) => join(folder, basename(path));
const removeFile = (path: string) => rmSync(fileOf(path), { force: true });

/** Row first, file after: what a kill leaves of it is swept away at the next start. */
export function removeUploads(userId: number, where = '1', ...values: number[]) {
  const removed = all<{ path: string }>(
    `delete from upload where user_id = ? and ${where} returning path`,
    userId,
    ...values,
  );
  whenKept(() => removed.forEach(({ path }) => void removeFile(path)));
}

/** A kill between file and row leaves one of them behind. */
export function sweepFiles() {
  const rows = new Set(all<{ path: string }>('select path from upload').map(({ path }) => path));
  const names = readdirSync(folder);
  for (const name of names) if (!rows.has(`/files/${name}`)) removeFile(name);
  const there = new Set(names.map((name) => `/files/${name}`));
  for (const path of rows) if (!there.has(path)) run('delete from upload where path = ?', path);
}

function sendFile(c: Context) {
  const name = c.req.param('name') ?? '';
  const size = /^[\w-]+\.\w+$/.test(name)
    ? statSync(fileOf(name), { throwIfNoEntry: false })?.size
    : undefined;
  if (size === undefined) return c.notFound();

  c.header('Content-Type', getMimeType(name) ?? 'application/octet-stream');
  c.header('Cache-Control', 'private, max-age=31536000, immutable');
  c.header('X-Content-Type-Options', 'nosniff');
  return sendRange(c, size, (start, end) =>
    Readable.toWeb(createReadStream(fileOf(name), { start, end })),
  );
}

/** Players ask for parts: "bytes=0-", "bytes=500-999", or "bytes=-500" for the end. */
export function sendRange(c: Context, size: number, read: (start: number, end: number) => unknown) {
  c.header('Accept-Ranges', 'bytes');
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(c.req.header('range') ?? '') ?? [];
  const whole = !from && !to;
  const start = from ? Number(from) : whole ? 0 : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  if (!whole && (start >= size || start > end)) {
    return c.body(null, 416, { 'Content-Range': `bytes */${size}` });
  }
  if (!whole) c.header('Content-Range', `bytes ${start}-${end}/${size}`);
  c.header('Content-Length', String(size === 0 ? 0 : end - start + 1));
  const body = size === 0 || c.req.method === 'HEAD' ? null : read(start, end);
  return c.body(body as ReadableStream, whole ? 200 : 206);
}

/** For what a player must reach without a token: good until then, and made by this server only. */
export function signedId(id: number, until: number) {
  const text = `${id}.${until}`;
  return `${text}.${sign(`address ${text}`).toString('base64url')}`;
}

export function readSignedId(text: string) {
  const [id, until] = text.split('.').map(Number);
  const [given, expected] = [text, signedId(id ?? 0, until ?? 0)].map((each) => Buffer.from(each));
  const same = given!.length === expected!.length && timingSafeEqual(given!, expected!);
  return same && until! > now() ? id : undefined;
}
