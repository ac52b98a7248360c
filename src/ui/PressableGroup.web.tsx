import { Pressable } from './Pressable';
import type { PressableGroup as PressableGroupOfPhone } from './PressableGroup';

/** A browser allows no button in a button, but a group may be tapped, and has the focus too. */
export const PressableGroup: typeof PressableGroupOfPhone = (props) => (
  <Pressable role="group" {...props} />
);
