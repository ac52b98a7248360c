import { useEffect, useSyncExternalStore } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import { systemWindow } from '@/platform/system-window';
import type { LayerProps } from './Layer';
import { useScreenInFront } from './screen-in-front';

/** The system's modals refuse to lie side by side or to follow each other quickly; this does not. */
export function Layer({ label, leaving, onBackKey, children }: LayerProps) {
  const inFront = useScreenInFront();
  const covered = useSyncExternalStore(systemWindow.onChange, systemWindow.isOpen);
  const shown = inFront && !covered;
  const usable = shown && !leaving;
  useEffect(() => {
    if (!shown) Keyboard.dismiss();
  }, [shown]);

  return (
    <FullWindowOverlay unstable_accessibilityContainerViewIsModal={usable}>
      <View
        aria-label={label}
        aria-modal={usable}
        aria-hidden={!shown}
        onAccessibilityEscape={onBackKey}
        // Not `display`: it would forget how far somebody has scrolled.
        style={[
          StyleSheet.absoluteFill,
          { opacity: shown ? 1 : 0, pointerEvents: usable ? 'auto' : 'none' },
        ]}
      >
        {children}
      </View>
    </FullWindowOverlay>
  );
}
