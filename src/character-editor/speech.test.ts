// Follows a companion's language from the stored record to what is spoken and saved. voiceOf makes
// the form's voice, withVoice puts a chosen one in its place, and speechOf holds the wished
// language against voice and configuration. A new companion takes its language from the app, so
// the tests switch that before they call voiceOf.
jest.mock('expo-video', () => ({})); // it needs a phone

import type { RouteAgent } from '@/core/routes';
import { parseConfigData } from '@/core/settings/server-config';
import { changeLanguage, type Language } from '@/core/texts';
import type { VoiceRecord } from '@/voices';
import { speechOf, voiceOf, withVoice } from './speech';

const configOf = (languages: string[]) =>
  parseConfigData([
    { name: 'language', value: JSON.stringify(languages) },
    { name: 'voice.minimax.enabled', value: '1' },
  ]);
/**
 * The list calls Chinese zh, while speechOf falls back to cn.
 */
const four = configOf(['zh', 'en', 'ja', 'ko']);

/**
 * A userId of 0 makes a voice for everybody, one above 0 a clone of one's own.
 */
const voice = (speakerid: string, supportedLanguages: string[] = [], userId = 0) =>
  ({ id: '7', name: 'Vine', speakerid, supportedLanguages, userId }) as VoiceRecord;

const publicVoice = { sound: 'byte-1', useDefaultVoice: true };
/**
 * A sound with useDefaultVoice false gets a voiceUserId of 1 from voiceOf, and so counts as one's
 * own.
 */
const ownClone = { sound: 'clone-1', useDefaultVoice: false };

afterAll(() => changeLanguage('en'));

test.each<[string, Language, typeof four | null, string]>([
  ['in English', 'en', four, 'en'],
  ['in French, which has no voices', 'fr', four, 'en'],
  ['in Japanese', 'ja', four, 'ja'],
  ['in Japanese, which the server lacks', 'ja', configOf(['zh', 'en']), 'cn'],
  ['before the server has told of languages', 'en', null, 'cn'],
])('a new companion %s', async (_, language, config, spoken) => {
  await changeLanguage(language);
  expect(speechOf(voiceOf({}, true), config).language).toBe(spoken);
});

// An older public voice drops the stored language for cn, even when the server offers it. Clones,
// newer voices and those of the house keep theirs as long as it is offered.
test.each<[string, RouteAgent, string]>([
  ['with an older public voice speaks Chinese', { ...publicVoice, language: 'en' }, 'cn'],
  ['with a clone stays as it is', { ...ownClone, language: 'ja' }, 'ja'],
  ['with a clone cannot speak what nobody offers', { ...ownClone, language: 'yue' }, 'cn'],
  [
    'with a newer voice stays as it is',
    { sound: 'minimax:a', useDefaultVoice: true, language: 'ko' },
    'ko',
  ],
  ['without a voice stays as it is', { language: 'en' }, 'en'],
  [
    'with Zorbel’s own voice stays as it is',
    { sound: 'default_companion', useDefaultVoice: true, language: 'en' },
    'en',
  ],
  [
    'of the house stays as it is',
    { sound: 'official_pip', useDefaultVoice: true, language: 'en' },
    'en',
  ],
  ['without a language speaks Chinese', { ...publicVoice, language: '' }, 'cn'],
])('a companion %s', (_, agent, spoken) => {
  // saved is never empty: where no language is settled, the usual one steps in.
  expect(speechOf(voiceOf(agent, false), four).saved).toBe(spoken);
});

// withVoice first wishes for the first language of a public voice. With ['en', 'cn'] that is en,
// yet an app in Chinese gets cn, since an older voice prefers the usual language if it can speak
// it. For Japanese it can't, so en stays. A clone keeps the language from before and has no list
// to choose from.
test.each<[string, Language, VoiceRecord, string, string[] | undefined]>([
  ['that speaks the usual one', 'zh-CN', voice('byte-1', ['en', 'cn']), 'cn', ['en', 'cn']],
  ['that does not', 'ja', voice('byte-1', ['en', 'cn']), 'en', ['en', 'cn']],
  ['that names none', 'en', voice('byte-1'), 'cn', ['cn']],
  ['of the newer kind', 'en', voice('minimax:a', ['ko', 'fr']), 'ko', ['ko', 'fr']],
  ['of one’s own', 'en', voice('clone-1', ['cn'], 3), 'en', undefined],
])('a voice %s', async (_, language, chosen, spoken, selectable) => {
  await changeLanguage(language);
  const before = voiceOf({}, true);
  const after = withVoice(before, chosen, speechOf(before, four).language);
  expect(speechOf(after, four)).toMatchObject({ language: spoken });
  expect(speechOf(after, four).selectable).toEqual(selectable);
});

test('a choice among the languages of the voice stays, another one does not', () => {
  const after = withVoice(voiceOf({}, true), voice('minimax:a', ['ko', 'fr']), 'en');
  expect(speechOf({ ...after, language: 'fr' }, four).language).toBe('fr');
  // de isn't among ko and fr, so the first one that is offered takes its place.
  expect(speechOf({ ...after, language: 'de' }, four).language).toBe('ko');
});

test('a language that is known only later is neither shown as another one nor lost', () => {
  for (const agent of [
    { ...ownClone, language: 'ja' },
    { sound: 'minimax:a', language: 'ja' },
  ]) {
    const stored = voiceOf(agent, false);
    // Without a configuration the wish is given back unchecked; the same stored voice is then
    // asked again once the languages are known.
    expect(speechOf(stored, null).saved).toBe('ja');
    expect(speechOf(stored, four).saved).toBe('ja');
  }
});
