/*
 * Runs the import of a character card apart from any screen. A picked file goes through parseCard,
 * which fills the store from the server's answer and then loads the voices; people complete the
 * fields, and confirmImport sends them off and answers the companion. The functions share the
 * store inside CardImport, and its busy field keeps reading, uploading and creating from
 * overlapping. Failures are told through alert and leave the written fields as they are.
 */
import { createStore, type StoreApi } from 'zustand/vanilla';
import type * as api from '@/core/api';
import type { CharacterCardImportPreview } from '@/core/api/card-import';
import type { AgentRecord } from '@/core/api/companions';
import type { VoiceRecord } from '@/core/api/voices';
import { reasonOf } from '@/core/reason';
import { ownText, t } from '@/core/texts';
import type { AudioPlayer } from '@/platform/audio-player';
import type { PickedFile, pickers } from '@/platform/pickers';
import { usableVoices, voiceKey, voiceName } from './voice';

export interface ImportState {
  step: 'intro' | 'preview';
  /** What must end before the sheet may close. */
  busy: 'parsing' | 'uploading' | 'committing' | null;
  /**
   * Kept for its importSessionId, which the creation must send back; the texts are edited in the
   * fields below.
   */
  card: CharacterCardImportPreview | null;
  name: string;
  story: string;
  avatar: string;
  /**
   * Holds only voices with a speakerid that is not blank.
   */
  voices: VoiceRecord[];
  voicesLoading: boolean;
  voice: VoiceRecord | null;
  /** The voice that is being heard. */
  playing: string | null;
}

/**
 * Must name every field, because resetImport merges it into the state and a field left out would
 * survive the reset.
 */
const nothingYet: ImportState = {
  step: 'intro',
  busy: null,
  card: null,
  name: '',
  story: '',
  avatar: '',
  voices: [],
  voicesLoading: false,
  voice: null,
  playing: null,
};

/** All that the import touches; a test hands in small functions of its own. */
export interface CardImport {
  state: StoreApi<ImportState>;
  server: Pick<typeof api, 'commitCharacterCardImport' | 'listVoice'> & {
    /**
     * Gets the file with its name and type already settled.
     */
    parse(file: PickedFile): Promise<CharacterCardImportPreview>;
  };
  pickers: Pick<typeof pickers, 'images' | 'file'>;
  /** Answers the address of a new picture, or null when nobody chose one. */
  pickAvatar(): Promise<string | null>;
  player: Pick<AudioPlayer, 'play' | 'stop'>;
  /** In which companions are to speak. */
  language(): string;
  alert(title: string, message?: string): void;
  created(agent: AgentRecord): void;
  track(event: string, properties: Record<string, unknown>): void;
}

export const createImportState = () => createStore<ImportState>(() => nothingYet);

/**
 * The sample is stopped as well, since clearing playing alone would leave it sounding.
 */
export function resetImport({ state, player }: CardImport) {
  player.stop();
  state.setState(nothingYet);
}

/**
 * Takes the flow and a title first and the error afterwards, so the inner function can serve as an
 * error handler.
 */
const failed =
  ({ alert }: CardImport, title: string) =>
  (error: unknown) =>
    alert(title, reasonOf(error));

export async function chooseFromFiles(flow: CardImport) {
  try {
    const file = await flow.pickers.file(['image/*', 'application/json', '.json']);
    // A nameless file gets no ending, so without a type it is sent as image/png. When nothing was
    // picked, nothing happens.
    if (file) await parseCard(flow, { ...file, name: file.name || 'character-card' });
  } catch (error) {
    failed(flow, t('导入失败'))(error);
  }
}

export async function chooseFromPhotos(flow: CardImport) {
  let picked: PickedFile | undefined;
  try {
    // Only the first picture counts; an empty answer leaves picked undefined.
    [picked] = await flow.pickers.images();
  } catch (error) {
    // The message of the error itself becomes the title here, with a general text when it has
    // none.
    return flow.alert((error as Error | undefined)?.message || t('选择失败'));
  }
  if (!picked) return;
  const { name, type } = picked;
  await parseCard(flow, {
    ...picked,
    name: name || 'character-card.png',
    type: type || 'image/png',
  });
}

async function parseCard(flow: CardImport, file: PickedFile) {
  const { state, server, alert } = flow;
  // No await stands between this check and the setting of busy, so two calls cannot both get
  // through.
  if (state.getState().busy) return;
  if (!file.uri.trim()) return alert(t('文件读取失败'));
  state.setState({ busy: 'parsing' });
  try {
    // A type told by the phone wins over the name: only an empty one is worked out, so 'ARIA.JSON'
    // becomes application/json.
    const card = await server.parse({ ...file, type: file.type || typeOf(file.name) });
    const { name, description, avatar } = card.character;
    // A new card replaces name, story and picture, while a voice chosen earlier remains.
    state.setState({
      card,
      step: 'preview',
      name: name?.trim() ?? '',
      story: description?.trim() ?? '',
      avatar: avatar?.trim() ?? '',
    });
    // The preview is already showing, but busy lasts until the voices are in. A failed list is
    // reported by loadVoices itself, so the card that was read stays.
    await loadVoices(flow);
  } catch (error) {
    failed(flow, t('导入失败'))(error);
  } finally {
    state.setState({ busy: null });
  }
}

const typeOf = (name: string) => (/\.json$/i.test(name) ? 'application/json' : 'image/png');

async function loadVoices(flow: CardImport) {
  const { state, server, language } = flow;
  state.setState({ voicesLoading: true });
  try {
    state.setState({ voices: usableVoices(await server.listVoice({ language: language() })) });
  } catch (error) {
    failed(flow, ownText('声音加载失败'))(error);
  } finally {
    state.setState({ voicesLoading: false });
  }
}

export async function changeAvatar(flow: CardImport) {
  const { state, pickAvatar } = flow;
  if (state.getState().busy) return;
  state.setState({ busy: 'uploading' });
  try {
    const avatar = await pickAvatar();
    // Null means that nobody chose a picture, and the old one is kept.
    if (avatar) state.setState({ avatar });
  } catch (error) {
    failed(flow, ownText('头像上传失败'))(error);
  } finally {
    state.setState({ busy: null });
  }
}

/** A tap on the voice that is heard stops it. */
export async function playSample({ state, player, alert }: CardImport, voice: VoiceRecord) {
  if (!voice.audio) return alert(t('音频不存在'));
  const key = voiceKey(voice);
  // Read before the stop, so the comparison below uses what was playing when the tap came.
  const { playing } = state.getState();
  player.stop();
  if (playing === key) return state.setState({ playing: null });
  // Set before the wait, so the row shows at once that it is heard. If voice 1 fails after voice 2
  // was tapped, playing is '2' and the failure goes unmentioned.
  state.setState({ playing: key });
  try {
    await player.play({ base64: voice.audio });
  } catch {
    // Another one may have taken its place.
    if (state.getState().playing !== key) return;
    state.setState({ playing: null });
    alert(t('播放失败'));
  }
}

/** What a companion needs and the card lacks, by its label on the screen. */
export function missingIn({ name, story, avatar, voice }: ImportState) {
  // The order here is the order of the labels on the screen. With a story and a picture but a name
  // of spaces and no voice, the answer holds the labels for name and voice.
  const needed = [
    [name.trim(), t('角色名')],
    [story.trim(), t('角色设定')],
    [avatar.trim(), t('头像')],
    [voice?.speakerid, t('声音')],
  ];
  return needed.flatMap(([value, label]) => (value ? [] : [label!]));
}

const SOURCE = 'character_plaza_import';

/** Answers the companion, or nothing when it failed: what was written stays. */
export async function confirmImport(flow: CardImport): Promise<AgentRecord | undefined> {
  const { state, server, created, track } = flow;
  const { busy, card, voice, ...written } = state.getState();
  // These cases end without an alert and before busy is touched, so a second tap during the
  // creation sends nothing.
  if (busy || !card?.importSessionId || !voice || missingIn(state.getState()).length) return;
  const name = written.name.trim();
  const story = written.story.trim();
  // Sent to the server and also laid over its answer below, so both carry the same values.
  const same = {
    avatar: written.avatar.trim(),
    gender: flow.language() === 'cn' ? '未知' : 'Unknown',
    age: 18,
    sound: voice.speakerid.trim(),
    language: voice.outputLanguage || 'cn',
  };
  state.setState({ busy: 'committing' });
  try {
    const answer = await server.commitCharacterCardImport({
      importSessionId: card.importSessionId,
      importLorebook: true,
      characterOverrides: {
        ...same,
        name,
        description: story,
        relation: '',
        userName: '',
        userGender: '',
        userAge: 18,
        userSetting: '',
      },
    });
    const told = { nickname: name, brief: story, intro: story, soundName: voiceName(voice) };
    // Later parts win: what was sent and written replaces fields of the same name in the answer,
    // which still supplies the rest, such as the id.
    const agent = { ...answer, ...same, ...told };
    created(agent);
    track('agent_create_success', {
      source: SOURCE,
      language: same.language,
      hasAvatar: true,
      hasAvatarVideo: false,
      voiceSource: Number(voice.userId) > 0 ? 'user_voice' : 'default_voice',
      hasSelectedVoice: true,
    });
    return agent;
  } catch (error) {
    const errorMessage = reasonOf(error);
    const errorCode = error instanceof Error ? error.name : 'unknown';
    track('agent_create_fail', { source: SOURCE, errorCode, errorMessage });
    flow.alert(t('创建失败'), errorMessage);
  } finally {
    // Runs before the caller gets its answer, on success as well as failure, so the sheet can be
    // used again.
    state.setState({ busy: null });
  }
}
