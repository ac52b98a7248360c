import { getThumbnailAsync } from 'expo-video-thumbnails';

/** A still of a video at that moment; answers the picture's address. */
export const videoThumbnail = async (uri: string, atMs: number): Promise<string> =>
  (await getThumbnailAsync(uri, { time: atMs, quality: 0.92 })).uri;
