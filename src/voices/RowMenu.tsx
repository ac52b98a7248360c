/*
 * Opens a small menu of actions next to the point that was tapped. The tap gives the card its
 * place, kept within the side edges and below the top inset, and then the layer fades in. A tap on
 * the ground behind the card closes it, as does choosing an item.
 */
import { useState } from 'react';
import { type GestureResponderEvent, Pressable as Ground, StyleSheet, View } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import {
  FadingLayer,
  IconButton,
  Pressable,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SHADOW,
  useInsets,
  useWindowSize,
} from '@/ui';
import { tapPoint } from './tap-point';

interface RowMenuProps {
  /** The row that it belongs to. */
  name: string;
  /**
   * Labels serve as React keys, so they must differ within one menu.
   */
  items: { label: string; danger?: boolean; onPress: () => void }[];
}

const WIDTH = 150;
const EDGE = 12;

/** Three dots, and what they offer right beside them. */
export function RowMenu({ name, items }: RowMenuProps) {
  const t = useT();
  const { width } = useWindowSize();
  const { top } = useInsets();
  const [open, setOpen] = useState(false);
  // Not seen at this place: the menu opens only through show, which sets a new one first.
  const [place, setPlace] = useState({ left: EDGE, top: EDGE });
  const close = () => setOpen(false);
  const show = (event: GestureResponderEvent) => {
    const { x, y } = tapPoint(event);
    // The card goes to the left of the finger. In a window 375 wide a tap at x = 340 gives 340 -
    // 150 - 12 = 178; one at x = 100 would give -62 and is held at 12. Going up by 22, half an
    // item's least height, puts the first item level with the finger.
    setPlace({
      left: Math.min(Math.max(EDGE, x - WIDTH - EDGE), width - WIDTH - EDGE),
      top: Math.max(top + 8, y - 22),
    });
    setOpen(true);
  };
  return (
    <>
      <IconButton icon="more" label={`${t('更多操作')} ${name}`} onPress={show} />
      <FadingLayer visible={open} label={name} onClose={close}>
        <Ground style={StyleSheet.absoluteFill} onPress={close} tabIndex={-1} aria-hidden />
        <View style={[styles.card, place]}>
          {items.map(({ label, danger, onPress }, i) => (
            <Pressable
              key={label}
              onPress={() => {
                // Closing comes first, so the menu goes away even if the action fails.
                close();
                onPress();
              }}
              style={[styles.item, i > 0 && styles.next]}
            >
              <Text tone={danger ? 'danger' : 'primary'}>{label}</Text>
            </Pressable>
          ))}
        </View>
      </FadingLayer>
    </>
  );
}

const styles = StyleSheet.create({
  card: {
    position: 'absolute',
    width: WIDTH,
    borderRadius: UI_RADIUS.sm,
    backgroundColor: UI_COLORS.surface,
    ...UI_SHADOW.lg,
  },
  item: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 16 },
  next: { borderTopWidth: 1, borderColor: UI_COLORS.line },
});
