/*
 * Checks which `Image` elements the avatar renders as loading fails, is tried again and succeeds.
 * The tests call `onError` and `onLoad` by hand, inside `act`, so that the resulting state is
 * rendered before the next look.
 */
import { render, screen } from '@testing-library/react-native';
import { act } from 'react';
import { Image } from 'react-native';
import { AvatarWithFallback } from './AvatarWithFallback';

const pictures = () => screen.UNSAFE_getAllByType(Image).map(({ props }) => props);

test('a broken picture gives way to its fallback, and a new address is tried', () => {
  render(<AvatarWithFallback uri="https://cdn.example/a.png" />);
  expect(pictures()).toMatchObject([{ source: { uri: 'https://cdn.example/a.png' } }]);

  act(() => pictures()[0]!.onError());
  // The fallback is an `Image` too, so its source is checked and not the number of pictures.
  expect(pictures()).not.toMatchObject([{ source: { uri: expect.anything() } }]);

  screen.rerender(<AvatarWithFallback uri="https://cdn.example/b.png" />);
  expect(pictures()).toMatchObject([{ source: { uri: 'https://cdn.example/b.png' } }]);
});

test('a companion gets its face back as soon as the network is there again', () => {
  jest.useFakeTimers();
  render(<AvatarWithFallback uri="https://cdn.example/a.png" />);
  act(() => pictures()[0]!.onError());
  expect(pictures()).toHaveLength(1);

  // Fake timers must be in place before the render for this jump to set off the retry.
  act(() => jest.advanceTimersByTime(2000));
  expect(pictures()).toHaveLength(2); // the new try lies over the stand-in
  act(() => pictures()[1]!.onLoad());
  expect(pictures()).toMatchObject([{ source: { uri: 'https://cdn.example/a.png' } }]);
});
