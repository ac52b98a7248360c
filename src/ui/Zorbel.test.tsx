/*
 * Checks that a change of mood keeps the old picture until the new one has loaded.
 */
import { fireEvent, render } from '@testing-library/react-native';
import { Image } from 'react-native';
import { zorbelStills } from '@/assets/zorbel';
import { Zorbel } from './Zorbel';

test('he is never gone while the picture of a new mood is on its way', () => {
  // `still` keeps the blinking eyes out, which would count as one more image.
  const { rerender, UNSAFE_getAllByType } = render(<Zorbel mood="tired" still />);
  const pictures = () => UNSAFE_getAllByType(Image).map(({ props }) => props.source);

  rerender(<Zorbel mood="sunnyHappy" still />);
  expect(pictures()).toEqual([zorbelStills.tired.still, zorbelStills.sunnyHappy.still]);

  // The second image is the new mood, still transparent; its load event removes the old one.
  fireEvent(UNSAFE_getAllByType(Image)[1]!, 'load');
  expect(pictures()).toEqual([zorbelStills.sunnyHappy.still]);
});
