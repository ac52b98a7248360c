/*
 * Holds the draft behind the sound sheet: a store made from the session's sound and handed back to
 * the session by confirm(). begin() plays the selected sound, loads the uploaded ones and answers
 * the function that ends the playing. A new file passes chooseFile(), where it is checked and gets
 * a proposed name, then confirmName(), which uploads it and loads the list again. Renaming and
 * removing on the server also end in a fresh load, so the uploaded list is not patched by hand.
 */
import { createStore } from 'zustand/vanilla';
import * as api from '@/core/api';
import { cutText } from '@/core/cut-text';
import { oneAtATime } from '@/core/taps';
import { t } from '@/core/texts';
import { applySoundSettings, type FocusEngine } from '@/focus-engine';
import { createAudioPlayer } from '@/platform/audio-player';
import { type PickedFile, pickers } from '@/platform/pickers';
import { uploadFile } from '../../core/request/upload-file';
import {
  isSupportedUploadAudio,
  ownSceneSounds,
  type SceneSound,
  uploadedSceneSound,
} from './scene-sounds';

export const NAME_LENGTH = 10;
/**
 * Both limits are allowed themselves: 5120 and 52428800 bytes pass, one byte beyond either does
 * not.
 */
const SMALLEST = 5 * 1024;
const LARGEST = 50 * 1024 * 1024;

interface SoundChoice {
  soundOn: boolean;
  selected: SceneSound;
  uploaded: SceneSound[];
  loading: boolean;
  /** The chosen sound is still on its way to be heard. */
  previewLoading: boolean;
  /** The sound whose tile shows what can be done with it. */
  actionsOf: SceneSound['id'] | null;
  /** A name is being written, for a new file or for a sound that has one already. */
  naming: { text: string; file?: PickedFile; sound?: SceneSound } | null;
  /** The name of the file on its way to the server. */
  uploading: string | null;
}

type SoundServer = Pick<
  typeof api,
  | 'voiceResourceList'
  | 'voiceResourceCreate'
  | 'voiceResourceUpdate'
  | 'voiceResourceDelete'
  | 'uploadAudio'
>;

export type OpenSoundChoice = ReturnType<typeof openSoundChoice>;

/**
 * Shared by the sheets that get no player of their own; a looping sound goes on until stop() is
 * called.
 */
const previewPlayer = createAudioPlayer({ loop: true });

/** The sound sheet from its opening to its end; sounds are heard before they are chosen. */
export function openSoundChoice(
  engine: FocusEngine,
  server: SoundServer = api,
  player = previewPlayer,
) {
  const { session, screen, account } = engine;
  const own = ownSceneSounds();
  // Selected when the session has no sound, and again when the selected one is deleted.
  const silence = own[0]!;
  const { soundOn, sceneSound } = session.getState();
  const choice = createStore<SoundChoice>(() => ({
    soundOn,
    selected: (sceneSound as SceneSound | null) ?? silence,
    uploaded: [],
    loading: true,
    previewLoading: false,
    actionsOf: null,
    naming: null,
    uploading: null,
  }));

  /** Answers the end: nothing is heard of a closed sheet. */
  function begin() {
    preview(choice.getState().selected);
    void load();
    return () => player.stop();
  }

  // A failed request counts as an empty list, so loading ends in that case too.
  async function load() {
    choice.setState({ loading: true });
    const answer = await server
      .voiceResourceList({ pageIndex: 1, pageSize: 100, type: 1, owner: account().userId })
      .catch(() => []);
    // The records may come bare or wrapped in data or list; without any of these the list is
    // empty.
    const records = Array.isArray(answer) ? answer : (answer.data ?? answer.list ?? []);
    choice.setState({ uploaded: records.map(uploadedSceneSound), loading: false });
  }

  function preview({ id, audioSource }: SceneSound) {
    player.stop();
    choice.setState({ previewLoading: Boolean(audioSource) });
    if (!audioSource) return;
    const over = () => {
      // A slow start of an earlier sound ends here too; the id keeps it from clearing the mark of
      // the one selected since.
      if (choice.getState().selected.id === id) choice.setState({ previewLoading: false });
    };
    // A failed start ends the waiting just as a successful one does.
    player.play(audioSource).then(over, over);
  }

  function select(sound: SceneSound) {
    choice.setState({ selected: sound, actionsOf: null });
    preview(sound);
  }

  async function chooseFile() {
    if (choice.getState().uploading !== null) return void screen.ask(t('正在上传中，请稍候'));
    let file: PickedFile | null;
    try {
      file = await pickers.file(['audio/*']);
    } catch {
      return void screen.ask(t('选择失败'));
    }
    if (!file) return;
    const fault = faultOf(file);
    if (fault) return void screen.ask(fault);
    const name = file.name || 'scene_sound';
    // Drops the last extension only: 'my.song.mp3' proposes 'my.song'.
    const text = cutText(name.replace(/\.[^.]*$/, ''), NAME_LENGTH);
    choice.setState({ naming: { text, file: { ...file, name, type: file.type || 'audio/mpeg' } } });
  }

  /** The name is written: a new file is sent, a known sound is renamed. */
  async function confirmName() {
    const { naming } = choice.getState();
    const name = naming?.text.trim();
    if (!naming) return;
    if (!name) return void screen.ask(t('请输入名称'));
    // naming stays set until the server has taken the new name, so a failed rename leaves the
    // writing open.
    if (naming.sound) return rename(naming.sound, name);
    // Cleared before the upload begins, so a second confirm finds nothing to send again.
    choice.setState({ naming: null });
    if (naming.file) await upload(naming.file, name);
  }

  async function upload(file: PickedFile, name: string) {
    choice.setState({ uploading: name });
    try {
      const audioOssUrl = await uploadFile(server.uploadAudio, file);
      await server.voiceResourceCreate({ name, audioOssUrl, type: 1 });
      await load();
    } catch {
      void screen.ask(t('上传失败'));
    } finally {
      // chooseFile() refuses while this is set, so it is cleared after a failure as well.
      choice.setState({ uploading: null });
    }
  }

  async function rename({ id, resourceId }: SceneSound, name: string) {
    try {
      if (resourceId) await server.voiceResourceUpdate({ id: resourceId, name });
    } catch {
      return void screen.ask(t('重命名失败'));
    }
    choice.setState(({ selected }) => ({
      naming: null,
      ...(selected.id === id && { selected: { ...selected, name } }),
    }));
    await load();
  }

  async function remove({ id, resourceId }: SceneSound) {
    if (!resourceId) return;
    try {
      await server.voiceResourceDelete({ id: resourceId });
    } catch {
      return void screen.ask(t('删除失败'));
    }
    // select() also stops the player, so a deleted sound is not heard any longer.
    if (choice.getState().selected.id === id) select(silence);
    await load();
  }

  function confirm() {
    const { soundOn, selected } = choice.getState();
    applySoundSettings(engine, { soundOn, sceneSound: selected });
  }

  return {
    choice,
    own,
    begin,
    select,
    chooseFile: oneAtATime(chooseFile),
    confirmName,
    remove,
    confirm,
  };
}

function faultOf(file: PickedFile) {
  // An unknown size becomes 0 and is refused as too small.
  const size = file.size ?? 0;
  if (!isSupportedUploadAudio(file)) return t('仅支持 mp3 / wav / m4a 格式');
  if (size < SMALLEST) return t('素材过小，请重新选择');
  if (size > LARGEST) return t('素材大小不能超过50MB');
  return file.uri ? null : t('素材读取失败');
}
