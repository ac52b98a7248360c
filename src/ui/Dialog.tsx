import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { SpringCardEntrance } from './entrances';
import { Overlay } from './Overlay';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS, UI_SHADOW, UI_SPACE } from './tokens';
import { useWindowSize } from './window-size';

interface DialogProps {
  visible: boolean;
  /** Whoever asks stands above the question. */
  picture?: ReactNode;
  title?: string;
  message?: string;
  /** The back key, Escape and a tap beside the dialog. */
  onClose: () => void;
  /** For that tap alone, where it must not lose what somebody typed. */
  onPressBeside?: () => void;
  children?: ReactNode;
  /** One button, or several in a `ButtonRow`. */
  buttons?: ReactNode;
  /** On the dark, under the card. */
  below?: ReactNode;
}

/** A card in the middle, for a question that must be answered before anything goes on. */
export function Dialog({
  visible,
  picture,
  title,
  message,
  onClose,
  onPressBeside,
  children,
  buttons,
  below,
}: DialogProps) {
  const { width, height } = useWindowSize();
  return (
    <Overlay visible={visible} label={title} onClose={onClose} onPressBeside={onPressBeside}>
      <View style={styles.middle}>
        <SpringCardEntrance
          style={[
            styles.card,
            { width: Math.min(width - 40, 360), maxHeight: height * (below ? 0.78 : 0.85) },
          ]}
        >
          <ScrollView
            style={styles.scrolling}
            contentContainerStyle={[styles.content, !!picture && styles.centred]}
            keyboardShouldPersistTaps="handled"
          >
            {picture}
            {title && (
              <Text kind="sectionTitle" role="heading">
                {title}
              </Text>
            )}
            {message && (
              <Text tone="secondary" long centred={!!picture}>
                {message}
              </Text>
            )}
            {children}
          </ScrollView>
          {buttons && <View style={styles.buttons}>{buttons}</View>}
        </SpringCardEntrance>
        {below}
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', pointerEvents: 'box-none' },
  card: {
    flexShrink: 1,
    gap: UI_SPACE.xl,
    padding: UI_SPACE.md,
    borderRadius: UI_RADIUS.xl,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.lg,
  },
  scrolling: { flexGrow: 0, flexShrink: 1 },
  centred: { alignItems: 'center' },
  buttons: { gap: UI_SPACE.sm },
  content: { gap: UI_SPACE.xs, paddingTop: UI_SPACE.xs, paddingHorizontal: UI_SPACE.xs },
});
