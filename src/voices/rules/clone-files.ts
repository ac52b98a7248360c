const CLONE_AUDIO_EXTENSIONS = ['mp3', 'wav', 'm4a'];
const CLONE_VIDEO_EXTENSIONS = ['mp4', 'mov', 'm4v', 'webm', 'mkv', 'avi'];
const CLONE_MATERIAL_EXTENSIONS = [...CLONE_AUDIO_EXTENSIONS, ...CLONE_VIDEO_EXTENSIONS];

/** Every name that a device may give a kind; the first is the one that we send. */
const MIME_TYPES: Record<string, string[]> = {
  mp3: ['audio/mpeg', 'audio/mp3', 'audio/mpeg3', 'audio/x-mp3', 'audio/x-mpeg-3'],
  wav: ['audio/wav', 'audio/vnd.wave', 'audio/wave', 'audio/x-wav'],
  m4a: ['audio/mp4', 'audio/m4a', 'audio/x-m4a', 'audio/x-mp4'],
  mp4: ['video/mp4'],
  mov: ['video/quicktime'],
  m4v: ['video/x-m4v'],
  webm: ['video/webm'],
  mkv: ['video/x-matroska'],
  avi: ['video/x-msvideo', 'video/avi'],
};

/** A file as its device describes it. */
export interface NamedFile {
  name?: string | null;
  type?: string | null;
}

const normalizeMimeType = (type?: string | null) =>
  (type ?? '').trim().toLowerCase().split(';')[0]!;

const getCloneMaterialExtension = (name?: string | null) =>
  /\.([^.]+)$/.exec((name ?? '').trim().toLowerCase())?.[1] ?? null;

function getCloneMaterialExtensionFromMime(type?: string | null) {
  const wanted = normalizeMimeType(type);
  return Object.keys(MIME_TYPES).find((kind) => MIME_TYPES[kind]!.includes(wanted)) ?? null;
}

/** Some phones tell no ending, and some no name at all. */
export function buildCloneMaterialFileName(
  name?: string | null,
  type?: string | null,
  otherwise = 'voice',
) {
  const given = (name ?? '').trim();
  if (getCloneMaterialExtension(given)) return given;
  return `${given || otherwise}.${getCloneMaterialExtensionFromMime(type) ?? 'mp3'}`;
}

/** The name decides; only a file without an ending is known by its type. */
export const isSupportedCloneMaterial = ({ name, type }: NamedFile) =>
  CLONE_MATERIAL_EXTENSIONS.includes(
    getCloneMaterialExtension(name) ?? getCloneMaterialExtensionFromMime(type) ?? '',
  );

export const isVideoCloneMaterial = ({ name, type }: NamedFile) =>
  [getCloneMaterialExtension(name), getCloneMaterialExtensionFromMime(type)].some((kind) =>
    CLONE_VIDEO_EXTENSIONS.includes(kind ?? ''),
  );

export const resolveCloneMaterialMimeType = (name?: string | null, type?: string | null) =>
  normalizeMimeType(type) ||
  MIME_TYPES[getCloneMaterialExtension(name) ?? '']?.[0] ||
  'application/octet-stream';

/** "a.b.wav" is called "a.b" and ends in "wav". */
export function partsOfFileName(fileName: string) {
  const dot = fileName.lastIndexOf('.');
  return dot < 0
    ? { name: fileName, extension: 'mp3' }
    : { name: fileName.slice(0, dot), extension: fileName.slice(dot + 1) };
}
