/*
 * Checks the babble by its finished WAV bytes: the same for the same input, different between
 * voices, of fitting length and loudness, and silent when there is nothing to say. heard turns the
 * bytes back into numbers for this.
 */
import { babble } from './babble';

const sentence = '一半啦。这段先写完，回头再改。';

function heard(bytes: Uint8Array) {
  const view = new DataView(bytes.buffer, bytes.byteOffset);
  // Samples start after the 44 header bytes; as unsigned bytes they rest at 128, which becomes 0
  // here.
  const samples = Array.from(bytes.subarray(44), (sample) => (sample - 128) / 127);
  return {
    seconds: samples.length / view.getUint32(24, true),
    loudest: Math.max(...samples.map(Math.abs)),
    ending: Math.max(...samples.slice(-40).map(Math.abs)),
  };
}

test('the same words in the same voice are the same sound', () => {
  expect(babble(sentence, 'lamp')).toEqual(babble(sentence, 'lamp'));
});

test('every companion has a voice of its own', () => {
  const voices = Array.from({ length: 50 }, (_, id) =>
    Buffer.from(babble('好', id)).toString('hex'),
  );
  expect(new Set(voices).size).toBe(50);
});

// The long letter stays near six seconds because melody stops taking up words after that.
test.each([
  ['Chinese', sentence, 1.5, 3],
  ['English', 'The light is just right. One small step first?', 1.5, 3.5],
  ['Russian', 'Ты готов? Начнём.', 0.6, 1.6],
  ['Thai', 'สวัสดี เริ่มกันเลย', 0.4, 2],
  ['a long letter', sentence.repeat(100), 5, 7],
])('%s lasts as long as it should and fades out', (_, text, shortest, longest) => {
  const { seconds, loudest, ending } = heard(babble(text, 1));
  expect(seconds).toBeGreaterThan(shortest);
  expect(seconds).toBeLessThan(longest);
  expect(loudest).toBeGreaterThan(0.25);
  expect(loudest).toBeLessThan(0.98);
  expect(ending).toBeLessThan(0.01);
});

test.each(['', '!?…', '👍'])(
  'nothing to say, %j, is a short silence that players accept',
  (text) => {
    const { seconds, loudest } = heard(babble(text, 1));
    // 0.1 s at 11,025 samples a second is rounded up to 1,103, slightly over, hence the loose
    // comparison.
    expect(seconds).toBeCloseTo(0.1);
    expect(loudest).toBe(0);
  },
);
