/** The instruments: everything is added into one round of sound, whose end runs on into its beginning. */
import { spawnSync } from 'node:child_process';
import { assetPath } from './files';

const RATE = 32_000; // nothing here is meant to be higher than 16 kHz

/** The same chance on every run. */
export function dice(seed: number) {
  let state = seed;
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let t = Math.imul(state ^ (state >>> 15), 1 | state);
    t = (t + Math.imul(t ^ (t >>> 7), 61 | t)) ^ t;
    return ((t ^ (t >>> 14)) >>> 0) / 2 ** 32;
  };
}

export class Round {
  readonly samples: Float32Array;

  constructor(readonly seconds: number) {
    this.samples = new Float32Array(seconds * RATE);
  }

  /** Adds a sound that begins at a time; what passes the end is heard at the beginning. */
  add(at: number, seconds: number, sound: (time: number) => number) {
    const start = Math.round(at * RATE);
    const length = Math.round(seconds * RATE);
    const { samples } = this;
    for (let i = 0; i < length; i++) {
      const place = (start + i) % samples.length;
      samples[place] = (samples[place] as number) + sound(i / RATE);
    }
  }

  /** Lays another round over this one, as loud as `level` says at each moment. */
  mix(other: Round, level: (time: number) => number) {
    other.samples.forEach((value, i) => {
      this.samples[i] = (this.samples[i] as number) + value * level(i / RATE);
    });
  }

  /** The nearest pitch that fits a whole number of times, so that it goes on without a step. */
  pitch(hertz: number) {
    return Math.round(hertz * this.seconds) / this.seconds;
  }

  /** As loud as it may be without ever being cut. */
  normalise(loudest: number) {
    const peak = this.samples.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
    this.samples.forEach((value, i) => {
      this.samples[i] = (value / peak) * loudest;
    });
    return this;
  }
}

/** Noise between two pitches. The filters have heard the end before they begin. */
export function noise(seconds: number, seed: number, from: number, to: number) {
  const round = new Round(seconds);
  const { samples } = round;
  const random = dice(seed);
  const white = samples.map(() => random() * 2 - 1);
  const share = (hertz: number) => 1 - Math.exp((-2 * Math.PI * hertz) / RATE);
  const [fast, slow] = [share(to), share(from)];
  let [first, second, deep] = [0, 0, 0];
  for (let i = -RATE; i < samples.length; i++) {
    const value = white.at(i % white.length) as number;
    first += fast * (value - first);
    second += fast * (first - second);
    deep += slow * (second - deep);
    if (i >= 0) samples[i] = second - deep;
  }
  return round;
}

/** Neither a click nor a change of loudness where the end meets the beginning. */
export function isSeamless({ samples }: Round) {
  const near = RATE / 10;
  const [end, beginning] = [samples.slice(-near), samples.slice(0, near)];
  const across = Math.abs((beginning[0] as number) - (end[near - 1] as number));
  const usual = end.reduce(
    (most, value, i) => Math.max(most, i ? Math.abs(value - (end[i - 1] as number)) : 0),
    0,
  );
  const power = (part: Float32Array) => part.reduce((sum, value) => sum + value * value, 0);
  const change = power(beginning) / power(end);
  return across <= usual && change > 0.5 && change < 2;
}

export const decay = (time: number, seconds: number) => Math.exp((-time / seconds) * 3);
export const swell = (time: number, seconds: number) =>
  Math.sin((Math.PI * Math.min(time, seconds)) / seconds) ** 2;

export function record(file: string, { samples }: Round, codec: string[]) {
  const input = ['-f', 'f32le', '-ar', `${RATE}`, '-ac', '1', '-i', '-'];
  const sameBytes = ['-fflags', '+bitexact', '-flags:a', '+bitexact', '-map_metadata', '-1'];
  const { status, stderr } = spawnSync(
    'ffmpeg',
    ['-y', '-v', 'error', ...input, ...codec, ...sameBytes, assetPath(file)],
    { input: Buffer.from(samples.buffer) },
  );
  if (status) throw new Error(`ffmpeg could not write ${file}: ${stderr}`);
}
