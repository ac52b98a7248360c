/*
 * Checks the suggested name for a new group and the verdict on a typed one.
 */
import { buildDefaultGroupName, validateGroupName } from './groups';

const groups = ['Custom Mode 2', 'Custom Mode 3', 'Reading'].map((name, i) => ({
  id: `focus_group_${i}`,
  name,
  updatedAt: 0,
}));

// With one group the count starts at 2, which that group holds, so 3 comes out; with three it
// starts at 4, which is free.
test.each([
  ['the first group', 0, 'Custom Mode 1'],
  ['a number that is taken', 1, 'Custom Mode 3'],
  ['several that are taken', 3, 'Custom Mode 4'],
])('a new name passes over %s', (_, count, name) => {
  expect(buildDefaultGroupName(groups.slice(0, count))).toBe(name);
});

// 'Reading' passes because it is the third group's own name.
test.each([
  ['Writing', null],
  ['  ', '请输入名称'],
  [' Custom Mode 2 ', '名称已存在'],
  ['Reading', null],
])('the third group may be called "%s": %s', (name, wrong) => {
  expect(validateGroupName(name, 'focus_group_2', groups)).toBe(wrong);
});
