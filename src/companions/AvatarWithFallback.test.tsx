import { render, screen } from '@testing-library/react-native';
import { act } from 'react';
import { Image } from 'react-native';
import { AvatarWithFallback } from './AvatarWithFallback';

const pictures = () => screen.UNSAFE_getAllByType(Image).map(({ props }) => props);

test('a broken picture gives way to its fallback, and a new address is tried', () => {
  render(<AvatarWithFallback uri="https://cdn.example/a.png" />);
  expect(pictures()).toMatchObject([{ source: { uri: 'https://cdn.example/a.png' } }]);

  act(() => pictures()[0]!.onError());
  expect(pictures()).not.toMatchObject([{ source: { uri: expect.anything() } }]);

  screen.rerender(<AvatarWithFallback uri="https://cdn.example/b.png" />);
  expect(pictures()).toMatchObject([{ source: { uri: 'https://cdn.example/b.png' } }]);
});
