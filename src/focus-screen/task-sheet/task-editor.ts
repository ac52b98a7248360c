/*
 * Holds the form for one task and writes it to the server in two steps, first the words, then the
 * picture or clip. A chosen file is uploaded at once by addMedia, and its address waits in the
 * store until save hands it to bindMedia. The task's id is shared by these steps: it is null for a
 * new task and filled by the first successful write, which bindMedia needs. onSaved is called
 * after both steps have succeeded, so a failure leaves the form as it is for another try.
 */
import { createStore } from 'zustand/vanilla';
import * as api from '@/core/api';
import { oneAtATime } from '@/core/taps';
import { t } from '@/core/texts';
import {
  companionId,
  type FocusEngine,
  fetchTargetMedia,
  normalizeTargetMediaPair,
} from '@/focus-engine';
import { type PickedFile, pickers } from '@/platform/pickers';
import { showFailure } from '@/ui';
import { uploadFile } from '../../core/request/upload-file';
import type { Task } from './task-choice';

const none = { preview: '', video: '' };
const MEGABYTE = 1024 * 1024;

interface TaskEditor {
  text: string;
  /** On the server. */
  media: api.TargetMedia;
  /** The file just chosen, shown while it is sent and after. */
  local: api.TargetMedia;
  /** Only then they are given to the task. */
  mediaChanged: boolean;
  /**
   * True from the start for an existing task, until its media have been fetched; chooseMedia does
   * nothing meanwhile.
   */
  loadingMedia: boolean;
  /**
   * Holds back save as well as another choice, since the address is not known before the upload
   * ends.
   */
  uploading: boolean;
  saving: boolean;
}

type TaskServer = Pick<
  typeof api,
  'createTarget' | 'updateTarget' | 'putTargetVideo' | 'uploadImage' | 'uploadVideo'
>;

export type OpenTaskEditor = ReturnType<typeof openTaskEditor>;

/** Writes a new task, or changes one, with a picture or clip for the companion at hand. */
export function openTaskEditor(
  engine: FocusEngine,
  task: Task | null,
  onSaved: (saved: Task) => void,
  server: TaskServer = api,
) {
  // Changes during save: once a new task has been created, this holds its id and later saves
  // update it.
  let id = task?.id ?? null;
  const editor = createStore<TaskEditor>(() => ({
    text: task?.target ?? '',
    media: none,
    local: none,
    mediaChanged: false,
    loadingMedia: id !== null,
    uploading: false,
    saving: false,
  }));
  if (id) {
    void fetchTargetMedia(engine, id).then((media) =>
      editor.setState({ media: media ?? none, loadingMedia: false }),
    );
  }

  // What differs between the two kinds, so that addMedia can run the same steps for both. Name and
  // type are fallbacks for a file that comes without them.
  const kinds = {
    image: {
      // The picker answers a list; its first picture is taken, and an empty list becomes null, as
      // if nothing was chosen.
      pick: async () => (await pickers.images())[0] ?? null,
      failed: t('选择图片失败'),
      limit: 10 * MEGABYTE,
      tooBig: t('图片不能超过10MB'),
      name: 'target.jpg',
      type: 'image/jpeg',
      send: server.uploadImage,
      // Gives the whole pair, so a new picture also clears an earlier clip, and the other way
      // round.
      as: (address: string) => ({ preview: address, video: '' }),
    },
    video: {
      pick: () => pickers.video(),
      failed: t('选择视频失败'),
      limit: 50 * MEGABYTE,
      tooBig: t('视频不能超过50MB'),
      name: 'target.mp4',
      type: 'video/mp4',
      send: server.uploadVideo,
      as: (address: string) => ({ preview: '', video: address }),
    },
  };

  async function chooseMedia() {
    const { loadingMedia, uploading } = editor.getState();
    if (loadingMedia || uploading) return;
    const image = t('选择图片');
    const video = t('选择视频');
    const answer = await engine.screen.ask(t('选择素材'), undefined, [
      { text: image },
      { text: video },
      { text: t('取消'), style: 'cancel' },
    ]);
    // The answer is the text of the pressed button, so it is compared with the same translated
    // strings. Cancel matches neither and ends here.
    if (answer === image) return addMedia('image');
    if (answer === video) return addMedia('video');
  }

  async function addMedia(kind: 'image' | 'video') {
    const { pick, failed, limit, tooBig, name, type, send, as } = kinds[kind];
    let file: PickedFile | null;
    try {
      file = await pick();
    } catch (error) {
      return engine.screen.ask((error as Error).message || failed);
    }
    // Nothing was picked, which is no failure and needs no message.
    if (!file) return;
    if (!file.uri) return engine.screen.ask(t('文件读取失败'));
    // An unknown size counts as 0 and passes. A file of exactly the limit passes too.
    if ((file.size ?? 0) > limit) return engine.screen.ask(tooBig);

    // The file's own address is shown at once; media keeps the old one until the server has
    // answered.
    editor.setState({ local: as(file.uri), uploading: true });
    try {
      const named = { ...file, name: file.name || name, type: file.type || type };
      const address = await uploadFile(send, named);
      editor.setState({ media: as(address), mediaChanged: true });
    } catch {
      // Without the local file, the media from before are what is left, and mediaChanged stays as
      // it was.
      editor.setState({ local: none });
      void engine.screen.ask(t('上传失败'));
    } finally {
      editor.setState({ uploading: false });
    }
  }

  async function save() {
    const { text, saving, uploading, media } = editor.getState();
    const target = text.trim();
    if (saving || uploading) return;
    if (!target) return void engine.screen.ask(t('请输入任务'));
    editor.setState({ saving: true });
    try {
      // The id decides between the two calls: with null the task is created, with 7 from an
      // earlier try it is updated.
      const answer = id
        ? await server.updateTarget({ id, target })
        : await server.createTarget({ target });
      // Should the next call fail, the retry must not write the task a second time.
      id = answer.id ?? id;
      // Must come after the id is set, or a new task would have nothing to bind its media to. If
      // it throws, onSaved is skipped.
      await bindMedia();
      const { preview, video } = normalizeTargetMediaPair(media.preview, media.video);
      // The answer is spread first so that the fields below win over it; the trimmed text fills in
      // when the answer has no target.
      onSaved({
        ...answer,
        id: id!,
        target: answer.target || target,
        targetImage: preview,
        targetVideo: video,
      });
    } catch (error) {
      showFailure(t('操作失败'))(error);
    } finally {
      editor.setState({ saving: false });
    }
  }

  async function bindMedia() {
    const { mediaChanged, media } = editor.getState();
    const { preview, video } = normalizeTargetMediaPair(media.preview, media.video);
    // '10001' becomes 10001. Text that is no number gives NaN, which the check below treats like a
    // missing id.
    const userId = Number(engine.account().userId);
    const soulId = companionId(engine.session.getState());
    // Leaves quietly when there is nothing to bind or nobody to bind it to; for save that counts
    // as success.
    if (!mediaChanged || !id || !userId || !soulId || !(preview || video)) return;
    // Whoever reads it back tells a picture by its ending.
    await server.putTargetVideo({ userId, soulId, targetId: id, preview, video: video || preview });
  }

  // chooseMedia waits for an answer before any flag is set, so the flags alone would not stop a
  // second tap.
  return { editor, chooseMedia: oneAtATime(chooseMedia), addMedia, save };
}
