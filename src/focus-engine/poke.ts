import { InteractionType } from '@/rules/moments';
import type { FocusEngine } from './engine';
import { prefetchLine, sayReadyLine } from './line-cache';

export type PokeEffectKind = 'emoji' | 'sticker';

/**
 * A touch on the companion. Answers what springs up under the finger: an emoji when he answers, a
 * sticker when he is busy or has no words yet, nothing for somebody who must sign in first.
 */
export function handlePokeTap(engine: FocusEngine): PokeEffectKind | null {
  const { session, screen, account } = engine;
  if (!account().token) {
    screen.navigate('Auth');
    return null;
  }
  const { stage, voice, visibleFetches, lines } = session.getState();
  const isBusy = stage.is === 'starting' || stage.is === 'ending';
  if (isBusy || voice.current || visibleFetches > 0) return 'sticker';
  const type =
    'task' in stage
      ? InteractionType.ZORBEL_POKE_AFTER_START
      : InteractionType.ZORBEL_POKE_BEFORE_START;
  const line = lines[type];
  if (!line) {
    prefetchLine(engine, type);
    return 'sticker';
  }
  void sayReadyLine(engine, line);
  return 'emoji';
}
