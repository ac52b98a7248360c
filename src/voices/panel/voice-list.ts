/*
 * Keeps the voices and slots in a store and carries out renaming and resetting through the server.
 * Opening remembers the language and loads; a rename or a reset that succeeds loads again in that
 * same language, so the store follows the server instead of being patched by hand. Loads may
 * overlap, and a running number decides whose results are kept. Failures end in an alert here, not
 * with the caller.
 */
import { createStore } from 'zustand/vanilla';
import * as api from '@/core/api';
import { auth, refreshUser } from '@/core/auth';
import { reasonOf } from '@/core/reason';
import { t } from '@/core/texts';
import { showAlert } from '@/ui';
import { forgetCloneInto } from '../clone/clone-jobs';
import type { Samples } from '../listening';
import { showAndroidNotice } from '../notices';
import {
  CLONE_SLOT_ID,
  canResetVoice,
  isCloneSlotVoice,
  listIn,
  readVoice,
  resolveSlotVoiceId,
  shownSlots,
  type VoiceRecord,
  type VoicesAndSlots,
} from '../rules/voice-records';

export interface VoiceListState extends VoicesAndSlots {
  loading: boolean;
  /** The voices asked for last didn't come. */
  failed: boolean;
  /** The voice that somebody has tapped; empty until then. */
  chosen: string;
  /**
   * The voice being renamed and the text as typed so far, not yet trimmed; null while no name is
   * asked for.
   */
  naming: { voice: VoiceRecord; text: string } | null;
}

/**
 * Just the calls used here, so that a test can pass a small object in place of the whole api.
 */
type VoiceServer = Pick<
  typeof api,
  'listVoice' | 'voiceSlotList' | 'deleteVoice' | 'updateVoice' | 'voiceSlotUpdate'
>;
export type VoiceList = ReturnType<typeof createVoiceList>;

/** The voices and slots that somebody has, and what they do with them. */
export function createVoiceList(samples: Samples, server: VoiceServer = api) {
  const state = createStore<VoiceListState>(() => ({
    voices: [],
    slots: shownSlots([], null, t('声音克隆')),
    userId: null,
    loading: false,
    failed: false,
    chosen: '',
    naming: null,
  }));
  let language = '';
  let loads = 0;

  /** Each time that the voices come into sight, or are wanted in another language. */
  function open(wanted: string, chosen = '') {
    language = wanted;
    // Whatever was tapped before gives way to the caller's voice, or to none.
    state.setState({ chosen });
    refreshUser().catch(() => {}); // the voices don't wait for it
    return load();
  }

  const close = () => state.setState({ naming: null });

  /** Only the newest load counts: an older one may be of another language. */
  async function load() {
    // If load 2 starts while load 1 waits, loads is 2 and own is still 1 in the older one, so its
    // keep does nothing.
    const own = ++loads;
    const keep = (found: Partial<VoiceListState>) => own === loads && state.setState(found);
    let told = false; // without a network both fail, and one word is enough
    const missing = (title: string) => (error: unknown) => {
      if (own === loads && !told) showAlert(title, reasonOf(error));
      told = true;
      keep({ failed: true });
    };
    state.setState({ loading: true, failed: false });
    const { userId } = auth.getState();
    const slots = (found: unknown) =>
      keep({ userId, slots: shownSlots(listIn(found), userId, t('声音克隆')) });
    // Each request catches its own failure, so one that fails neither discards the other's result
    // nor stops loading from ending. Voices that can't be fetched leave the earlier ones in the
    // store.
    await Promise.all([
      server
        .listVoice({ language })
        .then((found) => keep({ voices: Array.isArray(found) ? found.map(readVoice) : [] }))
        .catch(missing(t('获取声音失败'))),
      userId
        ? server
            .voiceSlotList({ pageIndex: 1, pageSize: 50, userId })
            .then(slots)
            .catch(missing(t('获取槽位失败')))
        : slots([]),
    ]);
    keep({ loading: false });
  }

  async function confirmName() {
    const { naming, slots } = state.getState();
    const name = naming?.text.trim();
    if (!naming) return;
    // Returns with naming still set, so the window stays open for another try.
    if (!name) return showAlert(t('请输入名称'));
    const { id } = naming.voice;
    try {
      await server.updateVoice({ id: Number(id), name });
      // The slot that holds this voice carries a name of its own, which has to change along with
      // it. The entry with CLONE_SLOT_ID is left out of the search.
      const slot = slots.find(
        (one) => one.id !== CLONE_SLOT_ID && resolveSlotVoiceId(one, state.getState()) === id,
      );
      if (slot) await server.voiceSlotUpdate({ id: slot.id, name });
      await load();
    } catch (error) {
      showAlert(t('重命名失败'), reasonOf(error));
    }
    state.setState({ naming: null });
  }

  function askToReset(voice: VoiceRecord) {
    // Told before the question, so that nobody agrees to a reset that can't happen.
    if (isCloneSlotVoice(voice) && !canResetVoice(voice)) return tellOfLimit();
    showAlert(t('重置声音'), t('重置后需要重新克隆，是否继续？'), [
      { text: t('取消'), style: 'cancel' },
      { text: t('确认'), style: 'destructive', onPress: () => void reset(voice) },
    ]);
  }

  async function reset({ id }: VoiceRecord) {
    // Collected before the deletion, while the slots still lead to this voice.
    const emptied = state
      .getState()
      .slots.filter((slot) => resolveSlotVoiceId(slot, state.getState()) === id);
    try {
      await server.deleteVoice({ id: Number(id) });
    } catch (error) {
      // The server goes first: if it refuses, the sample, the choice and the clone jobs stay as
      // they were.
      return tellWhyNotReset(error);
    }
    samples.stop();
    if (state.getState().chosen === id) state.setState({ chosen: '' });
    // A failure here is swallowed, because the voice is already deleted and the list still has to
    // load again.
    await Promise.all(emptied.map((slot) => forgetCloneInto(slot.id))).catch(() => {});
    await load();
    showAndroidNotice(t('重置成功'));
  }

  return { state, open, close, load, confirmName, askToReset };
}

const tellOfLimit = () => showAlert(t('提示'), t('本月重置次数已用完，次月 1 日恢复'));

function tellWhyNotReset(error: unknown) {
  // Object() turns null or undefined into an empty object, so that taking it apart can't throw.
  // The two refusals are known only by the server's wording; other errors get the general alert.
  const { message = '' } = Object(error) as Partial<Error>;
  if (message.includes('Voice reset unavailable after synthesis')) {
    return showAlert(t('该音色已用于语音合成，无法重置'));
  }
  if (message.includes('Voice reset monthly limit reached')) return tellOfLimit();
  showAlert(t('重置失败'), reasonOf(error));
}
