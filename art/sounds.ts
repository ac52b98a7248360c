/** What is heard: three scenes to work in, and the little tune of a reached goal. */
import { saveAsText } from './files';
import { sunshine } from './sunshine';
import { decay, dice, noise, Round, swell } from './synth';

const successFile = 'sound/focus_success_good.mp3';

const note = (name: string) => {
  const [letter = '', octave = ''] = name;
  const steps = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 }[letter] ?? 0;
  return 440 * 2 ** ((steps - 9) / 12 + Number(octave) - 4);
};

const wave = (hertz: number, time: number) => Math.sin(2 * Math.PI * hertz * time);

/** A small wooden key, struck softly. */
const key = (hertz: number, seconds: number) => (time: number) =>
  Math.min(1, time / 0.004) *
  (wave(hertz, time) * decay(time, seconds) +
    0.3 * wave(hertz * 2, time) * decay(time, seconds * 0.5) +
    0.12 * wave(hertz * 4, time) * decay(time, seconds * 0.12));

// ---- scenes ---------------------------------------------------------------------------------------

/** Four chords that melt into each other, and now and then a single note above them. */
function moon() {
  const round = new Round(32);
  const chords = ['C3 G3 D4 E4', 'A2 E3 G3 C4', 'F2 C3 A3 E4', 'G2 D3 A3 C4'];
  chords.forEach((chord, i) => {
    for (const [voice, name] of chord.split(' ').entries()) {
      const hertz = round.pitch(note(name));
      const beside = round.pitch(hertz + 0.1 + voice * 0.07); // they drift apart and meet again
      round.add(i * 8 - 3 + 32, 14, (time) => {
        const voices = wave(hertz, time) + 0.35 * wave(beside, time + voice * 1.7);
        const colour = 0.25 * wave(hertz * 2, time) + 0.08 * wave(hertz * 3, time);
        return (voices + colour) * swell(time, 14) * (130 / (130 + hertz * 0.5));
      });
    }
  });
  const melody = ['G4', 'E4', 'A4', 'C5', 'E4', 'D4', 'G4'];
  melody.forEach((name, i) => {
    const struck = key(note(name), 3.5);
    round.add(2.5 + i * 4.4, 5, (time) => struck(time) * 0.5 * (1 - time / 5));
  });
  return round.normalise(0.5);
}

/** An even rain with slow gusts, drops near the window, and a few on the sill. */
function rainy() {
  const round = new Round(32);
  const turn = (2 * Math.PI) / round.seconds;
  const gusts = (time: number) =>
    1 - 0.22 * Math.cos(turn * time) - 0.1 * Math.cos(3 * turn * time + 1);
  round.mix(noise(32, 1, 500, 3800), (time) => 0.5 * gusts(time));
  round.mix(noise(32, 2, 60, 320), (time) => 0.9 * gusts(time));

  const random = dice(3);
  const drop = (lowest: number, highest: number, seconds: number, loudness: number) => {
    const hertz = lowest * (highest / lowest) ** random();
    const level = loudness * random() ** 3;
    round.add(random() * round.seconds, seconds * 2, (time) => {
      const rising = hertz * (1 + time / seconds / 6); // as the bubble closes
      return wave(rising, time) * decay(time, seconds) * level * Math.min(1, time / 0.0008);
    });
  };
  for (let i = 0; i < 1800; i++) drop(1300, 3600, 0.012, 0.28);
  for (let i = 0; i < 70; i++) drop(480, 1000, 0.05, 0.3);
  return round.normalise(0.6);
}

/** Four waves of their own length: they come up dark, break softly and run out in foam. */
function beach() {
  const round = new Round(36);
  const [deep, body, foam] = [
    noise(36, 4, 40, 260),
    noise(36, 5, 200, 1100),
    noise(36, 6, 900, 4200),
  ];
  const waves = [
    { at: 1, seconds: 9.5, height: 1 },
    { at: 9.4, seconds: 9, height: 0.75 },
    { at: 17.6, seconds: 10.5, height: 1.1 },
    { at: 27, seconds: 9, height: 0.8 },
  ];
  /** Rises until the wave breaks, then falls more slowly. */
  const wash = (breaks: number, ends: number) => (time: number) => {
    const sum = waves.map(({ at, seconds, height }) => {
      const t = ((time - at + round.seconds) % round.seconds) / seconds;
      if (t >= ends) return 0;
      const level = t < breaks ? t / breaks : (ends - t) / (ends - breaks);
      return height * level * level * (3 - 2 * level);
    });
    return sum.reduce((total, level) => total + level, 0);
  };
  const [rolling, breaking, running] = [wash(0.35, 1.1), wash(0.42, 1), wash(0.5, 1.25)];
  round.mix(deep, (time) => 0.5 + 1.6 * rolling(time));
  round.mix(body, (time) => 0.12 + 1.1 * breaking(time));
  round.mix(foam, (time) => 0.05 + 0.5 * running(time));
  return round.normalise(0.7);
}

// ---- the goal is reached --------------------------------------------------------------------------

function success() {
  const round = new Round(1.75);
  const tune: [string, number, number][] = [
    ['C5', 0, 0.7],
    ['E5', 0.11, 0.7],
    ['G5', 0.22, 0.8],
    ['C6', 0.38, 0.9],
    ['E5', 0.38, 0.45],
    ['C4', 0.38, 0.6],
  ];
  for (const [name, at, loudness] of tune) {
    const struck = key(note(name), 1.1);
    const sounded = (time: number) => struck(time) * loudness * (1 - time / 1.25);
    round.add(at, 1.25, sounded);
    round.add(at + 0.09, 1.25, (time) => 0.16 * sounded(time)); // the room
  }
  return round.normalise(0.7);
}

const scene = ['-c:a', 'aac', '-b:a', '56k', '-movflags', '+faststart'];

export const sounds = [
  { file: 'homeland/sunshine.m4a', compose: sunshine, codec: scene, loops: true },
  { file: 'sound/raw/moon.m4a', compose: moon, codec: scene, loops: true },
  { file: 'sound/raw/rainy.m4a', compose: rainy, codec: scene, loops: true },
  { file: 'sound/raw/beach.m4a', compose: beach, codec: scene, loops: true },
  {
    file: successFile,
    compose: success,
    codec: ['-c:a', 'libmp3lame', '-b:a', '48k'],
    loops: false,
  },
];

/** For players that take a sound only so. */
export const writeSuccessText = () =>
  saveAsText(successFile, {
    file: 'sound/focus-success-sound.ts',
    name: 'FOCUS_SUCCESS_SOUND_BASE64',
    command: 'npm run art sound',
  });
