import { copyFileSync, existsSync, mkdirSync, renameSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { isChinese, type Line, withoutGaps } from '../words/from-text';
import { Unreadable } from './faults';
import { pixelsOf } from './pixels';

const MOST_PIXELS = 60_000_000; // what the largest cameras of phones take
const LEAST_SURE = 40; // percent; what is read out of a shadow or a table's edge is less

/** The lines of a printed page that somebody took a picture of. */
export async function linesOfPicture(
  bytes: Buffer,
  folder: string,
  progress: (part: number) => void,
): Promise<Line[]> {
  if (pixelsOf(bytes) > MOST_PIXELS) throw new Unreadable('tooLong');
  const reader = await readerOfPictures(folder);
  try {
    return await reader.linesOf(bytes, progress);
  } finally {
    await reader.end();
  }
}

// The first one is believed when in doubt: Chinese pages lose titles in English hands, and English
// ones get Chinese signs in Chinese hands.
const CHINESE = ['chi_sim', 'eng'];
const ENGLISH = ['eng', 'chi_sim'];

/** Reads one page after the other, until it is ended. */
export async function readerOfPictures(folder: string) {
  const library = await import('tesseract.js').catch(() => null);
  if (!library || !CHINESE.every((language) => isThere(folder, language))) {
    throw new Unreadable('noPictures');
  }
  let tell = (_part: number) => {};
  const reader = await library.createWorker(CHINESE, library.OEM.LSTM_ONLY, {
    langPath: folder,
    cacheMethod: 'none',
    logger: (step) => step.status === 'recognizing text' && tell(step.progress),
    errorHandler: () => {}, // told by the call itself
  });
  let isEnglish = false;

  const read = async (bytes: Buffer) => {
    // Sauvola's: half of the page may lie in somebody's shadow.
    await reader.setParameters({ thresholding_method: '2' } as object);
    // Nobody holds a phone quite straight.
    const { data } = await reader.recognize(
      bytes,
      { rotateAuto: true },
      { blocks: true, text: false },
    );
    return (data.blocks ?? [])
      .flatMap((block) => block.paragraphs)
      .flatMap(({ lines }) => [
        ...lines
          .filter(({ confidence }) => confidence >= LEAST_SURE)
          .map(({ text, bbox }) => ({
            text: withoutGaps(text.trim()),
            width: (bbox.x1 - bbox.x0) / Math.max(1, bbox.y1 - bbox.y0),
          })),
        { text: '' },
      ]);
  };

  return {
    async linesOf(bytes: Buffer, progress: (part: number) => void = () => {}): Promise<Line[]> {
      try {
        tell = (part) => progress(isEnglish ? part : part / 2);
        const lines = await read(bytes);
        const text = lines.map((line) => line.text).join('');
        if (isEnglish || !text || isChinese(text)) return lines;
        isEnglish = true;
        await reader.reinitialize(ENGLISH.join('+'), library.OEM.LSTM_ONLY);
        tell = (part) => progress((1 + part) / 2);
        return await read(bytes);
      } catch {
        throw new Unreadable('damaged');
      }
    },
    end: () => reader.terminate(),
  };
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
