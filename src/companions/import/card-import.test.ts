/*
 * Tests the import flow without a screen, a server or a phone: a real store is joined to small
 * mock functions, and the exported actions run against it. Each test makes its own flow, lets
 * single calls fail where needed, then checks the state and what the mocks were given.
 */
import type { CharacterCardImportPreview } from '@/core/api/card-import';
import type { VoiceRecord } from '@/core/api/voices';
import { agent } from '../home/test-home';
import {
  type CardImport,
  changeAvatar,
  chooseFromFiles,
  chooseFromPhotos,
  confirmImport,
  createImportState,
  missingIn,
  playSample,
} from './card-import';

/**
 * Makes a voice whose key is its id as text, so voice(2) is found in the state as '2'. The second
 * argument overrides single fields.
 */
const voice = (id: number, more: Partial<VoiceRecord> = {}): VoiceRecord => ({
  id,
  name: `Voice ${id}`,
  speakerid: `speaker-${id}`,
  provider: 'minimax',
  userId: 0,
  audio: `sound ${id}`,
  ...more,
});
/**
 * A picture of which only the address is known; the empty name and type force the fallbacks of the
 * import.
 */
const picked = { uri: 'file:///aria.PNG', name: '', type: '', size: null };

/**
 * The defaults describe a card that succeeds but needs a voice. The second listed voice has a
 * blank speakerid, so that the filter has something to drop.
 */
function testImport() {
  const flow = {
    state: createImportState(),
    server: {
      parse: jest.fn(
        async (): Promise<CharacterCardImportPreview> => ({
          importSessionId: 'card-1',
          character: { name: ' Aria ', description: 'Guards a lighthouse', avatar: '/files/a.png' },
        }),
      ),
      listVoice: jest.fn(async () => [voice(1), voice(2, { speakerid: ' ' })]),
      commitCharacterCardImport: jest.fn(async () => agent(7)),
    },
    pickers: { images: jest.fn(async () => [picked]), file: jest.fn(async () => picked) },
    pickAvatar: jest.fn(async (): Promise<string | null> => '/files/b.png'),
    player: { play: jest.fn(async () => {}), stop: jest.fn() },
    language: () => 'en',
    alert: jest.fn(),
    created: jest.fn(),
    track: jest.fn(),
  } satisfies CardImport;
  // The state is read afresh at every call, since an earlier answer would not show later changes.
  return { flow, now: () => flow.state.getState() };
}

test('a card fills the fields, and what it lacks is asked for', async () => {
  const { flow, now } = testImport();
  await chooseFromPhotos(flow);
  expect(flow.server.parse).toHaveBeenCalledWith({
    ...picked,
    name: 'character-card.png',
    type: 'image/png',
  });
  expect(now()).toMatchObject({ step: 'preview', busy: null, name: 'Aria', voices: [voice(1)] });
  // Only the voice is lacking here. Blanking the name and the picture as well makes three, for
  // spaces count as empty.
  expect(missingIn(now())).toHaveLength(1);
  expect(missingIn({ ...now(), name: '  ', avatar: '' })).toHaveLength(3);
  // Without a voice the import ends before the server is asked.
  expect(await confirmImport(flow)).toBeUndefined();

  flow.state.setState({ voice: voice(1) });
  expect(await confirmImport(flow)).toMatchObject({
    id: 7,
    nickname: 'Aria',
    soundName: 'Voice 1',
  });
  expect(flow.created).toHaveBeenCalledTimes(1);
  // voice(1) names no output language, so 'cn' is reported although language() answers 'en'; its
  // userId of 0 makes it a default voice.
  expect(flow.track.mock.calls[0]).toEqual([
    'agent_create_success',
    expect.objectContaining({ voiceSource: 'default_voice', language: 'cn' }),
  ]);
});

test('a file is what its name tells, when the phone tells nothing', async () => {
  const { flow } = testImport();
  // The capitals check that the ending is recognised in either case.
  flow.pickers.file.mockResolvedValueOnce({ ...picked, name: 'ARIA.JSON' });
  await chooseFromFiles(flow);
  expect(flow.server.parse).toHaveBeenCalledWith(
    expect.objectContaining({ type: 'application/json' }),
  );
});

test('whatever fails is said, and nothing that was written is lost', async () => {
  const { flow, now } = testImport();
  const refused = new Error('No character in this file');
  flow.server.parse.mockRejectedValueOnce(refused);
  await chooseFromFiles(flow);
  expect([now().step, now().busy]).toEqual(['intro', null]);

  // The refusal held for one call only, so the same file now succeeds and fills the preview.
  await chooseFromFiles(flow);
  flow.state.setState({ voice: voice(1), name: 'Aria of Moonfall' });
  flow.pickAvatar.mockRejectedValueOnce(refused);
  await changeAvatar(flow);
  flow.server.commitCharacterCardImport.mockRejectedValueOnce(refused);
  expect(await confirmImport(flow)).toBeUndefined();
  expect(now()).toMatchObject({ name: 'Aria of Moonfall', avatar: '/files/a.png', busy: null });
  // One alert each for the card, the picture and the creation, in that order.
  expect(flow.alert.mock.calls.map(([, message]) => message)).toEqual(
    Array(3).fill(refused.message),
  );
  expect(flow.track).toHaveBeenCalledWith('agent_create_fail', expect.anything());
});

test('a sample stops at the second tap, and gives way to another', async () => {
  const { flow, now } = testImport();
  await playSample(flow, voice(1));
  await playSample(flow, voice(2));
  expect(now().playing).toBe('2');
  // The second tap on voice 2 only stops it, hence two calls of play for three taps.
  await playSample(flow, voice(2));
  expect([now().playing, flow.player.play.mock.calls.length]).toEqual([null, 2]);
  // A voice without audio is refused with an alert before anything is played.
  await playSample(flow, voice(3, { audio: undefined }));
  expect(flow.alert).toHaveBeenCalledTimes(1);
});
