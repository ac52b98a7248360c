/*
 * Draws one frame of a video onto a canvas and returns an object URL of it as a JPEG. The caller
 * owns that URL, which holds the picture until it is revoked.
 */
import type * as phone from './video-thumbnails';

export const videoThumbnail: typeof phone.videoThumbnail = async (uri, atMs) => {
  const video = document.createElement('video');
  // Without `crossOrigin`, a video from another origin would taint the canvas and `toBlob` would
  // throw.
  Object.assign(video, { muted: true, preload: 'auto', crossOrigin: 'anonymous', src: uri });
  try {
    await happens(video, 'loadeddata');
    // Milliseconds become seconds, held to the video's end: 5000 in a video of 3 seconds seeks to
    // 3. An unknown duration gives 0.
    video.currentTime = Math.min(atMs / 1000, video.duration || 0);
    await happens(video, 'seeked');

    const canvas = document.createElement('canvas');
    Object.assign(canvas, { width: video.videoWidth, height: video.videoHeight });
    canvas.getContext('2d')?.drawImage(video, 0, 0);
    const still = await new Promise<Blob | null>((resolve) =>
      canvas.toBlob(resolve, 'image/jpeg', 0.92),
    );
    if (!still) throw new Error('The video shows no picture');
    return URL.createObjectURL(still);
  } finally {
    // Dropping the source and loading again makes the browser let go of the video, also after a
    // failure.
    video.removeAttribute('src');
    video.load();
  }
};

const happens = (video: HTMLVideoElement, event: 'loadeddata' | 'seeked') =>
  new Promise<void>((resolve, reject) => {
    video.addEventListener(event, () => resolve(), { once: true });
    video.addEventListener('error', () => reject(new Error('The video cannot be read')), {
      once: true,
    });
  });
