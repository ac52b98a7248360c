import * as DocumentPicker from 'expo-document-picker';
import * as ImagePicker from 'expo-image-picker';
import { systemWindow } from './system-window';

/** A file that somebody chose, as a copy that the app may read. */
export interface PickedFile {
  uri: string;
  /** Empty when the device tells none, as is the type. */
  name: string;
  type: string;
  /** Bytes; null when unknown. */
  size: number | null;
}

const pickMedia = async (options: ImagePicker.ImagePickerOptions): Promise<PickedFile[]> => {
  const { assets } = await systemWindow.during(() => ImagePicker.launchImageLibraryAsync(options));
  return (assets ?? []).map(({ uri, fileName, mimeType, fileSize }) => ({
    uri,
    name: fileName ?? '',
    type: mimeType ?? '',
    size: fileSize ?? null,
  }));
};

/** Who changes their mind chooses nothing; every other failure reaches the caller. */
export const pickers = {
  images: ({ limit = 1, quality = 1 } = {}) =>
    pickMedia({
      mediaTypes: 'images',
      quality,
      allowsMultipleSelection: limit > 1,
      selectionLimit: limit,
    }),

  /** One picture, cut to a square by the one who chose it. */
  squareImage: async () =>
    (
      await pickMedia({ mediaTypes: 'images', quality: 0.92, allowsEditing: true, aspect: [1, 1] })
    )[0] ?? null,

  video: async () => (await pickMedia({ mediaTypes: 'videos' }))[0] ?? null,

  /** A file of one of these kinds: "audio/*", "application/pdf". */
  async file(kinds: string[]): Promise<PickedFile | null> {
    const { assets } = await systemWindow.during(() =>
      DocumentPicker.getDocumentAsync({ type: kinds, copyToCacheDirectory: true }),
    );
    const [file] = assets ?? [];
    if (!file) return null;
    return { uri: file.uri, name: file.name, type: file.mimeType ?? '', size: file.size ?? null };
  },
};
