/*
 * Draws a round-trip-free back arrow: the caller supplies what a press does, and backButtonShape
 * works out the box and the arrow's size from the style and the variant. The solid variant has a
 * white arrow, the others take the ink's text colour.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useT } from '@/core/texts/use-texts';
import { type BackButtonVariant, backButtonShape } from './back-button-shape';
import { Icon } from './Icon';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { UI_INTERACTION } from './tokens';

interface BackButtonProps {
  onPress: () => void;
  variant?: BackButtonVariant;
  style?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

export function BackButton({
  onPress,
  variant = 'solid',
  style,
  accessibilityLabel,
}: BackButtonProps) {
  const t = useT();
  const ink = useInk();
  // Flattened, since a style may be a nested list or absent. The box comes last in the style
  // below, so it wins over the caller's values.
  const { box, arrow } = backButtonShape(StyleSheet.flatten(style) ?? {}, variant);
  return (
    <Pressable
      label={accessibilityLabel ?? t('返回')}
      onPress={onPress}
      hitSlop={UI_INTERACTION.iconHitSlop}
      style={[style, styles.centred, box]}
    >
      <Icon name="back" size={arrow} color={variant === 'solid' ? '#FFFFFF' : ink.text} />
    </Pressable>
  );
}

const styles = StyleSheet.create({ centred: { alignItems: 'center', justifyContent: 'center' } });
