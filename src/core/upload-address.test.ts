/*
 * Checks that a foreign file name keeps its last part alone, loses control characters and becomes
 * null when nothing but dots or nothing at all is left.
 */
import { safeFileName } from './upload-address';

test.each([
  ['clip.mp4', 'clip.mp4'],
  ['../../databases/app.db', 'app.db'],
  ['..\\..\\shared_prefs\\a.xml', 'a.xml'],
  ['a\u0000\nb.mp4', 'ab.mp4'],
  ['..', null],
  ['folder/', null],
  ['', null],
])('a file that another app calls %j is copied as %j', (name, expected) => {
  expect(safeFileName(name)).toBe(expected);
});
