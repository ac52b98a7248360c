import { copyFileSync, existsSync, mkdirSync, renameSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { type Line, withoutGaps } from '../words/from-text';
import { Unreadable } from './faults';
import { pixelsOf } from './pixels';

const LANGUAGES = ['chi_sim', 'eng'];
const MOST_PIXELS = 60_000_000; // what the largest cameras of phones take

/** The lines of a printed page that somebody took a picture of. */
export async function linesOfPicture(
  bytes: Buffer,
  folder: string,
  progress: (part: number) => void,
): Promise<Line[]> {
  if (pixelsOf(bytes) > MOST_PIXELS) throw new Unreadable('tooLong');
  const reader = await readerOfPictures(folder, progress);
  try {
    // Sauvola's: half of the page may lie in somebody's shadow.
    await reader.setParameters({ thresholding_method: '2' } as object);
    const { data } = await reader.recognize(bytes, {}, { blocks: true, text: false });
    const paragraphs = (data.blocks ?? []).flatMap((block) => block.paragraphs);
    return paragraphs.flatMap(({ lines }) => [
      ...lines.map(({ text, bbox }) => ({
        text: withoutGaps(text.trim()),
        width: (bbox.x1 - bbox.x0) / Math.max(1, bbox.y1 - bbox.y0),
      })),
      { text: '' },
    ]);
  } catch {
    throw new Unreadable('damaged');
  } finally {
    await reader.terminate();
  }
}

async function readerOfPictures(folder: string, progress: (part: number) => void) {
  const library = await import('tesseract.js').catch(() => null);
  if (!library || !LANGUAGES.every((language) => isThere(folder, language))) {
    throw new Unreadable('noPictures');
  }
  return library.createWorker(LANGUAGES, library.OEM.LSTM_ONLY, {
    langPath: folder,
    cacheMethod: 'none',
    logger: (step) => step.status === 'recognizing text' && progress(step.progress),
    errorHandler: () => {}, // told by the call itself
  });
}

// In a thread the name of this file has an addition that finds no packages.
const packages = createRequire(__filename.replace(/\?.*/, ''));

/** The languages come in packages of their own, but are looked for in one folder. */
function isThere(folder: string, language: string) {
  const name = `${language}.traineddata.gz`;
  if (existsSync(join(folder, name))) return true;
  try {
    const source = packages.resolve(`@tesseract.js-data/${language}/4.0.0_best_int/${name}`);
    mkdirSync(folder, { recursive: true });
    // Half a file would stay for good.
    copyFileSync(source, join(folder, `${name}.new`));
    renameSync(join(folder, `${name}.new`), join(folder, name));
    return true;
  } catch {
    return false;
  }
}
