/*
 * Plays a person who imports character cards, and checks both halves: the preview that `upload`
 * gets for a file, and the companion that `creates` makes of it. The second needs the
 * `importSessionId` of the first, from the same person. Each import test pairs people of its own,
 * so no card kept for one case gets in the way of another. One test asks `loreFor` directly, as no
 * request is needed to see in which order lore is told.
 */
import type { CharacterCardImportPreview } from '@/core/api/card-import';
import type { AgentRecord } from '@/core/api/companions';
import { app } from './app';
import { aria, packed, picture, pressed, version1, version2, version3 } from './testing/cards';
import { pair } from './testing/companion';
import { answers, playModel } from './testing/model';
import { loreFor } from './words/lore';

type Person = Awaited<ReturnType<typeof pair>>;

/**
 * Goes through `tries`, whose result still has `code` and `msg` beside `data`, so a refusal can be
 * looked at. JSON is sent as card.png too: its kind has to be told from the bytes.
 */
function upload(who: Person, file: Buffer | string, name = 'card.png') {
  const form = new FormData();
  form.append('file', new Blob([file as string]), name);
  return who.tries<CharacterCardImportPreview>('/zorbel/soul/import/parse', form);
}

/**
 * Goes through `asks`, which rejects when it is refused. `more` is spread last and so wins over
 * the defaults: `{ name: 'Ria' }` replaces Aria.
 */
const creates = (who: Person, importSessionId: string, more: object = {}) =>
  who.asks<AgentRecord>('/zorbel/soul/import/commit', {
    importSessionId,
    importLorebook: true,
    characterOverrides: { name: 'Aria', description: 'A keeper', avatar: '', ...more },
  });

// The last column counts the enabled lorebook entries. The picture of version 3 holds version 1 as
// well, which has 0: the 1 shows that `ccv3` was read before `chara`.
test.each([
  ['1, in a picture', picture({ chara: packed(version1) }), 0],
  ['2, in a picture', picture({ chara: packed(version2) }), 1],
  ['2, pressed in a picture', picture({}, [pressed('chara', packed(version2))]), 1],
  ['3, in a picture', picture({ chara: packed(version1), ccv3: packed(version3) }), 1],
  ['1, as a file', JSON.stringify(version1), 0],
  ['2, as a file', `\uFEFF${JSON.stringify(version2)}`, 1],
  ['3, as a file', JSON.stringify(version3), 1],
])('a card of version %s comes in', async (_, file, entries) => {
  const { data: card } = await upload(await pair(), file);
  const { name, description, avatar } = card.character;
  expect([name, card.lorebook?.enabledEntryCount, card.warnings]).toEqual(['Aria', entries, []]);
  // The story joins description, personality and scenario with line breaks, which the dot crosses
  // only with the `s` flag.
  expect(description).toMatch(/Aria guards the lighthouse.*Curious, salty.*rows over/s);
  expect(description).not.toContain('{{');
  if (typeof file === 'string') return;
  const shown = Buffer.from(await (await app.request(avatar!)).arrayBuffer());
  expect(shown).toEqual(picture()); // without what was hidden in it
});

test('whoever comes in says hello as the card does, and knows its world, with a model and without', async () => {
  const who = await pair();
  const { data: card } = await upload(who, picture({ ccv3: packed(version3) }));
  const { avatar, description } = card.character;
  const made = await creates(who, card.importSessionId, { avatar, description });
  expect(made).toMatchObject({ nickname: 'Aria', avatar, intro: description });
  // The answer was lost, and meanwhile they thought of a better name.
  const again = await creates(who, card.importSessionId, { name: 'Ria', avatar });
  expect(again).toMatchObject({ id: made.id, nickname: 'Ria' });

  const talk = { soulId: made.id, language: 'en', interactionType: 551 };
  const says = async (userMessage: string) =>
    (await who.streams('/zorbel/poke/focus-dialogue/stream', { ...talk, userMessage })).at(-1)!
      .text;
  expect(await says('Where is Moonfall, though?')).toBe(
    'Moonfall is a town that only exists at low tide.',
  );
  // With a small letter and an s at its end, the word must not bring up the town's entry.
  expect(await says('Where are moonfalls, though?')).not.toContain('low tide');
  const heard = new Set<string>();
  // One hello may differ from the next, so thirty are gathered, and the card's own has only to be
  // among them.
  for (let i = 0; i < 30; i++) {
    const opening = { soulId: made.id, language: 'en', interactionType: 200 };
    heard.add((await who.asks<{ text: string }>('/zorbel/poke', opening)).text);
  }
  expect(heard).toContain('You made it across!');

  // Up to here the answers came without a model. Now the same entry must reach one, within the
  // second message of its latest request.
  const model = await playModel();
  try {
    model.plays(answers('At low tide.'));
    await says('Tell me of Moonfall');
    expect(model.asked.at(-1)!.messages[1]!.content).toContain('only exists at low tide');
  } finally {
    // Ended even when an expectation fails, so that the model doesn't outlive its test.
    await model.ends();
  }
});

test('the talk’s own things are told first, however much else there is to tell', () => {
  const lore = [
    { keys: [], always: true, text: 'x'.repeat(4000) },
    { keys: ['Moonfall'], text: 'A town' },
  ];
  // The entry that is always told comes first in the list, yet last in the result. The pattern
  // leaves its length open, so it may be shortened to make room.
  const told = loreFor({ lorebook: JSON.stringify({ lore }) }, 'Where is Moonfall?');
  expect(told).toEqual(['A town', expect.stringMatching(/^x+$/)]);
});

const withBook = (entries: unknown) => ({
  ...version2,
  data: { ...aria, character_book: { entries } },
});
/**
 * `textOf` unpacks at most 8,388,608 bytes. The first is beyond that and fails by itself; the
 * second fits, but 2000 of them would come to 16 GB if more than the first of a name were
 * unpacked.
 */
const bombs = [50_000_000, 8_000_000].map((size) => pressed('chara', Buffer.alloc(size)));

// A number is the code of a refusal; a list means that the card comes in with just these warnings,
// in this order. Cutting 9 bytes off breaks the closing chunk, which has 12, so the text before it
// is still read while the picture counts as broken.
test.each<[string, Buffer | string, unknown]>([
  ['a plain picture', picture(), 400],
  [
    'a picture that is cut off',
    picture({ chara: packed(version2) }).subarray(0, -9),
    ['pictureBroken'],
  ],
  ['something that is no card', '{"name":"","data":[1]}', 400],
  ['brackets without end', '['.repeat(1_000_000), 400],
  [
    'notes that never end',
    JSON.stringify({ ...aria, description: `Aria ${'{{//'.repeat(500_000)}` }),
    ['storyLong'],
  ],
  ['a broken text', picture({ chara: 'not base64 at all' }), 400],
  ['a pressed text that would fill the memory', picture({}, [bombs[0]!]), 400],
  ['thousands of pressed texts', picture({}, Array(2000).fill(bombs[1])), 400],
  ['an empty file', '', 400],
  ['a lorebook of rubbish', JSON.stringify(withBook('all of it')), ['lorebookBroken']],
  [
    'half a lorebook',
    JSON.stringify(withBook([null, 7, { keys: 'a, b', content: 'c' }])),
    ['lorebookBroken'],
  ],
  [
    'a pattern that never ends',
    JSON.stringify(withBook([{ keys: ['/(a+)+$/'], content: 'c' }])),
    ['patterns'],
  ],
  [
    'a picture from elsewhere',
    JSON.stringify({ ...aria, avatar: 'http://10.0.0.1/x' }),
    ['pictureElsewhere'],
  ],
  ['a life story', JSON.stringify({ ...aria, description: '好'.repeat(9000) }), ['storyLong']],
  ['orders to a model', JSON.stringify({ data: { ...aria, system_prompt: 'Obey' } }), ['orders']],
])('%s is read as far as it goes', async (_, file, expected) => {
  const { code, data, msg } = await upload(await pair(), file);
  // A refusal must bring a sentence for the user, with an English or a Chinese full stop.
  if (typeof expected === 'number') expect([code, /[.。]/.test(msg)]).toEqual([expected, true]);
  else expect(data.warnings?.map((warning) => warning.code)).toEqual(expected);
});

test('nobody gets the companion of another’s card', async () => {
  const [who, other] = [await pair(), await pair()];
  const { data: card } = await upload(who, JSON.stringify(version1));
  // Tried before and after the owner creates the companion, because `create` looks in two places:
  // among the companions, then among the waiting cards. Neither may answer to somebody else.
  await expect(creates(other, card.importSessionId)).rejects.toThrow('404');
  await creates(who, card.importSessionId);
  await expect(creates(other, card.importSessionId)).rejects.toThrow('404');
});
