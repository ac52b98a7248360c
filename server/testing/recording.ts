/*
 * Makes sound for voice tests and brings it to the server as a person's material. `recording`
 * builds the WAV in memory: a header of 44 bytes, then 16-bit samples on one channel.
 */
import type { person } from './person';

const RATE = 16_000;

interface Speech {
  pitch: number;
  syllablesPerSecond: number;
  seconds?: number;
  loudness?: number;
}

/** Somebody who hums so many syllables a second, as a WAV file. */
export function recording({ pitch, syllablesPerSecond, seconds = 4, loudness = 0.5 }: Speech) {
  // Four seconds are 64,000 samples, which makes a file of 128,044 bytes.
  const samples = RATE * seconds;
  const file = Buffer.alloc(44 + samples * 2);
  file.write('RIFF');
  file.writeUInt32LE(file.length - 8, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(RATE, 24);
  file.writeUInt32LE(RATE * 2, 28);
  file.writeUInt16LE(2, 32);
  file.writeUInt16LE(16, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples * 2, 40);
  for (let i = 0; i < samples; i++) {
    const at = i / RATE;
    // The square gives one swell per syllable, with silence between: at 4 a second the peaks lie
    // at 0.125 s, 0.375 s and so on.
    const swell = Math.sin(Math.PI * syllablesPerSecond * at) ** 2;
    // The note and three weaker overtones add up to at most 1.05, so at the default loudness
    // samples stay below 17,000, well within 16 bits.
    const voice = [1, 2, 3, 4].reduce(
      (sum, partial) => sum + Math.sin(2 * Math.PI * pitch * partial * at) / partial / 2,
      0,
    );
    file.writeInt16LE(Math.round(voice * swell * loudness * 32_000), 44 + i * 2);
  }
  return file;
}

/** Sound of a kind that nobody listens to here, which takes no time. */
const aac = Buffer.from('\xff\xf1 hello', 'latin1');

/** Answers the material's id. */
export async function bringMaterial(
  who: Awaited<ReturnType<typeof person>>,
  file: Uint8Array = aac,
  name = 'hello.aac',
) {
  const form = new FormData();
  form.append('file', new Blob([Uint8Array.from(file)]), name);
  const audioOssUrl = await who.asks<string>('/upload/uploadAudio', form);
  await who.asks('/zorbel/voice_resource/create', { name, audioOssUrl, type: 0 });
  const { data } = await who.asks<{ data: { id: number }[] }>('/zorbel/voice_resource/list', {
    type: 0,
  });
  // Takes the first of the list, so with several materials the server's order decides.
  return data[0]!.id;
}
