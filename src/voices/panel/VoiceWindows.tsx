/*
 * Draws the windows for naming, cloning and loading from the state of the desk it is given, and
 * keeps none of its own. The name being typed lives in the store, where confirmName finds it.
 */
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { Busy, useLate } from '@/ui';
import { CloneLanguageSheet } from '../clone/CloneLanguageSheet';
import { VoiceCloneSheet } from '../clone/VoiceCloneSheet';
import type { VoiceDesk } from '../desk';
import { NameInputModal } from '../NameInputModal';

/** What opens over the voices, in the picker and in the library alike. */
export function VoiceWindows({ desk, frame }: { desk: VoiceDesk; frame: 'sheet' | 'screen' }) {
  const t = useT();
  const { state, confirmName } = desk.voices;
  const naming = useStore(state, (voices) => voices.naming);
  const loading = useLate(useStore(state, (voices) => voices.loading));
  // Typing replaces the text and keeps the voice beside it; null closes the window. The check for
  // naming in onChange keeps a late keystroke from opening it again.
  const named = (next: typeof naming) => state.setState({ naming: next });
  return (
    <>
      <NameInputModal
        visible={naming !== null}
        title={t('命名')}
        value={naming?.text ?? ''}
        onChange={(text) => naming && named({ ...naming, text })}
        onCancel={() => named(null)}
        onConfirm={confirmName}
      />
      <VoiceCloneSheet desk={desk} frame={frame} />
      <CloneLanguageSheet desk={desk} />
      <Busy visible={loading} label={t('加载中...')} />
    </>
  );
}
