import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useInsets } from './insets';
import { Hill, type Light } from './place';
import { UI_SPACE } from './tokens';
import { useHeight } from './use-height';
import { useWindowSize } from './window-size';

interface BottomHillProps {
  light?: Light;
  /** The one green button, and what belongs to it. */
  children: ReactNode;
  /** So that what scrolls behind it can end above it. */
  onHeight?: (height: number) => void;
}

/** What you do stands in front, on the hill. */
export function BottomHill({ light, children, onHeight }: BottomHillProps) {
  const { width } = useWindowSize();
  const { bottom } = useInsets();
  const [height, setHeight] = useState(0);
  const measured = useHeight((now) => {
    setHeight(now);
    onHeight?.(now);
  });
  return (
    <View {...measured} style={styles.bar}>
      <Hill width={width} height={height} light={light} />
      <View style={[styles.content, { paddingBottom: Math.max(UI_SPACE.md, bottom + 8) }]}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  content: { paddingTop: 22, paddingHorizontal: UI_SPACE.md, gap: UI_SPACE.sm },
});
