/*
 * Checks that a restored start comes from the server's 600 counted seconds, not from the 3 h 10
 * min since creation.
 */
import type { RunningTask } from '@/core/api';
import { toRestoreTask } from './task-record';

test('a session goes on where the server counts it, whatever the phone takes for the time', () => {
  const threeHoursAhead = Date.parse('2024-05-01T11:40:00Z');
  const task = { id: 7, createTime: '2024-05-01T08:30:00Z', runningSeconds: 600 };
  const { startedAt } = toRestoreTask(task as RunningTask, threeHoursAhead);
  expect(threeHoursAhead - startedAt).toBe(600_000);
});
