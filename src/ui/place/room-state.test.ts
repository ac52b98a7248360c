/*
 * Checks when the shared room moves, when it cuts, whose cards lie in it and how pokes are
 * counted. The store and its counters live as long as the module, so state carries over between
 * tests and counts are compared with a value read beforehand.
 */
import { renderHook } from '@testing-library/react-native';
import { pokeRoom, room, useRoom } from './room-state';
import type { Scene } from './Scenery';

jest.useFakeTimers();

const scene = (horizon: number, more: Partial<Scene> = {}): Scene => ({
  ...{ width: 390, height: 844, light: 'noon', horizon },
  ...more,
});
/**
 * The scene is built once by the caller. Built inside the callback, it would be a new object on
 * each render and enter the room again.
 */
const stands = (owner: Parameters<typeof useRoom>[0], how: Parameters<typeof useRoom>[1]) =>
  renderHook(() => useRoom(owner, how));

test('the room moves from screen to screen, and cuts only where nobody saw it', () => {
  const home = stands('home', scene(450));
  const { cuts } = room.getState();
  const focus = stands('focus', scene(290));
  // Home leaves after focus has entered; as it is no longer the owner, the room stays seen.
  home.unmount();
  expect(room.getState()).toMatchObject({ owner: 'focus', seen: true, cuts, movedBy: -160 });

  focus.unmount();
  jest.advanceTimersByTime(1000); // a slow phone builds the next screen
  const result = stands('result', scene(290, { blossoms: true }));
  expect(room.getState()).toMatchObject({ owner: 'result', seen: true, cuts });

  result.unmount();
  expect(room.getState().seen).toBe(false);
  // Longer than the 1500 ms allowed for handing over, so this return cuts; the 1000 above did not.
  jest.advanceTimersByTime(5000);
  stands('home', scene(450));
  expect(room.getState()).toMatchObject({ owner: 'home', seen: true, cuts: cuts + 1 });
  stands('home', scene(300, { height: 640 }));
  expect(room.getState().cuts).toBe(cuts + 2);
});

test('the cards of one screen stay until those of the next are built', () => {
  stands('focus', scene(290));
  stands('result', { ...scene(290), bare: true });
  expect(room.getState()).toMatchObject({ owner: 'result', laidBy: 'focus' });
  stands('result', scene(290));
  expect(room.getState()).toMatchObject({ owner: 'result', laidBy: 'result' });
});

test('five fingers in a moment are one poke, and the tenth makes him glow', () => {
  const { pokes } = room.getState();
  // The clock stands still here, so only the first call counts as a poke. The finger count is
  // never reset: a poke in an earlier test would shift index 9.
  const tenth = Array.from({ length: 10 }, () => pokeRoom());
  expect(tenth.indexOf(true)).toBe(9);
  expect(room.getState()).toMatchObject({ pokes: pokes + 1, gesture: 'sunnyHappy' });
  jest.advanceTimersByTime(2000);
  expect(room.getState().gesture).toBeNull();
});
