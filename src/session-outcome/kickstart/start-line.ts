import { createStore } from 'zustand/vanilla';
import { consumeFocusDialogueChatLog, type PokeRequest, poke } from '@/core/api';
import type { FocusKickstartStartRequest } from '@/core/events';
import { voicePlayer } from '@/core/player';
import { resolveRemoteMediaUri } from '@/core/settings/environment';
import { InteractionType } from '@/rules/moments';

export type KickstartStartPoke = NonNullable<FocusKickstartStartRequest['startPoke']>;

interface Shown {
  text: string;
  /** Being fetched or said. */
  busy: boolean;
}

/**
 * What the companion says when all is ticked off and the work begins. Every list of steps has a
 * line of its own.
 */
export function createStartLine(soulId: number, taskTarget: string) {
  const shown = createStore<Shown>(() => ({ text: '', busy: false }));
  let line: KickstartStartPoke | null = null;
  let asking: Promise<void> | null = null;
  let said = false;
  let over = false;

  const ask = async (how: Partial<PokeRequest>) => {
    const interactionType = InteractionType.ZORBEL_CLICK_START;
    const reply = await poke({ soulId, taskTarget, interactionType, timeout: 8, ...how });
    if (!reply?.text && !reply?.audio && !reply?.audioStreamPath) return;
    line = { ...reply, text: reply.text?.trim() ?? '', interactionType, audioPlayed: false };
  };

  const say = async () => {
    await asking;
    if (!line?.audio && !line?.audioStreamPath) await ask({ streamAudio: false }).catch(() => {});
    if (over || !line) return;
    await showInDialogue(line);
    shown.setState({ text: line.text });
    // Who has gone on to the session hears it there.
    if (!over) await speak(line);
  };

  return {
    shown,
    /** The line as it is now, for the session that it opens. */
    held: () => line,
    /** Ahead of its moment, so that nobody waits for it. */
    fetch() {
      if (line || asking || !soulId) return;
      asking = ask({ streamAudio: true, focusDialogueVisible: false })
        .catch(() => {}) // the next step that comes tries again
        .finally(() => {
          asking = null;
        });
    },
    async say() {
      if (said || !soulId) return;
      said = true;
      shown.setState({ busy: true });
      await say().catch(() => {});
      shown.setState({ busy: false });
    },
    end() {
      over = true;
    },
  };
}

/** It was fetched unseen; from now on it belongs to the talk. */
async function showInDialogue(line: KickstartStartPoke) {
  if (!line.id || line.focusDialogueVisible !== false) return;
  const messageId = `chat:${line.id}`;
  try {
    await consumeFocusDialogueChatLog({ messageId });
    line.focusDialogueVisible = true;
  } catch (error) {
    console.warn('The start line stays out of the dialogue', messageId, error);
  }
}

async function speak(line: KickstartStartPoke) {
  const { audio, audioStreamPath } = line;
  if (!audio && !audioStreamPath) return;
  await voicePlayer.play(
    audio ? { base64: audio } : { url: resolveRemoteMediaUri(audioStreamPath) },
  );
  line.audioPlayed = true;
}
