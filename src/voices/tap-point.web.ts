import type * as phone from './tap-point';

/** On a desktop the app stands in the middle of the page. */
export const tapPoint: typeof phone.tapPoint = ({ nativeEvent }) => {
  const { left, top } = document.body.getBoundingClientRect();
  return { x: nativeEvent.pageX - left, y: nativeEvent.pageY - top };
};
