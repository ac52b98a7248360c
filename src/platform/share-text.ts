import { Share } from 'react-native';

/** The system's sheet for handing a text on. */
export const shareText = async (message: string): Promise<void> => {
  await Share.share({ message });
};
