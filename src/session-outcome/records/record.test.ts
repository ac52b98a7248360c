/*
 * Checks how loosely typed session records become minutes, signed favor texts and list entries.
 * The cases feed numbers, numeric texts, nulls and nonsense through the functions, because a
 * record may hold such a mix.
 */
import {
  type FocusRecord,
  favorText,
  finishedRecord,
  formatListTime,
  qualityOf,
  readPlannedMinutes,
  resolveActualMinutes,
  resolveDisplayDurationMinutes,
} from './record';

const record = (fields: object) => ({ displayTime: '', ...fields }) as FocusRecord;

test.each([
  [{ actualDurationSecond: 59 }, 0],
  [{ actualDurationSecond: '1530', actualDurationMinute: 1 }, 25],
  [{ actualDurationMinute: 12.5 }, 12.5],
  [{ actualDurationSecond: null, actualDurationMinute: '' }, null],
])('%j took %s minutes', (fields, minutes) => {
  expect(resolveActualMinutes(record(fields))).toBe(minutes);
});

test('what the phone remembers of a plan wins over the server', () => {
  // 24.5 rounds to 25 and 0.3 is lifted to 1; 0, -4 and 'x' leave no entry, so ids 2 to 4 fall
  // back to the record's own duration.
  const planned = readPlannedMinutes({ 1: 24.5, 2: 0, 3: -4, 4: 'x', 5: 0.3 });
  const of = (id: number, duration: unknown) =>
    resolveDisplayDurationMinutes(record({ id, duration }), planned);
  expect([of(1, 60), of(2, 60), of(3, 0), of(4, 'x'), of(5, 60)]).toEqual([25, 60, null, null, 1]);
  expect(readPlannedMinutes(null)).toEqual({});
});

test.each([
  [1, 3, '-3'],
  [1, -3, '-3'],
  [1, 0, '0'],
  [0, 0, '+0'],
  [0, '2', '+2'],
])('result %i with a change of %s shows %s', (result, favorChange, text) => {
  expect(favorText(record({ result, favorChange }))).toBe(text);
});

test('only sessions that are over are shown, and only successes are rated', () => {
  const read = finishedRecord(formatListTime);
  // The comparison is strict: the text '0' is turned away although the number 0 passes.
  const found = [0, 1, 2, '0', undefined].map((result) => read({ result } as object));
  expect(found.map((each) => each !== null)).toEqual([true, true, false, false, false]);
  expect(read({ result: 0, createTime: '2025-03-08 21:40:00' })?.displayTime).toBe(
    '2025/03/08 21:40:00',
  );
  // A failure gives null whatever its score; for a success, 6 is refused by the score's own
  // normalizer.
  expect(qualityOf(record({ result: 1, completionQualityScore: 3 }))).toBeNull();
  expect(qualityOf(record({ result: 0, completionQualityScore: 6 }))).toBeNull();
});
