import type { getDocumentProxy } from 'unpdf';
import type { Line } from '../words/from-text';
import { Unreadable } from './faults';
import { readerOfPictures } from './picture';

type File = Awaited<ReturnType<typeof getDocumentProxy>>;
type Page = Awaited<ReturnType<File['getPage']>>;

const MOST_PAGES = 40; // each takes a second or more
const LEAST_SIGNS = 40; // a page with less has only what the scanner stamped on it

export const isScanned = (signs: number) => signs < LEAST_SIGNS;

/** What a file says whose pages are pictures. */
export async function linesOfScan(
  file: File,
  folder: string,
  progress: (part: number) => void,
): Promise<Line[][]> {
  const pages: Line[][] = [];
  let reader: Awaited<ReturnType<typeof readerOfPictures>> | undefined;
  try {
    for (let number = 1; number <= file.numPages; number++) {
      const page = await file.getPage(number);
      const picture = await pictureOn(page);
      page.cleanup();
      if (!picture) continue;
      if (file.numPages > MOST_PAGES) throw new Unreadable('tooLong');
      reader ??= await readerOfPictures(folder);
      pages.push(await reader.linesOf(picture));
      progress(number / file.numPages);
    }
  } finally {
    await reader?.end();
  }
  return pages;
}

// Node 20 has none, and without it a page that a scanner put its name on ends before its picture.
const buffers = ArrayBuffer.prototype as {
  transferToFixedLength?: (length: number) => ArrayBuffer;
};
buffers.transferToFixedLength ??= function (this: ArrayBuffer, length) {
  return this.slice(0, length);
};

interface Picture {
  width: number;
  height: number;
  data?: Uint8Array;
}

/** The largest one, in a form that needs no packing. */
async function pictureOn(page: Page): Promise<Buffer | undefined> {
  const { getResolvedPDFJS } = await import('unpdf');
  const { OPS } = await getResolvedPDFJS();
  const { fnArray, argsArray } = await page.getOperatorList();
  const names = fnArray.flatMap((painted, i): string[] =>
    painted === OPS.paintImageXObject ? [argsArray[i][0]] : [],
  );
  const pictures = await Promise.all(
    names.map(
      (name) =>
        new Promise<Picture | null>((resolve) =>
          (name.startsWith('g_') ? page.commonObjs : page.objs).get(name, resolve),
        ),
    ),
  );
  const sizeOf = (picture: Picture | null) => (picture ? picture.width * picture.height : 0);
  const [largest] = pictures.sort((a, b) => sizeOf(b) - sizeOf(a));
  return largest?.data && portable(largest as Required<Picture>);
}

/** A portable anymap: a line that tells its size, and the colours as they are. */
function portable({ width, height, data }: Required<Picture>) {
  const points = Buffer.from(data.buffer, data.byteOffset, data.length);
  const size = `${width} ${height}\n`;
  const picture = (head: string, body: Uint8Array) => Buffer.concat([Buffer.from(head), body]);
  switch (Math.floor(points.length / (width * height))) {
    case 0: // eight points to a byte, the white ones set
      return picture(
        `P4\n${size}`,
        points.map((eight) => ~eight),
      );
    case 1:
      return picture(`P5\n${size}255\n`, points);
    case 3:
      return picture(`P6\n${size}255\n`, points);
    default:
      return picture(
        `P6\n${size}255\n`,
        points.filter((_, i) => i % 4 !== 3),
      );
  }
}
