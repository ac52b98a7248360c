/*
 * Draws a round pressable with one icon in its middle. The ground picks both the disc's colour and
 * the icon's: white on `dark`, otherwise the ink of the surroundings. The caller's style is
 * applied last, so it can override the disc's size, colour and dimming.
 */
import {
  type GestureResponderEvent,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native';
import { Icon, type IconName } from './Icon';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { UI_COLORS, UI_INTERACTION } from './tokens';

interface IconButtonProps {
  icon: IconName;
  /** What a screen reader says. */
  label: string;
  onPress: (event: GestureResponderEvent) => void;
  /** A disc behind the icon. */
  ground?: 'none' | 'quiet' | 'page' | 'dark';
  size?: number;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function IconButton({
  icon,
  label,
  onPress,
  ground = 'none',
  size = 40,
  disabled = false,
  style,
}: IconButtonProps) {
  const ink = useInk();
  const backgroundColor = {
    none: undefined,
    quiet: ink.quiet,
    page: UI_COLORS.page,
    dark: 'rgba(10, 0, 0, 0.3)',
  }[ground];
  // The icon takes 55% of the disc but never less than 16: a disc of 40 gets 22, one of 24 would
  // get 13 and is raised to 16.
  return (
    <Pressable
      label={label}
      onPress={onPress}
      disabled={disabled}
      hitSlop={UI_INTERACTION.iconHitSlop}
      style={[
        styles.disc,
        { width: size, height: size, borderRadius: size / 2, backgroundColor },
        disabled && styles.disabled,
        style,
      ]}
    >
      <Icon
        name={icon}
        size={Math.max(16, Math.round(size * 0.55))}
        color={ground === 'dark' ? '#FFFFFF' : ink.text}
      />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.45 },
});
