import { type ReactNode, useState } from 'react';
import { Modal } from 'react-native';
import { GestureRoot } from '@/platform/GestureRoot';
import { useScreenInFront } from './screen-in-front';

export interface LayerProps {
  /** What a screen reader calls it. */
  label?: string;
  /** It fades out: whatever lies below can be used again. */
  leaving: boolean;
  onBackKey: () => void;
  children: ReactNode;
}

/**
 * Lies over the whole app; only the topmost one can be used. While another screen covers its own it
 * is hidden, and then it stands there again as it was left.
 */
export function Layer({ onBackKey, children }: LayerProps): ReactNode {
  const appearances = useAppearances();
  if (appearances === 0) return null;
  return (
    <Modal
      // Android takes a covered screen's windows away, and opens them again when one of their
      // properties changes.
      testID={`layer-${appearances}`}
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={onBackKey}
    >
      <GestureRoot>{children}</GestureRoot>
    </Modal>
  );
}

/** How often its screen has come to the front since. */
function useAppearances() {
  const inFront = useScreenInFront();
  const [seen, setSeen] = useState({ inFront: false, times: 0 });
  if (inFront !== seen.inFront) setSeen({ inFront, times: seen.times + (inFront ? 1 : 0) });
  return seen.times;
}
