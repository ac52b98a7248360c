/*
 * Builds tiny PNG pictures in memory that carry character cards in their text chunks, along with
 * the card objects to put inside. A card goes through `packed` to become base64 text, which
 * `picture` writes as a plain chunk under a given name; a chunk finished elsewhere, such as one
 * from `pressed`, is handed over in `more`. The later cards spread the earlier ones, so a change
 * to `aria` reaches all three versions.
 */
import { crc32, deflateSync } from 'node:zlib';

/** Character cards as other programs write them. */

function chunk(type: string, data: Buffer) {
  const body = Buffer.concat([Buffer.from(type, 'latin1'), data]);
  // Four bytes go before the body for the length and four behind it for the checksum. The length
  // counts the data alone, while the checksum covers type and data: an empty chunk takes 12 bytes
  // and states a length of 0.
  const frame = Buffer.alloc(body.length + 8);
  frame.writeUInt32BE(data.length, 0);
  body.copy(frame, 4);
  frame.writeUInt32BE(crc32(body), body.length + 4);
  return frame;
}

/** A picture of four pixels that brings texts along. */
export function picture(texts: Record<string, string> = {}, more: Buffer[] = []) {
  const head = Buffer.from([0, 0, 0, 2, 0, 0, 0, 2, 8, 2, 0, 0, 0]);
  const pixels = deflateSync(
    Buffer.from([0, 200, 90, 60, 90, 160, 60, 0, 60, 90, 160, 250, 240, 200]),
  );
  return Buffer.concat([
    Buffer.from([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
    chunk('IHDR', head),
    ...Object.entries(texts).map(([name, text]) =>
      chunk('tEXt', Buffer.from(`${name}\0${text}`, 'latin1')),
    ),
    ...more,
    chunk('IDAT', pixels),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

/** A text of a picture as some programs write it, in less room. */
export const pressed = (name: string, text: string | Buffer) =>
  chunk('zTXt', Buffer.concat([Buffer.from(`${name}\0\0`), deflateSync(text)]));

/**
 * The JSON turns into UTF-8 bytes before base64, because `picture` writes its texts as latin1,
 * which has no room for 月落.
 */
export const packed = (card: object) => Buffer.from(JSON.stringify(card)).toString('base64');

export const aria = {
  name: 'Aria',
  description: '{{char}} guards the lighthouse of Moonfall.',
  personality: 'Curious, salty',
  scenario: '{{user}} rows over every evening.',
  first_mes: '*waves a lantern* You made it across!',
  mes_example: '',
};

const entry = {
  keys: ['Moonfall', '月落'],
  content: 'Moonfall is a town that only exists at low tide.',
  enabled: true,
  insertion_order: 1,
  extensions: {},
};

export const version1 = aria;
export const version2 = {
  spec: 'chara_card_v2',
  spec_version: '2.0',
  data: { ...aria, alternate_greetings: [], character_book: { entries: [entry], extensions: {} } },
};
/**
 * Keys after the spread win, so name, first message and book replace those of the second version.
 */
export const version3 = {
  spec: 'chara_card_v3',
  spec_version: '3.0',
  data: {
    ...version2.data,
    name: 'Aria of Moonfall',
    nickname: 'Aria',
    first_mes: '*waves a lantern* {{random:You made it across!,You again!}}',
    group_only_greetings: [],
    character_book: {
      entries: [{ ...entry, content: `@@depth 4\n@@role system\n${entry.content}` }],
      extensions: {},
    },
  },
};
