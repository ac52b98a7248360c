import { seatOf } from './seat';

/** Heights as phones draw them: two lines of a task, the hill with the system's bar below it. */
const phone = { top: 24, letters: 1, task: 130, hill: 158 };
const threeButtons = { hill: 198 };
const largeLetters = { letters: 1.3, task: 162 };

test.each([
  ['a large phone', { height: 844 }, 291],
  ['a phone of middle height', { height: 740 }, 255],
  ['three system buttons', { height: 740, ...threeButtons }, 225],
  ['large letters too', { height: 740, ...threeButtons, ...largeLetters }, 199],
  ['a small phone', { height: 640, task: 110 }, 210],
  ['a phone that lies on its side', { height: 375, task: 110 }, 58],
])('on %s the time is in sight', (_, own, horizon) => {
  const room = { ...phone, ...own };
  const seat = seatOf(room);
  const timeEnds = seat.cards + (seat.companion ? seat.messageHeight + seat.gap : 0) + room.task;
  expect(timeEnds).toBeLessThanOrEqual(room.height - room.hill);
  expect(seat.horizon).toBe(horizon);
});
