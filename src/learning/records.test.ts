/*
 * Table tests that pin which odd record shapes the readers in records accept and what comes out.
 * Each row hands one raw value to one reader, so a new tolerated shape is best added as a row.
 */
import {
  clampPercent,
  getMaterialCreatedAt,
  getMaterialKeyPoints,
  getMaterialProgress,
  getMaterialTitle,
  normalizeMaterialKind,
} from './records';

// The text "42" is valid JSON but no list, so it gives no points instead of being split. In the
// last row 0 is dropped as empty while 7 becomes text.
test.each([
  ['words with all kinds of marks', 'a；b;c。d\ne', ['a', 'b', 'c', 'd', 'e']],
  ['a list as text', '["a"," ",null]', ['a']],
  ['a number', '42', []],
  ['a list', [' a ', '', 0, 7], ['a', '7']],
])('key points come as %s', (_, keyPoints, expected) => {
  expect(getMaterialKeyPoints({ key_points: keyPoints })).toEqual(expected);
});

// A summary outranks the status, hence 100 in the first row. A missing progress gives 10 while
// processing, but null gives 0.
test.each([
  ['reads still, but has its notes', { status: 'PROCESSING', summary: 'x', progress: 4 }, 100],
  ['is being read', { status: 'processing' }, 10],
  ['has just begun', { status: 'PROCESSING', progress: '4' }, 4],
  ['has not got anywhere yet', { status: 'PROCESSING', progress: null }, 0],
  ['could not be read', { status: 'FAILED', progress: 60 }, 0],
  ['waits', {}, 0],
])('a material that %s', (_, material, percent) => {
  expect(getMaterialProgress(material)).toBe(percent);
});

test.each([
  ['37.5', 38],
  [140, 100],
  [-3, 0],
  [null, 0],
  [undefined, 7],
  ['soon', 7],
])('a progress of %j', (value, percent) => expect(clampPercent(value, 7)).toBe(percent));

test('records of older servers are read too', () => {
  expect(normalizeMaterialKind({ source_type: 'DOCUMENT' })).toBe('document');
  expect(normalizeMaterialKind({ kind: 'pdf' })).toBe('audio');
  expect(getMaterialTitle({ title: '', file_name: 'notes.md ' })).toBe('notes.md');
  expect(getMaterialCreatedAt({ created_at: '2025-03-04 08:09:10' })).toBe('03-04 08:09');
  expect(getMaterialCreatedAt({ updatedAt: 'a while ago, I think' })).toBe('a while ago, I t');
});
