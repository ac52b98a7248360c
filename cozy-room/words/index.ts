import type { RoomDoing } from '@/core/api/cozy-room';
import { language } from '../app';
import { chinese } from './chinese';
import { english } from './english';

/** What can be touched. */
export type Thing =
  'him' | 'floor' | 'pot' | 'book' | 'flower' | 'mug' | 'yours' | 'lamp' | 'window' | 'nest';

/**
 * {days}, {task}, {minutes}, {gift}, {for} and {today} are true, or the line is not said. Zorbel has
 * lines for each thing; the others say the plain fact, and then something of their own.
 */
export interface Words {
  labels: Record<Thing | 'close' | 'switch', string>;
  loading: [string, string];
  facts: Record<string, string>;
  things: Record<string, string[]>;
  /** By what it was doing; "again" is for those who have been here before. */
  hello: Partial<Record<RoomDoing | 'again', string[]>>;
  /** By who lives here; "made" is a companion that somebody made. */
  painted: Record<string, string[]>;
  asides: Record<string, string[]>;
}

export const words = { zh: chinese, en: english }[language];
