/*
 * Checks how a picked file is recognized, named and given its upload type from its name, its
 * address and the type it claims.
 */
import {
  getDocumentUploadMimeType,
  getPickedFileName,
  getPickedTitle,
  isSupportedDocumentPick,
} from './picked-file';

const picked = (name: string, type = '', uri = 'file:///cache/1') => ({
  name,
  type,
  uri,
  size: null,
});

// An accepted type is kept without its addition, otherwise the extension decides: "notes.PDF"
// becomes application/pdf, while "scan" passes by its type alone.
test.each([
  ['notes.PDF', 'application/octet-stream', true, 'application/pdf'],
  ['notes.md', 'text/x-markdown', true, 'text/x-markdown'],
  ['notes.md', '', true, 'text/markdown'],
  ['scan', 'image/png; charset=binary', true, 'image/png'],
  ['song.mp3', 'audio/mpeg', false, 'application/octet-stream'],
])('%s that calls itself "%s"', (name, type, isSupported, sentAs) => {
  expect(isSupportedDocumentPick(picked(name, type))).toBe(isSupported);
  expect(getDocumentUploadMimeType(name, type)).toBe(sentAs);
});

test('a file without a name is known by its address', () => {
  expect(isSupportedDocumentPick(picked('', '', 'file:///cache/a%20b.csv?x=1'))).toBe(true);
  expect(getPickedFileName('file:///cache/a%20b.csv?x=1', 'x')).toBe('a b.csv');
  expect(getPickedFileName(' ', 'lecture_document')).toBe('lecture_document');
});

// A dot in first place isn't cut, and "100%.pdf" can't be decoded, so it is used as written.
test.each([
  ['notes.md', 'notes'],
  ['.md', '.md'],
  ['第一章.v2.pdf', '第一章.v2'],
  ['100%.pdf', '100%'],
])('%s is called %s', (name, title) => expect(getPickedTitle(name)).toBe(title));
