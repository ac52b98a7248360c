/*
 * Reads fixtures and files made on the spot through inThread, and checks the key points, text,
 * table and faults that come back. Made files go into one temporary folder, which is also handed
 * to each reading and is removed after the last test. A file that can't be read gives a result
 * with a fault, while running out of time rejects the call.
 */
import { mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { zipSync } from 'fflate';
import { inThread } from './in-thread';
import type { Form } from './read-material';

const folder = mkdtempSync(join(tmpdir(), 'velmora-reading-'));
afterAll(() => rmSync(folder, { recursive: true }));
const fixture = (name: string) => join(__dirname, 'fixtures', name);
/**
 * The form is whatever follows the last dot, and the cast checks nothing: film.txt is read as text
 * whatever it holds.
 */
const read = (path: string) =>
  inThread('read', { path, form: path.split('.').at(-1) as Form, folder });

/** What a teacher underlined in each text, before anybody looked at what the server finds. */
const underlined: [file: string, RegExp][] = [
  [
    'tides.pdf',
    /Tides are the regular|two high tides a day|50 minutes later|spring tide is|neap tide is|shape of the coast|less than a metre|Bay of Fundy|intertidal zone is|Tidal power is|upper limit/,
  ],
  [
    '光合作用.pptx',
    /光合作用是指|原料：二氧化碳和水|叶绿体是|叶绿素主要吸收|没有叶绿体，不能|光反应：|暗反应：|光照强度|储存能量/,
  ],
  [
    '工业革命.md',
    /工业革命是指|改良蒸汽机；发明者 瓦特|珍妮机一次|第一次工业革命(?:——|·)|第二次工业革命(?:——|·)|两大对立的阶级|提高了生产力|城市化是/,
  ],
  [
    'geology.csv',
    /^(?:Magma|Lava|.+ rock|Mineral|Crust|Mantle|Plate tectonics|Fault|Erosion|Weathering|Aquifer): /,
  ],
  ['地震.jpg', /地震是指|震源是指|震中是指|震级是指|烈度是指|九成的地震|纵波|保护头部/],
];

test.each(underlined)(
  'the key points of %s are what a teacher would underline',
  async (file, marked) => {
    const text = await read(fixture(file));
    // A fault comes back as a value and isn't thrown, so it has to be ruled out before the other
    // fields can be used.
    if ('fault' in text) throw new Error(text.fault);
    // Without a least number the next check would pass on an empty list.
    expect(text.keyPoints.length).toBeGreaterThanOrEqual(5);
    // Each point must match some part of the pattern, but not each part needs a point. Comparing
    // with an empty list shows the stray points when it fails.
    expect(text.keyPoints.filter((point) => !marked.test(point))).toEqual([]);
    expect(new Set(text.keyPoints).size).toBe(text.keyPoints.length);
    expect(text.summary.length).toBeGreaterThan(40);
  },
);

test('a page is read without its margins, its lines are put together and its table stays one', async () => {
  const text = await read(fixture('tides.pdf'));
  if ('fault' in text) throw new Error(text.fault);
  expect(text.text).not.toMatch(/^\d$/m);
  // Without a match this is null, which fails as well, so the words must be there exactly once.
  expect(text.text.match(/Coast and Climate/g)).toHaveLength(1);
  expect(text.text).toContain('This difference stretches the oceans into two bulges, one towards');
  expect(text.blocks.find(({ table }) => table)?.table).toEqual({
    head: ['Place', 'Range in metres', 'High tides a day'],
    rows: [
      ['Bay of Fundy', '16', '2'],
      ['Bristol Channel', '14', '2'],
      ['Gulf of Mexico', '0.6', '1'],
      ['Venice', '1', '2'],
    ],
  });
});

/**
 * The smallest PDF with one line of text; an empty text leaves a page that has a font but no
 * signs. There is no xref table, so the library has to find the objects by itself. Length counts
 * characters, which equals bytes only while the text is ASCII.
 */
const page = (text: string) => {
  const stream = `BT /F1 12 Tf 72 700 Td (${text}) Tj ET`;
  return `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 612 792]/Contents 4 0 R/Resources<</Font<</F1<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>>>>>>>endobj
4 0 obj<</Length ${stream.length}>>stream
${stream}
endstream endobj
trailer<</Root 1 0 R>>`;
};
/**
 * Both entries share one array of zeros, so 120e6 stands for 240 million bytes unpacked, while the
 * archive stays small and the test needs memory for just one of them.
 */
const archive = (bytes: number) => {
  const slide = new Uint8Array(bytes);
  return zipSync({ 'ppt/presentation.xml': slide, 'ppt/slides/slide1.xml': slide }, { level: 1 });
};

test.each([
  ['an empty file', 'empty.txt', '', 'noText'],
  ['a scan without text', 'scan.pdf', page(''), 'noText'],
  ['half a PDF', 'half.pdf', '%PDF-1.7\n1 0 obj<</Type', 'damaged'],
  ['a film that calls itself notes', 'film.txt', '\0\0\0\x18ftypmp42', 'damaged'],
  ['an archive that is none', 'none.pptx', 'PK\x03\x04 no more', 'damaged'],
  ['an archive that unpacks to hundreds of megabytes', 'bomb.pptx', archive(120e6), 'tooLong'],
])('%s is told apart', async (_, name, content, fault) => {
  const path = join(folder, name);
  writeFileSync(path, content);
  // The whole result is compared, so no text may come along with the fault.
  expect(await read(path)).toEqual({ fault });
});

test('a scanned file is read as the pictures that its pages are', async () => {
  const picture = readFileSync(fixture('地震.jpg'));
  const path = join(folder, 'scanned.pdf');
  // The page draws one picture over its full 595 by 842 and has no text at all. The two blanks
  // after Do belong to the stream: with them it has the 29 bytes that its Length names.
  const head = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Contents 4 0 R/Resources<</XObject<</Page 5 0 R>>>>>>endobj
4 0 obj<</Length 29>>stream
595 0 0 842 0 0 cm /Page Do  
endstream endobj
5 0 obj<</Type/XObject/Subtype/Image/Width 1240/Height 1754/ColorSpace/DeviceRGB/BitsPerComponent 8/Filter/DCTDecode/Length ${picture.length}>>stream
`;
  const foot = '\nendstream endobj\ntrailer<</Root 1 0 R>>';
  // Joined as bytes, because a JPEG put into a string would not survive the encoding.
  writeFileSync(path, Buffer.concat([Buffer.from(head), picture, Buffer.from(foot)]));
  // Other points may stand beside this one, and only its beginning is fixed.
  expect(await read(path)).toMatchObject({
    keyPoints: expect.arrayContaining([expect.stringMatching(/^震源是指地下岩层最先断裂的地方/)]),
  });
});

test('what takes too long is given up', async () => {
  const file = { path: fixture('tides.pdf'), form: 'pdf' as const, folder };
  // After a millisecond the thread is ended, and its exit rejects the call with 'read took too
  // long'.
  await expect(inThread('read', file, { ms: 1 })).rejects.toThrow('too long');
});

test('notes that nobody cut into lines keep a thought in each', async () => {
  const path = join(folder, 'notes.txt');
  writeFileSync(
    path,
    `Photosynthesis, period 3

Plants make their own food. They use light, water and carbon dioxide.

Chloroplast: the part of the cell where photosynthesis happens
Stomata: small holes in the leaf that let gas in and out

What limits it?
- light intensity
- the amount of carbon dioxide
- temperature`,
  );
  // An array is compared at its full length here, so a third point would fail. The list comes back
  // as one point, its items joined to their question by semicolons.
  expect(await read(path)).toMatchObject({
    keyPoints: [
      'Chloroplast: the part of the cell where photosynthesis happens',
      'What limits it? light intensity; the amount of carbon dioxide; temperature',
    ],
  });
});

test('the lines of a chronicle are kept with their years', async () => {
  const path = join(folder, '大事年表.txt');
  writeFileSync(path, '大事年表\n\n1842年 《南京条约》签订\n1894年 甲午战争爆发\n1911年 辛亥革命');
  // The title has no year and must not turn up among the points.
  expect(await read(path)).toMatchObject({
    keyPoints: ['1842年 《南京条约》签订', '1894年 甲午战争爆发', '1911年 辛亥革命'],
  });
});

test('notes in the usual code of Chinese machines are read as they are', async () => {
  const path = join(folder, 'gbk.txt');
  // 潮汐是指海水有规律的涨落。
  const bytes = 'b3b1cfabcac7d6b8baa3cbaed3d0b9e6c2c9b5c4d5c7c2e4a1a3';
  // Written from a Buffer, as a string would be stored as UTF-8. The 26 bytes are two for each of
  // the thirteen signs, and they aren't valid UTF-8.
  writeFileSync(path, Buffer.from(bytes, 'hex'));
  expect(await read(path)).toMatchObject({ text: '潮汐是指海水有规律的涨落。' });
});
