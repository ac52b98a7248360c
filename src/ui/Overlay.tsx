import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import { FadingLayer } from './FadingLayer';
import { Ground } from './ink';
import { KeyboardSpace } from './KeyboardSpace';
import { UI_COLORS } from './tokens';

interface OverlayProps {
  visible: boolean;
  label?: string;
  /** The back key and a tap beside the content. */
  onClose: () => void;
  /** A tap beside the content, where it must not lose what somebody typed. */
  onPressBeside?: () => void;
  children: ReactNode;
}

/** Darkens the app and shows something in front of it. */
export const Overlay = ({ children, onPressBeside, ...layer }: OverlayProps) => (
  <FadingLayer {...layer}>
    <Animated.View style={[fill, dark]}>
      <Pressable style={fill} onPress={onPressBeside ?? layer.onClose} tabIndex={-1} aria-hidden />
    </Animated.View>
    <Ground is="sheet">
      <KeyboardSpace>{children}</KeyboardSpace>
    </Ground>
  </FadingLayer>
);

const fill = StyleSheet.absoluteFill;
const dark = {
  backgroundColor: UI_COLORS.overlay,
  animationName: { from: { opacity: 0 } },
  animationDuration: 200,
};
