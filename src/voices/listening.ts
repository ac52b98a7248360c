import { createStore } from 'zustand/vanilla';
import { voicePlayer } from '@/core/player';
import { t } from '@/core/texts';
import type { Sound } from '@/platform/audio-player';
import { showAlert } from '@/ui';

interface Listening {
  /** What somebody wants to hear. */
  id: string | null;
  /** It is on its way, but not heard yet. */
  waiting: boolean;
}

const silent: Listening = { id: null, waiting: false };
export type Samples = ReturnType<typeof createSamples>;

/** Samples to choose by: one is heard at a time, and a second tap ends it. */
export function createSamples(player = voicePlayer) {
  const state = createStore(() => silent);

  function stop() {
    player.stop();
    state.setState(silent);
  }

  async function toggle(id: string, sound: Sound | null) {
    if (!sound) return showAlert(t('音频不存在'));
    const again = state.getState().id === id;
    stop();
    if (again) return;
    const own = { id, waiting: true };
    state.setState(own, true);
    const isWanted = () => state.getState() === own;
    try {
      await player.play(sound);
      if (isWanted()) state.setState({ id, waiting: false });
    } catch {
      if (!isWanted()) return;
      stop();
      showAlert(t('播放失败'));
    }
  }

  return {
    state,
    stop,
    toggle,
    /** Answers the end: nothing is heard of what nobody sees. */
    begin() {
      const off = player.onEnd(() => state.setState(silent));
      return () => {
        off();
        stop();
      };
    },
  };
}
