import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { PressableGroup } from './PressableGroup';
import { Skin } from './Skin';
import { UI_COLORS, UI_RADIUS, UI_SHADOW, UI_SPACE } from './tokens';

interface CardProps {
  children: ReactNode;
  onPress?: () => void;
  /** What a tap does: needed if the card can be tapped and holds other controls. */
  label?: string;
  style?: StyleProp<ViewStyle>;
}

/** One thought on a light surface; under the lamp only its outline is left. */
export function Card({ children, onPress, label, style }: CardProps) {
  const ink = useInk();
  const ground =
    ink.ground === 'lamp' ? [styles.outline, { borderColor: ink.line }] : styles.raised;
  const look = [styles.card, !ink.dusk && ground, style];
  if (!onPress) {
    return (
      <View style={look}>
        {ink.dusk && <Skin radius={UI_RADIUS.lg} />}
        {children}
      </View>
    );
  }
  if (!label) {
    return (
      <Pressable onPress={onPress} style={look}>
        {children}
      </Pressable>
    );
  }
  return (
    <PressableGroup label={label} onPress={onPress} style={look}>
      {children}
    </PressableGroup>
  );
}

const styles = StyleSheet.create({
  card: { borderRadius: UI_RADIUS.lg, padding: UI_SPACE.md },
  raised: { backgroundColor: UI_COLORS.surface, ...UI_SHADOW.sm },
  outline: { borderWidth: 1.5 },
});
