/*
 * Checks where effects appear, how long they stay, and which event pokes, with a fake clock so
 * that lifetimes can be stepped through exactly.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import { type PokeEffectKind, PokeSurface } from './PokeEffects';

jest.useFakeTimers();

test('every touch has an effect of its own under the finger, for 1200 ms', () => {
  const answers: (PokeEffectKind | null)[] = ['emoji', 'sticker', null];
  render(<PokeSurface label="Poke" onPoke={() => answers.shift() ?? null} />);
  const touch = (x: number, y: number) =>
    fireEvent(screen.getByRole('button'), 'pressIn', {
      nativeEvent: { locationX: x, locationY: y },
    });
  // Effects are recognised by their frame's height of 50, so a change of that height must be made
  // here too.
  const places = () =>
    screen
      .UNSAFE_getAllByType(View)
      .map(({ props }) => StyleSheet.flatten(props.style))
      .filter((style) => style?.height === 50)
      .map(({ left, top }) => [left, top]);

  touch(60, 40);
  act(() => jest.advanceTimersByTime(500));
  touch(100, 100);
  touch(0, 0);
  // An emoji is 50 wide: 60 - 25 = 35 and 40 - 25 = 15. A sticker is 100 wide: 100 - 50 = 50. The
  // third answer was null and adds nothing.
  expect(places()).toEqual([
    [35, 15],
    [50, 75],
  ]);

  // 500 + 700 ends the first effect; the second is 700 old and has 500 left.
  act(() => jest.advanceTimersByTime(700));
  expect(places()).toEqual([[50, 75]]);
  act(() => jest.advanceTimersByTime(500));
  expect(places()).toEqual([]);
});

test('where one scrolls, only a whole tap pokes', () => {
  const onPoke = jest.fn(() => null);
  render(<PokeSurface label="Poke" scrolls onPoke={onPoke} />);
  fireEvent(screen.getByRole('button'), 'pressIn', { nativeEvent: {} });
  expect(onPoke).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('button'));
  expect(onPoke).toHaveBeenCalledTimes(1);
});
