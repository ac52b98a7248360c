/*
 * Checks that a round of sound can repeat without a step, and that the recorded scenes tell
 * players which part of the file to play.
 */
import { readFileSync } from 'node:fs';
import { assetPath } from './files';
import { isSeamless, noise, Round } from './synth';

const tone = (hertz: number) => {
  const round = new Round(0.5);
  round.add(0, 0.5, (time) => Math.sin(2 * Math.PI * hertz * time));
  return round;
};

test('noise, fitted pitches and what rings over the end leave no seam', () => {
  const round = new Round(0.5);
  expect(isSeamless(noise(0.5, 1, 500, 3800))).toBe(true);
  expect(isSeamless(tone(round.pitch(261.63)))).toBe(true);
  // Half a second holds 130.8 turns of 261.63 Hz, so the end breaks off within one; `pitch` makes
  // it 131 turns, which is 262 Hz.
  expect(isSeamless(tone(261.63))).toBe(false);
  // Starts 0.1 seconds before the end, so the other 0.3 are added at the beginning, where they
  // fade to nothing.
  round.add(0.4, 0.4, (time) => Math.sin(2 * Math.PI * 440 * time) * (1 - time / 0.4));
  expect(isSeamless(round)).toBe(true);
});

test.each([
  ['moon', 32],
  ['rainy', 32],
  ['beach', 36],
])('players leave out the silence that the encoder put around %s', (scene, seconds) => {
  const recorded = readFileSync(assetPath(`sound/raw/${scene}.m4a`));
  // The edit list begins after its four-letter name. Version and count take eight bytes; then come
  // the length to play, here in milliseconds, and the point in the recording at which to start.
  const edits = recorded.indexOf('elst') + 4;
  expect(recorded.readUInt32BE(edits + 8)).toBe(seconds * 1000);
  expect(recorded.readUInt32BE(edits + 12)).toBe(1024);
});
