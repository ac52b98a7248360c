import { randomBytes, timingSafeEqual } from 'node:crypto';
import { createReadStream, mkdirSync, readdirSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { Readable } from 'node:stream';
import type { Context } from 'hono';
import { getMimeType } from 'hono/utils/mime';
import { inTurn, MEGABYTE, refuseTooLarge } from './body';
import { now } from './clock';
import { readForm } from './form';
import { answer, type Call, type Caller, callerOf, refusal } from './http';
import { type MediaKind, mediaKindOf } from './media-kind';
import { orEnd } from './or-end';
import { refuse } from './refusal';
import { settings, sign } from './settings';
import { all, insert, one, run, whenKept } from './store';

const folder = join(settings.dataDir, 'files');
orEnd('DATA_DIR', () => mkdirSync(folder, { recursive: true, mode: 0o700 }));

export interface Upload {
  bytes: Buffer;
  name: string;
  form: Map<string, string>;
}

/** A call that brings a file, at most that large, as the part "file" of a form. */
export const withFile =
  (path: string, maxBytes: number, work: (who: Caller, file: Upload) => unknown): Call =>
  (app) =>
    app.post(path, async (c) => {
      try {
        const who = callerOf(c);
        return answer(c, work(who, await inTurn(who.id, () => uploadedFile(c, maxBytes))));
      } catch (error) {
        return refusal(c, error);
      }
    });

const upload = (path: string, kinds: MediaKind['kind'][], maxBytes: number) =>
  withFile(path, maxBytes, ({ id }, { bytes }) => {
    const found = mediaKindOf(bytes);
    if (!found || !kinds.includes(found.kind)) {
      refuse(415, '不支持的文件格式', 'This kind of file is not supported');
    }
    return storeFile(id, bytes, found).path;
  });

export const files: Call[] = [
  upload('/upload/uploadImage', ['image'], 10 * MEGABYTE),
  // The material for a voice may be a video.
  upload('/upload/uploadAudio', ['audio', 'video'], 100 * MEGABYTE),
  upload('/upload/uploadVideo', ['video'], 50 * MEGABYTE),
  (app) => app.get('/files/:name', sendFile),
];

async function uploadedFile(c: Context, maxBytes: number): Promise<Upload> {
  refuseTooLarge(c, maxBytes + MEGABYTE);
  const { files, form } = await readForm(c, maxBytes);
  const file = files.get('file') ?? refuse(400, '没有收到文件', 'No file arrived');
  return { bytes: file.bytes, name: basename(file.name), form };
}

interface NewFile {
  extension: string;
  mime: string;
}

/** For each person; a voice or a picture of one's own takes a few megabytes. */
const ROOM = 1024 * MEGABYTE;

/** Nobody can guess the name under which it lies, so its address needs no token. */
export function storeFile(userId: number, bytes: Uint8Array, file: NewFile) {
  const { used } = one<{ used: number | null }>(
    'select sum(bytes) as used from upload where user_id = ?',
    userId,
  )!;
  if ((used ?? 0) + bytes.length > ROOM) {
    refuse(
      413,
      '你的存储空间已满，请先删除一些文件',
      'Your space is full. Please delete some files.',
    );
  }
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

export const fileOf = (path: string) => join(folder, basename(path));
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
function partOf(range: string, size: number) {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? [];
  if (!from && !to) return { status: 200, start: 0, end: size, told: '' };
  const start = from ? Number(from) : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to) + 1, size) : size;
  return start < end
    ? { status: 206, start, end, told: `bytes ${start}-${end - 1}/${size}` }
    : { status: 416, start: 0, end: 0, told: `bytes */${size}` };
}

/** Reads from the first byte to the last one, both included. */
export function sendRange(c: Context, size: number, read: (start: number, end: number) => unknown) {
  const { status, start, end, told } = partOf(c.req.header('range') ?? '', size);
  c.header('Accept-Ranges', 'bytes');
  if (told) c.header('Content-Range', told);
  c.header('Content-Length', String(end - start));
  const body = start === end || c.req.method === 'HEAD' ? null : read(start, end - 1);
  return c.body(body as ReadableStream, status as 200);
}

/** Parts of the app's own files: the library that sends them cuts them wrongly. */
export const partsOfFiles: Call = (app) =>
  void app.get('*', async (c, next) => {
    const { headers } = c.req.raw;
    const range = headers.get('range');
    if (!range) return next();
    headers.delete('range');
    await next();
    headers.set('range', range);
    if (c.res.status !== 200) return;

    const { headers: told } = c.res;
    const bytes = new Uint8Array(await c.res.arrayBuffer());
    const part = partOf(range, bytes.length);
    if (part.told) told.set('Content-Range', part.told);
    told.set('Content-Length', String(part.end - part.start));
    c.res = undefined;
    c.res = new Response(bytes.slice(part.start, part.end), { status: part.status, headers: told });
  });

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
