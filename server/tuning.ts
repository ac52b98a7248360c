import { randomUUID } from 'node:crypto';
import { publicVoices } from './public-voices';
import type { Speaker } from './recordings/speaker';

/** How a babble sounds that is not left to chance. */
interface Tuning {
  /** Hertz of its deepest note. */
  root: number;
  syllableSeconds: number;
}

/** What a recording gave a voice stands in its speaker's name, so that every line knows it. */
export const clonedSpeaker = ({ pitch, syllablesPerSecond }: Speaker) =>
  `minimax:clone-${Math.round(pitch)}hz-${Math.round(syllablesPerSecond * 10)}-${randomUUID()}`;

export function tuningOf(speaker: string | number): Tuning | undefined {
  const shared = publicVoices.find(({ speakerid }) => speakerid === speaker);
  if (shared) return shared.tuning;
  const [, pitch, pace] = /^minimax:clone-(\d+)hz-(\d+)-/.exec(String(speaker)) ?? [];
  if (!pitch || !pace) return;
  return {
    // People speak between 80 and 350 hertz; so deep a babble would be lost in a phone's speaker.
    root: Math.min(460, Math.max(140, 150 * (Number(pitch) / 85) ** 0.75)),
    syllableSeconds: Math.min(0.145, Math.max(0.08, 0.178 - Number(pace) / 10 / 70)),
  };
}
