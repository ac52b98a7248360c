import { type PokeReply, poke } from '@/core/api';
import { ApiError } from '@/core/request';
import type { FocusLoadingParams } from '@/core/routes';
import { pause } from '@/core/waiting';
import { InteractionType } from '@/rules/moments';

const RETRY_MS = 500;

type Companion = Pick<FocusLoadingParams['agent'], 'id' | 'modelId'>;

/**
 * Asks the companion for the first line of a session until there is one, for a session begins with
 * company or not at all. Answers the function that gives up.
 */
export function awaitOpeningLine(
  { id, modelId }: Companion,
  userId: string | null,
  onLine: (line: PokeReply) => void,
  /** Another device has said farewell to it. */
  onGone: () => void,
) {
  let over = false;
  const ask = async () =>
    poke({
      userId: userId ?? undefined,
      soulId: id ?? modelId ?? 0,
      interactionType: InteractionType.ZORBEL_OPENING_SCENE,
      timeout: 9,
      streamAudio: true,
    });
  const askUntilThere = async () => {
    while (!over) {
      const line = await ask().catch((error) =>
        error instanceof ApiError && error.code === 404 ? 'gone' : null,
      );
      if (over) return;
      if (line === 'gone') return onGone();
      if (line && String(line.text ?? '').trim()) return onLine(line);
      await pause(RETRY_MS);
    }
  };
  void askUntilThere();
  return () => {
    over = true;
  };
}
