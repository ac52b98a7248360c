/*
 * Checks the rules for voices, slots, languages and files of a recording, mostly as tables of
 * input and expected result. Voices go through `readVoice` first, so a field that a row leaves out
 * takes its default there: user 0, provider `byte`, no language. Names and pools depend on the
 * app's language, which is why it is set before each test.
 */
import { parseConfigData } from '@/core/settings/server-config';
import { changeLanguage } from '@/core/texts';
import {
  buildCloneMaterialFileName,
  isSupportedCloneMaterial,
  isVideoCloneMaterial,
  partsOfFileName,
  resolveCloneMaterialMimeType,
} from './clone-files';
import { resolveCloneLanguageDefault, resolveVoiceOutputLanguages } from './output-languages';
import {
  isVoiceVisibleForLanguage,
  normalizeVoiceLanguage,
  normalizeVoiceLanguageList,
  resolvePublicVoicePoolLanguage,
  resolveVoiceSelectableLanguages,
  speaksOnlyChinese,
} from './voice-languages';
import {
  compareVoiceDisplayOrder,
  readVoice,
  resolveCloneProvider,
  resolveCloneSlotVoice,
  resolveSlotVoiceId,
  shownSlots,
  showsResetAction,
} from './voice-records';

// Some tests below switch to another language, and the expected name `Chinese` needs English
// again.
beforeEach(() => changeLanguage('en'));

// A prefix such as `zh-` is matched after the first `_` has become `-`. `zh,en` fits no name or
// prefix, so it is cut at the comma and stays `zh`. `,en` has nothing before its comma, so the
// whole text is kept.
test.each([
  ['ZH_Hans', 'cn'],
  ['Ja-JP', 'ja'],
  ['英', 'en'],
  ['fr_FR_x', 'fr-fr_x'],
  ['zh,en', 'zh'],
  [',en', ',en'],
  [null, ''],
])('the language %j is "%s"', (written, code) => {
  expect(normalizeVoiceLanguage(written)).toBe(code);
});

test('a text may name several languages', () => {
  // The comma with its space is one gap, and the second `ja` is dropped while the order of first
  // mention stays.
  expect(normalizeVoiceLanguageList('ja, en/ja')).toEqual(['ja', 'en']);
});

// The app's language is asked only if the companion has none: `fr` goes straight to the English
// pool, even in a Korean app.
test.each([
  ['fr', 'ko', 'en'],
  ['', 'ko', 'ko'],
  ['', 'de', 'en'],
] as const)('a companion of "%s" in a %s app has the voices of %s', async (own, app, pool) => {
  await changeLanguage(app);
  expect(resolvePublicVoicePoolLanguage(own)).toBe(pool);
});

test('a public voice is offered where its first language is spoken, an own one everywhere', () => {
  // `outputLanguage` comes before `supportLanguage`, so this voice counts as Japanese and its `cn`
  // is ignored.
  const voice = readVoice({ id: 1, outputLanguage: 'ja', supportLanguage: 'cn' });
  expect(['ja', 'cn'].map((one) => isVoiceVisibleForLanguage(voice, one))).toEqual([true, false]);
  expect(isVoiceVisibleForLanguage({ ...voice, userId: 7 }, 'cn')).toBe(true);
  // A voice that names no language is hidden from nobody.
  expect(isVoiceVisibleForLanguage(readVoice({ id: 2 }), 'ko')).toBe(true);
});

// The second row names no language, and `byte` then falls back to `cn`. The last is Chinese too,
// but a clone of one's own is never held to it.
test.each([
  [{ outputLanguage: 'zh-CN' }, true],
  [{ provider: 'byte' }, true],
  [{ outputLanguage: 'en' }, false],
  [{ supportedLanguages: ['cn', 'en'] }, false],
  [{ userId: 7, inputLanguage: 'cn' }, false],
])('%j speaks only Chinese: %s', (found, expected) => {
  expect(speaksOnlyChinese(readVoice(found))).toBe(expected);
});

test('what a voice can speak falls back to what its provider knows', () => {
  // The fallback `fr` matters only to the second provider; `byte` ignores it.
  expect(resolveVoiceSelectableLanguages(readVoice({ provider: 'byte' }), 'fr')).toEqual(['cn']);
  expect(resolveVoiceSelectableLanguages(readVoice({ provider: 'minimax' }), 'fr')).toEqual(['fr']);
});

// An empty provider is still a given one, so the first row is `byte` in spite of its speaker. Null
// counts as absent, which lets `voiceProvider` speak in the third.
test.each([
  [{ provider: '', speakerid: 'minimax:a' }, 'byte'],
  [{ speakerid: 'MiniMax:a' }, 'minimax'],
  [{ provider: null, voiceProvider: 'MINIMAX' }, 'minimax'],
])('%j is a voice of %s', (found, provider) => {
  expect(readVoice(found).provider).toBe(provider);
});

// Voice 3 is somebody's own. Then 2 with order 1 goes before 1 with order 3, the text `'1'` being
// read as a number. Voices 12 and 9 have no order, so they follow by falling id.
test('own clones come first, then the order of the server, then the newest', () => {
  const voices = [
    { id: 9 },
    { id: 12 },
    { id: 1, displayOrder: 3 },
    { id: 2, displayOrder: '1' },
    { id: 3, userId: 7 },
  ].map(readVoice);
  expect(voices.sort(compareVoiceDisplayOrder).map(({ id }) => id)).toEqual(
    '3 2 1 12 9'.split(' '),
  );
});

describe('slots', () => {
  // `shownSlots` puts the built-in slot first, so `slots[0]` is that one and `slots[1]` the first
  // other slot given.
  const known = (voices: object[], slots: object[]) => ({
    voices: voices.map(readVoice),
    slots: shownSlots(slots, '7', 'Clone'),
    userId: '7',
  });

  test('everybody has one, and it is there once', () => {
    expect(shownSlots([], null, 'Clone').map(({ id }) => id)).toEqual(['-1000']);
    // The server's own entry for `-1000` lends its voice to the built-in slot and is then left out
    // of the rest.
    const twice = shownSlots([{ id: -1000, voiceId: 5 }, { id: 3 }], '7', 'Clone');
    expect(twice.map(({ id, voiceId }) => [id, voiceId])).toEqual([
      ['-1000', '5'],
      ['3', ''],
    ]);
  });

  test('the server says which voice a slot holds, else the newest that is marked', () => {
    // The mark may stand in `slotId` or `slot`, as text or number. Ids are compared as numbers, so
    // 17 is newer than 5.
    const marked = [
      { id: 5, slotId: '-1000', userId: 7 },
      { id: 17, slot: -1000, userId: 7 },
    ];
    const unnamed = known(marked, []);
    expect(resolveSlotVoiceId(unnamed.slots[0]!, unnamed)).toBe('17');
    const named = known(marked, [{ id: -1000, voiceId: 5 }]);
    expect(resolveSlotVoiceId(named.slots[0]!, named)).toBe('5');
    // Here the mark goes before the slot's `voiceId`, unlike in `resolveSlotVoiceId`, so the same
    // data gives 17 and not 5.
    expect(resolveCloneSlotVoice(named)?.id).toBe('17');
  });

  test('a slot may be tied to an own clone by its name alone', () => {
    // The public voice comes first in the list and has the same name, but only one with a user
    // above 0 may match.
    const both = [
      { id: 1, name: 'Mo' },
      { id: 2, name: 'Mo', userId: 7 },
    ];
    const all = known(both, [{ id: 3, name: 'Mo' }]);
    expect(resolveSlotVoiceId(all.slots[1]!, all)).toBe('2');
  });

  test('a slot stays with its provider', () => {
    // Slot 3 holds a voice whose speaker lacks the `minimax:` prefix, so it stays with `byte`.
    // Slot 4 is empty, and null names no slot; both get the second provider.
    const all = known([{ id: 2, speakerid: 'x', userId: 7 }], [{ id: 3, voiceId: 2 }, { id: 4 }]);
    const on = { config: parseConfigData([{ name: 'voice.minimax.enabled', value: '1' }]) };
    expect([null, '3', '4'].map((slot) => resolveCloneProvider(slot, all, on))).toEqual([
      'minimax',
      'byte',
      'minimax',
    ]);
    expect(resolveCloneProvider(null, all, { config: null })).toBeUndefined();
  });
});

// A yes or no in `canReset` goes before the check of `minimaxTtsUsed`, and the built-in slot
// offers the reset regardless. The last row overwrites user 7 with 0, and a public voice has none.
test.each([
  [{ minimaxTtsUsed: true, speakerid: 'minimax:a' }, false],
  [{ minimaxTtsUsed: true, speakerid: 'minimax:a', canReset: true }, true],
  [{ minimaxTtsUsed: true, speakerid: 'minimax:a', slotId: '-1000' }, true],
  [{ userId: 0 }, false],
])('an own voice %j offers its reset: %s', (found, expected) => {
  expect(showsResetAction(readVoice({ id: 1, userId: 7, ...found }))).toBe(expected);
});

describe('languages of a recording', () => {
  const uids = (list: { uid: string }[]) => list.map(({ uid }) => uid).join(' ');

  test('the best known come first, and Cantonese never', () => {
    const all = resolveVoiceOutputLanguages({ provider: 'minimax' });
    // The built-in list has 40 entries; Cantonese is the one that goes.
    expect(all).toHaveLength(39);
    expect(uids(all)).toMatch(/^cn ja ko en fr .* ta af nn$/);
    expect(all[0]!.name).toBe('Chinese');
    // This list isn't empty, so the built-in one doesn't replace it. The filter empties it, and
    // Chinese steps in.
    const onlyCantonese = [{ uid: 'yue', name: '粤语' }];
    const rest = { provider: 'minimax', minimaxLanguages: onlyCantonese };
    expect(uids(resolveVoiceOutputLanguages(rest))).toBe('cn');
    // `nn` has a rank and leads. The other two share the rank for unlisted ones, so `Aaa` goes
    // before `Bbb`.
    const baseLanguages = [
      { uid: 'x2', name: 'Bbb' },
      { uid: 'x1', name: 'Aaa' },
      { uid: 'nn', name: '' },
    ];
    expect(uids(resolveVoiceOutputLanguages({ baseLanguages }))).toBe('nn x1 x2');
  });

  // The last choice wins over the phone, then the phone over Chinese. In the third row neither
  // `en` nor `cn` is offered, so the first of the list is taken.
  test.each([
    ['cn pt', 'PT_BR', 'en', 'pt'],
    ['de cn', '', 'zh-CN', 'cn'],
    ['de fr', '', 'en', 'de'],
  ])('of %s, after "%s", on a phone in %s it is %s', (offered, last, phone, expected) => {
    const availableLanguages = offered.split(' ').map((uid) => ({ uid, name: uid }));
    const given = { availableLanguages, lastSelected: last, systemLanguage: phone };
    expect(resolveCloneLanguageDefault(given)).toBe(expected);
  });
});

// A missing extension is added without touching the type: `talk` becomes an mp3 by name and stays
// `audio/aac`.
test.each([
  ['memo', 'audio/x-m4a', 'memo.m4a', 'audio/x-m4a', true],
  ['', '', 'voice.mp3', 'audio/mpeg', true],
  ['song.flac', 'audio/flac', 'song.flac', 'audio/flac', false],
  ['talk', 'audio/aac', 'talk.mp3', 'audio/aac', true],
  ['take.', 'audio/mpeg; charset=x', 'take..mp3', 'audio/mpeg', true],
  ['IMG_1.MOV', '', 'IMG_1.MOV', 'video/quicktime', true],
])('a file "%s" of type "%s" is sent as %s, %s: %s', (name, type, sent, sentType, taken) => {
  const built = buildCloneMaterialFileName(name, type);
  expect(built).toBe(sent);
  // The type is asked for the built name, as the empty one has no extension to go by.
  expect(resolveCloneMaterialMimeType(built, type)).toBe(sentType);
  expect(isSupportedCloneMaterial({ name: built, type })).toBe(taken);
  expect(isVideoCloneMaterial({ name: built })).toBe(name.endsWith('MOV'));
});

// The last dot divides, the extension keeps its case, and `mp3` stands in for a missing one.
test.each([
  ['voice sample.MP3', 'voice sample', 'MP3'],
  ['rec', 'rec', 'mp3'],
  ['.mp3', '', 'mp3'],
  ['a.b.wav', 'a.b', 'wav'],
])('%s is called "%s" and ends in %s', (file, name, extension) => {
  expect(partsOfFileName(file)).toEqual({ name, extension });
});
