import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { BottomSheetEntrance } from './entrances';
import { useInsets } from './insets';
import { Overlay } from './Overlay';
import { Surface } from './place/Surface';
import { HILL_CURVE } from './place/shapes';
import { Text } from './Text';
import { UI_COLORS, UI_SPACE } from './tokens';
import { useWindowSize } from './window-size';

interface SheetProps {
  visible: boolean;
  title?: string;
  /** One sentence below the title. */
  message?: string;
  /** At the right end of the title. */
  right?: ReactNode;
  /** The back key, Escape and a tap beside the sheet. */
  onClose: () => void;
  /** For that tap alone, where it must not lose what somebody typed. */
  onPressBeside?: () => void;
  children?: ReactNode;
  /** Stay at the bottom while the content scrolls; several stand side by side in a `ButtonRow`. */
  buttons?: ReactNode;
  /** For content that scrolls by itself, such as a long list. */
  scrolls?: boolean;
  /** By default as high as its content. */
  height?: number;
}

const BELOW_THE_EDGE = 24; // the spring lifts the sheet for a moment

/** The hill grown higher: whatever is chosen or written without leaving the screen. */
export function Sheet({
  visible,
  title,
  message,
  right,
  onClose,
  onPressBeside,
  children,
  buttons,
  scrolls = true,
  height,
}: SheetProps) {
  const { width, height: windowHeight } = useWindowSize();
  const insets = useInsets();
  return (
    <Overlay visible={visible} label={title} onClose={onClose} onPressBeside={onPressBeside}>
      <View style={styles.bottom}>
        <BottomSheetEntrance
          style={[
            styles.sheet,
            { maxHeight: windowHeight * 0.85 + BELOW_THE_EDGE },
            height !== undefined && { height: height + BELOW_THE_EDGE },
          ]}
        >
          <Surface
            width={width}
            height={HILL_CURVE + 1}
            curve={HILL_CURVE}
            colour={UI_COLORS.page}
          />
          <View
            style={[
              styles.ground,
              height !== undefined && styles.full,
              { paddingBottom: bottomSpace(insets.bottom) },
            ]}
          >
            {(title || message) && (
              <View style={styles.heading}>
                {title && (
                  <Text kind="sectionTitle" role="heading" style={!!right && styles.beside}>
                    {title}
                  </Text>
                )}
                {right && <View style={styles.right}>{right}</View>}
                {message && <Text tone="secondary">{message}</Text>}
              </View>
            )}
            {scrolls ? (
              <ScrollView
                style={[styles.scrolling, height !== undefined && styles.full]}
                contentContainerStyle={styles.content}
                keyboardShouldPersistTaps="handled"
              >
                {children}
              </ScrollView>
            ) : (
              children
            )}
            {buttons && <View style={styles.buttons}>{buttons}</View>}
          </View>
        </BottomSheetEntrance>
      </View>
    </Overlay>
  );
}

const bottomSpace = (inset: number) => Math.max(UI_SPACE.md, inset + 8) + BELOW_THE_EDGE;

const CARD_SHADOW = 12; // what scrolls must not cut it off

const styles = StyleSheet.create({
  bottom: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  sheet: { flexShrink: 1, marginBottom: -BELOW_THE_EDGE },
  ground: {
    flexShrink: 1,
    marginTop: -1, // no seam where the curve ends
    backgroundColor: UI_COLORS.page,
    paddingTop: 28,
  },
  heading: { paddingHorizontal: UI_SPACE.xl, paddingBottom: UI_SPACE.lg, gap: UI_SPACE.xxs },
  beside: { paddingRight: 32 },
  right: { position: 'absolute', right: UI_SPACE.md, top: -10 },
  full: { flexGrow: 1 },
  scrolling: { flexGrow: 0, flexShrink: 1 },
  content: { paddingHorizontal: UI_SPACE.md, paddingBottom: CARD_SHADOW },
  buttons: { paddingHorizontal: UI_SPACE.md, paddingTop: UI_SPACE.xl - CARD_SHADOW },
});
