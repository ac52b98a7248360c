import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useInk } from './ink';
import { Pressable } from './Pressable';
import { Text } from './Text';
import { UI_BUTTON, UI_COLORS } from './tokens';

interface ButtonProps {
  label: string;
  onPress: () => void;
  /** Primary is the next step: one on a screen. Danger deletes or loses something. */
  kind?: 'primary' | 'second' | 'danger';
  /** A spinner takes the label's place, and taps do nothing. */
  busy?: boolean;
  disabled?: boolean;
  /** It is turning into another button. */
  wordless?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Button({
  label,
  onPress,
  kind = 'primary',
  busy = false,
  disabled = false,
  wordless = false,
  style,
}: ButtonProps) {
  const ink = useInk();
  const ground = { primary: UI_COLORS.accent, second: ink.quiet, danger: UI_COLORS.danger }[kind];
  const colour = kind === 'second' ? ink.text : UI_COLORS.textPrimary;
  return (
    <Pressable
      label={label}
      onPress={busy ? undefined : onPress} // disabled, it would lose the focus
      disabled={disabled}
      aria-busy={busy}
      style={[styles.button, { backgroundColor: ground }, disabled && styles.disabled, style]}
    >
      {busy ? (
        <ActivityIndicator color={colour} />
      ) : (
        <Text
          kind="button"
          centred
          lines={2}
          shrink={0.7}
          style={{ color: colour, opacity: wordless ? 0 : 1 }}
        >
          {label}
        </Text>
      )}
    </Pressable>
  );
}

interface TextButtonProps {
  label: string;
  onPress: () => void;
  tone?: 'primary' | 'secondary' | 'accent' | 'danger';
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A word that can be tapped, for what is rarely wanted. */
export function TextButton({ label, onPress, tone, disabled = false, style }: TextButtonProps) {
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      style={[styles.textButton, disabled && styles.disabled, style]}
    >
      <Text bold tone={tone} centred>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    height: UI_BUTTON.height,
    borderRadius: UI_BUTTON.radius,
    paddingHorizontal: UI_BUTTON.horizontalPadding,
    alignItems: 'center',
    justifyContent: 'center',
  },
  textButton: { minHeight: 44, paddingHorizontal: 8, justifyContent: 'center' },
  disabled: { opacity: 0.45 },
});
