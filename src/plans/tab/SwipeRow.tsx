import type { ReactNode } from 'react';
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { Pressable, Text, UI_COLORS, UI_RADIUS, useWindowSize } from '@/ui';

const BUTTON = 76;
const GAP = 16;

/** Pulled to the left, a card shows how to delete it; the card's menu does the same. */
export function SwipeRow({ children, onDelete }: { children: ReactNode; onDelete: () => void }) {
  const t = useT();
  const { width } = useWindowSize();
  const row = useRef<ScrollView>(null);
  return (
    <ScrollView
      ref={row}
      horizontal
      bounces={false}
      overScrollMode="never"
      directionalLockEnabled
      showsHorizontalScrollIndicator={false}
      snapToOffsets={[0, BUTTON + GAP]}
      decelerationRate="fast"
      style={[styles.place, snaps]}
      contentContainerStyle={styles.row}
    >
      <View style={[{ width: width - 32 }, startsHere]}>{children}</View>
      <Pressable
        tabIndex={-1}
        aria-hidden
        onPress={() => {
          row.current?.scrollTo({ x: 0 });
          onDelete();
        }}
        style={[styles.button, endsHere]}
      >
        <Text bold style={styles.label}>
          {t('删除')}
        </Text>
      </Pressable>
    </ScrollView>
  );
}

/** A browser settles by itself. */
const snaps = {
  scrollSnapType: 'x mandatory',
  scrollPaddingLeft: 16,
  scrollPaddingRight: 16,
} as object;
const startsHere = { scrollSnapAlign: 'start' } as object;
const endsHere = { scrollSnapAlign: 'end' } as object;

const styles = StyleSheet.create({
  place: { flexGrow: 0 }, // a day of few plans has room below them, not between
  row: { gap: GAP, paddingHorizontal: 16, paddingVertical: 6 }, // room for the cards' shadows
  button: {
    width: BUTTON,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: UI_RADIUS.lg,
    backgroundColor: UI_COLORS.danger,
  },
  label: { color: UI_COLORS.textPrimary },
});
