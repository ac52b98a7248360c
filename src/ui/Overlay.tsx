import { memo, type ReactNode, useEffect, useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { Ground } from './ink';
import { KeyboardSpace } from './KeyboardSpace';
import { Layer } from './Layer';
import { ToastHost } from './ToastHost';
import { UI_COLORS } from './tokens';

interface OverlayProps {
  visible: boolean;
  label?: string;
  /** The back key and a tap beside the content. */
  onClose: () => void;
  children: ReactNode;
}

const LEAVING_MS = 160;

/** Darkens the app and shows something in front of it. */
export function Overlay({ visible, label, onClose, children }: OverlayProps) {
  if (!usePresence(visible)) return null;
  return (
    <Layer label={label} leaving={!visible} onBackKey={onClose}>
      <Animated.View style={[fill, fading, { opacity: visible ? 1 : 0 }]}>
        <Animated.View style={[fill, dark]}>
          <Pressable style={fill} onPress={onClose} tabIndex={-1} aria-hidden />
        </Animated.View>
        <Ground is="sheet">
          <KeyboardSpace>
            <Still moving={visible}>{children}</Still>
          </KeyboardSpace>
        </Ground>
      </Animated.View>
      <ToastHost />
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

const fill = StyleSheet.absoluteFill;
const dark = {
  backgroundColor: UI_COLORS.overlay,
  animationName: { from: { opacity: 0 } },
  animationDuration: 200,
};
const fading = { transitionProperty: 'opacity', transitionDuration: LEAVING_MS } as const;
