import { memo, type ReactNode, useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { Layer } from './Layer';
import { useScreenInFront } from './screen-in-front';
import { ToastHost } from './ToastHost';

interface FadingLayerProps {
  visible: boolean;
  /** What a screen reader calls it. */
  label?: string;
  /** The back key. */
  onClose: () => void;
  children: ReactNode;
}

const LEAVING_MS = 160;

/** Lies over the whole app and fades out; how it comes is up to its content. */
export function FadingLayer({ visible, label, onClose, children }: FadingLayerProps) {
  const inFront = useScreenInFront();
  if (!usePresence(visible)) return null;
  return (
    <Layer label={label} leaving={!visible} onBackKey={onClose}>
      <Animated.View style={[StyleSheet.absoluteFill, fading, { opacity: visible ? 1 : 0 }]}>
        <Still moving={visible}>{children}</Still>
      </Animated.View>
      {inFront && <ToastHost />}
    </Layer>
  );
}

function usePresence(visible: boolean) {
  const [present, setPresent] = useState(visible);
  if (visible && !present) setPresent(true);
  useEffect(() => {
    if (visible) return;
    const timer = setTimeout(() => setPresent(false), LEAVING_MS);
    return () => clearTimeout(timer);
  }, [visible]);
  return present;
}

/** What fades out keeps showing what it showed, though its data may be gone. */
const Still = memo(
  ({ children }: { moving: boolean; children: ReactNode }) => children,
  (_, next) => !next.moving,
);

const fading = { transitionProperty: 'opacity', transitionDuration: LEAVING_MS } as const;
