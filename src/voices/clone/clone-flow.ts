/*
 * Leads from a chosen recording to a cloned voice. The field choosing says which step is open:
 * open begins with the material, chooseMaterial goes on to the languages, and chooseLanguage
 * closes both and calls handleCloneStart. From there a clone goes straight into an ordinary slot,
 * or becomes a draft that waits for keepDraft or discardDraft. The flag running admits one clone
 * at a time and outlasts the sheets. Recordings come from the materials' store, and the list of
 * voices is loaded again once a voice has been put into a slot.
 */
import { createStore } from 'zustand/vanilla';
import * as api from '@/core/api';
import { supportsDurableJobs } from '@/core/jobs';
import type { LanguageItem } from '@/core/settings/server-config';
import { getString, STORAGE_KEYS, setString } from '@/core/storage';
import { t } from '@/core/texts';
import { pause } from '@/core/waiting';
import { showAlert, showFailure } from '@/ui';
import type { Samples } from '../listening';
import { showAndroidNotice, showNotice } from '../notices';
import type { VoiceList } from '../panel/voice-list';
import { startProgress } from '../progress';
import { partsOfFileName } from '../rules/clone-files';
import { resolveCloneLanguageDefault } from '../rules/output-languages';
import { CLONE_SLOT_ID, resolveCloneProvider } from '../rules/voice-records';
import { type CloneWish, runVoiceCloneJob, runVoiceClonePreviewJob } from './clone-jobs';
import { audioOf } from './material-audio';
import type { Material, Materials } from './materials';

/** A cloned voice to listen to before it is kept; without an id it is still being made. */
export interface ClonePreviewDraft {
  draftId: string;
  audio: string | null;
  name: string;
}

interface CloneFlowState {
  /** The slot for which a recording is being chosen; null for none in particular. */
  target: string | null;
  /**
   * Leaving 'language' leads back to 'material', not to 'nothing'.
   */
  choosing: 'nothing' | 'material' | 'language';
  languages: LanguageItem[];
  /** The one that the language sheet begins with. */
  language: string;
  /** Where a clone under way is shown, and by which name. */
  shown: { slot: string | null; name: string } | null;
  /** Also of a clone whose sheet was closed meanwhile. */
  running: boolean;
  progress: number;
  draft: ClonePreviewDraft | null;
  /**
   * Blocks a second confirmation while the first is on its way.
   */
  keeping: boolean;
}

export const DRAFT_SAMPLE = '__preview__';
const SHEET_MS = 50; // a phone opens one sheet after the other

/** From "I want a voice of my own" to a voice that is kept. */
export function createCloneFlow(
  voices: VoiceList,
  materials: Materials,
  samples: Samples,
  /** What a recording may be spoken in, when the clone goes to this provider. */
  languagesFor: (provider?: string) => LanguageItem[],
) {
  const state = createStore<CloneFlowState>(() => ({
    target: null,
    choosing: 'nothing',
    languages: [],
    language: '',
    shown: null,
    running: false,
    progress: 0,
    draft: null,
    keeping: false,
  }));
  // The last choice, held in memory because storage answers later and chooseMaterial needs it at
  // once. Null until something is stored or chosen.
  let lastLanguage: string | null = null;
  getString(STORAGE_KEYS.voiceCloneLastOutputLanguage).then(
    (stored) => {
      // A language chosen before storage has answered wins over the stored one.
      lastLanguage ??= stored;
    },
    () => {},
  );
  // Silences the notices of a clone that ends after leave; the clone itself goes on. Nothing here
  // sets it back.
  let left = false;
  const providerFor = (target: string | null) =>
    resolveCloneProvider(target, voices.state.getState());

  // Loads the recordings when there are none yet; a list from an earlier opening is used as it is.
  function open(target: string | null) {
    state.setState({ target, choosing: 'material' });
    if (materials.state.getState().materials.length === 0) void materials.load();
  }

  async function chooseMaterial() {
    if (state.getState().running) return;
    const found = chosenMaterial();
    if (!found) return showAlert(t('请选择克隆素材'));
    if (!found.audioOssUrl) return showAlert(t('音频不存在'));
    // Worked out anew each time, since the provider depends on the slot and on the voices known at
    // this moment.
    const languages = languagesFor(providerFor(state.getState().target));
    const language = resolveCloneLanguageDefault({
      availableLanguages: languages,
      lastSelected: lastLanguage,
    });
    await pause(SHEET_MS);
    state.setState({ languages, language, choosing: 'language' });
  }

  // Undefined when nothing is chosen or when the chosen id is no longer in the list, as after a
  // deletion.
  function chosenMaterial() {
    const { materials: all, chosen } = materials.state.getState();
    return all.find(({ id }) => id === chosen);
  }

  function chooseLanguage(uid: string) {
    // Trimmed and in lower case just for remembering; the clone gets uid as it came.
    lastLanguage = uid.trim().toLowerCase();
    setString(STORAGE_KEYS.voiceCloneLastOutputLanguage, lastLanguage).catch(() => {});
    const material = chosenMaterial();
    // The target stays, unlike in closeMaterials, because handleCloneStart still has to read it.
    state.setState({ choosing: 'nothing' });
    if (material) void handleCloneStart(material, uid);
  }

  // Repeats the checks of chooseMaterial, as it can also be called directly. No await lies between
  // the check of running and setting it, so two calls can't both pass.
  async function handleCloneStart(material: Material, inputLanguage: string) {
    if (!material.audioOssUrl) return showAlert(t('音频不存在'));
    if (state.getState().running) return;
    const { target } = state.getState();
    const { slots } = voices.state.getState();
    // With slots 8 and 9, target '8' is cloned into directly. Null, CLONE_SLOT_ID or an id that is
    // not among the slots makes a draft instead.
    const intoSlot = target !== CLONE_SLOT_ID && slots.some(({ id }) => id === target);
    const { name, extension: format } = partsOfFileName(material.name || 'voice');
    const provider = providerFor(target);
    const wish = { format, name, resourceId: material.id, inputLanguage, provider };

    samples.stop();
    // The target was read above, before it is cleared here. A draft without an id appears at once
    // and is filled by makeDraft; a clone into a slot has none, and shown marks its row.
    state.setState({
      running: true,
      target: null,
      shown: { slot: target, name: material.name },
      draft: intoSlot ? null : { draftId: '', audio: null, name },
    });
    const stopProgress = startProgress(1, (progress) => state.setState({ progress }));
    await pause(0);
    try {
      if (intoSlot) await cloneInto(target ?? '', wish, material);
      else await makeDraft(wish, material);
    } catch (error) {
      state.setState({ draft: null });
      if (!left) showFailure(t('克隆失败'))(error);
    }
    // Reached after success and failure alike, as the catch doesn't rethrow. For a slot, cloneInto
    // has awaited the new list by now, so the row keeps its percentage until then.
    stopProgress();
    state.setState({ running: false, shown: null });
  }

  // A durable job gets the recording's id alone; the direct call carries the whole audio. The slot
  // is renamed before the list is loaded, so that the list can bring the new name, which is the
  // material's full one and not the shortened name in the wish.
  async function cloneInto(slot: string, wish: CloneWish, material: Material) {
    if (await supportsDurableJobs()) await runVoiceCloneJob({ ...wish, slot });
    else await api.cloneVoice({ ...(await withAudio(wish, material)), slot });
    await api.voiceSlotUpdate({ id: slot, name: material.name });
    await voices.load();
  }

  async function makeDraft(wish: CloneWish, material: Material) {
    const made = (await supportsDurableJobs())
      ? await runVoiceClonePreviewJob(wish)
      : await api.cloneVoicePreview(await withAudio(wish, material));
    // The id may come as draftId or as id, as a number or a string: 7 becomes '7'. An answer with
    // neither throws, and handleCloneStart then removes the unfinished draft.
    const { draftId, id, audio, name } = made as typeof made & { id?: unknown };
    const found = String(draftId ?? id ?? '').trim();
    if (!found) throw new Error('Voice preview draft missing');
    state.setState({ draft: { draftId: found, audio: audio ?? null, name: name ?? wish.name } });
    if (!left) showNotice(t('克隆成功'));
  }

  async function keepDraft() {
    const { draft, keeping } = state.getState();
    // A draft still being made has no id and can't be confirmed.
    if (!draft?.draftId || keeping) return;
    state.setState({ keeping: true });
    try {
      const draftId = Number(draft.draftId);
      await api.confirmCloneVoicePreview({ draftId, slot: CLONE_SLOT_ID });
      // After the confirmation, so that a refused draft stays to be listened to and tried again.
      samples.stop();
      state.setState({ draft: null });
      await voices.load();
      showAndroidNotice(t('保存成功'));
    } catch (error) {
      showFailure(t('保存失败'))(error);
    }
    state.setState({ keeping: false });
  }

  function discardDraft() {
    const { draft } = state.getState();
    if (!draft?.draftId) return showNotice(t('克隆完成才可操作'));
    // Not awaited: the draft disappears here at once, whatever the server answers.
    api.discardCloneVoicePreview({ draftId: Number(draft.draftId) }).catch(() => {});
    samples.stop();
    state.setState({ draft: null });
  }

  return {
    state,
    open,
    chooseMaterial,
    chooseLanguage,
    handleCloneStart,
    keepDraft,
    discardDraft,
    closeMaterials: () => state.setState({ choosing: 'nothing', target: null }),
    closeLanguages: () => state.setState({ choosing: 'material' }),
    /** A clone under way goes on; its draft is there when the voices are opened again. */
    hide: () => state.setState({ shown: null, draft: null }),
    /** The screen is gone for good, and so is whoever would read a notice. */
    leave: () => {
      left = true;
    },
  };
}

/**
 * For servers without durable jobs. A material without an address has been turned away by
 * handleCloneStart before this. A successful download is kept by audioOf, so a second attempt with
 * the same address doesn't fetch again.
 */
const withAudio = async (wish: CloneWish, { audioOssUrl }: Material) => ({
  ...wish,
  audio: await audioOf(audioOssUrl ?? ''),
});
