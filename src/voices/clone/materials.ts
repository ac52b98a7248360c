/*
 * Holds the recordings a voice can be cloned from and brings new ones to the server. A picked file
 * is checked, uploaded and registered, then the list is loaded again and the new recording is
 * chosen. Renaming and deleting also end in a reload, so the list shown comes from the server and
 * is not patched here. Sound is played through the shared samples, while a video is put into the
 * state for a preview.
 */
import { createStore } from 'zustand/vanilla';
import * as api from '@/core/api';
import { reasonOf } from '@/core/reason';
import { uploadFile } from '@/core/request/upload-file';
import { oneAtATime } from '@/core/taps';
import { t } from '@/core/texts';
import { type PickedFile, pickers } from '@/platform/pickers';
import { showAlert, showFailure, showMaterialSourcePicker } from '@/ui';
import type { Samples } from '../listening';
import { startProgress } from '../progress';
import {
  buildCloneMaterialFileName,
  isSupportedCloneMaterial,
  isVideoCloneMaterial,
  partsOfFileName,
  resolveCloneMaterialMimeType,
} from '../rules/clone-files';
import { listIn, normalizeId } from '../rules/voice-records';

/** A recording or a video from which a voice can be cloned. */
export interface Material {
  id: string;
  name: string;
  /**
   * Null when the server names no address; such a material can be neither heard nor cloned.
   */
  audioOssUrl: string | null;
}

interface MaterialsState {
  materials: Material[];
  loading: boolean;
  /**
   * An id and not a material, as each load replaces the objects. It may name one that is gone, so
   * readers have to look it up.
   */
  chosen: string;
  /** The name of the file on its way to the server. */
  uploading: string | null;
  progress: number;
  naming: { material: Material; text: string } | null;
  /** The video that is being watched. */
  video: Material | null;
}

/**
 * Just the calls used here, so that createMaterials can be given a smaller server than the whole
 * api.
 */
type MaterialServer = Pick<
  typeof api,
  | 'voiceResourceList'
  | 'voiceResourceCreate'
  | 'voiceResourceUpdate'
  | 'voiceResourceDelete'
  | 'uploadAudio'
>;
export type Materials = ReturnType<typeof createMaterials>;

export function createMaterials(samples: Samples, server: MaterialServer = api) {
  const state = createStore<MaterialsState>(() => ({
    materials: [],
    loading: false,
    chosen: '',
    uploading: null,
    progress: 0,
    naming: null,
    video: null,
  }));

  // Reports its own failure and doesn't reject, so callers can await it and go on. After a failure
  // the old list stays.
  async function load() {
    state.setState({ loading: true });
    try {
      // Asks for the first page of 20, so a recording beyond that is not in the list.
      const found = await server.voiceResourceList({ pageIndex: 1, pageSize: 20, type: 0 });
      state.setState({ materials: listIn(found).map(readMaterial) });
    } catch (error) {
      showAlert(t('获取素材失败'), reasonOf(error));
    }
    state.setState({ loading: false });
  }

  /** The picker's own window takes a moment: a double tap must not open two. */
  const from = (pick: () => Promise<PickedFile | null>) =>
    oneAtATime(async () => {
      // Covers the picking and the upload, which has no catch of its own. A null file means that
      // nothing was picked and passes silently.
      try {
        const file = await pick();
        if (file) await upload(file);
      } catch (error) {
        showFailure(t('上传失败'))(error);
      }
    });
  const pickFromFiles = from(() => pickers.file(['audio/*', 'video/*']));
  const pickFromVideoLibrary = from(pickers.video);

  async function upload(file: PickedFile) {
    const name = buildCloneMaterialFileName(file.name, file.type);
    if (!isSupportedCloneMaterial({ name, type: file.type })) {
      return showAlert(t('仅支持音频或视频素材'));
    }
    if (!file.uri) return showAlert(t('文件读取失败'));
    // No await lies between this check and the next line, so two files can't both get through.
    if (state.getState().uploading !== null) return;
    state.setState({ uploading: name });
    const stop = startProgress(0, (progress) => state.setState({ progress }));
    try {
      const type = resolveCloneMaterialMimeType(name, file.type);
      const audioOssUrl = await uploadFile(server.uploadAudio, { ...file, name, type }, MATERIAL);
      await server.voiceResourceCreate({ name, audioOssUrl, type: 0 });
      // The new recording is recognised by its address, as the answer to its creation isn't used.
      // If the load fails or the page doesn't hold it, the earlier choice stays.
      await load();
      // Who has just brought a recording wants that one.
      const brought = state.getState().materials.find((one) => one.audioOssUrl === audioOssUrl);
      if (brought) state.setState({ chosen: brought.id });
    } finally {
      stop();
      state.setState({ uploading: null });
    }
  }

  // A material without an address goes to samples.toggle with null, which tells the user that
  // there is no audio.
  function toggle(material: Material) {
    if (!material.audioOssUrl || !isVideoCloneMaterial(material)) {
      return samples.toggle(
        material.id,
        material.audioOssUrl ? { url: material.audioOssUrl } : null,
      );
    }
    // A video doesn't pass through samples.toggle, so a sample still playing has to be ended here.
    samples.stop();
    state.setState({ video: material });
  }

  async function confirmName() {
    const { naming } = state.getState();
    const text = naming?.text.trim();
    if (!naming) return;
    // Returns before the naming is cleared, so the dialog stays open for another try. A failed
    // update, in contrast, closes it.
    if (!text) return showAlert(t('请输入名称'));
    const { id, name } = naming.material;
    try {
      // The user edits the name alone: for a file with the extension mp3, ' demo ' is sent as
      // 'demo.mp3'.
      await server.voiceResourceUpdate({
        id: Number(id),
        name: `${text}.${partsOfFileName(name).extension}`,
      });
      await load();
    } catch (error) {
      showAlert(t('重命名失败'), reasonOf(error));
    }
    state.setState({ naming: null });
  }

  const askToRemove = ({ id }: Material) =>
    showAlert(t('确认删除该素材？'), '', [
      { text: t('取消'), style: 'cancel' },
      {
        text: t('删除'),
        style: 'destructive',
        // The failure handler is the second argument of then and not a catch: it speaks of the
        // deletion alone, as load reports for itself.
        onPress: () =>
          void server
            .voiceResourceDelete({ id: Number(id) })
            .then(load, showFailure(t('删除失败'))),
      },
    ]);

  return {
    state,
    load,
    toggle,
    confirmName,
    askToRemove,
    /** Asks where the recording lies. */
    add: () =>
      showMaterialSourcePicker({
        onPickFromFiles: pickFromFiles,
        onPickFromPhotoLibrary: pickFromVideoLibrary,
      }),
    rename: (material: Material) =>
      state.setState({ naming: { material, text: partsOfFileName(material.name).name } }),
    /** What stops when nobody sees the recordings any more. */
    close() {
      samples.stop();
      state.setState({ video: null, naming: null });
    },
  };
}

const MATERIAL = { resourceType: '0' };

function readMaterial(found: unknown): Material {
  // Object turns null or undefined into an empty object, so a broken entry doesn't throw. The
  // address may come under three names, and the first that is neither null nor undefined counts.
  const { id, name, audioOssUrl, audio_oss_url, audio } = Object(found);
  return {
    id: normalizeId(id),
    name: normalizeId(name),
    audioOssUrl: audioOssUrl ?? audio_oss_url ?? audio ?? null,
  };
}
