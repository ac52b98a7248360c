/** Turns drawings into picture files, with the browser that the tests use anyway. */
import { execFileSync } from 'node:child_process';
import { chromium, type Page } from '@playwright/test';

export interface Drawing {
  /** Below `src/assets`, with its ending: .webp or .png. */
  file: string;
  drawing: string;
  width: number;
  height?: number;
  /** Cuts a band out of the drawing, in parts of its height. */
  band?: { from: number; to: number };
  /** Kept without loss: small flat drawings stay sharp and get lighter. */
  flat?: boolean;
}

export type Paint = (drawing: Drawing) => Promise<Buffer>;

export async function withPainter(work: (paint: Paint) => Promise<void>) {
  const browser = await chromium.launch({ executablePath: browserPath() });
  try {
    const page = await browser.newPage();
    await work((drawing) => paintOn(page, drawing));
  } finally {
    await browser.close();
  }
}

export function browserPath() {
  return process.env.CHROMIUM ?? execFileSync('which', ['chromium'], { encoding: 'utf8' }).trim();
}

async function paintOn(page: Page, { file, drawing, width, height = width, band, flat }: Drawing) {
  const type = file.endsWith('.png') ? 'image/png' : 'image/webp';
  const url = await page.evaluate(
    async ({ drawing, width, height, from, to, type, quality }) => {
      const image = new Image();
      image.src = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(drawing)}`;
      await image.decode();
      const canvas = document.createElement('canvas');
      canvas.width = width;
      canvas.height = Math.round(height * (to - from));
      const context = canvas.getContext('2d');
      if (!context) throw new Error('no canvas');
      context.drawImage(image, 0, -Math.round(height * from), width, height);
      return canvas.toDataURL(type, quality);
    },
    {
      drawing,
      width,
      height,
      from: band?.from ?? 0,
      to: band?.to ?? 1,
      type,
      quality: flat ? 1 : 0.9,
    },
  );
  return Buffer.from(url.slice(url.indexOf(',') + 1), 'base64');
}
