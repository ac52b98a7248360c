import { tuningOf } from './tuning';

/**
 * A companion's voice: his words as a soft babble, one small note for each syllable. Each voice has a
 * pitch, a pace and a colour of its own, and says the same words always in the same way.
 */
const RATE = 11_025; // these notes have nothing above 4 kHz
const LONGEST_SECONDS = 6;
const PENTATONIC = [0, 2, 4, 7, 9];

interface Voice {
  /** Hertz. */
  root: number;
  syllableSeconds: number;
  /** One wave for each vowel. */
  vowels: Float32Array[];
}

interface Note {
  at: number;
  seconds: number;
  from: number;
  to: number;
  wave: Float32Array;
}

export function babble(text: string, voice: string | number): Uint8Array {
  const notes = melody(text, voiceOf(voice));
  const last = notes.at(-1);
  const sound = new Float32Array(Math.ceil((last ? last.at + last.seconds + 0.05 : 0.1) * RATE));
  for (const note of notes) sing(note, sound);
  return wav(sound);
}

// ---- words to notes ---------------------------------------------------------------------------------

const VOWELS = 'aeiouyà-üаеёиоуыэюя';
const CONSONANT = `[^\\P{L}${VOWELS}]`;
const WHOLE = String.raw`[\p{Script=Han}\p{Script=Hiragana}\p{Script=Katakana}\p{Script=Hangul}\p{N}]`;
const SPELLED = String.raw`${CONSONANT}*[${VOWELS}]+(?:${CONSONANT}+(?!\p{L}))?|\p{L}{1,4}`;

const SOUNDS = new RegExp(
  `(?<syllable>${WHOLE}|${SPELLED})|(?<question>[?？])|(?<end>[.!。！…\n]+)|(?<comma>[,;:，、；：—])|\\s`,
  'giu',
);

function melody(text: string, voice: Voice): Note[] {
  const notes: Note[] = [];
  let at = 0;
  let step = 2; // where in the scale the tune is
  for (const { 0: sound, groups = {} } of text.matchAll(SOUNDS)) {
    if (at > LONGEST_SECONDS) break;
    const before = notes.at(-1);
    if (groups.syllable) {
      const said = sound.toLowerCase();
      step = Math.max(0, Math.min(6, step + pick([-2, -1, -1, 0, 1, 1, 2], said)));
      const pitch = voice.root * 2 ** (semitones(step) / 12);
      const seconds = voice.syllableSeconds * (0.9 + chance(`length ${said}`) * 0.3);
      const wave = pick(voice.vowels, `vowel ${said}`);
      notes.push({ at, seconds: seconds * 1.25, from: pitch, to: pitch * 0.98, wave });
      at += seconds;
    } else if (groups.question && before) {
      before.to = before.from * 1.33;
      before.seconds *= 1.4;
      at += 0.24;
    } else if (groups.end && before) {
      before.to = before.from * 0.84;
      before.seconds *= 1.5;
      at += 0.24;
      step = 2;
    } else {
      at += groups.comma ? 0.14 : 0.02;
    }
  }
  return notes;
}

const semitones = (step: number) =>
  12 * Math.floor(step / PENTATONIC.length) + PENTATONIC[step % PENTATONIC.length]!;

// ---- notes to sound ---------------------------------------------------------------------------------

const WAVE = 512;

/** Where the mouth is loud, in hertz: a, e, i, o, u. */
const FORMANTS = [
  [800, 1300],
  [500, 1900],
  [320, 2300],
  [480, 900],
  [350, 750],
] as const;

interface Throat {
  root: number;
  syllableSeconds: number;
  throat: number;
  softness: number;
}

/** The characters of the house are known by their voices: the stones are deep, the kernel can't wait. */
const characters: Record<string, Throat | undefined> = {
  official_dawdle: { root: 233, syllableSeconds: 0.155, throat: 1, softness: 2 },
  official_cairn: { root: 131, syllableSeconds: 0.17, throat: 0.8, softness: 1.7 },
  official_nook: { root: 294, syllableSeconds: 0.105, throat: 1.1, softness: 1.6 },
  official_vesper: { root: 262, syllableSeconds: 0.13, throat: 1.2, softness: 2.8 },
  official_burr: { root: 165, syllableSeconds: 0.1, throat: 0.9, softness: 1.3 },
  official_pip: { root: 440, syllableSeconds: 0.072, throat: 1.3, softness: 1.8 },
};

function voiceOf(name: string | number): Voice {
  const { root, syllableSeconds, throat, softness } = characters[name] ?? throatOf(name);
  return {
    root,
    syllableSeconds,
    vowels: FORMANTS.map((formants) => vowel(root, throat, softness, formants)),
  };
}

function throatOf(name: string | number): Throat {
  const byChance = {
    root: 196 * 2 ** chance(`pitch ${name}`), // an octave of voices, from g
    syllableSeconds: 0.095 + chance(`pace ${name}`) * 0.035,
    throat: 0.9 + chance(`throat ${name}`) * 0.4,
    softness: 1.5 + chance(`softness ${name}`) * 0.8,
  };
  const tuning = tuningOf(name);
  // A deep voice comes out of a large body.
  return tuning ? { ...byChance, ...tuning, throat: 0.72 + tuning.root / 800 } : byChance;
}

function vowel(root: number, throat: number, softness: number, formants: readonly number[]) {
  const wave = new Float32Array(WAVE);
  let sum = 0;
  for (let partial = 1; partial <= 9; partial++) {
    const near = formants.map((f) => Math.exp(-(((partial * root - f * throat) / 420) ** 2)));
    const strength = (0.25 + Math.max(...near)) / partial ** softness;
    sum += strength;
    for (let i = 0; i < WAVE; i++) {
      wave[i]! += strength * Math.sin((2 * Math.PI * partial * i) / WAVE);
    }
  }
  return wave.map((value) => value / sum);
}

function sing({ at, seconds, from, to, wave }: Note, sound: Float32Array) {
  const start = Math.round(at * RATE);
  const length = Math.min(Math.round(seconds * RATE), sound.length - start);
  let phase = 0;
  for (let i = 0; i < length; i++) {
    const t = i / length;
    const opening = Math.min(1, i / (0.014 * RATE));
    const closing = 0.5 + 0.5 * Math.cos(Math.PI * t ** 1.6);
    const left = Math.floor(phase);
    const value = wave[left]! + (wave[(left + 1) % WAVE]! - wave[left]!) * (phase - left);
    sound[start + i]! += value * opening * closing;
    phase = (phase + ((from + (to - from) * t * t) * WAVE) / RATE) % WAVE;
  }
}

/** Eight bits for each sample: a line travels in half the time, and such soft notes lose nothing. */
function wav(sound: Float32Array) {
  const bytes = new Uint8Array(44 + sound.length);
  const view = new DataView(bytes.buffer);
  const word = (at: number, letters: string) => bytes.set(Buffer.from(letters, 'latin1'), at);
  word(0, 'RIFF');
  view.setUint32(4, bytes.length - 8, true);
  word(8, 'WAVEfmt ');
  view.setUint32(16, 16, true);
  view.setUint16(20, 1, true); // plain samples
  view.setUint16(22, 1, true); // one channel
  view.setUint32(24, RATE, true);
  view.setUint32(28, RATE, true);
  view.setUint16(32, 1, true);
  view.setUint16(34, 8, true);
  word(36, 'data');
  view.setUint32(40, sound.length, true);
  sound.forEach((value, i) => {
    bytes[44 + i] = 128 + Math.round(Math.max(-1, Math.min(1, value * 0.7)) * 127);
  });
  return bytes;
}

/** The same text always gives the same number between 0 and 1. */
function chance(text: string) {
  let value = 0x811c9dc5;
  for (let i = 0; i < text.length; i++) {
    value = Math.imul(value ^ text.charCodeAt(i), 0x01000193);
  }
  // The last characters have to reach all bits, or similar names would sound alike.
  value = Math.imul(value ^ (value >>> 15), 0x2c1b3c6d);
  return ((value ^ (value >>> 13)) >>> 0) / 2 ** 32;
}

const pick = <Item>(items: readonly Item[], by: string) =>
  items[Math.floor(chance(by) * items.length)] as Item;
