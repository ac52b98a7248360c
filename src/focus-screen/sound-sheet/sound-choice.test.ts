/*
 * Drives openSoundChoice from outside, with a faked server, player and file window, and reads the
 * outcome from its store, the session and what is asked on the screen. opened() builds a sheet
 * with one uploaded sound on the server; choose() decides what the file window hands back. The
 * cases go from the checks of a file through naming and uploading to selecting, renaming,
 * confirming and removing.
 */
import { t } from '@/core/texts';
import { focusEngine } from '@/focus-engine';
import { pickers } from '@/platform/pickers';
import { isSupportedUploadAudio } from './scene-sounds';
import { openSoundChoice } from './sound-choice';

const record = { id: 3, name: 'Forest', audioOssUrl: 'https://a.example/forest.mp3' };

function opened() {
  const engine = {
    ...focusEngine,
    screen: { ...focusEngine.screen, ask: jest.fn(async () => null) },
  };
  // The spread engine still shares its session store with focusEngine, so this undoes what an
  // earlier test has left; it must come before openSoundChoice, which reads the sound at once.
  engine.session.setState({ soundOn: true, sceneSound: null, soundSheetVisible: true });
  const server = {
    voiceResourceList: jest.fn(async () => ({ data: [record] })),
    voiceResourceCreate: jest.fn(async () => null),
    voiceResourceUpdate: jest.fn(async () => null),
    voiceResourceDelete: jest.fn(async () => null),
    uploadAudio: jest.fn(async () => 'https://a.example/song.mp3'),
  };
  const player = { play: jest.fn(async () => {}), stop: jest.fn(), onEnd: () => () => {} };
  return { ...openSoundChoice(engine, server, player), engine, server, player };
}

const choose = (size: number | null, name = 'my.song.mp3', type = 'audio/mpeg') =>
  jest.spyOn(pickers, 'file').mockResolvedValue({ uri: 'file:///a', name, type, size });

test.each([
  ['a.ogg', 'audio/mpeg', false],
  ['A.MP3', '', true],
  ['recording', 'audio/x-m4a; codecs=aac', true],
  ['recording.', 'audio/wave', true],
  ['recording', 'audio/ogg', false],
])('a file %s of type "%s" can be a sound: %s', (name, type, expected) => {
  expect(isSupportedUploadAudio({ name, type })).toBe(expected);
});

test.each([
  [5119, '素材过小，请重新选择'],
  [null, '素材过小，请重新选择'],
  [52428801, '素材大小不能超过50MB'],
] as const)('a file of %s bytes is refused', async (size, reason) => {
  // 5119 is one byte under 5 * 1024 and 52428801 one byte over 50 * 1024 * 1024; an unknown size
  // counts as 0, hence as too small.
  const { chooseFile, choice, engine } = opened();
  choose(size);
  await chooseFile();
  expect(engine.screen.ask).toHaveBeenCalledWith(t(reason));
  expect(choice.getState().naming).toBeNull();
});

test('a double tap asks for one file only: the phone refuses a second window', async () => {
  const { chooseFile, engine } = opened();
  // Spying again on the same method gives back the existing spy, so its earlier calls are cleared
  // before they are counted.
  const file = choose(6000).mockClear();
  await Promise.all([chooseFile(), chooseFile()]);
  expect(file).toHaveBeenCalledTimes(1);
  expect(engine.screen.ask).not.toHaveBeenCalled();
  await chooseFile();
  expect(file).toHaveBeenCalledTimes(2);
});

test('an uploaded sound gets a name first, and is there to be chosen afterwards', async () => {
  const { chooseFile, confirmName, choice, server, engine } = opened();
  choose(5120, 'twelve-letters.mp3');
  await chooseFile();
  expect(choice.getState().naming?.text).toBe('twelve-let');
  // One blank trims to nothing, so a name is asked for and naming stays open for the next try.
  choice.setState(({ naming }) => ({ naming: naming && { ...naming, text: ' ' } }));
  await confirmName();
  expect(engine.screen.ask).toHaveBeenLastCalledWith(t('请输入名称'));

  choice.setState(({ naming }) => ({ naming: naming && { ...naming, text: 'Song' } }));
  // Not awaited yet: uploading is set before the first wait inside confirmName, so choosing
  // meanwhile is refused.
  const sent = confirmName();
  await chooseFile();
  expect(engine.screen.ask).toHaveBeenLastCalledWith(t('正在上传中，请稍候'));
  await sent;
  expect(server.voiceResourceCreate).toHaveBeenCalledWith({
    name: 'Song',
    audioOssUrl: 'https://a.example/song.mp3',
    type: 1,
  });
  expect(choice.getState()).toMatchObject({ uploading: null, uploaded: [{ name: 'Forest' }] });
});

test('an answer without an address is no sound', async () => {
  const { chooseFile, confirmName, server, engine } = opened();
  choose(6000);
  server.uploadAudio.mockResolvedValue('');
  await chooseFile();
  await confirmName();
  expect(server.voiceResourceCreate).not.toHaveBeenCalled();
  expect(engine.screen.ask).toHaveBeenLastCalledWith(t('上传失败'));
});

test('the chosen sound is heard at once, and follows its new name or its end', async () => {
  const { begin, select, choice, confirmName, remove, confirm, engine, player } = opened();
  const end = begin();
  // Loading takes two turns: one for the catch behind the list, one for its await.
  await Promise.resolve();
  await Promise.resolve();
  const [forest] = choice.getState().uploaded;
  select(forest!);
  expect(player.play).toHaveBeenCalledWith({ url: record.audioOssUrl });

  choice.setState({ naming: { text: 'Wood', sound: forest } });
  await confirmName();
  confirm();
  expect(engine.session.getState()).toMatchObject({
    sceneSound: { name: 'Wood' },
    soundSheetVisible: false,
  });

  await remove(forest!);
  expect(choice.getState().selected.kind).toBe('none');
  // Removing changes the sheet's selection; the session was written by confirm and keeps its
  // sound.
  expect(engine.session.getState().sceneSound?.name).toBe('Wood');
  // preview() stops the player too, so those calls are cleared for the one of end() to be seen.
  player.stop.mockClear();
  end();
  expect(player.stop).toHaveBeenCalled();
});
