/*
 * Draws a small pill with a label and perhaps an icon, as a plain view or, given onPress, as a
 * button. Kind sets its height and padding, while chosen and kind together set the colours.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, type IconName } from './Icon';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { Text } from './Text';
import { UI_COLORS, UI_RADIUS, UI_TINTS } from './tokens';

interface ChipProps {
  label: string;
  icon?: IconName;
  /** Gift is for favor, endorphin and flowers. */
  kind?: 'plain' | 'gift';
  chosen?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A few words that never shrink. */
export function Chip({ label, icon, kind = 'plain', chosen, onPress, style }: ChipProps) {
  const ink = useInk();
  // Accent and gift grounds keep the same dark ink whatever lies around the chip; a plain one
  // follows its surroundings.
  const light = chosen || kind === 'gift';
  const colour = light ? UI_COLORS.textPrimary : ink.text;
  // Chosen wins over gift, yet a chosen gift keeps its own size and warm icon.
  const ground = chosen ? UI_COLORS.accent : kind === 'gift' ? UI_TINTS.gift : ink.quiet;
  const look = [styles.chip, styles[kind], { backgroundColor: ground }, style];
  const content = (
    <>
      {icon && <Icon name={icon} size={16} {...(kind === 'gift' ? warm : { color: colour })} />}
      <Text kind="caption" bold style={{ color: colour }}>
        {label}
      </Text>
    </>
  );
  // The slop of 9 on each side makes a plain chip 26 high answer over 44.
  if (!onPress) return <View style={look}>{content}</View>;
  return (
    <Pressable onPress={onPress} aria-selected={chosen} hitSlop={9} style={look}>
      {content}
    </Pressable>
  );
}

const warm = { solid: true, color: UI_COLORS.accentWarm };

const styles = StyleSheet.create({
  chip: {
    flexShrink: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    borderRadius: UI_RADIUS.pill,
  },
  plain: { height: 26, paddingHorizontal: 10 },
  gift: { height: 28, paddingHorizontal: 12 },
});
