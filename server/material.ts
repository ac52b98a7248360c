import type { Block } from './words/from-text';

/** Something that a person brought to learn from, in the talk with one companion. */
export interface Material {
  id: number;
  user_id: number;
  soul_id: number;
  upload_id: number;
  title: string;
  file_name: string;
  summary: string | null;
  key_points: string | null;
  transcription: string | null;
  /** What it says piece by piece; null until it has been read. */
  blocks: string | null;
  created_at: number;
}

/** What questions and answers are made from: `matterOf` leaves out what nobody has to learn. */
export const blocksIn = ({ blocks }: Pick<Material, 'blocks'>): Block[] =>
  JSON.parse(blocks ?? '[]');
