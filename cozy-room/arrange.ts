/*
 * Sets the room up from the stored truth in one go: light, pose, book, and where he is.
 */
import { SPINES } from './drawing/surfaces';
import { WINDOW } from './drawing/window';
import { BED, look, place, TEA } from './moves';
import { part, room } from './stage';
import { isNight, truth } from './truth';

const PLACES = {
  read: [240, 704],
  tea: TEA,
  window: [150, 600],
  water: [156, 562],
  sleep: BED,
} as const;

/** As it was left, and as the hour has it. */
export function arrange() {
  const { doing, left } = truth;
  room.classList.remove('over');
  // Without a choice of its own, the lamp follows the hour.
  room.dataset.light = (left.lamp ?? isNight()) ? 'lamp' : 'day';
  // Tea and window have no picture of their own; only his place, and for the window his look, tell
  // them apart from standing.
  room.dataset.pose = doing === 'tea' || doing === 'window' ? 'stand' : doing;
  part('#him')!.style.setProperty('--cover', SPINES[0]!);
  if (doing === 'read') part('.book')?.classList.add('out');
  const [x, y] = doing === 'stand' ? [left.x, left.y] : PLACES[doing];
  place(x, y, doing === 'sleep');
  if (doing === 'window') look(WINDOW.x, WINDOW.y);
}
