import { t } from '@/core/texts';
import type { PickedFile } from '@/platform/pickers';

const types: Record<string, string> = {
  pdf: 'application/pdf',
  pptx: 'application/vnd.openxmlformats-officedocument.presentationml.presentation',
  txt: 'text/plain',
  md: 'text/markdown',
  markdown: 'text/markdown',
  csv: 'text/csv',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  webp: 'image/webp',
};
const accepted = [...Object.values(types), 'text/x-markdown'];

export const LARGEST_DOCUMENT = 100 * 1024 * 1024;

/** An address may go on behind its path, and write signs by their numbers. */
function decodedPath(text: string) {
  const path = text.split('?')[0]!.split('#')[0]!;
  try {
    return decodeURIComponent(path);
  } catch {
    return path; // "100%.pdf" is a name like any other
  }
}

const lastPart = (path: string) => path.split('/').at(-1)!;

/** "PDF" of "Notes.PDF" in small letters; empty without one. */
function getPickedFileExtension(text: string) {
  const path = decodedPath(text);
  const name = lastPart(path) || path;
  return name.includes('.') ? name.split('.').at(-1)!.toLowerCase() : '';
}

export function getPickedFileName(text: string, fallback: string) {
  const name = text.trim();
  return (name && lastPart(decodedPath(name))) || fallback;
}

const withoutAddition = (type: string) => type.split(';')[0]!.toLowerCase();

export function getDocumentUploadMimeType(name: string, type: string) {
  const told = withoutAddition(type);
  return accepted.includes(told)
    ? told
    : (types[getPickedFileExtension(name)] ?? 'application/octet-stream');
}

/** "notes" of "notes.md"; what begins with its only dot has no other name. */
export function getPickedTitle(fileName: string) {
  const name = getPickedFileName(fileName, t('课堂素材'));
  const dot = name.lastIndexOf('.');
  return dot > 0 ? name.slice(0, dot) : name;
}

/** The name tells most, but some phones give files away without one. */
export const isSupportedDocumentPick = ({ name, uri, type }: PickedFile) =>
  (getPickedFileExtension(name) || getPickedFileExtension(uri)) in types ||
  accepted.includes(withoutAddition(type));
