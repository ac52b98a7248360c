import type { ReactNode } from 'react';
import { Modal } from 'react-native';

export interface LayerProps {
  /** What a screen reader calls it. */
  label?: string;
  /** It fades out: whatever lies below can be used again. */
  leaving: boolean;
  onBackKey: () => void;
  children: ReactNode;
}

/** Lies over the whole app; only the topmost one can be used. */
export const Layer = ({ onBackKey, children }: LayerProps): ReactNode => (
  <Modal transparent statusBarTranslucent navigationBarTranslucent onRequestClose={onBackKey}>
    {children}
  </Modal>
);
