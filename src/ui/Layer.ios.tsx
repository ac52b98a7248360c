import { StyleSheet, View } from 'react-native';
import { FullWindowOverlay } from 'react-native-screens';
import type { LayerProps } from './Layer';

/** The system's modals refuse to lie side by side or to follow each other quickly; this does not. */
export const Layer = ({ label, leaving, onBackKey, children }: LayerProps) => (
  <FullWindowOverlay>
    <View
      aria-label={label}
      aria-modal={!leaving}
      onAccessibilityEscape={onBackKey}
      style={[StyleSheet.absoluteFill, { pointerEvents: leaving ? 'none' : 'auto' }]}
    >
      {children}
    </View>
  </FullWindowOverlay>
);
