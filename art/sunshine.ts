/** A warm morning on the hill: a breeze in the grass, two birds, and now and then a soft bell. */
import { decay, dice, noise, Round, swell } from './synth';

const wave = (hertz: number, time: number) => Math.sin(2 * Math.PI * hertz * time);

/** Short notes that slide, as small birds sing; `from` and `to` in hertz. */
type Song = readonly (readonly [at: number, seconds: number, from: number, to: number])[];

const nearby: Song = [
  [0, 0.09, 2900, 3500],
  [0.14, 0.09, 3000, 3600],
  [0.3, 0.16, 3700, 2700],
];
const faraway: Song = [
  [0, 0.2, 2200, 2350],
  [0.26, 0.28, 2350, 1950],
];

export function sunshine() {
  const round = new Round(32);
  const turn = (2 * Math.PI) / round.seconds;
  const breeze = (time: number) =>
    1 - 0.45 * Math.cos(turn * time) - 0.2 * Math.cos(3 * turn * time + 2);
  round.mix(noise(32, 11, 250, 1400), (time) => 0.08 * breeze(time));
  round.mix(noise(32, 12, 1800, 4200), (time) => 0.03 * breeze(time + 1.5));

  const sing = (song: Song, at: number, loudness: number) => {
    for (const [later, seconds, from, to] of song) {
      let turned = 0;
      let before = 0;
      round.add(at + later, seconds, (time) => {
        turned += (time - before) * (from + ((to - from) * time) / seconds);
        before = time;
        return Math.sin(2 * Math.PI * turned) * swell(time, seconds) * loudness;
      });
    }
  };
  const random = dice(5);
  for (const at of [2.4, 4.1, 13.2, 14.6, 23.8]) sing(nearby, at + random() * 0.4, 0.035);
  for (const at of [7.5, 8.7, 18.9, 27.2, 28.6]) sing(faraway, at + random() * 0.6, 0.018);

  // C major with an open sixth: it asks for nothing and leads nowhere.
  for (const [i, hertz] of [523.25, 392, 440, 659.25, 523.25, 392].entries()) {
    round.add(1 + i * 5.3, 5, (time) => {
      const struck = Math.min(1, time / 0.02) * decay(time, 4) * (1 - time / 5);
      return struck * 0.05 * (wave(hertz, time) + 0.2 * wave(hertz * 2, time));
    });
  }
  return round.normalise(0.4);
}
