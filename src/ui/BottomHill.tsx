import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useInk } from './ink';
import { useInsets } from './insets';
import { Hill, type Light, moves } from './place';
import { UI_BUTTON, UI_SPACE } from './tokens';
import { useHeight } from './use-height';
import { useWindowSize } from './window-size';

interface BottomHillProps {
  light?: Light;
  /** The one green button, and what belongs to it. */
  children: ReactNode;
  /** So that what scrolls behind it can end above it. */
  onHeight?: (height: number) => void;
  /** It goes down by so much, for another screen's hill stands there soon. */
  sinks?: number;
}

const TOP = 22;
const edge = (bottom: number) => Math.max(UI_SPACE.md, bottom + 8);

/** How high it is with one button on it. */
export const buttonHill = (bottom: number) => TOP + UI_BUTTON.height + edge(bottom);

/** What you do stands in front, on the hill. */
export function BottomHill({ light, children, onHeight, sinks = 0 }: BottomHillProps) {
  const { width } = useWindowSize();
  const { bottom } = useInsets();
  const { dusk } = useInk();
  const [height, setHeight] = useState(0);
  const measured = useHeight((now) => {
    setHeight(now);
    onHeight?.(now);
  });
  return (
    <View {...measured} style={styles.bar}>
      <Animated.View
        style={[styles.hill, moves('horizon'), { transform: [{ translateY: sinks }] }]}
      >
        <Hill
          width={width}
          height={height}
          light={light}
          fades={dusk === 'dawn' ? 'dawnNear' : 'dim'}
        />
      </Animated.View>
      <View style={[styles.content, { paddingBottom: edge(bottom) }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'box-none' },
  hill: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  content: { paddingTop: TOP, paddingHorizontal: UI_SPACE.md, gap: UI_SPACE.sm },
});
