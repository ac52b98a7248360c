import { createHash } from 'node:crypto';

/** What makes one speaker sound unlike another. */
export interface Speaker {
  /** Hertz, in the middle of what was said. */
  pitch: number;
  syllablesPerSecond: number;
}

interface Sound {
  channelData: Float32Array[];
  sampleRate: number;
}

const RATE = 11_025; // a voice's pitch lies far below
const SECONDS = 60;
const FRAME = 1024;
const SILENCE = 0.003; // -50 dB
const STEP_SECONDS = 0.01;

export async function speakerIn({
  channelData,
  sampleRate,
}: Sound): Promise<Speaker | 'silence' | 'noise'> {
  const every = Math.max(1, Math.floor(sampleRate / RATE));
  const rate = sampleRate / every;
  const sound = thinned(channelData, every, SECONDS * rate);
  const loudness = loudnessOf(sound, Math.round(rate * STEP_SECONDS));
  if (!(Math.max(0, ...loudness) > SILENCE)) return 'silence';
  const pitch = await pitchOf(sound, rate);
  return pitch ? { pitch, syllablesPerSecond: paceOf(loudness) } : 'noise';
}

/** Sound that nobody can decode here still gets a voice of its own, always the same one. */
export function speakerFromBytes(bytes: Uint8Array): Speaker {
  const [high = 0, fast = 0] = createHash('sha256').update(bytes).digest();
  return { pitch: 95 + Math.round((high / 255) * 195), syllablesPerSecond: 3 + (fast / 255) * 3.5 };
}

/** One channel, and no more of it than a voice needs. */
function thinned(channels: Float32Array[], every: number, longest: number) {
  const length = Math.min(Math.floor((channels[0]?.length ?? 0) / every), Math.floor(longest));
  return Float32Array.from({ length }, (_, i) => {
    let sum = 0;
    for (const channel of channels) {
      for (let j = 0; j < every; j++) sum += channel[i * every + j]!;
    }
    return sum / every / channels.length;
  });
}

function loudnessOf(sound: Float32Array, step: number) {
  return Array.from({ length: Math.floor(sound.length / step) || 0 }, (_, i) => {
    let sum = 0;
    for (let j = i * step; j < (i + 1) * step; j++) sum += sound[j]! ** 2;
    return Math.sqrt(sum / step);
  });
}

/** The middle one of all clear pitches: music or a cough changes little. */
async function pitchOf(sound: Float32Array, rate: number) {
  const { PitchDetector } = await import('pitchy');
  const detector = PitchDetector.forFloat32Array(FRAME);
  const heard: number[] = [];
  for (let at = 0; at + FRAME <= sound.length; at += FRAME / 2) {
    const [pitch, clarity] = detector.findPitch(sound.subarray(at, at + FRAME), rate);
    if (clarity > 0.85 && pitch > 60 && pitch < 500) heard.push(pitch);
  }
  heard.sort((a, b) => a - b);
  return Math.round(heard[Math.floor(heard.length / 2)] ?? 0);
}

/** Each syllable is a swell of the voice; pauses between sentences don't count. */
function paceOf(loudness: number[]) {
  const smooth = loudness.map((_, i) => {
    const near = loudness.slice(Math.max(0, i - 3), i + 4);
    return near.reduce((sum, each) => sum + each, 0) / near.length;
  });
  const loudest = Math.max(...smooth);
  const spoken = smooth.filter((now) => now > loudest * 0.08).length;
  let syllables = 0;
  let top = 0; // of the swell that is heard now, 0 between two
  let valley = 0;
  for (const now of smooth) {
    if (top === 0 && now > loudest * 0.2 && now > valley * 1.4) {
      syllables += 1;
      top = now;
    } else if (now < top * 0.7) {
      top = 0;
      valley = now;
    } else if (top > 0) {
      top = Math.max(top, now);
    } else {
      valley = Math.min(valley, now);
    }
  }
  return Math.min(7, Math.max(2.5, syllables / (spoken * STEP_SECONDS)));
}
