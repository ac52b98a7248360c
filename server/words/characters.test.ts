/*
 * Gathers what all the official characters say, in both languages, with key and occasion to show
 * where a failing line stands.
 */
import { type OwnOccasion, officials } from './characters';

const spoken = [...officials].flatMap(([key, { lines }]) =>
  Object.entries(lines).flatMap(([occasion, { chinese, english }]) =>
    [...chinese, ...english].map((line) => ({ key, occasion: occasion as OwnOccasion, line })),
  ),
);

test('what the characters say is short, and no two of them say the same', () => {
  // A run of marks is one ending, so "Hm... Oh?!" has two of the three allowed; exclamation marks
  // count singly.
  const long = spoken.filter(
    ({ line }) =>
      (line.match(/[.!?。！？…]+/g) ?? []).length > 3 || (line.match(/[!！]/g) ?? []).length > 2,
  );
  expect(long).toEqual([]);
  expect(new Set(spoken.map(({ line }) => line)).size).toBe(spoken.length);
});
