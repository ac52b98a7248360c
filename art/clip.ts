/** Joins frames to a clip that every phone and browser plays. */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { assetPath } from './files';
import type { Paint } from './render';

export interface Clip {
  /** Below `src/assets`: .mp4, or .webp for a picture that moves. */
  file: string;
  rate: number;
  width: number;
  height?: number;
  /**
   * SVG drawings in playing order, all painted at the one width and height.
   */
  frames: string[];
}

/**
 * Keeps encoder versions and metadata out of the file, so that the same frames can give the same
 * bytes.
 */
const sameBytes = ['-fflags', '+bitexact', '-flags:v', '+bitexact', '-map_metadata', '-1'];
/**
 * The filter converts the colours and the flags after it declare the same standard; they must
 * change together. With yuv420p, x264 needs an even width and height.
 */
const h264 = [
  ...['-vf', 'scale=out_color_matrix=bt709:out_range=tv,format=yuv420p'],
  ...['-colorspace', 'bt709', '-color_primaries', 'bt709', '-color_trc', 'bt709'],
  ...['-c:v', 'libx264', '-preset', 'veryslow', '-crf', '18', '-threads', '1'],
  ...['-movflags', '+faststart'],
];
const animated = [
  '-c:v',
  'libwebp_anim',
  '-loop',
  '0',
  '-quality',
  '60',
  '-compression_level',
  '6',
];

export async function film({ file, rate, width, height, frames }: Clip, paint: Paint) {
  const codec = file.endsWith('.mp4') ? h264 : animated;
  const input = ['-f', 'image2pipe', '-c:v', 'png', '-framerate', `${rate}`, '-i', '-'];
  const arguments_ = [
    '-y',
    '-v',
    'error',
    ...input,
    ...codec,
    '-an',
    ...sameBytes,
    assetPath(file),
  ];
  const ffmpeg = spawn('ffmpeg', arguments_, { stdio: ['pipe', 'inherit', 'inherit'] });
  // Listens before the first frame is written, so an early exit is not missed.
  const ended = once(ffmpeg, 'exit');
  for (const drawing of frames) {
    const picture = await paint({ file: 'frame.png', drawing, width, height });
    // Waits while the pipe is full, so painted frames don't pile up in memory.
    if (!ffmpeg.stdin.write(picture)) await once(ffmpeg.stdin, 'drain');
  }
  // Tells ffmpeg that no frame follows; without it the wait below would not end.
  ffmpeg.stdin.end();
  const [code] = await ended;
  if (code) throw new Error(`ffmpeg could not write ${file}`);
}
