/*
 * Drives `untilDone` through one failing try and one that succeeds.
 */
import { now, SECOND, setClock } from './clock';
import { untilDone } from './jobs';

test('a full disk does not end the server, and work goes on once there is room', async () => {
  const told = jest.spyOn(console, 'error').mockImplementation();
  let room = false;
  const done = untilDone(() => {
    if (!room) throw new Error('disk full');
  });
  // The first try has already failed: `untilDone` calls its work before it first awaits.
  room = true;
  setClock(now() + 10 * SECOND);
  await done;
  expect(told).toHaveBeenCalledTimes(1);
});
