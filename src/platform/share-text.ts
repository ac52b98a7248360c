import { Share } from 'react-native';
import { systemWindow } from './system-window';

/** The system's sheet for handing a text on. */
export const shareText = async (message: string): Promise<void> => {
  await systemWindow.during(() => Share.share({ message }));
};
