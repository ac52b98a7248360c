/*
 * Checks that a search ignores case and surrounding spaces, and that a blank one finds all tasks.
 */
import { foundTasks } from './task-search';

const tasks = [
  { id: 3, target: 'Read' },
  { id: 4, target: 'Write' },
];

test.each([
  ['   ', ['Read', 'Write']],
  [' RI ', ['Write']],
  ['x', []],
])('a search for "%s" finds %j', (search, found) => {
  expect(foundTasks(tasks, search).map(({ target }) => target)).toEqual(found);
});
