import { useStore } from 'zustand';
import type { Announcement as AnnouncementOfPhone } from './Announcement';
import { announced } from './announce';
import { Text } from './Text';

/** A browser's screen reader reads out what appears in a live region, seen or not. */
export const Announcement: typeof AnnouncementOfPhone = () => {
  const text = useStore(announced, (state) => state.text);
  return text === '' ? null : <Text style={unseen}>{text}</Text>;
};

const unseen = {
  position: 'absolute',
  width: 1,
  height: 1,
  overflow: 'hidden',
  opacity: 0,
} as const;
