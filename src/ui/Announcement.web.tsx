import { useStore } from 'zustand';
import type { Announcement as AnnouncementOfPhone } from './Announcement';
import { announced } from './announce';
import { Text } from './Text';

/** A browser's screen reader reads out what appears in a live region, seen or not. */
export const Announcement: typeof AnnouncementOfPhone = () => {
  const { text, count } = useStore(announced);
  if (text === '') return null;
  return (
    // Always a new one: some readers miss words that change.
    <Text key={count} style={unseen}>
      {text}
    </Text>
  );
};

const unseen = {
  position: 'absolute',
  width: 1,
  height: 1,
  overflow: 'hidden',
  opacity: 0,
} as const;
