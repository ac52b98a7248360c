/*
 * Turns a file on disk into blocks, plain text, a summary and key points. The form picks the
 * reader, each reader ends in the same kind of blocks, and the later steps work on those alone. An
 * Unreadable thrown on the way becomes a fault in the result, while other errors go on to the
 * caller.
 */
import { readFileSync } from 'node:fs';
import {
  type Block,
  blocksOfMarkdown,
  blocksOfPages,
  blocksOfText,
  keyPointsOf,
  looksLikeMarkdown,
  matterOf,
  readable,
  summaryOf,
} from '../words/from-text';
import { type Fault, Unreadable } from './faults';
import { linesOfPdf } from './pdf';
import { linesOfPicture } from './picture';
import { blocksOfSlides } from './slides';
import { blocksOfTable } from './table';
import { textIn } from './text';

export type Form = 'pdf' | 'pptx' | 'png' | 'jpg' | 'webp' | 'csv' | 'md' | 'txt';

export interface File {
  path: string;
  form: Form;
  /** Where this server keeps what it needs for reading pictures. */
  folder: string;
}

interface Read {
  blocks: Block[];
  text: string;
  summary: string;
  keyPoints: string[];
}

type Progress = (percent: number) => void;

const MOST_SIGNS = 3_000_000; // a thousand pages

/** All that a file says, and what in it is worth keeping in mind. */
export async function readMaterial(
  file: File,
  progress: Progress = () => {},
): Promise<Read | { fault: Fault }> {
  try {
    // A reader reports a part from 0 to 1, not a percentage: 0.5 becomes 5 + 40 = 45. A whole part
    // gives 85, just below the 90 that follows.
    const blocks = await blocksOf(file, (part) => progress(Math.round(5 + part * 80)));
    const text = readable(blocks).trim();
    // Two letters side by side are the least that counts as text, so a page that says only "12 34"
    // is refused.
    if (!/\p{L}{2}/u.test(text)) throw new Unreadable('noText');
    if (text.length > MOST_SIGNS) throw new Unreadable('tooLong');
    progress(90);
    const matter = matterOf(blocks);
    const points = keyPointsOf(matter);
    return {
      blocks,
      text,
      summary: summaryOf(matter, points),
      keyPoints: points.map((point) => point.text),
    };
  } catch (error) {
    if (error instanceof Unreadable) return { fault: error.fault };
    throw error;
  }
}

async function blocksOf({ path, form, folder }: File, progress: Progress): Promise<Block[]> {
  const bytes = readFileSync(path);
  if (bytes.length === 0) throw new Unreadable('noText');
  switch (form) {
    case 'pdf':
      return blocksOfPages(await linesOfPdf(bytes, folder, progress));
    case 'png':
    case 'jpg':
    case 'webp':
      return blocksOfPages([await linesOfPicture(bytes, folder, progress)]);
    case 'pptx':
      return blocksOfSlides(bytes);
    case 'csv':
      return blocksOfTable(textIn(bytes));
    default: {
      const text = textIn(bytes);
      // A txt file may hold Markdown too, so its text is looked at; md is taken at its word.
      return form === 'md' || looksLikeMarkdown(text) ? blocksOfMarkdown(text) : blocksOfText(text);
    }
  }
}
